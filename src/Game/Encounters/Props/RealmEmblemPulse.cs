/*
 * Fades the tint of an unlit material from m_restColor to m_pulseColor and back, one cycle in
 * m_time seconds. BeginPulse starts the cycles; EndPulse only clears m_active, so OnFrame finishes
 * the running cycle before it sets done and returns to the rest colour. Disabling puts back the
 * colour the material had when OnEnabled found it.
 */
namespace Quarnel;

/// <summary>A ring on the floor that glows up and down while it is the next place to jump to. It always ends at rest.</summary>
public sealed class RealmEmblemPulse : Component
{
    public Vector4 m_pulseColor = Vector4.One, m_restColor = new(0, 0, 0, 1);
    public float m_time;

    RealmDecorColour m_emblem;
    float m_deltaTime;
    bool m_active;

    public bool done { get; private set; }

    public void BeginPulse()
    {
        m_active = true;
        done = false;
    }

    public void EndPulse() => m_active = false;

    protected override void OnEnabled()
    {
        done = true;
        m_active = false;
        m_deltaTime = 0;
        m_emblem = RealmDecorColour.Find(Node, Shader.UNLIT, Property.TINT);
        m_emblem.Set(m_restColor);
    }

    protected override void OnFrame()
    {
        if (!m_active && done) return;
        m_deltaTime += Clock.Delta;
        var share = 1f;
        if (m_time > float.Epsilon)
        {
            share = m_deltaTime / (m_time * 0.5f);
            // The second half runs backwards: with m_time 2, 0.5 s gives a share of 0.5, and 1.5 s
            // gives 1.5, folded back to 0.5.
            if (share > 1) share = 2 - share;
        }
        m_emblem.Set(Vector4.Lerp(m_restColor, m_pulseColor, Math.Clamp(share, 0, 1)));
        if (m_time > m_deltaTime) return;
        m_deltaTime = 0;
        done = !m_active;
        if (done) m_emblem.Set(m_restColor);
    }

    protected override void OnDisabled() => m_emblem.Set(m_emblem.Restore);
}
