namespace Quarnel.Ui;

/// <summary>Which panel draws which widget, and in which order. Worked out again only below panels where something came, went or moved.</summary>
sealed class DrawOrder
{
    readonly List<Panel> m_panels = [];
    bool m_isStale;
    int m_treeChanges, m_version;

    static DrawOrder S => World.State<DrawOrder>();

    /// <summary>The live panels from the lowest to the highest, each with its widgets in order.</summary>
    public static List<Panel> Panels
    {
        get
        {
            var s = S;
            s.Settle();
            return s.m_panels;
        }
    }

    /// <summary>Grows whenever it was worked out again.</summary>
    public static int Version => S.m_version;

    public static void Add(Widget widget)
    {
        if (widget is Panel panel)
        {
            _ = panel.Node.Id;      // given at first asking, which must not be left to the sort: it ranks panels of one depth
            S.m_panels.Add(panel);
        }
        MarkChanged(widget);
    }

    public static void Remove(Widget widget)
    {
        if (widget is Panel panel) S.m_panels.Remove(panel);
        MarkChanged(widget);
    }

    public static void MarkChanged(Widget widget)
    {
        S.m_isStale = true;
        if (widget.DrawnBy is { } before) before.IsStale = true;
        if (widget is Panel panel) panel.IsStale = true;
        if (Panel.Above(widget is Panel ? widget.Node.Parent : widget.Node) is { } above) above.IsStale = true;
    }

    public static void MarkAll()
    {
        var s = S;
        s.m_isStale = true;
        foreach (var panel in s.m_panels) panel.IsStale = true;
    }

    public static Panel? Of(Widget widget)
    {
        S.Settle();
        return widget.DrawnBy;
    }

    void Settle()
    {
        var moves = World.Current.TreeChanges;
        if (!m_isStale && moves == m_treeChanges) return;
        foreach (var panel in m_panels)
        {
            panel.Nest();
            if (panel.IsStale || moves != m_treeChanges) panel.Collect();
        }
        m_panels.Sort(static (a, b) => (a.RootIndex, a.StackedRank, a.Depth, a.Node.Id).CompareTo((b.RootIndex, b.StackedRank, b.Depth, b.Node.Id)));
        m_isStale = false;
        m_version++;
        m_treeChanges = moves;
    }
}
