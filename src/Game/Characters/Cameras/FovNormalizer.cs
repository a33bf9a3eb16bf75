namespace Quarnel;

/// <summary>Lets its camera show the same width on every screen, once each time it is switched on.</summary>
public sealed class FovNormalizer : Component
{
    /// <summary>The screen that the view was made for, and its upright angle there.</summary>
    public int m_width = 16, m_height = 9, m_fov = 45;

    Camera? myCamera;
    bool m_runOnce;

    protected override void OnEnabled()
    {
        myCamera = Node.Get<Camera>();
        m_runOnce = true;
    }

    protected override void OnFrame()
    {
        if (!m_runOnce || myCamera == null || !myCamera.Enabled) return;
        m_runOnce = false;
        var halfWidth = MathF.Tan(float.DegreesToRadians(m_fov / 2f)) * m_width / m_height;
        myCamera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(halfWidth / myCamera.Aspect));
    }
}
