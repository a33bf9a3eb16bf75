/*
 * Judges one screen shape in two passes that write into a set of mistakes handed in from outside.
 * Check lines up the grids, collects the widgets of active nodes with their layers, sorts them
 * from bottom to top and tests each control against the screen's edges and what lies above it.
 * CheckTexts measures labels and overwrites their texts while doing so, so it belongs after Check,
 * on nodes that are thrown away afterwards. Both report through Tell, which drops repeats.
 */
namespace Quarnel.Ui.Testing;

/// <summary>Finds controls that a finger cannot reach and texts that do not fit, on one screen, without anything running.</summary>
sealed class Geometry(string shape, HashSet<Mistake> mistakes)
{
    /// <summary>
    /// The first is in the units of Root.ActiveWidth, the second a share of the label's font size.
    /// </summary>
    const float TOLERANCE = 3, SMALLEST_TEXT = 0.7f;

    /// <summary>
    /// Layers compare from left to right: the panel's depth, then its order of discovery, then the
    /// widget's depth.
    /// </summary>
    readonly record struct Seen(Widget Widget, Rect Area, (int Panel, int Order, int Depth) Layer, bool IsControl, bool Scrolls);

    readonly List<Seen> m_seen = [];
    int m_panels;

    public void Check(Node root)
    {
        // Must come before Collect, which reads the places that the grids give their children.
        foreach (var grid in root.GetAllDown<Grid>(inactiveToo: true)) grid.Reposition();
        Collect(root, (0, 0), scrolls: false);
        // Within one layer, what was collected later counts as higher, so everything after
        // position i lies above it.
        var drawn = m_seen.Index().OrderBy(static s => s.Item.Layer).ThenBy(static s => s.Index).Select(static s => s.Item).ToArray();
        for (var i = 0; i < drawn.Length; i++)
            if (drawn[i] is { IsControl: true, Scrolls: false }) CheckReach(drawn[i], drawn.AsSpan(i + 1));
    }

    /// <summary>Hidden labels too, in English and as other languages would fill them.</summary>
    public void CheckTexts(Node root)
    {
        foreach (var label in root.GetAllDown<Label>(inactiveToo: true))
            if (label.Text.Length > 0 && label.Width > 0) CheckText(label);
    }

    void Collect(Node node, (int Depth, int Order) panel, bool scrolls)
    {
        if (node.Get<Panel>() is { } own) panel = (own.Depth, ++m_panels);
        foreach (var component in node.Components)
        {
            if (component is not Widget widget) continue;
            // Puts a panel beneath the other widgets of its own layer.
            var depth = widget is Panel ? int.MinValue : widget.Depth;
            var isControl = widget.Touchable && node.Get<TouchTarget>() is not null;
            m_seen.Add(new(widget, AreaOf(widget), (panel.Depth, panel.Order, depth), isControl, scrolls));
        }
        // Set after the node's own widgets, so only what hangs below a scroll view counts as
        // scrolling. Such controls are not tested, yet they can still cover others.
        scrolls |= node.Get<ScrollView>() is not null;
        foreach (var child in node.Children) if (child.Active) Collect(child, panel, scrolls);
    }

    void CheckReach(Seen control, ReadOnlySpan<Seen> above)
    {
        // Areas count from the screen's centre: with an active width of 1920, edges may lie
        // between -963 and 963.
        var (width, height) = (Root.ActiveWidth / 2f + TOLERANCE, Root.ActiveHeight / 2f + TOLERANCE);
        var area = control.Area;
        var isInside = area.Left >= -width && area.Right <= width && area.Bottom >= -height && area.Top <= height;
        if (!isInside) Tell(control.Widget, $"\"{control.Widget.Node.Name}\" reaches beyond the screen at {shape}");
        // Only the control's centre counts, so one covered merely at its rim passes. Widgets below
        // its own node, such as its caption, do not cover it.
        foreach (var other in above)
            if (other.Widget.Touchable && other.Area.Holds(area.Centre) && !other.Widget.Node.IsBelow(control.Widget.Node))
            {
                Tell(control.Widget, $"\"{control.Widget.Node.Name}\" lies under \"{other.Widget.Node.Name}\" at {shape}");
                return;
            }
    }

    void CheckText(Label label)
    {
        // Read before Fits puts translations into the label.
        var (english, room) = (label.PlainText, $"{label.Width} x {label.Height}");
        if (!Fits(label)) Tell(label, $"\"{Short(english)}\" is larger than its label, {room}");
        else if (Tongue.ALL.FirstOrDefault(tongue => !Fits(label, tongue.Say(english))) is { } tight)
            Tell(label, $"\"{Short(english)}\" leaves no room for a translation ({tight.Name}) in its label, {room}");
    }

    static bool Fits(Label label, string text)
    {
        label.Text = text;
        return Fits(label);
    }

    /// <summary>
    /// The size limit is rounded down: a font size of 22 may shrink to 15.
    /// </summary>
    static bool Fits(Label label) => !label.IsCut && label.PrintedFontSize >= (int)(label.FontSize * SMALLEST_TEXT);

    /// <summary>The first screen that shows a fault speaks for the others.</summary>
    void Tell(Widget widget, string what)
    {
        // Climbs to the nearest node that the layout memory knows; without one, nothing is told.
        var at = widget.Node;
        while (at is not null && LayoutMemory.Current[at] is null) at = at.Parent;
        if (at is null || LayoutMemory.Current[at] is not { } element) return;
        if (!mistakes.Any(known => known.Place == element.Place && WithoutShape(known.What) == WithoutShape(what))) mistakes.Add(element.Wrong(what));
    }

    /// <summary>
    /// Makes the same fault at 4:3 and 16:9 compare as equal.
    /// </summary>
    static string WithoutShape(string what) => what.Split(" at ")[0];

    static Rect AreaOf(Widget widget)
    {
        // Opposite corners, turned into the units that CheckReach compares with.
        var corners = widget.Corners;
        var (low, high) = (Root.FromPixels(Root.PixelsOf(corners[0])), Root.FromPixels(Root.PixelsOf(corners[2])));
        return Rect.Between(low.X, low.Y, high.X, high.Y);
    }

    static string Short(string text) => text.Length <= 30 ? text : text[..30] + "...";
}
