namespace Quarnel;

public sealed partial class ItemDef
{
    public string id = "", icon = "", name = "";

    public string tag = "";

    public UIInventoryItemCategory categoryUI;

    public bool IsTheme => tag == "Theme";

    public string longDesc => "";

    public int colorRank, value;

    public bool HideFrame;

    public bool IsFragment => tag == "Fragment";

    public bool IsStone => tag == "Stone";

    public bool IsShard => tag == "Shard";

    public bool IsScroll => tag == "AwakenScroll";

    public bool IsHeroSkin => tag == "Skin";

    public bool IsSpell => tag == "Spell";

    public bool IsTrap => tag == "Trap";

    public bool IsBarrier => tag == "Barrier";

    public HeroDef? StoneHero => null;

    public bool IsCraftable() => false;
}
