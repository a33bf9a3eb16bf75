/*
 * Describes one item as its table row gives it, and answers questions about it from its tag and
 * id. LoadFrom fills the fields from one row; the properties are worked out from the fields at
 * each call, so they follow later changes. Stones and shards carry a hero's id within their own,
 * which HeroId and ShardHero cut out for a lookup in HeroMgr. GetUUID builds the key that
 * GroupedRows.Find tries first for a player's group.
 */
namespace Quarnel;

/// <summary>The design of an item. Its tag says what it is good for.</summary>
public sealed class ItemDef
{
    public const string xpTagHero = "HeroXP", xpTagTroop = "TroopXP", xpTagSpell = "SpellXP", xpTagStructure = "StructureXP", xpTagArtifact = "ArtifactXP";
    public const string abilityItemTagHero = "AbilityItemHero", abilityItemTagTroop = "AbilityItemTroop", abilityItemTagSpell = "AbilityItemSpell",
        abilityItemTagStructure = "AbilityItemStructure", abilityItemTagArtifact = "AbilityItemArtifact";

    internal const string STONE = "Stone_";
    const string FRAME = "Frame_";
    /// <summary>
    /// The hero's id takes up characters 13 to 20, counted from 0, so a shard's id needs at least
    /// 21 characters for ShardHero to look anything up.
    /// </summary>
    const int SHARD_HERO_AT = 13, SHARD_HERO_LENGTH = 8;

    public string id = "", abGroupId = "";
    public int colorRank, exp;
    /// <summary>What the item is made from, and how many of it.</summary>
    public string shard = "";
    public int shardReq;
    public int value;
    /// <summary>
    /// No column feeds this, so LoadFrom leaves it as it is.
    /// </summary>
    public int level = 1;
    public string icon = "", name = "", locShortDesc = "", locLongDesc = "";
    public int heroRank, craftedHeroRank;
    public string[] storeList = [];
    public UIInventoryItemCategory categoryUI = UIInventoryItemCategory.Hide;
    public string tag = "";
    public bool HideFrame = true;

    /// <summary>Its place in the table: a row for a group of players has one of its own.</summary>
    public string UUID => GetUUID(id, abGroupId);

    /// <summary>The sheet has more ranks than there are badges.</summary>
    public Rarity rarity => (Rarity)Math.Clamp(colorRank, (int)Rarity.N, (int)Rarity.SSR);
    /// <summary>
    /// The translated text gets heroRank as its first value and craftedHeroRank as its second.
    /// </summary>
    public string longDesc => UIUtility.Format(UIUtility.GetLocal(locLongDesc), heroRank, craftedHeroRank);

    public bool IsFragment => tag == "Fragment";
    public bool IsStone => tag == "Stone";
    /// <summary>
    /// The tag is tested first, so other items cost no hero lookup; a stone whose hero is unknown
    /// is not a troop stone.
    /// </summary>
    public bool IsTroopStone => IsStone && StoneHero is { unitClass: UnitClass.TROOP };
    public bool IsShard => tag == "Shard";
    public bool IsScroll => tag == "AwakenScroll";
    public bool IsChestKey => tag == "Key";
    public bool IsHeroSkin => tag == "Skin";
    public bool IsSpell => tag == "Spell";
    public bool IsTrap => tag == "Trap";
    public bool IsBarrier => tag == "Barrier";
    public bool IsTotem => tag == "Totem";
    public bool IsTheme => tag == "Theme";
    /// <summary>
    /// Matches part of the tag, which covers all five abilityItemTag constants.
    /// </summary>
    public bool IsUnitAbilityItem => tag.Contains("AbilityItem", StringComparison.Ordinal);
    public bool IsRaidTicket => ItemMgr.IsItemRaidTicket(id);
    public bool IsChallengeTicket => ItemMgr.IsItemChallengeTicket(id);
    public bool IsEventCurrency => id == ItemMgr.EventCurrencyId || id == ItemMgr.UsualEventCurrencyId;

    /// <summary>
    /// "Stone_abc" gives "abc", and an id without the prefix gives null. The tag is not asked, only
    /// the id.
    /// </summary>
    public string? HeroId => id.StartsWith(STONE, StringComparison.Ordinal) ? id[STONE.Length..] : null;
    public HeroDef? StoneHero => HeroMgr.GetDef(HeroId);
    /// <summary>
    /// The length is checked first because Substring throws when the id is too short.
    /// </summary>
    public HeroDef? ShardHero => id.Length >= SHARD_HERO_AT + SHARD_HERO_LENGTH ? HeroMgr.GetDef(id.Substring(SHARD_HERO_AT, SHARD_HERO_LENGTH)) : null;
    public HeroSkinDef? SkinDef => IsHeroSkin ? HeroMgr.GetSkinDef(id) : null;

    /// <summary>
    /// Id "a" with group "2" becomes "a_2"; without a group the id stays as it is, so a row for
    /// everybody is keyed by its plain id.
    /// </summary>
    public static string GetUUID(string id, string? abGroupId) => string.IsNullOrEmpty(abGroupId) ? id : $"{id}_{abGroupId}";

    public static bool IsFrameIconItem(string itemId) => itemId.StartsWith(FRAME, StringComparison.Ordinal);

    /// <summary>
    /// A component without a positive amount, or an amount without a component, is not enough.
    /// </summary>
    public bool IsCraftable() => shard != "" && shardReq > 0;

    public bool IsArtifactExpItem() => tag == xpTagArtifact;

    public bool IsUnitExpItem(UnitClass uc) => uc switch
    {
        UnitClass.HERO => tag == xpTagHero,
        UnitClass.TROOP => tag == xpTagTroop,
        UnitClass.STRUCTURE => tag == xpTagStructure,
        UnitClass.SPELL => tag == xpTagSpell,
        _ => tag.Contains("Xp", StringComparison.Ordinal),
    };

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        // These two bind the sheet, tab and row, and give empty text or 0 as the fallback, so the
        // text fields need no null checks.
        string Text(string column) => sheet.GetString(tab, column, row, "");
        int Number(string column) => sheet.GetInt(tab, column, row, 0);

        id = Text("Identifier");
        abGroupId = Text("ab group id");
        exp = Number("Exp");
        colorRank = Number("ColorRank");
        shard = Text("ComponentRequirement");
        shardReq = Number("ComponentAmount");
        value = Number("Sell Value");
        HideFrame = sheet.GetBool(tab, "Hide Frame", row, true);
        icon = Text("Icon");
        categoryUI = sheet.GetContainEnum(tab, "Category", row, UIInventoryItemCategory.Hide);
        tag = Text("Tag");
        name = Text("LocTagName");
        locShortDesc = Text("LocTagShortDesc");
        locLongDesc = Text("LocTagLongDesc");
        heroRank = Number("HeroRank");
        craftedHeroRank = Number("CraftedHeroRank");
        // Split returns at least one element: an empty cell gives an array with one empty string,
        // not the empty array the field starts with.
        storeList = Text("StoreList").Split(';');
    }
}
