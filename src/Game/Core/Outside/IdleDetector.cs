/*
 * Asks whether the player is still there after a time without touches, and lowers the frame rate
 * until the question is confirmed. CheckIdle schedules itself at each interval and compares the
 * clock with the last active time, which touches and the end of a pause renew through Ping. Once
 * the question is out, m_isDetected holds further ones back until OnIdleDialogConfirmed restores
 * the rate.
 */
namespace Quarnel;

/// <summary>Notices that nobody is there, asks, and saves power until somebody answers.</summary>
public sealed class IdleDetector : Component
{
    const int INIT_FRAME_RATE = -2;

    sealed class Shared { public IdleDetector? s_instance; public bool s_checkPaused; }

    /// <summary>
    /// With these values the question comes 120 to about 150 seconds after the last touch, as the
    /// time is only looked at every 30.
    /// </summary>
    public float checkInterval = 30, idleTimeout = 120;
    public int idleFrameRate = 5;
    public List<string> monitoredScreens = [], ignoredDialogs = [];

    HashSet<string> m_monitoredScreens = [], m_ignoredDialogs = [];
    float m_lastActiveTime;
    bool m_isDetected;
    int m_originalFrameRate = INIT_FRAME_RATE;

    static Shared S => World.State<Shared>();
    static float Now => Clock.Now;

    public static bool Paused
    {
        get => S.s_checkPaused;
        set
        {
            if (S.s_checkPaused == value) return;
            S.s_checkPaused = value;
            // The time spent paused does not count as idle.
            if (!value) Ping();
        }
    }

    /// <summary>Somebody is there.</summary>
    public static void Ping()
    {
        if (S.s_instance.OrNone() is { } detector) detector.m_lastActiveTime = Now;
    }

    protected override void OnFirstFrame()
    {
        S.s_instance = this;
        m_lastActiveTime = Now;
        m_monitoredScreens = [.. monitoredScreens];
        m_ignoredDialogs = [.. ignoredDialogs];
        Call(nameof(CheckIdle), checkInterval);
    }

    protected override void OnEnabled() => Gestures.Any += OnTouch;

    protected override void OnDisabled() => Gestures.Any -= OnTouch;

    static void OnTouch(Gesture gesture) => Ping();

    void CheckIdle()
    {
        // Scheduled before the returns below, so that none of them ends the checks.
        Call(nameof(CheckIdle), checkInterval);
        if (Paused || m_isDetected || idleTimeout <= 0 || Now - m_lastActiveTime < idleTimeout) return;
        if (IsCurrentlyIgnored())
        {
            // Time on an ignored screen does not count: the full timeout starts anew from here.
            m_lastActiveTime = Now;
            return;
        }
        var answer = GameUI.MessageBox(UIUtility.GetLocal("IDLE_DIALOG_MSG"), UIUtility.GetLocal("IDLE_DIALOG_TITLE"),
            UIUtility.GetLocal("IDLE_DIALOG_CONFIRM"), OnIdleDialogConfirmed, true);
        // Without an open or queued dialog nobody could confirm, so the rate stays and the next
        // check tries again.
        if (answer is not (GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued)) return;
        LowerFPS();
        m_isDetected = true;
    }

    /// <summary>
    /// With monitoredScreens empty every screen is ignored, and the question never comes.
    /// </summary>
    bool IsCurrentlyIgnored() =>
        !m_monitoredScreens.Contains(GameUI.CurrentScreen ?? "")
        || GameUI.GetCurDialogName() is { Length: > 0 } dialog && m_ignoredDialogs.Contains(dialog)
        || GameUI.IsOpMasked
        || TutorialMgr.InLessoning;

    void LowerFPS()
    {
        // Noted the first time only; each restore goes back to this rate.
        if (m_originalFrameRate == INIT_FRAME_RATE) m_originalFrameRate = App.FrameRate;
        App.FrameRate = idleFrameRate;
    }

    void RestoreFPS()
    {
        if (m_originalFrameRate != INIT_FRAME_RATE) App.FrameRate = m_originalFrameRate;
    }

    void OnIdleDialogConfirmed()
    {
        m_lastActiveTime = Now;
        RestoreFPS();
        m_isDetected = false;
    }
}
