using System.Collections.Immutable;

namespace Quarnel.Ui;

/// <summary>
/// Where an element sits: its pivot lies <c>pos</c> away from the point <c>at</c> of its parent, or its sides keep the distances of <c>fill</c>.
/// In a parent of fixed size that is a plain position, which code may change; otherwise anchors keep it right on every screen.
/// </summary>
sealed record Seat(Pivot At, Vector2 Pos, Vector2? Size, float?[]? Fill)
{
    public static readonly ImmutableArray<string> NAMES = ["at", "pos", "size", "fill", "to", "zoom"];

    public static Seat Read(Element element, ScreenShape shape, Action<string> wrong)
    {
        var at = Pivot.Center;
        if (element.For(shape, "at") is { } where && !Enum.TryParse(where.Replace("-", ""), ignoreCase: true, out at))
            wrong($"at: no place '{where}'");
        var pos = Pair(element, shape, "pos", wrong) ?? default;
        var size = Pair(element, shape, "size", wrong);
        return new(at, pos, size, Sides(element.For(shape, "fill"), wrong));
    }

    /// <summary>A place without a rectangle needs no widget.</summary>
    public bool NeedsWidget => Size is not null || Fill is not null;

    public void Apply(Node node, Widget? widget, Node? target)
    {
        Resize(widget);
        var around = target ?? node.Parent;
        var frame = around.OrNone()?.Get<Widget>();
        if (widget is null || frame is null || around is null) Stand(node, frame);
        else if (Fill is not null) Stretch(widget, around);
        else if (target is null && StaysIn(frame)) Stand(node, frame);
        else Tie(widget, around, follows: target is not null || FollowsAnother(frame));
    }

    void Stand(Node node, Widget? frame) => node.LocalPosition = new(Pos + Corner(frame), 0);

    /// <summary>Whether a plain position is right on every screen.</summary>
    bool StaysIn(Widget frame) => At == Pivot.Center && frame.Pivot == Pivot.Center || IsFixed(frame);

    public void Resize(Widget? widget)
    {
        if (widget is null || Size is not { } size) return;
        if (size.X > 0) widget.Width = (int)size.X;
        if (size.Y > 0) widget.Height = (int)size.Y;
    }

    Vector2 Corner(Widget? frame) => frame is null ? default : new Vector2(frame.Area.Left, frame.Area.Bottom) + frame.Area.Size * At.Share();

    void Stretch(Widget widget, Node around)
    {
        var anchors = widget.Anchors;
        Side(anchors.Left, around, 0, Fill![0]);
        Side(anchors.Top, around, 1, -Fill[1]);
        Side(anchors.Right, around, 1, -Fill[2]);
        Side(anchors.Bottom, around, 0, Fill[3]);
        widget.UpdateAnchors();
    }

    static void Side(Anchor side, Node around, float relative, float? distance)
    {
        if (distance is { } offset) side.Set(around, relative, offset);
    }

    void Tie(Widget widget, Node around, bool follows)
    {
        var anchors = widget.Anchors;
        var size = new Vector2(widget.Width, widget.Height);
        var point = At.Share();
        var low = Pos - size * widget.Pivot.Share();
        anchors.Left.Set(around, point.X, low.X);
        anchors.Right.Set(around, point.X, low.X + size.X);
        anchors.Bottom.Set(around, point.Y, low.Y);
        anchors.Top.Set(around, point.Y, low.Y + size.Y);
        anchors.EachFrame = follows;
        if (!follows) World.State<ScreenFit>();
        widget.UpdateAnchors();
    }

    /// <summary>Whether the widget is stretched round something that may change at any time, as a window round its text.</summary>
    static bool FollowsAnother(Widget widget)
    {
        if (widget.Anchors.Top.Target is not { } target) return false;
        if (target != widget.Node.Parent) return true;
        return target.Get<Widget>() is { IsAnchored: true } around && FollowsAnother(around);
    }

    /// <summary>Whether the screen's shape leaves the widget's size alone.</summary>
    static bool IsFixed(Widget widget)
    {
        if (widget.Node.Get<ShapedElement>() is not null) return false;
        if (!widget.IsAnchored) return true;
        var anchors = widget.Anchors;
        return anchors.Left.Relative == anchors.Right.Relative && anchors.Bottom.Relative == anchors.Top.Relative;
    }

    static Vector2? Pair(Element element, ScreenShape shape, string name, Action<string> wrong)
    {
        switch (element.For(shape, name) is { } text ? Values.Numbers(text) : [])
        {
            case []: return null;
            case [var both]: return new(both);
            case [var x, var y]: return new(x, y);
            default:
                wrong($"{name}: '{element.For(shape, name)}' is not two numbers");
                return null;
        }
    }

    /// <summary>One distance for all sides, or left, top, right, bottom; "-" leaves a side free.</summary>
    static float?[]? Sides(string? text, Action<string> wrong)
    {
        if (text is null) return null;
        var sides = text.Split(' ').Select(static part => part == "-" ? null : Values.Numbers(part) is [var one] ? one : (float?)float.NaN).ToArray();
        if (sides.Length is 1 or 4 && !sides.Any(static s => s is float.NaN)) return sides.Length == 1 ? [sides[0], sides[0], sides[0], sides[0]] : sides;
        wrong($"fill: '{text}' is neither one distance nor four");
        return null;
    }
}
