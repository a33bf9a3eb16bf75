/*
 * Runs one drag at a time. OnDragHeroStart hangs a floating portrait under the panel above the
 * item, OnDragHeroProgress moves it, OnDragHeroOver notes the latest slot passed, and
 * OnDragHeroEnd has the dragged item report the outcome before Clear resets everything. A set
 * m_draggingItem is what marks a drag as running, and positions are compared in the local space of
 * dragRoot.
 */
namespace Quarnel;

/// <summary>Carries a hero's portrait from his slot to another one, or away.</summary>
public sealed class UIDragHeroMgr : Component
{
    sealed class Shared { public UIDragHeroMgr? s_instance; }
    static Shared S => World.State<Shared>();

    UIDragHeroTempView? dragTempView;
    Node? dragRoot;
    UIBattlePlayerHeroItem? m_draggingItem, m_dragEndItem;

    public static UIDragHeroMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = new Node("UIDragHeroMgr").Add<UIDragHeroMgr>());

    /// <summary>An item that goes while it is dragged takes its floating portrait along.</summary>
    public static void Abandon(UIBattlePlayerHeroItem item)
    {
        // Reads the stored manager rather than Instance, so that disabling an item does not create
        // one.
        if (S.s_instance.OrNone() is { } drag && ReferenceEquals(drag.m_draggingItem, item)) drag.Clear();
    }

    public bool IsDragging() => m_draggingItem != null;

    public bool IsItemInDrag(UIBattlePlayerHeroItem item) => IsDragging() && m_draggingItem == item;

    public void OnDragHeroStart(UIBattlePlayerHeroItem? item)
    {
        if (item == null || IsDragging()) return;
        m_draggingItem = item;
        dragRoot = PanelAbove(item.Node);
        dragTempView = Layouts.Make<UIDragHeroTempView>(dragRoot);
        dragTempView.Node.SetLayer(dragRoot.Layer);
        dragTempView.Node.LocalPosition = PlaceOf(item);
        dragTempView.SetDragIcon(item.heroInfo);
    }

    /// <param name="delta">In pixels.</param>
    public void OnDragHeroProgress(Vector2 delta)
    {
        if (!IsDragging() || dragTempView == null) return;
        dragTempView.Show(true);
        // Pixels become local units: at 2 pixels per unit a delta of (10, 4) moves the portrait by
        // (5, 2).
        dragTempView.Node.LocalPosition += new Vector3(delta / Root.PixelsPerUnit, 0);
    }

    public void OnDragHeroOver(UIBattlePlayerHeroItem item) => m_dragEndItem = item;

    public void OnDragHeroEnd()
    {
        if (m_draggingItem.OrNone() is not { } dragged || dragTempView == null) return;
        var target = m_dragEndItem.OrNone();
        // The latest slot passed counts only if the portrait is still near it: with a width of
        // 200, a distance of 150 is a swap, while 250 reports "".
        var isSwap = target is not null && target != dragged
            && Vector3.Distance(dragTempView.Node.LocalPosition, PlaceOf(target)) <= dragged.GetRectWidth();
        dragged.NotifyDragHeroEnd(isSwap ? target!.heroID : "");
        Clear();
    }

    Vector3 PlaceOf(Component item) => dragRoot!.PointToLocal(item.Node.Position);

    static Node PanelAbove(Node item)
    {
        // Climbs from the parent to the first node with a Panel, or ends at the topmost node if
        // none has one.
        var at = item.Parent ?? item;
        while (at.Get<Panel>() is null && at.Parent is { } parent) at = parent;
        return at;
    }

    void Clear()
    {
        Node.Destroy(dragTempView.OrNone()?.Node);
        dragTempView = null;
        dragRoot = null;
        m_draggingItem = null;
        m_dragEndItem = null;
    }
}
