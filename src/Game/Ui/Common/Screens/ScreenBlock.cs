/*
 * Fades a sprite in over the screen and out again, driven by two states: where the cover is and
 * where it should be. Block and Pulse ask for cover, UnBlock takes it away, and OnFrame steps the
 * fade only while the states differ. The node is switched on with each request and off when the
 * cover is gone. Each callback is called once, at the end of its fade.
 */
namespace Quarnel;

/// <summary>Covers the whole screen for a while.</summary>
public sealed class ScreenBlock : Component
{
    public enum State { Idle, Blocking }

    /// <summary>
    /// StepIn and StepOut divide by the fade times, so these may not be zero.
    /// </summary>
    const float SHORTEST = 0.01f;

    sealed class Shared { public ScreenBlock? m_instance; }

    [Authored] Sprite? m_background;

    State m_currentState, m_desiredState;
    float m_fadeInTime, m_fadeOutTime, m_fadeOutDelay, m_currentTime;
    bool m_pulse;
    Action? m_blockCB, m_idleCB;

    public static ScreenBlock? Instance => World.State<Shared>().m_instance.OrNone();

    /// <summary>
    /// Tells the aim, not the picture: true from the call of Block on, and false from UnBlock on
    /// though the cover still fades.
    /// </summary>
    public bool IsBlocking => m_desiredState == State.Blocking;

    public void Block(float fadeInTime, Action? inCB)
    {
        m_blockCB = inCB;
        FadeIn(fadeInTime, thenOut: false);
    }

    /// <summary>Covers the screen and uncovers it again.</summary>
    public void Pulse(float fadeInTime, float fadeOutTime)
    {
        (m_fadeOutTime, m_fadeOutDelay) = (Math.Max(fadeOutTime, SHORTEST), 0);
        FadeIn(fadeInTime, thenOut: true);
    }

    public void UnBlock(float delay, float fadeOutTime, Action? inCB)
    {
        m_idleCB = inCB;
        m_fadeOutDelay = delay;
        m_fadeOutTime = Math.Max(fadeOutTime, SHORTEST);
        m_currentTime = 0;
        m_desiredState = State.Idle;
        m_pulse = false;
        // Counts as fully covered even if a fade-in was under way, so the way out starts at alpha
        // 1.
        m_currentState = State.Blocking;
        Node.Active = true;
        SetAlpha(1);
    }

    protected override void OnCreated()
    {
        World.State<Shared>().m_instance = this;
        // Stays active only if a request came before creation and left the states different.
        Node.Active = m_desiredState != m_currentState;
    }

    protected override void OnFrame()
    {
        if (m_currentState == m_desiredState) return;
        m_currentTime += Clock.Delta;
        if (m_currentState == State.Idle) StepIn();
        else StepOut();
    }

    void FadeIn(float seconds, bool thenOut)
    {
        m_fadeInTime = Math.Max(seconds, SHORTEST);
        m_currentTime = 0;
        m_desiredState = State.Blocking;
        m_pulse = thenOut;
        Node.Active = true;
        SetAlpha(m_currentState == State.Idle ? 0 : 1);
    }

    void StepIn()
    {
        SetAlpha(m_currentTime / m_fadeInTime);
        if (m_currentTime < m_fadeInTime) return;
        (m_currentState, m_currentTime) = (State.Blocking, 0);
        // With the aim turned back, the next frame begins the way out.
        if (m_pulse) m_desiredState = State.Idle;
        // Comes last, so a callback may call Block or UnBlock without its new states being
        // overwritten here.
        Tell(ref m_blockCB);
    }

    void StepOut()
    {
        if (m_fadeOutDelay > 0)
        {
            m_fadeOutDelay -= Clock.Delta;
            // Holds the fade at its start, and so alpha at 1, until the delay has run out.
            m_currentTime = 0;
        }
        SetAlpha(1 - m_currentTime / m_fadeOutTime);
        if (m_currentTime < m_fadeOutTime) return;
        m_currentState = State.Idle;
        m_currentTime = 0;
        m_pulse = false;
        Node.Active = false;
        Tell(ref m_idleCB);
    }

    void SetAlpha(float alpha)
    {
        if (m_background != null) m_background.Alpha = alpha;
    }

    static void Tell(ref Action? callback)
    {
        var told = callback;
        // Emptied before the call, so a callback set during it is kept.
        callback = null;
        told?.Invoke();
    }
}
