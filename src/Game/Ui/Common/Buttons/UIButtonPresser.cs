/*
 * Raises a button's click again and again while its trigger is held. OnPress and OnRelease only
 * set the state, and OnFrame decides from the times when the next round is due.
 */
namespace Quarnel;

/// <summary>Repeats a button's click while it is held.</summary>
public sealed class UIButtonPresser : Component
{
    public float timeToTrigger = 0.5f, triggerInterval = 0.05f;
    public int triggerNumber = 1;       // clicks at a time

    Button? m_btn;
    bool m_pressing;
    float m_pressStartTime = -1, m_lastTriggerTime = -1;

    public void TriggerBtnClick()
    {
        for (var i = 0; i < triggerNumber; i++) m_btn.OrNone()?.OnClick.Raise();
    }

    public void OnPress()
    {
        if (!m_pressing) m_pressStartTime = Clock.Now;
        m_pressing = true;
    }

    public void OnRelease()
    {
        m_pressing = false;
        m_pressStartTime = -1;
        m_lastTriggerTime = -1;
    }

    protected override void OnFirstFrame()
    {
        m_btn = Node.Get<Button>();
        Node.GetOrAdd<Widget>();
        var trigger = Node.GetOrAdd<Trigger>();
        trigger.OnPress.Add(OnPress);
        trigger.OnRelease.Add(OnRelease);
    }

    protected override void OnDisabled() => OnRelease();

    protected override void OnFrame()
    {
        if (!m_pressing) return;
        // A negative last time means no round yet: held from 10.0, the first comes at 10.5 and the
        // next no earlier than 10.55. Counting starts from the frame that fired, so a slow frame
        // causes no burst.
        var isDue = m_lastTriggerTime < 0 ? Clock.Now - m_pressStartTime >= timeToTrigger : Clock.Now - m_lastTriggerTime >= triggerInterval;
        if (!isDue) return;
        TriggerBtnClick();
        m_lastTriggerTime = Clock.Now;
    }
}
