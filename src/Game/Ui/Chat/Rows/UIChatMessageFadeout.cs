/*
 * Fades a chat row out some time after Init, then deactivates its node and has the chat panel lay
 * out its rows again. Init notes the current second and starts a delayed Fade; the tween in Fade
 * calls Finish at its end, and a second timer calls it if the tween does not get there. Disabling
 * the row cancels both timers and the tween, while enabling it works out from the noted second how
 * much of the delay is left.
 */
namespace Quarnel;

/// <summary>Lets a row of the chat fade after a while. Time goes on while it is hidden.</summary>
public sealed class UIChatMessageFadeout : Component
{
    /// <summary>
    /// A multiple of the fade time: a fade of 2 seconds gets its backstop Finish after 3.
    /// </summary>
    const float LATEST_END = 1.5f;

    readonly List<Node> m_objs = [];
    InvokerEntry? m_invokeEntry, m_fadeoutTimeOutChecker;
    float m_delayTime, m_fadeOutTime;
    int m_initSecond;
    bool m_inited;

    public void Init(float delayTime, float fadeOutTime)
    {
        m_delayTime = delayTime;
        m_fadeOutTime = fadeOutTime;
        m_initSecond = QUtility.NowSecond;
        m_inited = true;
        // The nodes to fade are picked here once, so a child that becomes active later keeps its
        // alpha.
        m_objs.Clear();
        AddActive(Node);
        Start(delayTime);
    }

    /// <summary>The row shows something else now.</summary>
    public void Forget()
    {
        if (!m_inited) return;
        Stop();
        // Init does not touch the alpha, so a row that has faded gets it back here, while m_objs
        // still holds the faded nodes.
        SetAlpha(1);
        m_inited = false;
    }

    protected override void OnEnabled()
    {
        if (!m_inited) return;
        var passed = QUtility.NowSecond - m_initSecond;
        // With a delay of 10, a row enabled again after 7 seconds waits 3 more; after 12 it goes
        // at once, without a fade.
        if (passed >= m_delayTime) Finish();
        else Start(m_delayTime - passed);
    }

    protected override void OnDisabled() => Stop();

    void Start(float delay)
    {
        // Drops a timer still pending, or a second Init would leave two of them running.
        Stop();
        m_invokeEntry = Invoker.Instance.Invoke(Fade, delay);
    }

    void Stop()
    {
        Invoker.Instance.CancelInvoke(m_invokeEntry);
        Invoker.Instance.CancelInvoke(m_fadeoutTimeOutChecker);
        Tween.Stop(Node);
    }

    void Fade()
    {
        if (this == null) return;
        Tween.Value(Node, 1, 0, m_fadeOutTime, SetAlpha).Eased(Ease.Linear).Then(Finish);
        if (GameCore.Configuration.GetBool("EnableChatMessageFadeoutChecker", true)) m_fadeoutTimeOutChecker = Invoker.Instance.Invoke(Finish, LATEST_END * m_fadeOutTime);
    }

    void Finish()
    {
        if (this == null || !m_inited) return;
        Invoker.Instance.CancelInvoke(m_fadeoutTimeOutChecker);
        Node.Active = false;
        Node.GetUp<GamePanelChat>(inactiveToo: true)?.ScheduleRepositionActiveWindow();
    }

    void AddActive(Node node)
    {
        if (node.Active) m_objs.Add(node);
        foreach (var child in node.Children) AddActive(child);
    }

    void SetAlpha(float alpha)
    {
        foreach (var node in m_objs)
            if (node != null && node.Get<Widget>() is { } widget) widget.Alpha = alpha;
    }
}
