/*
 * Keeps the dungeon tables and the player's records, and works out from both what the next try
 * costs. Init fills the tables for definitions, tiers and stages, which are shared and looked up
 * by id or combined key. The records belong to Instance and come in through LoadPlayer,
 * UpdateDungeons and UpdateDungeon. GetFoodCost joins a record with its tier, and a result of 0 is
 * what Notify and the list screen take as a free try.
 */
namespace Quarnel;

/// <summary>The dungeons under the Root Cellar, how far the player has come in each, and what his next try costs.</summary>
public sealed class DungeonMgr
{
    sealed class Shared
    {
        public DungeonMgr? s_instance;
        public Dictionary<string, ResDungeonDef> m_dungeonDefs = [];
        public Dictionary<string, ResDungeonTier> m_dungeonTiers = [];
        public Dictionary<string, ResDungeonStage> m_dungeonStages = [];
    }
    static Shared S => World.State<Shared>();

    readonly Dictionary<string, Dungeon> m_dungeons = [];

    public static DungeonMgr Instance => S.s_instance ??= new();

    public static IReadOnlyCollection<ResDungeonDef> AllDungeonDefs => S.m_dungeonDefs.Values;

    public IReadOnlyCollection<Dungeon> Dungeons => m_dungeons.Values;

    /// <summary>
    /// Null means that no record has come for this id.
    /// </summary>
    public Dungeon? this[string id] => m_dungeons.GetValueOrDefault(id);

    /// <summary>
    /// Sunday is 0 and Saturday 6, by the player's clock; IsFreeDay is asked with this number.
    /// </summary>
    static int Today => (int)QUtility.UserNow.DayOfWeek;

    /// <summary>After the road's tables, into which it writes.</summary>
    public static void Init()
    {
        var s = S;
        // Fresh dictionaries let Init run again without keeping rows that are gone. Within a
        // table, a later row with the same key replaces the earlier one.
        s.m_dungeonDefs = [];
        s.m_dungeonTiers = [];
        s.m_dungeonStages = [];
        Spreadsheet.ReadRows("DungeonDef", (sheet, tab, row) =>
        {
            var def = new ResDungeonDef();
            def.Load(sheet, tab, row);
            s.m_dungeonDefs[def.defId] = def;
        });
        Spreadsheet.ReadRows("DungeonTierDef", (sheet, tab, row) =>
        {
            var tier = new ResDungeonTier();
            tier.Load(sheet, tab, row);
            s.m_dungeonTiers[tier.UniqueId] = tier;
        });
        Spreadsheet.ReadRows("DungeonStageDef", (sheet, tab, row) =>
        {
            var stage = new ResDungeonStage();
            stage.Load(sheet, tab, row);
            s.m_dungeonStages[stage.UniqueId] = stage;
        });
    }

    public static ResDungeonDef? GetDungeonDef(string defId) => S.m_dungeonDefs.GetValueOrDefault(defId);

    public static ResDungeonTier? GetDungeonTier(string defId, int tier) => S.m_dungeonTiers.GetValueOrDefault(ResDungeonTier.GetUniqueId(defId, tier));

    /// <summary>
    /// Searches the tiers one by one and takes the first with this realm; null if there is none.
    /// </summary>
    public static ResDungeonTier? GetDungeonTier(string? realmId) => S.m_dungeonTiers.Values.FirstOrDefault(tier => tier.realmId == realmId);

    public static ResDungeonStage? GetDungeonStage(string defId, int tier, int stage) =>
        S.m_dungeonStages.GetValueOrDefault(ResDungeonStage.GetUniqueId(defId, tier, stage));

    /// <summary>The dungeon that a victory at this stop has opened.</summary>
    public static ResDungeonDef? GetUnlockDef(string campaignId) =>
        AllDungeonDefs.FirstOrDefault(def => def.CheckPreCampaign(campaignId) && CampaignMgr.CanDoCampaign(def.defId));

    /// <summary>Whether the cellar's door is open.</summary>
    public static bool IsDungeonListEnable() =>
        CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get("ROL unlock PVE node", ""), checkStar: false)
        && TutorialMgr.Instance.IsLessonCompleted("RolFirstTimeEnd");

    public static int GetUnlockCount() => AllDungeonDefs.Count(static def => CampaignMgr.CanDoCampaign(def.defId));

    public bool IsDungeonInited(string id) => m_dungeons.ContainsKey(id);

    public void UpdateDungeon(Dungeon? record)
    {
        // A record without an id is passed over; one with a known id replaces the old record
        // whole.
        if (record is { defId: { } id }) m_dungeons[id] = record;
    }

    public void UpdateDungeons(List<Dungeon> records)
    {
        // The list is taken as complete: a dungeon missing from it loses its record, and
        // IsDungeonInited turns false for it.
        m_dungeons.Clear();
        foreach (var record in records) UpdateDungeon(record);
    }

    /// <summary>Of the next try. The day's first is free if only one dungeon is open, or on the tier's free days.</summary>
    public static int GetFoodCost(Dungeon? record)
    {
        // Covers a missing record, id or tier and an empty price list, so the last line has at
        // least one price to choose from.
        if (record is not { defId: { } id } || GetDungeonTier(id, record.tier) is not { foodCost.Count: > 0 } tier) return SideBattle.NOT_FOR_SALE;
        // Tries of an earlier day no longer count, so the price starts again at the first entry.
        var tries = QUtility.IsToday(record.time) ? record.tryTime : 0;
        // A freeUpdateTime of today rules out a free try even when no try has been counted.
        var mayBeFree = tries == 0 && !QUtility.IsToday(record.freeUpdateTime);
        if (mayBeFree && (GetUnlockCount() == 1 || tier.IsFreeDay(Today))) return 0;
        // Beyond the list the last price holds: with prices 5, 10, 20, no tries cost 5, one costs
        // 10, and two or more cost 20.
        return tier.foodCost[Math.Clamp(tries, 0, tier.foodCost.Count - 1)];
    }

    /// <summary>Whether its stages pay more today.</summary>
    public static bool IsBonusDay(Dungeon record) => GetDungeonTier(record.defId ?? "", record.tier)?.IsFreeDay(Today) == true;

    /// <summary>Whether a free try waits somewhere.</summary>
    public bool Notify() => m_dungeons.Values.Any(static record => GetFoodCost(record) == 0);

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        // An empty list leaves the present records alone, whereas UpdateDungeons would clear them.
        if (data.dungeons.Count > 0) Instance.UpdateDungeons(data.dungeons);
    }
}
