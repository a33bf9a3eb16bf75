namespace Quarnel.Ui;

public static partial class UiInput
{
    /// <summary>The uppermost touchable node under a point.</summary>
    public static Node? Top(Vector2 pixels) => Hit(pixels, null);

    /// <summary>The uppermost touchable node under a point; with a list it goes on and collects the others.</summary>
    static Node? Hit(Vector2 pixels, List<Node>? all)
    {
        var point = Root.WorldAt(pixels);
        Node? first = null;
        for (var i = Panel.All.Count - 1; i >= 0; i--)
        {
            var panel = Panel.All[i];
            var widgets = panel.Widgets;
            for (var k = widgets.Count; k >= 0; k--)
            {
                var widget = k == 0 ? panel : widgets[k - 1];
                if (!widget.Touchable || !widget.Holds(point) || !panel.Shows(point) || !widget.IsVisible) continue;
                var node = widget.TouchesParent ? widget.Node.Parent! : widget.Node;
                first ??= node;
                if (all is null) return first;
                all.Add(node);
            }
        }
        return first;
    }

    static void Tell(Node? node, TouchStep step, Touch touch)
    {
        if (!Live.Exists(node)) return;
        if (step is TouchStep.Press or TouchStep.DragStart or TouchStep.Drag && IsDeaf(node)) return;       // what began earlier still hears its end
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is TouchTarget { IsLive: true } target)
                try { target.OnTouch(step, touch); }
                catch (Exception e) { Log.Exception(e); }
    }

    static bool TakesDrags(Node node)
    {
        var components = node.Components;
        for (var i = 0; i < components.Count; i++) if (components[i] is TouchTarget { IsLive: true, TakesDrags: true }) return true;
        return false;
    }

    /// <summary>A drag link names its scroll view; otherwise it is the one round the node, unless the node keeps drags to itself.</summary>
    static ScrollView? ScrollerOf(Node? node)
    {
        if (node is null) return null;
        if (node.Get<DragScroll>() is { IsLive: true } link) return link.View.OrNone() ?? node.GetUp<ScrollView>();
        return TakesDrags(node) ? null : node.GetUp<ScrollView>();
    }

    static bool Wheel(in InputEvent happened)
    {
        if (Top(S.Touches[0].Place)?.GetUp<ScrollView>() is not { IsLive: true } view) return false;
        view.Turn(happened.Place);
        return true;
    }

    /// <summary>The window lost the keyboard: fingers that are down will not be told up.</summary>
    static void LetGo()
    {
        foreach (var touch in S.Touches)
        {
            touch.CanClick = false;
            S.Current = touch;
            Up(touch);
        }
    }
}
