namespace Quarnel.Ui;

/// <summary>What a camera sees, at this widget's place in the order: what lies above covers the models.</summary>
public class View3D : Widget
{
    Camera? m_shown;

    public Camera? Camera { get; set; }

    internal override Camera? View => Camera.OrNone() is { IsLive: true } camera ? camera : null;

    internal override bool NeedsFill(in Matrix3x2 toPixels)
    {
        if (ReferenceEquals(View, m_shown)) return false;
        m_shown = View;
        return true;
    }
}

/// <summary>Gives the camera on its node the rectangle between two corner markers. With the first marker hidden the camera is off.</summary>
public class Viewport : Component
{
    Camera? m_camera;
    View3D? m_place;

    public Node? TopLeft { get; set; }
    public Node? BottomRight { get; set; }

    /// <summary>Orthographic size for a rectangle as high as the screen.</summary>
    public float FullSize { get; set; } = 1;

    protected override void OnLateFrame() => UpdateNow();

    public void UpdateNow()
    {
        m_camera = m_camera.OrNone() ?? Node.Get<Camera>();
        if (m_camera is null || TopLeft.OrNone() is not { } first || BottomRight.OrNone() is not { } last) return;
        m_camera.Enabled = first.ActiveInScene;
        if (!m_camera.Enabled) return;
        var screen = new Vector2(Screen.Width, Screen.Height);
        var (a, b) = (Root.PixelsOf(first.Position) / screen, Root.PixelsOf(last.Position) / screen);
        var area = new Vector4(a.X, b.Y, b.X - a.X, a.Y - b.Y);
        if (area.Z <= 0 || area.W <= 0) return;
        m_camera.Area = area;
        m_camera.OrthoSize = FullSize * area.W;
        var place = first.Parent?.Get<View3D>();
        if (m_place != place && m_place?.Camera == m_camera) m_place!.Camera = null;     // its last host may still be shown
        m_place = place;
        place?.Camera = m_camera;
    }
}
