/*
 * Blends two colours of a piece towards their targets over m_time once BeginFade is called.
 * Enabling looks the colours up and rewinds the fade, and disabling puts them back.
 */
namespace Quarnel;

/// <summary>A lamp that goes out once, slowly. It burns again when the field comes up for another battle.</summary>
public sealed class RealmCrystalFader : Component
{
    public Vector4 m_CrystalMain = new(0.13333334f, 0.12156863f, 0.49019608f, 0.16470589f);
    public Vector4 m_GlowColor = new(0, 0, 0, 0);
    public float m_time;

    RealmDecorColour m_crystal, m_glow;
    float m_deltaTime;
    bool m_active;

    public bool done { get; private set; }

    public void BeginFade() => m_active = true;

    protected override void OnEnabled()
    {
        done = false;
        m_active = false;
        m_deltaTime = 0;
        m_crystal = RealmDecorColour.Find(Node, Shader.PLACE, Property.COLOUR);
        m_glow = RealmDecorColour.Find(Node, Shader.UNLIT, Property.TINT);
    }

    protected override void OnFrame()
    {
        if (!m_active || done) return;
        m_deltaTime += Clock.Delta;
        // With m_time at 1.5 and 0.6 seconds gone, the share is 0.4. A time of zero gives 1 at
        // once and avoids the division.
        var share = m_time > float.Epsilon ? Math.Clamp(m_deltaTime / m_time, 0, 1) : 1;
        m_crystal.Set(Vector4.Lerp(m_crystal.Restore, m_CrystalMain, share));
        m_glow.Set(Vector4.Lerp(m_glow.Restore, m_GlowColor, share));
        // Comes after both colours are set, so the full share is applied before the fade stops.
        done = m_time < m_deltaTime;
    }

    protected override void OnDisabled()
    {
        m_crystal.Set(m_crystal.Restore);
        m_glow.Set(m_glow.Restore);
    }
}
