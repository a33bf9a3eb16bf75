/*
 * Works out what a panel draws and in which order. Nest looks up the tree for the enclosing panel,
 * the rank that applies and the widget it fades with. Collect walks down instead and fills Drawn
 * with the live widgets, as far as the next live panels. Both set the DrawnBy and FadesWith links
 * that clipping and fading follow upwards.
 */
namespace Quarnel.Ui;

public partial class Panel
{
    /// <summary>
    /// List.Sort is not stable, so Place keeps widgets of equal depth in tree order.
    /// </summary>
    static readonly Comparison<Widget> BY_DEPTH = static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Place.CompareTo(b.Place);

    internal List<Widget> Drawn { get; } = [];
    internal bool IsStale { get; set; } = true;
    internal int RootIndex { get; private set; }
    internal int StackedRank { get; private set; }

    /// <summary>Finds the panel round it and what fades it.</summary>
    internal void Nest()
    {
        DrawnBy = Above(Node.Parent);
        StackedRank = 0;
        // The nearest rank other than 0 wins: 0 inside 0 inside 5 gives 5.
        for (var at = this; at is not null && StackedRank == 0; at = Above(at.Node.Parent)) StackedRank = at.Rank;
        FadesWith = null;
        for (var at = Node.Parent; at is not null && FadesWith is null; at = at.Parent)
            if (at.Get<Widget>() is { IsLive: true } above) FadesWith = above;
    }

    /// <summary>Finds its widgets again, in the order of the tree and then by depth.</summary>
    internal void Collect()
    {
        IsStale = false;
        RootIndex = Root.Of(Node)?.Index ?? 0;
        // A widget that another panel has claimed since keeps its new owner.
        foreach (var widget in Drawn) if (ReferenceEquals(widget.DrawnBy, this)) widget.DrawnBy = null;
        Drawn.Clear();
        Collect(Node, this);
        if (!IsInOrder()) Drawn.Sort(BY_DEPTH);
    }

    /// <summary>The live panel on a node or the nearest one above it.</summary>
    internal static Panel? Above(Node? node)
    {
        for (; node is not null; node = node.Parent) if (node.Get<Panel>() is { IsLive: true } panel) return panel;
        return null;
    }

    void Collect(Node node, Widget above)
    {
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Widget { IsLive: true } widget || ReferenceEquals(widget, this)) continue;
            widget.DrawnBy = this;
            widget.FadesWith = above;
            widget.Place = Drawn.Count;
            Drawn.Add(widget);
            // Later widgets on this node and those below it fade with this one.
            above = widget;
        }
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].ActiveInScene && children[i].Get<Panel>() is not { IsLive: true }) Collect(children[i], above);
    }

    bool IsInOrder()
    {
        for (var i = 1; i < Drawn.Count; i++) if (Drawn[i - 1].Depth > Drawn[i].Depth) return false;
        return true;
    }
}
