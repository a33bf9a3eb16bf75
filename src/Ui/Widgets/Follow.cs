namespace Quarnel.Ui;

/// <summary>Keeps its node over another one, of the scene or of the interface.</summary>
public class Follow : Component
{
    bool m_mustShow = true;

    public Node? Target { get; set { if (!ReferenceEquals(field, value)) { field = value; m_mustShow = true; } } }

    /// <summary>Sees the target. None stands for the camera that draws the target's layer.</summary>
    public Camera? GameCamera { get; set; }

    /// <summary>Sees this node. None stands for the interface's own.</summary>
    public Camera? UiCamera { get; set; }

    /// <summary>Switches the node's children off while the target is out of sight.</summary>
    public bool HideOffScreen { get; set; } = true;
    public bool DieWithTarget { get; set; }

    /// <summary>What stays on the screen to each side of the node, in canvas units, however near its edge the target is.</summary>
    public Vector2 Room { get; set; }

    /// <summary>The target is on screen.</summary>
    public bool Visible { get; private set; }
    public HandlerSet<Action<bool>> OnVisible { get; } = new();

    public void UpdateNow()
    {
        if (Target.OrNone() is not { } target)
        {
            if (DieWithTarget && Target is not null) Node.Destroy(Node);
            else Show(false);
            return;
        }
        var seeing = GameCamera.OrNone() ?? CameraOf(target);
        if (seeing is null) return;
        var pixel = seeing.ToScreen(target.Position);
        var isVisible = (pixel.Z > 0 || seeing.Ortho) && new Rect(0, 0, Screen.Width, Screen.Height).Holds(new(pixel.X, pixel.Y));
        if (isVisible || !HideOffScreen) MoveTo(new(pixel.X, pixel.Y));
        Show(isVisible);
    }

    /// <summary>For whoever has switched the children meanwhile: the next frame decides anew whether they show.</summary>
    public void UpdateNextFrame() => m_mustShow = true;

    protected override void OnLateFrame() => UpdateNow();

    static Camera? CameraOf(Node target)
    {
        if (Root.Of(target) is not null) return Root.Camera;
        var cameras = Camera.All;
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            if ((camera.Mask & 1 << target.Layer) != 0 && camera.Target == null && !Root.IsCamera(camera)) return camera;
        }
        return Camera.Main;
    }

    void MoveTo(Vector2 pixel)
    {
        if (Room != default)
        {
            var middle = new Vector2(Screen.Width, Screen.Height) / 2;
            var reach = Vector2.Max(middle - Room * Root.PixelsPerUnit, default);
            pixel = Vector2.Clamp(pixel, middle - reach, middle + reach);
        }
        var place = UiCamera.OrNone()?.RayAt(pixel).Origin ?? Root.WorldAt(pixel);
        Node.Position = new(place.X, place.Y, Node.Position.Z);
    }

    void Show(bool isVisible)
    {
        if (isVisible == Visible && !m_mustShow) return;
        m_mustShow = false;
        Visible = isVisible;
        if (HideOffScreen)
            for (var i = 0; i < Node.Children.Count; i++) Node.Children[i].Active = isVisible;
        OnVisible.Raise(isVisible);
    }
}
