/*
 * Reads the design sheets of runes once through Init and answers lookups from then on. Costs, rank
 * limits, looks and statistics are left to an EquipmentTables of its own, while sets, templates
 * and hero power are kept here in dictionaries. All of it sits in World.State, so Init has to run
 * for a state before its lookups find anything. Unknown sets and statistics come back as empty
 * objects, unknown templates and looks as null.
 */
namespace Quarnel;

/// <summary>The design of runes, the equipment of heroes.</summary>
public static class RuneMgr
{
    public const int RUNE_MAX_ATTACH = EquipmentTables.MAX_ATTACH, RUNE_MAX_STAR = EquipmentTables.MAX_STAR,
        RUNE_MAX_COLORRANK = EquipmentTables.MAX_COLORRANK, RUNE_SLOT_LENGTH = 6;
    const string KIND = "rune";

    sealed class Shared
    {
        public EquipmentTables Tables = new(KIND);
        public readonly Dictionary<string, RuneGenTemplate> m_runeGen = [];
        /// <summary>
        /// Ordered, so that AllRuneSets lists the sets in the order of their rows.
        /// </summary>
        public readonly OrderedDictionary<string, RuneSetDef> m_runeSetDef = [];
        /// <summary>
        /// A second way to the same RuneSetDef objects, for records that name their set by number.
        /// </summary>
        public readonly Dictionary<int, RuneSetDef> m_runeSerialSetDef = [];
        public readonly Dictionary<string, RuneHeroPower> s_heroRunePowerDef = [];
    }

    static Shared S => World.State<Shared>();

    public static IReadOnlyDictionary<string, RuneHeroPower> s_heroRunePowerDef => S.s_heroRunePowerDef;
    public static IReadOnlyCollection<RuneSetDef> AllRuneSets => S.m_runeSetDef.Values;

    /// <summary>
    /// Writes into the tables that are there already, so a second run replaces entries with the
    /// same key but does not empty the set, template and hero power dictionaries first.
    /// </summary>
    public static void Init()
    {
        var tables = S.Tables;
        tables.LoadStarCaps("RuneStarCap");
        tables.LoadUpgradeCosts("RuneUpgradeCost");
        Log.Info("loaded rune upgrade data.");
        tables.LoadAttach("RuneBonusAttach");
        LoadSetDef();
        tables.LoadStats("RuneStatsDef");
        LoadRuneGen();
        tables.LoadLocs("RuneLoc");
        tables.LoadRemoveCosts("RuneRemoveCost");
        tables.LoadSellPrices("RuneSellStarBase");
        Log.Info("Rune Sell Base Loaded");
        LoadRuneHeroPower();
    }

    public static int GetRuneMaxColorRank(int star) => S.Tables.MaxColorRank(star);
    public static int GetRuneUpgradeCostTo(int rank, int star) => S.Tables.UpgradeCostTo(rank, star);
    public static int GetSellPrice(int star, int rank) => S.Tables.SellPrice(star, rank);
    public static int GetRemoveCost(int star) => S.Tables.RemoveCost(star);
    /// <summary>
    /// More attachments than RUNE_MAX_ATTACH give rank 1 here, but the highest entry in
    /// GetRuneMinRankByAttach.
    /// </summary>
    public static int GetColorRankFromAttach(int attach) => S.Tables.ColorRankFromAttach(attach);
    public static int GetRuneMinRankByAttach(int attach) => S.Tables.MinRankByAttach(attach);
    public static int GetRuneColor(int colorLv) => EquipmentTables.ColorOf(colorLv);
    public static RuneLoc? GetLoc(int rank) => S.Tables.Loc(rank);

    /// <summary>How a rune looks that is bound to its hero.</summary>
    public static RuneLoc GetBindLoc() => new() { colorRank = RUNE_MAX_COLORRANK, textColor = QUtility.ToColor("FF8800FF"), frameRank = 7 };

    /// <summary>
    /// Nothing is logged for an unknown id, so callers have to check for null.
    /// </summary>
    public static RuneGenTemplate? GetRuneGenTemplate(string id) => S.m_runeGen.GetValueOrDefault(id);

    /// <summary>An empty set for a name that the table lacks.</summary>
    public static RuneSetDef GetSetDef(string id)
    {
        if (S.m_runeSetDef.TryGetValue(id, out var found)) return found;
        Log.Error($"load not exist rune SET def:{id}");
        return new();
    }

    public static RuneSetDef GetSetDef(int serialId)
    {
        // The empty set for an unknown serial has isAbility false and bonusRequire 0, so it gives
        // neither an ability nor a bonus.
        if (S.m_runeSerialSetDef.TryGetValue(serialId, out var found)) return found;
        Log.Error($"load not exist rune SET def: serial = {serialId}");
        return new();
    }

    public static RuneStatsDef GetStatsDef(int star, string id) => S.Tables.Stats(star, id);

    /// <summary>
    /// For attributes from the server: the serial is turned into the sheet's id, and a missing one
    /// is logged as a warning, not as an error.
    /// </summary>
    public static RuneStatsDef GetStatsDef(int star, int serial, bool isPercent) => S.Tables.Stats(star, serial, isPercent);

    /// <summary>Whether the set gives an ability.</summary>
    public static bool IsAbilitySlot(int serial) => GetSetDef(serial).isAbility;

    /// <summary>
    /// The serial is checked first, so a rune without a set does not log an error in GetSetDef. The
    /// count becomes the level as it is: 2 for an ability set gives level 2, and a set without an
    /// ability gives null.
    /// </summary>
    public static AbilityInfo? GetRuneAbility(int serial, int count) =>
        serial > 0 && GetSetDef(serial) is { isAbility: true } set ? new() { ability = set.setBonus, level = count } : null;

    static void LoadSetDef()
    {
        var sheet = new Spreadsheet("RuneSetDef");
        foreach (var (tab, row) in sheet.Rows)
        {
            var set = new RuneSetDef();
            set.LoadFrom(sheet, tab, row);
            // Both dictionaries get the same object, so name and serial lead to one set. A later
            // row with the same name or serial takes over that key.
            S.m_runeSetDef[set.set] = S.m_runeSerialSetDef[set.setSerialNo] = set;
        }
    }

    static void LoadRuneGen()
    {
        var sheet = new Spreadsheet("RuneGen");
        foreach (var (tab, row) in sheet.Rows)
        {
            var made = new RuneGenTemplate
            {
                id = sheet.GetString(tab, "Template Id", row, ""), set = sheet.GetString(tab, "Set", row, ""), locTag = sheet.GetString(tab, "LocTag", row, ""),
                star = sheet.GetInt(tab, "Star", row, 0),
            };
            // A cell can name several slots, parted by semicolons. Empty parts are dropped, so an
            // empty cell gives a template without slots and does not try to parse an empty name.
            made.slot.AddRange(sheet.GetString(tab, "Slot", row, "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(GlobalConfig.ParseEnum<RuneSlot>));
            S.m_runeGen[made.id] = made;
        }
    }

    static void LoadRuneHeroPower()
    {
        var sheet = new Spreadsheet("HeroRunePower");
        foreach (var (tab, row) in sheet.Rows)
        {
            // A missing factor is read as 1, not 0.
            var power = new RuneHeroPower
            {
                stateId = sheet.GetString(tab, "State Id", row, ""), tankValue = sheet.GetFloat(tab, "Tank", row, 1),
                dpsValue = sheet.GetFloat(tab, "Dps", row, 1), balanceValue = sheet.GetFloat(tab, "Balanced", row, 1),
            };
            // The same three numbers again under their column names, for lookup by text. They are
            // taken over once, so changing a field later does not change the dictionary.
            power.heroPowerDic = new() { ["Tank"] = power.tankValue, ["Dps"] = power.dpsValue, ["Balanced"] = power.balanceValue };
            // Rows are keyed by state id, and a later row with the same id replaces the earlier
            // one.
            S.s_heroRunePowerDef[power.stateId] = power;
        }
    }
}
