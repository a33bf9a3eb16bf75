namespace Quarnel.Ui;

/// <summary>The top of an interface tree. The canvas is 2400 units wide and 1350 high, higher on narrow screens; its origin is the centre.</summary>
public sealed class Root : Component
{
    public const int CANVAS_WIDTH = 2400, CANVAS_HEIGHT = 1350;

    /// <summary>Roots with a higher index cover the others.</summary>
    public int Index { get; set; }

    public static int ActiveWidth => CANVAS_WIDTH;
    public static int ActiveHeight => CANVAS_HEIGHT;
    public static float PixelsPerUnit => 1;

    /// <summary>Sees the canvas as the screen shows it.</summary>
    public static Camera Camera => throw new NotImplementedException();

    /// <summary>From pixels of the screen, counted from its bottom left, to the canvas.</summary>
    public static Vector2 FromPixels(Vector2 pixels) => pixels;
    public static Vector2 ToPixels(Vector2 canvas) => canvas;

    public static Root Make(string name, int index) => new Node(name).Add<Root>();
}
