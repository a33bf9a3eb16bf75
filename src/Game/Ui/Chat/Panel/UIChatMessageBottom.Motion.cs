/*
 * Moves the announcement line through its states: Switching, then Idle while the new line rests,
 * Scrolling if it is too wide, ScrollEnd, and back to Idle through Vanish. Two message widgets
 * take turns as m_current and m_next, and each finished switch swaps them. Tweens do the moving,
 * and a timer watches each one, so the end methods may be called twice and check m_state before
 * they act. The times set here, m_msgReadyTime and m_vanishTime, tell OnFrame when to take the
 * next step.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>One line slides in as the other one slides out; then they change places.</summary>
public sealed partial class UIChatMessageBottom
{
    const string SWITCH = "Switch", SCROLL = "Scroll";
    /// <summary>
    /// Multiple of a motion's planned duration after which the watching timer calls the end method
    /// itself: a switch of 0.25 s is given 0.375 s.
    /// </summary>
    const float LATEST_END = 1.5f;

    void SwitchMsg(ChatMsg msg)
    {
        m_next.SetMessage(msg, QUtility.realtimeSinceStartup, isMini: false, isBottom: true);
        // A message that cannot be shown here is dropped before any state changes, so the line on
        // display keeps its own timing.
        if (!m_next.ShowInBottom(m_messageHistroy)) return;
        m_msgReadyTime = 0;
        m_vanishTime = 0;
        foreach (var child in Node.Children) child.Active = true;
        icon?.Color = msg.source == MessageSource.Alliance ? iconColorAlliance : iconColorNormal;
        m_next.Node.Active = true;
        StopMotion();
        // Starts from where the line is now, not from m_offsetCurrent, because a switch may
        // interrupt a scroll and the line would otherwise jump sideways.
        var start = m_current.Node.LocalPosition;
        // Both lines travel the same height: with the current one at Y 0 and the next one at -30,
        // the old line goes to 30 while the new one rises to 0.
        var end = start with { Y = start.Y + m_offsetCurrent.Y - m_offsetNext.Y };
        m_state = State.Switching;
        Tween.Value(Node, 0, 1, switchDuration, at =>
        {
            m_current.Node.LocalPosition = Vector3.Lerp(start, end, at);
            m_next.Node.LocalPosition = Vector3.Lerp(m_offsetNext, m_offsetCurrent, at);
        }).Named(SWITCH).Eased(switchEaseType).RealTime().Then(EndSwitch);
        m_switchTimeoutChecker = WatchOver(EndSwitch, switchDuration);
    }

    void EndSwitch()
    {
        // Tween and timer both end here. The first call sets the state to Idle, so a second one
        // does nothing.
        if (this == null || m_state != State.Switching) return;
        StopMotion();
        (m_current, m_next) = (m_next, m_current);
        // Sets the final places outright, since the timer may have come before the tween was
        // through.
        m_current.Node.LocalPosition = m_offsetCurrent;
        m_next.Node.Active = false;
        m_next.Node.LocalPosition = m_offsetNext;
        m_msgReadyTime = QUtility.realtimeSinceStartup;
        m_state = State.Idle;
    }

    /// <summary>A line that is too long shows its end too.</summary>
    void ScrollMsg()
    {
        // Width that does not fit, margin included: a line of 400 with margin 25 in a clip of 300
        // leaves 125, which at speed 100 scrolls for 1.25 s. Zero or less goes straight to
        // EndScroll.
        var surplus = Widgets.Bounds(m_current.Node, clipPanel.Node).Size.X + scrollMargin - clipPanel.Clip.Width;
        if (surplus <= 0)
        {
            EndScroll();
            return;
        }
        m_state = State.Scrolling;
        m_vanishTime = 0;
        Tween.Value(Node, m_offsetCurrent, m_offsetCurrent with { X = m_offsetCurrent.X - surplus }, surplus / m_scrollSpeed, at => m_current.Node.LocalPosition = at)
            .Named(SCROLL).Eased(Ease.Linear).RealTime().Then(EndScroll);
        m_scrollTimeOutChecker = WatchOver(EndScroll, surplus / m_scrollSpeed);
    }

    void EndScroll()
    {
        // Idle is let through, because ScrollMsg calls this directly for a line that fits. A late
        // call during a switch must not start the vanish time of the new line.
        if (this == null || m_state is State.Switching or State.ScrollEnd) return;
        Invoker.Instance.CancelInvoke(m_scrollTimeOutChecker);
        m_vanishTime = QUtility.realtimeSinceStartup + m_msgDurationMax;
        m_state = State.ScrollEnd;
    }

    /// <summary>
    /// Hides everything and returns to the resting state from any other. A waiting message is
    /// discarded too, and both times go to 0 so that OnFrame has nothing left to do.
    /// </summary>
    void Vanish()
    {
        StopMotion();
        m_state = State.Idle;
        m_msgReadyTime = 0;
        m_vanishTime = 0;
        m_waiting = null;
        m_current.Node.LocalPosition = m_offsetCurrent;
        m_next.Node.LocalPosition = m_offsetNext;
        ShowAll(false);
    }

    void ShowAll(bool isShown)
    {
        foreach (var child in Node.Children) child.Active = isShown;
        m_current.Node.Active = isShown;
        m_next.Node.Active = isShown;
    }

    void StopMotion()
    {
        Tween.Stop(Node, SWITCH);
        Tween.Stop(Node, SCROLL);
        Invoker.Instance.CancelInvoke(m_switchTimeoutChecker);
        Invoker.Instance.CancelInvoke(m_scrollTimeOutChecker);
    }

    /// <summary>In case a motion never reports its end.</summary>
    static InvokerEntry? WatchOver(InvokerFunc end, float duration) =>
        GameCore.Configuration.GetBool("EnableChatBarTimeOutChecker", true) ? Invoker.Instance.Invoke(end, LATEST_END * duration) : null;
}
