namespace Quarnel;

public sealed partial class ItemDef
{
    public string id = "", icon = "", name = "";

    public string tag = "";

    public UIInventoryItemCategory categoryUI;

    public bool IsTheme => tag == "Theme";

    public string locLongDesc = "";

    public string longDesc => "";

    public int value;

    public Rarity rarity;

    public bool IsStone => tag == "Stone";

    public bool IsShard => tag == "Shard";
}
