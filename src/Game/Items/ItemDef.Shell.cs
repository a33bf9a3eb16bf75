namespace Quarnel;

public sealed partial class ItemDef
{
    public string id = "", icon = "", name = "";
}
