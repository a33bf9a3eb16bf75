/*
 * Loads the sheets for stops, chapters and tiers, and answers questions about them by name, unique
 * id or number. LoadCampaignInfoFromDesignSheets must run first, and InitItemLink afterwards,
 * since it walks the loaded tiers to build an index from item to battle. Stops, ChapterInfos and
 * Tiers fetch the current data set at each use, so lookups go through them and not through a kept
 * dictionary. CorrectUnique and SplitTierFromCampaignId convert between a name with a tier and a
 * unique id.
 */
namespace Quarnel;

/// <summary>The design of the road. A stop has a name, "C1_E1", and at each of its tiers a unique id, "C1_E1_Tier1".</summary>
public sealed partial class CampaignMgr
{
    sealed class Tables
    {
        public readonly AbTestDataContainer<Dictionary<string, ResCampaignInfo>> s_resCampaignInfos = new();
        public readonly AbTestDataContainer<Dictionary<int, ResChapterInfo>> s_resChapterInfo = new();
        public readonly AbTestDataContainer<Dictionary<string, List<ResCampaignTierInfo>>> s_resCampaignTierInfos = new();
        /// <summary>
        /// Keyed by item id, then by the unique id of the battle, so a battle appears once per
        /// item.
        /// </summary>
        public readonly Dictionary<string, Dictionary<string, ItemLinkInfo>> s_itemLinks = [];
    }

    static Dictionary<string, ResCampaignInfo> Stops => S.Tables.s_resCampaignInfos.GetDataSet();

    static Dictionary<int, ResChapterInfo> ChapterInfos => S.Tables.s_resChapterInfo.GetDataSet();

    static Dictionary<string, List<ResCampaignTierInfo>> Tiers => S.Tables.s_resCampaignTierInfos.GetDataSet();

    public static void LoadCampaignInfoFromDesignSheets()
    {
        S.Tables.s_resCampaignInfos.Load("CampaignInfo", LoadCampaignInfo);
        S.Tables.s_resChapterInfo.Load("CampaignChapterInfo", LoadChapterInfo);
        // Comes after the stops, because each tier row takes its chapter from the stop of the same
        // name.
        S.Tables.s_resCampaignTierInfos.Load("CampaignTierInfo", LoadCampaingTierInfo);
        CampaignTriggerMgr.Load();
        CampaignBaseMatMgr.Init();
        CampaignGuideMgr.Load();
    }

    /// <summary>Notes for every item where it drops. Needs the tables of all that loot can name.</summary>
    public static void InitItemLink()
    {
        // Emptied first, so another call rebuilds the index instead of adding to it.
        S.Tables.s_itemLinks.Clear();
        foreach (var tier in Tiers.Values.SelectMany(static tiers => tiers))
        {
            // The guard is inside the loop: a tier that fails is logged and the rest are still
            // linked.
            try
            {
                LinkItems(tier, tier.firstConqueringLoot, isGift: true);
                // Runs after the gift table on purpose of order: an item in both is overwritten as
                // an ordinary drop, and so stays listed after the first victory.
                foreach (var table in tier.LootTables) LinkItems(tier, table, isGift: false);
            }
            catch (Exception fault)
            {
                Log.Error($"init item-campaign table error! {tier.UniqueName}: {fault}");
            }
        }
    }

    /// <summary>The battles that can bring it; null for none. Gifts of a first victory only until it is won.</summary>
    public static List<ItemLinkInfo>? GetItemLinks(string itemId)
    {
        // The filter runs at each call, so a gift disappears from the answer once its battle is
        // won, with no rebuild of the index.
        var links = S.Tables.s_itemLinks.GetValueOrDefault(itemId)?.Values.Where(static link => !link.isGift || !IsCampaignFinished(link.uniqueName, checkStar: false)).ToList();
        return links is { Count: > 0 } ? links : null;
    }

    /// <param name="campaignName">A unique id finds nothing.</param>
    public static ResCampaignInfo? GetResCampaignInfo(string? campaignName) =>
        string.IsNullOrEmpty(campaignName) ? null : Stops.GetValueOrDefault(campaignName);

    public static List<ResCampaignTierInfo>? GetResCampaignTierList(string name)
    {
        var tiers = Tiers.GetValueOrDefault(name);
        // Sorts the stored list itself, and the caller receives that same list, so changes to it
        // reach the tables.
        tiers?.Sort();
        return tiers;
    }

    /// <summary>
    /// Finds the row by position, not by its tier field: tier 1 is index 0. The rows must therefore
    /// stand in tier order without gaps. Tier 0 or one past the end gives null.
    /// </summary>
    public static ResCampaignTierInfo? GetResCampaignTierInfo(string campaignName, int tier) =>
        Tiers.GetValueOrDefault(campaignName)?.ElementAtOrDefault(tier - 1);

    /// <summary>
    /// An id without a tier suffix splits to tier 0 and so finds nothing.
    /// </summary>
    public static ResCampaignTierInfo? GetResCampaignTierInfo(string uid)
    {
        SplitTierFromCampaignId(ref uid, out var tier);
        return GetResCampaignTierInfo(uid, tier);
    }

    /// <summary>
    /// The added 1 is the floor: an unknown stop or an empty list has a highest tier of 1.
    /// </summary>
    public static int GetMaxTier(string campaignId) =>
        Tiers.GetValueOrDefault(campaignId)?.Select(static row => row.tier).Append(1).Max() ?? 1;

    /// <summary>
    /// Tier 0 stands for no tier and leaves the name bare; "C1_E1" with 2 gives "C1_E1_Tier2".
    /// </summary>
    public static string CorrectUnique(string name, int tier) => tier == 0 ? name : $"{name}{TIER_FLAG}{tier}";

    public static void SplitTierFromCampaignId(ref string campaignId, out int tier)
    {
        // "C1_E1_Tier2" becomes "C1_E1" and 2. Without the flag the id is left alone and the tier
        // is 0. Where Numbers.Int finds no number the tier is also 0, but the suffix is still cut
        // off.
        var at = campaignId.LastIndexOf(TIER_FLAG, StringComparison.Ordinal);
        tier = 0;
        if (at < 0) return;
        tier = Numbers.Int(campaignId[(at + TIER_FLAG.Length)..]) ?? 0;
        campaignId = campaignId[..at];
    }

    public static string GetCampaignIdByUniqueId(string campaignId)
    {
        SplitTierFromCampaignId(ref campaignId, out _);
        return campaignId;
    }

    public static ResChapterInfo? GetChapterInfo(int chapter) => ChapterInfos.GetValueOrDefault(chapter);

    public static string? GetChapterNameTag(int chapter) => GetChapterInfo(chapter)?.name;

    public static Element GetElementByChapter(int chapter) => GetChapterInfo(chapter)?.element ?? Element.NULL;

    /// <summary>
    /// Gives 0 when no chapter has the element, as that is the key of an empty pair.
    /// </summary>
    public static int GetChapterByElement(Element element) => ChapterInfos.FirstOrDefault(chapter => chapter.Value.element == element).Key;

    public static List<ResCampaignInfo> GetChapterCampaignInfos(int chapter) => [.. Stops.Values.Where(stop => stop.chapter == chapter)];

    /// <summary>The unique id of the chapter's last stop at tier 1.</summary>
    public static string? GetChapterEndCampaign(int chapter) =>
        Stops.Values.FirstOrDefault(stop => stop.isFinal && stop.chapter == chapter)?.uname_tier1;

    static Dictionary<string, ResCampaignInfo> LoadCampaignInfo(string sheetName)
    {
        var stops = new Dictionary<string, ResCampaignInfo>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            // Rows on the "special" tab, in any casing, don't become stops.
            if (tab.Equals("special", StringComparison.OrdinalIgnoreCase)) return;
            var stop = new ResCampaignInfo();
            stop.LoadFrom(sheet, tab, row);
            // A later row with the same name replaces the earlier one.
            stops[stop.name] = stop;
        });
        return stops;
    }

    static Dictionary<int, ResChapterInfo> LoadChapterInfo(string sheetName)
    {
        var infos = new Dictionary<int, ResChapterInfo>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            var chapter = new ResChapterInfo();
            chapter.LoadFrom(sheet, tab, row);
            infos[sheet.GetInt(tab, "Chapter", row, 1)] = chapter;
        });
        return infos;
    }

    static Dictionary<string, List<ResCampaignTierInfo>> LoadCampaingTierInfo(string sheetName)
    {
        var stops = new Dictionary<string, List<ResCampaignTierInfo>>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            var tier = new ResCampaignTierInfo();
            tier.LoadFrom(sheet, tab, row);
            // A tier row whose stop is unknown is kept, with chapter 0.
            tier.chapter = GetResCampaignInfo(tier.name)?.chapter ?? 0;
            // Creates the list for the first row of a stop and leaves an existing one as it is;
            // rows are then added in sheet order.
            stops.TryAdd(tier.name, []);
            stops[tier.name].Add(tier);
        });
        return stops;
    }

    static void LinkItems(ResCampaignTierInfo tier, string table, bool isGift)
    {
        var links = S.Tables.s_itemLinks;
        foreach (var reward in RewardsOf(table))
        {
            // Rewards without an id can't be looked up by item and are passed over.
            if (reward.id is not { Length: > 0 } id) continue;
            links.TryAdd(id, []);
            // Assigned, not added, so a second table of the same tier replaces the entry instead
            // of throwing on a repeated key.
            links[id][tier.UniqueName] = new()
            {
                uniqueName = tier.UniqueName,
                node = tier.name,
                tier = tier.tier,
                rate = tier.GetDropRate(id),
                isGift = isGift,
            };
        }
    }

    /// <summary>
    /// An empty name means no table and gives an empty list without asking for loot.
    /// </summary>
    static List<UIGameThingInfo> RewardsOf(string table) =>
        table == "" ? [] : SnapshotUtility.GetCombatRewardsFromLoots(table, makeCount: true, sort: true);
}
