namespace Quarnel.Ui;

/// <summary>The top of an interface tree. The canvas is 2400 units wide and 1350 high, higher on narrow screens and wider on wide ones; its origin is the centre.
/// In the world it is 2 high, so that effects and models stand before it at their usual size.</summary>
public sealed class Root : Component
{
    public const int CANVAS_WIDTH = 2400, CANVAS_HEIGHT = 1350;

    internal static readonly int Layer = Layers.Find("UI");

    sealed class Shared { public Camera? Camera; }

    /// <summary>Roots with a higher index cover the others.</summary>
    public int Index { get; set { field = value; DrawOrder.MarkAll(); } }

    public static int ActiveHeight => Math.Max(CANVAS_HEIGHT, (int)MathF.Round((float)CANVAS_WIDTH * Screen.Height / Screen.Width));
    public static int ActiveWidth => (int)MathF.Round((float)ActiveHeight * Screen.Width / Screen.Height);
    public static float PixelsPerUnit => (float)Screen.Height / ActiveHeight;

    /// <summary>Sees the canvas as the screen shows it, and effects that stand before it.</summary>
    public static Camera Camera
    {
        get
        {
            var s = World.State<Shared>();
            return s.Camera.OrNone() ?? (s.Camera = MakeCamera());
        }
    }

    /// <summary>Unseen, the interface goes on and hears the player.</summary>
    public static bool IsSeen
    {
        get => (Camera.Mask >> Layer & 1) != 0;
        set => Camera.Mask = value ? 1 << Layer : 0;
    }

    internal static bool IsCamera(Camera camera) => ReferenceEquals(World.State<Shared>().Camera, camera);

    internal static Matrix3x2 WorldToPixels =>
        Matrix3x2.CreateScale(Screen.Height / 2f) * Matrix3x2.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f);

    /// <summary>Between pixels of the screen, counted from its bottom left, and canvas units round its centre.</summary>
    public static Vector2 FromPixels(Vector2 pixels) => (pixels - new Vector2(Screen.Width, Screen.Height) / 2) / PixelsPerUnit;
    public static Vector2 ToPixels(Vector2 canvas) => canvas * PixelsPerUnit + new Vector2(Screen.Width, Screen.Height) / 2;

    /// <summary>The point of the world that the interface shows at a pixel, and the other way.</summary>
    public static Vector3 WorldAt(Vector2 pixels) => new((pixels - new Vector2(Screen.Width, Screen.Height) / 2) * 2 / Screen.Height, 0);
    public static Vector2 PixelsOf(Vector3 world) => Vector2.Transform(new(world.X, world.Y), WorldToPixels);

    public static Root Make(string name, int index = 0)
    {
        var root = Node.Kept(name).Add<Root>();
        root.Index = index;
        return root;
    }

    /// <summary>The root that a node hangs below.</summary>
    public static Root? Of(Node node)
    {
        for (var at = node; at is not null; at = at.Parent) if (at.Get<Root>() is { } root) return root;
        return null;
    }

    protected override void OnCreated()
    {
        World.State<AnchorRounds>();
        Node.Layer = Layer;
        Node.GetOrAdd<Panel>();
        UiInput.Join();
        Fit();
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    void Fit()
    {
        Node.LocalScale = new(2f / ActiveHeight);
        if (Node.Get<Panel>() is { } panel) (panel.Width, panel.Height) = (ActiveWidth, ActiveHeight);
    }

    static Camera MakeCamera()
    {
        var node = Node.Kept("UI Camera");
        node.LocalPosition = new(0, 0, -10);
        var camera = node.Add<Camera>();
        camera.Ortho = true;
        camera.OrthoSize = 1;
        camera.Near = 0;
        camera.Far = 20;
        camera.Mask = 1 << Layer;
        camera.Clear = ClearMode.Depth;
        camera.Depth = 100;
        return camera;
    }
}
