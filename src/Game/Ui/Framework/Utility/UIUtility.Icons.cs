/*
 * Gives the names under which icons are stored, for SetImage and its kin to show. Fixed icons are
 * plain constants, numbered ones are built from the value, and the rest are looked up in the
 * tables of HeroMgr, Currency and ItemMgr. Nothing here checks that a picture of that name exists;
 * that is left to the method that shows it.
 */
namespace Quarnel;

public static partial class UIUtility
{
    public const string ICON_UNKNOWN = "missing_texture";
    public const string ABILITY_ICON_DEFAULT = "icon_ability_unknown";

    public static string GetGemIcon() => "icon_resgemcurrency";
    public static string GetGoldIcon() => "icon_resgoldcurrency";
    public static string GetEXPIcon() => "icon_exp";
    public static string GetEquipItemCommonIcon() => "tab_inventory_supplies";
    public static string GetRuneCommonIcon() => "icon_resource_runes";
    public static string GetHeroCommonIcon() => "icon_resource_soulstone";
    public static string GetSiegeRatingIcon() => "icon_rating_siege";
    public static string GetPvpRatingIcon() => "icon_rating_pvp";
    public static string GetVipPointsIcon() => "icon_vip_points";
    public static string GetRuneUnbindTicketIcon() => "icon_rune_unbind_ticket";
    public static string GetItemFrameIcon(int colorRank = 0) => "frame_ability_0";
    public static string GetItemFragmentIcon(int colorRank = 0) => "fragment_item_0";

    /// <summary>
    /// UNIT_ARCHER of quality 3 gives icon_player_unit_archer_03.
    /// </summary>
    public static string GetUnitTypeIcon(UnitType type, int quality = 0) => $"icon_player_{type.ToString().ToLowerInvariant()}_{quality:d2}";
    public static string GetCountryIcon(string country) => $"icon_flag_{country.ToLowerInvariant()}";
    public static string GetRankTierIcon(int tierLevel) => $"icon_league_{tierLevel:d2}";
    /// <summary>
    /// Not padded, unlike the league icons: chapter 3 gives ch3, tier 3 gives 03.
    /// </summary>
    public static string GetChapterIconById(int chapterId) => $"icon_region_ch{chapterId}";
    public static string GetRarityIcon(Rarity rarity) => HeroMgr.GetRarityDef(rarity)?.icon ?? "";
    public static AllianceLogoInfo? GetAllianceIcon(int iconIndex) => AllianceMgr.GetLogoStr(iconIndex);

    /// <summary>
    /// A resource without a currency shows the unknown icon, whereas GetCurrencyIcon and
    /// GetRarityIcon answer with an empty name.
    /// </summary>
    public static string GetResourceTypeIcon(ResourceType type) => Currency.Of(type)?.Icon ?? ICON_UNKNOWN;

    /// <summary>An event may pay in an item of its own.</summary>
    public static string GetCurrencyIcon(GameThing currency) =>
        (currency == GameThing.GameEventCurrency ? ItemMgr.GetInfo(ItemMgr.EventCurrencyId)?.icon : Currency.Of(currency)?.Icon) ?? "";
}
