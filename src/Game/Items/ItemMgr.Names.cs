/*
 * Builds item ids and tags from unit classes and heroes, and tests ids against the configuration.
 * The class-based methods share NameOf; a class it does not know gives them null or an empty
 * string instead of an error. Tests for tickets and badges share IsConfigured, while chest keys
 * are looked up among the chests open to the local player.
 */
namespace Quarnel;

/// <summary>Items that the game knows by name.</summary>
public static partial class ItemMgr
{
    /// <summary>
    /// Built on the definition's id, not the hero's own, so heroes of the same definition share one
    /// stone.
    /// </summary>
    public static string GetStoneId(string heroId) => ItemDef.STONE + HeroMgr.GetDefIdFromHeroId(heroId);

    /// <summary>
    /// Gives the definition id back; an id without the stone prefix comes back unchanged.
    /// </summary>
    public static string GetUnitIdByStone(string stoneId) => stoneId.Replace(ItemDef.STONE, "");

    /// <summary>
    /// HERO looks for "Major_XP_Hero". Null means either that the class has no name here or that no
    /// such item is designed.
    /// </summary>
    public static ItemDef? GetMajorXpItem(UnitClass uc) => NameOf(uc) is { } name ? GetInfo("Major_XP_" + name) : null;

    public static string GetSpecialExpAbilityItemByUintClass(UnitClass uc) => NameOf(uc) is { } name ? "Ability_Item_" + name : "";

    /// <summary>Heroes learn from the troops' items.</summary>
    public static string GetSpecialExpEXPItemByUintClass(UnitClass uc, string type) =>
        NameOf(uc == UnitClass.HERO ? UnitClass.TROOP : uc) is { } name ? $"{type}_XP_{name}" : "";

    /// <summary>
    /// NameOf knows ARTIFACT, but it is shut out here because its tag comes from
    /// GetArtifactAbilityItemTag. TROOP gives "AbilityItemTroop".
    /// </summary>
    public static string GetUnitAbilityItemTag(UnitClass uc) => uc != UnitClass.ARTIFACT && NameOf(uc) is { } name ? "AbilityItem" + name : "";

    public static string GetArtifactAbilityItemTag() => ItemDef.abilityItemTagArtifact;

    public static string GetArmoryTabletsId() => "Lost_Tablets";

    /// <summary>The item that events are paid in: the running one's own, else the usual one.</summary>
    public static string EventCurrencyId => SpecialEventMgr.Instance?.CurrentEvent is { eventCurrencyId: { Length: > 0 } own } ? own : UsualEventCurrencyId;

    public static string UsualEventCurrencyId => GameCore.Configuration.Get("DefaultEventCurrency", "");

    public static bool IsItemRaidTicket(string id) => IsConfigured(id, "Raid Ticket Item");
    public static bool IsItemChallengeTicket(string id) => IsConfigured(id, "Challenge Ticket Item");
    public static bool IsItemFortunetellerBadge(string id) => IsConfigured(id, "FortuneTeller Badge Item");
    public static bool IsItemAllianceBadge(string id) => IsConfigured(id, "Alliance Badge Item");

    /// <summary>True for no item, too: some chests need no key.</summary>
    public static bool IsItemChestKey(string? id) => string.IsNullOrEmpty(id) || GetAllChestInfo().Exists(chest => chest.keyItemId == id);

    /// <summary>
    /// The empty id is refused first: an entry that is not configured also reads as empty, and the
    /// two would match.
    /// </summary>
    static bool IsConfigured(string id, string key) => id != "" && GameCore.Configuration.Get(key, "") == id;

    /// <summary>
    /// These words become part of item ids and tags that are looked up in the design data, so they
    /// must agree with it letter for letter.
    /// </summary>
    static string? NameOf(UnitClass uc) => uc switch
    {
        UnitClass.HERO => "Hero",
        UnitClass.TROOP => "Troop",
        UnitClass.STRUCTURE => "Structure",
        UnitClass.SPELL => "Spell",
        UnitClass.ARTIFACT => "Artifact",
        _ => null,
    };
}
