/*
 * Holds an item's texts and category, and tells themes by tag.
 */
namespace Quarnel;

public sealed partial class ItemDef
{
    public string id = "", icon = "", name = "";

    public string tag = "";

    public UIInventoryItemCategory categoryUI;

    public bool IsTheme => tag == "Theme";
}
