/*
 * Crossfades to a random clip of the ClipPlayer found from its node, once every interval seconds.
 */
namespace Quarnel;

/// <summary>Has a prop do something else every few seconds.</summary>
public sealed class AutoPlayAnimations : Component
{
    public float interval = 5;
    ClipPlayer? m_anim;
    string[] m_clips = [];
    float m_nextPlayTime;

    protected override void OnCreated()
    {
        m_anim = Node.GetDown<ClipPlayer>();
        m_clips = [.. m_anim?.Names ?? []];
        // Without a player or clips the component removes itself, so OnFrame need not handle an
        // empty list.
        if (m_clips.Length == 0) Node.Destroy(this);
    }

    protected override void OnFrame()
    {
        // The time starts at 0, so the first clip does not wait out an interval.
        if (Clock.Now < m_nextPlayTime) return;
        m_nextPlayTime = Clock.Now + interval;
        m_anim.OrNone()?.CrossFade(QUtility.GetRandom(m_clips)!);
    }
}
