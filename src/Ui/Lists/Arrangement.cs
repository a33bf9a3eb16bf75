namespace Quarnel.Ui;

/// <summary>Places its children. It does so when it first appears, and in the frame after it was enabled or asked.</summary>
public abstract class Arrangement : Component
{
    internal static readonly Comparison<Node> BY_NAME = static (a, b) => string.CompareOrdinal(a.Name, b.Name);

    readonly List<Node> m_children = [];

    public Sorting Sorting { get; set; }
    public Comparison<Node>? Custom { get; set; }
    /// <summary>Inactive children take no place.</summary>
    public bool HideInactive { get; set; } = true;
    public HandlerSet<Action> OnReposition { get; } = new();

    /// <summary>Lays out in the next frame.</summary>
    public bool RepositionNow { get; set { if (value) Enabled = true; field = value; } }

    /// <summary>Lays out inside the call.</summary>
    public virtual void Reposition()
    {
        RepositionNow = false;
        m_children.Clear();
        foreach (var child in Node.Children) if (child.Active || !HideInactive) m_children.Add(child);
        if (Order() is { } order) Sort(m_children, order);
        Arrange(m_children);
        if (Node.GetUp<ScrollView>(inactiveToo: true) is { } view) view.InvalidateBounds();
        OnReposition.Raise();
    }

    protected abstract void Arrange(List<Node> children);

    protected override void OnEnabled() => RepositionNow = true;

    protected override void OnFirstFrame() => Reposition();

    protected override void OnFrame()
    {
        if (RepositionNow) Reposition();
    }

    Comparison<Node>? Order() => Sorting switch { Sorting.Name => BY_NAME, Sorting.Custom => Custom, _ => null };

    /// <summary>Equals keep their order.</summary>
    static void Sort(List<Node> nodes, Comparison<Node> order)
    {
        for (var i = 1; i < nodes.Count; i++)
        {
            var node = nodes[i];
            var at = i;
            for (; at > 0 && order(nodes[at - 1], node) > 0; at--) nodes[at] = nodes[at - 1];
            nodes[at] = node;
        }
    }
}
