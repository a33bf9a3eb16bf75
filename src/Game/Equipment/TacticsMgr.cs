/*
 * Loads the design tables of tactics and answers lookups on them. Init fills the shared state:
 * stars, costs, stats, looks and prices go into a common EquipmentTables, while sets, templates
 * and ability colours are kept here. It has to run before the lookups, which read that state and
 * load nothing themselves. Sets can be found by name or by serial number, and both ways lead to
 * the same object. Lookups that miss differ: some give null, others log an error and give an empty
 * set.
 */
namespace Quarnel;

/// <summary>The design of tactics, the equipment of troops.</summary>
public static class TacticsMgr
{
    public const int TACTICS_MAX_COUNT = 3, TACTICS_MAX_ATTACH = EquipmentTables.MAX_ATTACH, TACTICS_MAX_STAR = EquipmentTables.MAX_STAR,
        TACTICS_MAX_COLORRANK = EquipmentTables.MAX_COLORRANK;
    /// <summary>
    /// Sizes the colour array and bounds both its loading and its lookup, so a further level needs
    /// a change here as well as a row in the sheet.
    /// </summary>
    const int ABILITY_LEVELS = 4;
    const string KIND = "tactics";

    sealed class Shared
    {
        public EquipmentTables Tables = new(KIND);
        public readonly Dictionary<string, TacticsGenTemplate> m_tacticsGen = [];
        /// <summary>
        /// Ordered, so that AllTacticsSets lists the sets as the sheet does.
        /// </summary>
        public readonly OrderedDictionary<string, TacticsSetDef> m_tacticsSetDef = [];
        public readonly Dictionary<int, TacticsSetDef> m_tacticsSerialSetDef = [];
        public readonly TacticsAbilityColor?[] m_tacticsAbilityColor = new TacticsAbilityColor?[ABILITY_LEVELS];
    }

    static Shared S => World.State<Shared>();

    public static IReadOnlyCollection<TacticsSetDef> AllTacticsSets => S.m_tacticsSetDef.Values;

    public static void Init()
    {
        var tables = S.Tables;
        // Star caps and the bonus attachments below come from sheets named for runes, so an edit
        // to those sheets reaches tactics too.
        tables.LoadStarCaps("RuneStarCap");
        tables.LoadUpgradeCosts("TacticsUpgradeCost");
        Log.Info("loaded tactics upgrade data.");
        tables.LoadAttach("RuneBonusAttach");
        LoadSetDef();
        tables.LoadStats("TacticsStatsDef");
        LoadTacticsGen();
        tables.LoadLocs("TacticsLoc");
        tables.LoadSellPrices("TacticsSellStarBase");
        Log.Info("tactics Sell Base Loaded");
        LoadTacticsAbilityColor();
    }

    public static int GetTacticsMaxColorRank(int star) => S.Tables.MaxColorRank(star);
    public static int GetTacticsUpgradeCostTo(int rank, int star) => S.Tables.UpgradeCostTo(rank, star);
    public static int GetSellPrice(int star, int rank) => S.Tables.SellPrice(star, rank);
    public static int GetColorRankFromAttach(int attach) => S.Tables.ColorRankFromAttach(attach);
    public static int GetTacticsMinRankByAttach(int attach) => S.Tables.MinRankByAttach(attach);
    public static int GetTacticsColor(int colorLv) => EquipmentTables.ColorOf(colorLv);
    public static RuneLoc? GetFrameLoc(int rank) => S.Tables.Loc(rank);

    /// <summary>
    /// Levels count from 1 and the array from 0, so level 4 reads index 3. Levels such as 0 or 5,
    /// and levels without a row, give a vector of ones.
    /// </summary>
    public static Vector4 GetAbilityColor(int level) =>
        level is >= 1 and <= ABILITY_LEVELS ? S.m_tacticsAbilityColor[level - 1]?.textColor ?? Vector4.One : Vector4.One;

    public static TacticsGenTemplate? GetTacticsGenTemplate(string id) => S.m_tacticsGen.GetValueOrDefault(id);

    /// <summary>An empty set for a name that the table lacks.</summary>
    public static TacticsSetDef GetSetDef(string id)
    {
        if (S.m_tacticsSetDef.TryGetValue(id, out var found)) return found;
        Log.Error($"load not exist tactics SET def:{id}");
        return new();
    }

    /// <summary>
    /// The empty set is new each time and is not stored, so every lookup of an unknown number logs
    /// again.
    /// </summary>
    public static TacticsSetDef GetSetDef(int serialId)
    {
        if (S.m_tacticsSerialSetDef.TryGetValue(serialId, out var found)) return found;
        Log.Error($"load not exist rune SET def: serial = {serialId}");
        return new();
    }

    public static RuneStatsDef GetStatsDef(int star, string id) => S.Tables.Stats(star, id);

    public static RuneStatsDef GetStatsDef(int star, int serial, bool isPercent) => S.Tables.Stats(star, serial, isPercent);

    /// <summary>
    /// The serial is tested first, so 0, as for no set, gives null without the error that GetSetDef
    /// would log. A set that is no ability gives null as well; otherwise the count becomes the
    /// ability's level.
    /// </summary>
    public static AbilityInfo? GetTacticsAbility(int serial, int count) =>
        serial > 0 && GetSetDef(serial) is { isAbility: true } set ? new() { ability = set.setBonus, level = count } : null;

    /// <summary>The bonus of a kind of tactics for a troop that has so many of it.</summary>
    public static UITacticsAbilityInfo? GetTacticsAbilityInfo(string type, int count)
    {
        // An unknown type gives null without a log entry, unlike GetSetDef.
        if (!S.m_tacticsSetDef.TryGetValue(type, out var set)) return null;
        // The value grows with the count only for sets that are no ability and have a growth above
        // 0. With a growth of 2, a bonus of 5 and a count of 3 it is 3 * 2 + 5 = 11; in the other
        // cases it is 0.
        return new()
        {
            value = set is { qtyGrowth: > 0, isAbility: false } ? count * set.qtyGrowth + set.bonus.Value : 0,
            icon = set.iconStr, isAbility = set.isAbility, ability = set.setBonus, abilityName = set.name, abilityDesc = set.longDesc, typeName = set.shortDesc,
        };
    }

    static void LoadSetDef()
    {
        var sheet = new Spreadsheet("TacticsSetDef");
        foreach (var (tab, row) in sheet.Rows)
        {
            var set = new TacticsSetDef();
            set.LoadFrom(sheet, tab, row);
            // One object goes under both keys. A repeated name or number makes the later row win
            // for that key alone, so both should be unique in the sheet.
            S.m_tacticsSetDef[set.set] = S.m_tacticsSerialSetDef[set.setSerialNo] = set;
        }
    }

    static void LoadTacticsGen()
    {
        var sheet = new Spreadsheet("TacticsGen");
        foreach (var (tab, row) in sheet.Rows)
        {
            var id = sheet.GetString(tab, "Template Id", row, "");
            // A repeated template id replaces the earlier template.
            S.m_tacticsGen[id] = new()
            {
                id = id, set = sheet.GetString(tab, "Set", row, ""), locTag = sheet.GetString(tab, "LocTag", row, ""), star = sheet.GetInt(tab, "Star", row, 0),
            };
        }
    }

    static void LoadTacticsAbilityColor()
    {
        var sheet = new Spreadsheet("TacticsAbilityColor");
        // Rows for which Key yields no level are skipped, and their colours stay unset. The others
        // are stored at level minus 1, the index that GetAbilityColor reads.
        foreach (var (tab, row) in sheet.Rows)
            if (EquipmentTables.Key(sheet, tab, row, "Level", ABILITY_LEVELS) is { } level)
                S.m_tacticsAbilityColor[level - 1] = new() { colorRank = level, textColor = EquipmentTables.Colour(sheet, tab, row) };
    }
}
