/*
 * Loads the cost and statistics sheets of one kind of gear and answers lookups by star, colour
 * rank and attachment count. The Load methods must run first; until then the lookups find only
 * defaults. Stars, ranks and attachments count from 1 outside and from 0 in the arrays, so Key and
 * IsIn check each number before 1 is taken off. Costs are kept apart for each group of players,
 * and LocalCosts picks the table for the local one.
 */
namespace Quarnel;

/// <summary>Costs and statistics, which runes and tactics each have for themselves.</summary>
/// <param name="kind">What the log calls them.</param>
sealed class EquipmentTables(string kind)
{
    public const int MAX_ATTACH = 3, MAX_STAR = 5, MAX_COLORRANK = 13;

    /// <summary>By colour rank and star, in gold.</summary>
    sealed class Costs
    {
        public readonly int[,] m_rankUpgradeTable = new int[MAX_COLORRANK, MAX_STAR], m_sellPrice = new int[MAX_COLORRANK, MAX_STAR];
        public readonly int[] m_removeCost = new int[MAX_STAR];
    }

    readonly int[] m_starCaps = new int[MAX_STAR], m_attachTable = new int[MAX_ATTACH];
    readonly RuneLoc?[] m_locs = new RuneLoc?[MAX_COLORRANK];
    readonly Dictionary<string, RuneStatsDef>?[] m_statsDef = new Dictionary<string, RuneStatsDef>?[MAX_STAR];
    readonly Dictionary<string, Costs> m_costConfigs = [];      // by the group of players that it is for

    /// <summary>
    /// A star outside 1 to 5 gives 1, while a valid star without a loaded row gives the array's 0.
    /// </summary>
    public int MaxColorRank(int star) => IsIn(star, MAX_STAR) ? m_starCaps[star - 1] : 1;

    /// <summary>
    /// The cost belongs to the rank that is reached, not the one that is left. A price of 0 can
    /// also mean that rank, star or cost table is unknown.
    /// </summary>
    public int UpgradeCostTo(int rank, int star) => IsIn(rank, MAX_COLORRANK) && IsIn(star, MAX_STAR) ? LocalCosts?.m_rankUpgradeTable[rank - 1, star - 1] ?? 0 : 0;

    public int SellPrice(int star, int rank) => IsIn(rank, MAX_COLORRANK) && IsIn(star, MAX_STAR) ? LocalCosts?.m_sellPrice[rank - 1, star - 1] ?? 0 : 0;

    public int RemoveCost(int star) => IsIn(star, MAX_STAR) ? LocalCosts?.m_removeCost[star - 1] ?? 0 : 0;

    /// <summary>
    /// Unlike MinRankByAttach, this does not clamp: 4 attachments give 1 here, but there they count
    /// as 3 and give the third entry.
    /// </summary>
    public int ColorRankFromAttach(int attach) => IsIn(attach, MAX_ATTACH) ? m_attachTable[attach - 1] : 1;

    public int MinRankByAttach(int attach) => attach < 1 ? 1 : m_attachTable[Math.Min(attach, MAX_ATTACH) - 1];

    public RuneLoc? Loc(int rank) => IsIn(rank, MAX_COLORRANK) ? m_locs[rank - 1] : null;

    /// <summary>An empty one, with an error, for an id that the table lacks.</summary>
    public RuneStatsDef Stats(int star, string id) => FindStats(star, id) ?? Lacking(Log.Error, kind, id);

    /// <summary>What an attribute gives. Only a warning: attributes come from the server.</summary>
    public RuneStatsDef Stats(int star, int serial, bool isPercent)
    {
        // The server sends a number, while the sheets are keyed by text, so the serial is first
        // turned into its flag; the plain and the percent form of a stat have separate rows.
        var flag = HeroStatsEnum.GetFlagSerial(serial);
        var id = isPercent ? flag.PercentKey : flag.Key();
        return FindStats(star, id) ?? Lacking(Log.Warn, "rune", id);
    }

    /// <summary>Ranks 1 to 3 share a colour, 4 to 6 the next one, and so on.</summary>
    public static int ColorOf(int rank) => (rank - 1) / 3 + 1;

    public void LoadStarCaps(string name)
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows)
            if (Key(sheet, tab, row, "Star", MAX_STAR) is { } star) m_starCaps[star - 1] = sheet.GetInt(tab, "Rank Cap", row, 1);
    }

    public void LoadAttach(string name)
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows)
            if (Key(sheet, tab, row, "Bonus Attach", MAX_ATTACH) is { } attach) m_attachTable[attach - 1] = sheet.GetInt(tab, "Color Rank", row, MAX_COLORRANK);
    }

    /// <summary>
    /// The lambda chooses the table that LoadRanks fills, so upgrade costs and sell prices share
    /// one reader and one Costs object per group.
    /// </summary>
    public void LoadUpgradeCosts(string name) => LoadRanks(name, "Star Upgrade", static costs => costs.m_rankUpgradeTable);

    public void LoadSellPrices(string name) => LoadRanks(name, "Star Sell Value", static costs => costs.m_sellPrice);

    public void LoadRemoveCosts(string name)
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows)
            if (Key(sheet, tab, row, "Star", MAX_STAR) is { } star) CostsFor(sheet, tab, row).m_removeCost[star - 1] = sheet.GetInt(tab, "Cost", row, 0);
    }

    public void LoadLocs(string name)
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows)
            if (Key(sheet, tab, row, "Color Rank", MAX_COLORRANK) is { } rank)
                m_locs[rank - 1] = new() { colorRank = rank, frameRank = sheet.GetInt(tab, "Frame Rank", row, 0), textColor = Colour(sheet, tab, row) };
    }

    /// <summary>Each tab is a star: "StatsDefStar3".</summary>
    public void LoadStats(string name)
    {
        var sheet = new Spreadsheet(name);
        foreach (var tab in sheet.Categories)
        {
            // "StatsDefStar3" becomes "3" and so star 3. A tab without a number, or with one
            // outside 1 to 5, is logged and skipped, and the other tabs still load.
            if (Numbers.Int(tab.ToLowerInvariant().Replace("statsdefstar", "")) is not { } star || !IsIn(star, MAX_STAR))
            {
                Log.Error($"{name}: the tab {tab} names no star");
                continue;
            }
            // The star starts with a new dictionary, so loading again drops ids that the sheet no
            // longer has.
            var all = m_statsDef[star - 1] = [];
            foreach (var row in sheet.RowsIn(tab))
            {
                var id = sheet.GetString(tab, "ID", row, "");
                if (id == "") continue;
                var stats = new RuneStatsDef(id);
                stats.Load(sheet, tab, row);
                // Of two rows with the same id the later one wins.
                all[id] = stats;
            }
        }
    }

    /// <summary>White for what is no colour.</summary>
    public static Vector4 Colour(Spreadsheet sheet, string tab, int row)
    {
        // Only these two exceptions mean a badly written colour; others still reach the caller.
        try { return QUtility.ToColor(sheet.GetString(tab, "Color", row, "FFFFFF")); }
        catch (Exception e) when (e is FormatException or OverflowException) { return Vector4.One; }
    }

    /// <summary>A row's number in its table; null, and said if it is no slip of an empty row, for one outside of it.</summary>
    public static int? Key(Spreadsheet sheet, string tab, int row, string column, int most)
    {
        var key = sheet.GetInt(tab, column, row, 0);
        // Only numbers above the range are logged. With a most of 5, a 6 is an error, while 0, the
        // default for a missing cell, gives null in silence.
        if (key > most) Log.Error($"{sheet.Name}: {column} {key} is out of range");
        return IsIn(key, most) ? key : null;
    }

    /// <summary>
    /// Null covers a star out of range, a star whose tab was not loaded and an unknown id, so both
    /// Stats methods need just one check.
    /// </summary>
    RuneStatsDef? FindStats(int star, string id) => IsIn(star, MAX_STAR) ? m_statsDef[star - 1]?.GetValueOrDefault(id) : null;

    static RuneStatsDef Lacking(Action<string> log, string kind, string id)
    {
        log($"load not exist {kind} stat def:{id}");
        // A new object each time, so callers need no null check and a change to one result does
        // not show in the next.
        return new("");
    }

    /// <summary>
    /// The choice is made for the group as a whole, not cell by cell: once a group has its own
    /// Costs, a price missing there is 0 and is not looked up in the default ones.
    /// </summary>
    Costs? LocalCosts => m_costConfigs.GetValueOrDefault(AbTestMgr.LocalAbId ?? "") ?? m_costConfigs.GetValueOrDefault("");

    Costs CostsFor(Spreadsheet sheet, string tab, int row)
    {
        var group = sheet.GetString(tab, "ab group id", row, "");
        // The group is made at its first row in whichever cost sheet comes first; later sheets add
        // to the same object.
        if (!m_costConfigs.TryGetValue(group, out var costs)) m_costConfigs.Add(group, costs = new());
        return costs;
    }

    void LoadRanks(string name, string column, Func<Costs, int[,]> table)
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows)
        {
            if (Key(sheet, tab, row, "Color Rank", MAX_COLORRANK) is not { } rank) continue;
            var costs = table(CostsFor(sheet, tab, row));
            // One row holds the prices of a rank for all five stars, in columns such as "2 Star
            // Upgrade". For rank 4 that cell goes to costs[3, 1].
            for (var star = 1; star <= MAX_STAR; star++) costs[rank - 1, star - 1] = sheet.GetInt(tab, $"{star} {column}", row, 0);
        }
    }

    static bool IsIn(int key, int most) => key >= 1 && key <= most;
}
