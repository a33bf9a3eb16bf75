namespace Quarnel;

/// <summary>What is seen of a caster: cast effects, weapon trails, the presentation's timing and the shake.</summary>
public sealed class AbilityFXPack : DataAsset
{
    public enum ScreenShakePoint { None, Execute, Cast }

    public enum ScreenShakeSize { None, Small, Large }

    public float m_presentationTime, m_presentationZoomOffset, m_presentationHorizontalOffset;
    public bool m_screenShake;
    public ScreenShakePoint m_screenShakePoint;
    public ScreenShakeSize m_screenShakeSize;
    public Node? m_coreCastFX, m_abilityCastFX, m_handCastFX;
    public Node? m_weaponTrail01, m_weaponTrail02, m_weaponTrail03;
}
