/*
 * Holds its items as copies of itemPrefab below its own node. Refresh runs whenever the menu is
 * enabled; a subclass clears and fills the row there and ends with Reposition.
 */
namespace Quarnel;

/// <summary>A row of choices that pops up over the map, centred on what it belongs to.</summary>
public class ContextMenuBase : Component
{
    public Node? itemPrefab;
    public float yOffset;

    protected Grid? m_grid;

    public float GetItemsCount => Node.Children.Count;

    public virtual void Refresh() { }

    public void Clear() => QUtility.ClearChildren(Node);

    public Node? AddItem(string name)
    {
        if (itemPrefab == null) return null;
        // Counted before the copy joins, so the first item gets the prefix 0_.
        var count = Node.Children.Count;
        var item = itemPrefab.Copy(Node);
        (item.Name, item.LocalScale) = ($"{count}_{name}", Vector3.One);
        if (item.Child("Label")?.Get<Label>() is { } label) label.Key = name;
        return item;
    }

    public void Reposition()
    {
        m_grid?.Reposition();
        var count = Node.Children.Count;
        // Three items in cells 100 wide put the node at x = -100, which centres the row on 0. An
        // empty menu goes to the origin, without yOffset.
        Node.LocalPosition = count < 1 ? default : new(-(count - 1) * (m_grid?.CellWidth ?? 0) / 2, yOffset, 0);
    }

    protected override void OnCreated() => m_grid = Node.Get<Grid>();

    protected override void OnEnabled() => Refresh();
}
