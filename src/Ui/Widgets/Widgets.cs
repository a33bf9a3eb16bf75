namespace Quarnel.Ui;

/// <summary>Questions about all widgets at and below a node.</summary>
public static class Widgets
{
    /// <summary>The box round them, as another node or the node itself counts.</summary>
    public static Bounds Bounds(Node node, Node? relativeTo = null, bool inactiveToo = false, bool childrenToo = true)
    {
        Matrix4x4.Invert((relativeTo ?? node).ToWorld, out var toLocal);
        var box = Engine.Bounds.None;
        Grow(ref box, node, toLocal, inactiveToo, childrenToo, touchableOnly: false);
        return box;
    }

    /// <summary>The box round those that take the finger, as the node itself counts.</summary>
    public static Bounds Reach(Node node)
    {
        Matrix4x4.Invert(node.ToWorld, out var toLocal);
        var box = Engine.Bounds.None;
        Grow(ref box, node, toLocal, inactiveToo: false, childrenToo: true, touchableOnly: true);
        return box;
    }

    /// <summary>One more than the highest depth among them; 0 when there are none.</summary>
    public static int NextDepth(Node node)
    {
        var next = 0;
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Widget widget and not Panel && widget.Depth != int.MaxValue) next = Math.Max(next, widget.Depth + 1);
        for (var i = 0; i < node.Children.Count; i++) next = Math.Max(next, NextDepth(node.Children[i]));
        return next;
    }

    static void Grow(ref Bounds box, Node node, in Matrix4x4 toLocal, bool inactiveToo, bool childrenToo, bool touchableOnly)
    {
        if (!inactiveToo && !node.ActiveInScene) return;
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Widget { Width: > 0, Height: > 0 } widget and not Panel { Clips: false } && (widget.Enabled || inactiveToo) && (widget.Touchable || !touchableOnly))
                foreach (var corner in widget.Corners) box = box.With(Vector3.Transform(corner, toLocal));
        if (!childrenToo || node.Get<Panel>() is { Clips: true }) return;
        for (var i = 0; i < node.Children.Count; i++) Grow(ref box, node.Children[i], toLocal, inactiveToo, childrenToo: true, touchableOnly);
    }
}
