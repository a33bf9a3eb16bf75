namespace Quarnel;

public static partial class UIUtility
{
    sealed partial class Shared
    {
        public int s_screenWidth, s_screenHeight, s_realScreenWidth, s_realScreenHeight;
        public float s_screenPixelScale = 1;
    }

    /// <summary>The canvas, in its own units.</summary>
    public static int ScreenWidth => S.s_screenWidth;
    public static int ScreenHeight => S.s_screenHeight;

    /// <summary>Canvas units in a pixel.</summary>
    public static float ScreenPixelScale => S.s_screenPixelScale;

    public static void InitScreen(Node uiObject)
    {
        var s = S;
        (s.s_realScreenWidth, s.s_realScreenHeight) = (Screen.Width, Screen.Height);
        s.s_screenHeight = Root.ActiveHeight;
        s.s_screenWidth = s.s_screenHeight * Screen.Width / Screen.Height;
        s.s_screenPixelScale = (float)s.s_screenWidth / Screen.Width;
    }

    /// <summary>Answers whether the screen has another size than before.</summary>
    public static bool UpdateScreen(Node uiObject)
    {
        if (Screen.Width == S.s_realScreenWidth && Screen.Height == S.s_realScreenHeight) return false;
        InitScreen(uiObject);
        return true;
    }

    /// <summary>The size in pixels of all widgets there.</summary>
    public static Vector2 CalculateScreenPixelSize(Node widgetTrans, bool considerInactive = true, bool considerChildren = true)
    {
        if (Root.Of(widgetTrans) is not { } root) return default;
        var bounds = Widgets.Bounds(widgetTrans, root.Node, considerInactive, considerChildren);
        return bounds.IsNone ? default : new Vector2(bounds.Size.X, bounds.Size.Y) * Root.PixelsPerUnit;
    }

    /// <summary>
    /// The box round what takes the finger there, or else round all widgets, in canvas units round the middle of the screen.
    /// The rays behind a button reach over its neighbours.
    /// </summary>
    public static Bounds GetBounds(Node trans, float scale = 1)
    {
        var own = Widgets.Reach(trans);
        if (own.IsNone) own = Widgets.Bounds(trans);
        if (own.IsNone) return new(default, default);
        var centre = Root.Of(trans) is { } root ? root.Node.PointToLocal(trans.Position) + own.Centre : default;
        var half = own.Size * scale / 2;
        return new(centre - half, centre + half);
    }

    /// <summary>Where a node lies below another, in trees that are neither turned nor scaled.</summary>
    public static Vector3 GetLocaltionPosition(Node? root, Node child)
    {
        var sum = Vector3.Zero;
        for (var at = child; at is not null && at != root; at = at.Parent) sum += at.LocalPosition;
        return sum;
    }

    /// <summary>Where a node of the interface lies, in canvas units round the middle of the screen: the place for its tip.</summary>
    public static Vector3 PlaceOnCanvas(Node node) => new(Root.FromPixels(Root.PixelsOf(node.Position)), 0);

    /// <summary>Where the interface covers a point of the world, in canvas units round the middle of the screen.</summary>
    public static Vector3 WorldPointToUI(Vector3 pos)
    {
        if (Camera.Main is not { } camera) return default;
        var place = camera.ToScreen(pos);
        return (place - new Vector3(Screen.Width / 2, Screen.Height / 2, 0)) * Root.ActiveHeight / Screen.Height;
    }
}
