/*
 * Sets a unit's icon, handing over "missing_texture" as well, and leaves the tile alone without
 * info or icon node.
 */
namespace Quarnel;

/// <summary>A unit that uses an item.</summary>
public sealed class UIInventoryInfoUsedBy : Component
{
    public Node? iconHero;

    public void SetInfo(UIInventoryItemDetailUsedBy? info)
    {
        if (info is not null && iconHero is not null) UIUtility.SetImage(iconHero, info.icon, "missing_texture");
    }
}
