namespace Quarnel;

public sealed partial class HeroSkinDef
{
    public string id = "", icon = "";

    public string prefab = "";
}
