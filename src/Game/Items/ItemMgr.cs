/*
 * Loads the design of items, chests, packages and frame colours from spreadsheets and answers
 * lookups in it. Init fills the tables, and until then lookups find nothing. The tables live in
 * one Shared object that is reached through S. Where rows differ by test group, the local player's
 * group decides which of them he sees.
 */
namespace Quarnel;

/// <summary>The design of items, chests and packages. What the player holds is the player's.</summary>
public static partial class ItemMgr
{
    public const int HERO_MAX_COLOR = 5, ITEM_MAX_FRAME_RANK = 8;
    public const string CHEST_GOLD_KEY = "ChestGoldKey", CHEST_SILVER_KEY = "ChestSilverKey", CHEST_BRONZE_KEY = "ChestBronzeKey";

    /// <summary>
    /// Holds the loaded tables together with the caches of the last rewards and the subscribers to
    /// opened chests.
    /// </summary>
    sealed class Shared
    {
        /// <summary>
        /// Null until LoadFrameColorInfo has run; after that, ranks without a row are null entries.
        /// </summary>
        public ItemFrameRank?[]? m_itemFrameRank;
        public readonly GroupedRows<ItemDef> s_items = new();
        /// <summary>
        /// From the part's id to the id of the item made from it.
        /// </summary>
        public readonly Dictionary<string, string> s_combines = [];
        public readonly GroupedRows<ResChestInfo> s_chests = new();
        public readonly GroupedRows<ResMonthlyPackage> s_mp = new();
        public readonly Dictionary<string, int> s_mpDays = [];
        /// <summary>
        /// Keyed by package and test group, with each reward key once and its count summed over the
        /// days.
        /// </summary>
        public readonly Dictionary<string, List<(string Key, int Count)>> s_mpTotal = [];
        public readonly GroupedRows<ResPenpetualPackage> s_pp = new();
        public readonly Dictionary<string, TowerRankExpTranCache> s_towerRankExpTransCache = [];
        public readonly Dictionary<string, string> s_towerUpdates = [];
        public Action<List<GameThingInfo>?>? onChestOpenReceived;
    }

    static Shared S => World.State<Shared>();

    /// <summary>Every item that can be made from others.</summary>
    public static IReadOnlyCollection<string> Combines => S.s_combines.Values;

    public static void Init()
    {
        LoadFromDesignSheets();
        LoadFrameColorInfo();
        MgrResLevelPackage.loadRes();
    }

    public static void LoadFromDesignSheets()
    {
        LoadItems();
        LoadChests();
        LoadMonthlyPackages();
        LoadPerpetualPackages();
        // Has to come last: it adds up the rows that the two package loaders have just stored.
        SumPackages();
    }

    public static ItemDef? GetInfo(string? id) => id is null ? null : S.s_items.Find(id);

    public static ResChestInfo? GetChestInfo(string id) => S.s_chests.Find(id);

    /// <summary>The chests of the local player's group, and those for everybody that his group has none of its own for.</summary>
    public static List<ResChestInfo> GetAllChestInfo()
    {
        var group = AbTestMgr.LocalAbId ?? "";
        // A chest made for a group is listed only for players of that group. One for everybody is
        // listed unless the player's group has its own row for the same chest id. A player without
        // a group sees just those for everybody.
        return [.. S.s_chests.All.Where(chest => chest.abGroupId != "" ? chest.abGroupId == group : group == "" || !S.s_chests.Has(ItemDef.GetUUID(chest.id, group)))];
    }

    /// <summary>The item that a part becomes when so many more of it are enough; else the part itself.</summary>
    public static string IsItemShardCanCraftFinal(string id, int count)
    {
        // An id that is no part, or whose finished item has no design, comes back unchanged.
        if (!S.s_combines.TryGetValue(id, out var made) || GetInfo(made) is not { } item) return id;
        // The count comes on top of what is held. With shardReq 10 and 7 held, a count of 3 gives
        // the finished item's id and a count of 2 the part's own.
        return count + (PlayerMgr.GetLocalPlayer()?.GetItem(id)?.number ?? 0) >= item.shardReq ? item.id : id;
    }

    /// <summary>
    /// As uint a negative rank becomes a huge number, so one comparison turns away both ends; ranks
    /// 0 to 7 pass.
    /// </summary>
    public static ItemFrameRank? GetItemFrameInfo(int rank) => (uint)rank < ITEM_MAX_FRAME_RANK ? S.m_itemFrameRank?[rank] : null;

    public static void LoadFrameColorInfo()
    {
        // A fresh array each time, so no colour of an earlier load is left behind.
        var ranks = S.m_itemFrameRank = new ItemFrameRank?[ITEM_MAX_FRAME_RANK];
        var sheet = new Spreadsheet("ItemFrameRank");
        foreach (var (tab, row) in sheet.Rows)
        {
            var rank = sheet.GetInt(tab, "Rank", row, 0);
            // Rows with a rank outside the array are passed over; of two rows with the same rank
            // the later one stays.
            if ((uint)rank < ITEM_MAX_FRAME_RANK)
                ranks[rank] = new() { rank = rank, color = EquipmentTables.Colour(sheet, tab, row), colorStr = sheet.GetString(tab, "Color", row, "") };
        }
    }

    static void LoadItems()
    {
        var sheet = new Spreadsheet("ItemDef");
        foreach (var (tab, row) in sheet.Rows)
        {
            var item = new ItemDef();
            item.LoadFrom(sheet, tab, row);
            S.s_items.Add(item.id, item.UUID, item);
            // If several items name the same part, the last row decides what the part becomes.
            if (item.shard != "") S.s_combines[item.shard] = item.id;
        }
    }

    static void LoadChests()
    {
        var sheet = new Spreadsheet("ChestInfo");
        foreach (var (tab, row) in sheet.Rows)
        {
            var chest = new ResChestInfo();
            chest.LoadFrom(sheet, tab, row);
            S.s_chests.Add(chest.id, chest.UUID, chest);
        }
    }
}
