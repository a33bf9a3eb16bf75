namespace Quarnel;

/// <summary>Tells the story in groups, through which the player steps at his own pace.</summary>
public sealed partial class UILoadingSlideMgr : Component
{
    const float LONGEST_READY_EFFECT = 1.5f;

    sealed class Shared { public bool s_skiped; }

    public UILoadingSlideGroup[] groups = [];
    public Button? btnReady, skipBtn, replayBtn;
    public Node? fx_trans;

    int m_currentGroup;     // how many have been started
    bool m_isException, isReplaying;

    static Shared S => World.State<Shared>();

    public void NextGroup()
    {
        if (m_currentGroup < groups.Length) Guarded(StepForward, "Slider Show Next Group Error.");
    }

    public void PreviousGroup()
    {
        if (m_currentGroup >= 2) Guarded(StepBack, "Slider Show Previous Group Error.");
    }

    public void SetButtonReady(bool ready)
    {
        if (btnReady is not null) btnReady.Enabled = ready;
        if (!ready) return;
        foreach (var name in (ReadOnlySpan<string>)["progressbar", "LabelDescription"])
            if (Node.Parent?.Child(name) is { } beside) beside.Active = false;
        if (m_currentGroup < groups.Length) skipBtn?.Node.Active = true;
    }

    public void TriggerReady()
    {
        ClientControl.Instance?.OnGameCoreReady();
        GameScreenLoading.EndSlideShow();
    }

    protected override void OnCreated()
    {
        btnReady?.OnClick.Add(() => Run(WaitForReadyEffect()));
        skipBtn?.OnClick.Add(OnSkipClick);
        replayBtn?.OnClick.Add(OnReplayClick);
        SetButtonReady(false);
        S.s_skiped = false;
    }

    protected override void OnFirstFrame()
    {
        AudioListenerAligner.Create();
        foreach (var entry in groupMusics) Prepare(entry);
        NextGroup();
    }

    void StepForward()
    {
        groups[m_currentGroup].GroupStart();
        if (m_currentGroup > 0) groups[m_currentGroup - 1].GroupEnd();
        OnSwitchGroup(m_currentGroup - 1, m_currentGroup);
        if (++m_currentGroup == groups.Length) OnSwitchToLastGroup();
    }

    void StepBack()
    {
        groups[m_currentGroup - 1].GoBackOut();
        groups[m_currentGroup - 2].GoBackIn();
        OnSwitchGroup(m_currentGroup - 1, m_currentGroup - 2);
        m_currentGroup--;
    }

    void OnSwitchToLastGroup()
    {
        skipBtn?.Node.Active = false;
        replayBtn?.Node.Active = true;
    }

    void Guarded(Action step, string error)
    {
        try { step(); }
        catch (Exception e)
        {
            Log.Error(error + e);
            HandleException();
        }
    }

    /// <summary>A broken story must not keep anybody from the game.</summary>
    void HandleException()
    {
        if (m_isException) return;
        m_isException = true;
        Run(WaitForGameReadyAndGoToFight());
    }

    IEnumerator<Wait> WaitForGameReadyAndGoToFight()
    {
        while (!GameScreenLoading.IsCoreReady) yield return Wait.Frame;
        if (btnReady is not { Enabled: true, Node.ActiveInScene: true }) ClientControl.Instance?.OnGameCoreReady();
    }

    IEnumerator<Wait> WaitForReadyEffect()
    {
        fx_trans.Show(false);
        if (btnReady!.Node.Get<Sprite>() is { } sprite)
        {
            for (var begun = Clock.Now; sprite.Alpha > 0 && Clock.Now - begun <= LONGEST_READY_EFFECT;) yield return Wait.Frame;
            if (sprite.Alpha <= 0) btnReady.Enabled = false;
        }
        TriggerReady();
    }

    void OnSkipClick()
    {
        if (!S.s_skiped) IntroSkip.Ask(Skip);
    }

    void Skip()
    {
        if (!IsLive) return;
        Node.GetUp<GameScreenLoading>()?.KillSliderShow();
        TriggerReady();
        S.s_skiped = true;
    }

    void OnReplayClick()
    {
        if (isReplaying) return;
        isReplaying = true;
        Node.GetUp<GameScreenLoading>()?.SlideShowReplay();
    }
}
