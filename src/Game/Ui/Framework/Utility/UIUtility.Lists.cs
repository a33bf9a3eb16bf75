/*
 * Builds and reuses the items of grids and lines up icons with labels. UpdateGrid matches children
 * to list elements by index and calls AddChild only when children run out; AddChild has Settle fit
 * the new node to its parent.
 */
namespace Quarnel;

public static partial class UIUtility
{
    public delegate void TwoParamDelegate<in T>(Node item, T element);

    /// <summary>A copy of a template on its parent's layer.</summary>
    public static Node? AddChild(Node? root, Node? template)
    {
        if (root == null || template == null) return null;
        var child = template.Copy(root);
        Settle(child, root);
        return child;
    }

    public static Node? AddChild(Node? root, Template? template)
    {
        if (root == null || template is null) return null;
        var child = template.Make(root);
        Settle(child, root);
        return child;
    }

    /// <summary>
    /// The hidden children stay in the grid, where UpdateGrid takes them up again.
    /// </summary>
    public static void HideAllGridItems(Grid grid)
    {
        foreach (var child in grid.Node.Children.ToArray()) child.Active = false;
    }

    /// <summary>Fills a grid from a list. Items that are there serve again; those too many are hidden, never destroyed.</summary>
    public static void UpdateGrid<T>(Grid grid, Template itemTemplate, IReadOnlyList<T> list, TwoParamDelegate<T> fill)
    {
        // Taken before the loop adds children, so its length counts only the old ones. With 3
        // children and 5 elements, 0 to 2 are reused and 3 and 4 made; with 2 elements, child 2 is
        // hidden.
        var items = grid.Node.Children.ToArray();
        for (var i = 0; i < list.Count; i++)
        {
            var item = i < items.Length ? items[i] : AddChild(grid.Node, itemTemplate)!;
            item.Name = itemTemplate.Name + i;
            // A reused item still shows its former element, so fill must set everything that can
            // differ.
            fill(item, list[i]);
            item.Active = true;
        }
        for (var i = list.Count; i < items.Length; i++) items[i].Active = false;
        grid.Reposition();
    }

    /// <summary>Centres an icon and the amount behind it.</summary>
    public static void RepositionResLabel(Label? label, Node? icon)
    {
        if (label == null || icon == null) return;
        var iconWidth = (icon.Get<Sprite>() as Widget ?? icon.Get<Picture>())?.Width ?? 0;
        // The icon is placed by its middle, the label by its left edge. Label 60 and icon 20 give
        // left -40, icon at -30, label at -20.
        var left = -(label.Width + iconWidth) / 2f;
        if (icon.ActiveInScene) icon.LocalPosition = new(left + iconWidth / 2f, 0, icon.LocalPosition.Z);
        label.Node.LocalPosition = new(left + iconWidth, 0, label.Node.LocalPosition.Z);
    }

    static void Settle(Node child, Node parent)
    {
        child.LocalPosition = default;
        child.LocalRotation = default;
        child.LocalScale = Vector3.One;
        child.SetLayer(parent.Layer);
    }
}
