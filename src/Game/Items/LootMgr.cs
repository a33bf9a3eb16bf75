/*
 * Reads the loot tables from a spreadsheet and answers what they can give and at what chance. A
 * drop may name another table, so two recursive walks open nested tables: Things lists the final
 * drops, and AddChances multiplies the shares along the way. Both keep a stack of the tables they
 * are inside, to stop at a table that contains itself. Init must have run before the queries, as
 * it fills the dictionary they share.
 */
namespace Quarnel;

/// <summary>What battles, raids and wheels can give, and how likely it is. Nothing is drawn here.</summary>
public sealed class LootMgr : Component
{
    /// <summary>The chance of what always drops.</summary>
    public const int CERTAIN = 10000;

    sealed class Shared
    {
        public LootMgr? s_instance;
        public readonly Dictionary<string, ResLootInfo> s_resLootInfos = [];
    }

    static Shared S => World.State<Shared>();

    public static LootMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("LootMgr").Add<LootMgr>());

    static bool IsAscending => GameCore.Configuration.GetBool("LootAscendingOrder", true);

    /// <summary>
    /// Meant to run once for a given state, since rows are added to tables that are already there.
    /// </summary>
    public static void Init()
    {
        var tables = S.s_resLootInfos;
        var sheet = new Spreadsheet("LootInfo");
        foreach (var (tab, row) in sheet.Rows)
        {
            var name = sheet.GetString(tab, "Table", row, "");
            if (!tables.TryGetValue(name, out var table)) tables.Add(name, table = new() { name = name });
            table.drops.Add(new()
            {
                name = sheet.GetString(tab, "Drop", row, ""), countMin = sheet.GetInt(tab, "Min", row, 0), countMax = sheet.GetInt(tab, "Max", row, 0),
                weight = sheet.GetInt(tab, "Weight", row, 0),
            });
        }
        // Shares are worked out after the last row, because the rows of one table need not stand
        // together in the sheet.
        foreach (var table in tables.Values) table.ShareOut();
    }

    public ResLootInfo? GetResLootInfo(string? name) => name is null ? null : S.s_resLootInfos.GetValueOrDefault(name);

    /// <summary>All that these tables give, each with its share of its own table.</summary>
    public void GetPossibleLootItemsWithoutNest(List<string>? loots, List<ResEndNode> items, bool sort)
    {
        foreach (var name in loots ?? []) GetPossibleLootItems(name, items);
        // The sort covers the caller's whole list, including what was in it before this call.
        if (sort && loots?.Exists(name => GetResLootInfo(name) is { drops.Count: > 0 }) == true) Sort(items, static drop => drop.rate);
    }

    /// <summary>Of things with one name only the first.</summary>
    public void GetPossibleLootItemsWithoutNest(string name, Dictionary<string, ResEndNode> items, bool sort)
    {
        // This reorders the shared table itself, so later readers see the new order. Nested tables
        // keep theirs. As the first of a name wins below, the order also decides which duplicate
        // is kept.
        if (sort && GetResLootInfo(name) is { } table) Sort(table.drops, static drop => drop.weight);
        foreach (var drop in Things(name)) items.TryAdd(drop.name, drop);
    }

    public void GetPossibleLootItems(string name, List<ResEndNode> items) => items.AddRange(Things(name));

    public int GetLootDropRatio(string name, string drop) => GetResLootInfo(name) is { } table ? GetLootDropRatio(table, drop) : 0;

    /// <summary>How likely one roll of the table gives it, in ten-thousandths.</summary>
    public int GetLootDropRatio(ResLootInfo resLootInfo, string drop)
    {
        // The chances are worked out on the first question and kept with the table. A share of
        // 0.25 for a nested table that gives the drop at 0.5 makes 0.125, returned as 1250. An
        // unknown drop gives 0.
        var chances = resLootInfo.Chances;
        if (chances.Count == 0) AddChances(resLootInfo, 1, chances, new());
        return (int)Math.Round(chances.GetValueOrDefault(drop) * CERTAIN);
    }

    /// <param name="chance">That the table is rolled at all.</param>
    static void AddChances(ResLootInfo table, double chance, Dictionary<string, double> chances, Stack<ResLootInfo> within)
    {
        if (within.Contains(table)) return;
        within.Push(table);
        foreach (var drop in table.drops)
        {
            // A name reached by several routes adds up its chances. A nested table is entered
            // under its own name too, so its chance can be asked for as well.
            chances[drop.name] = chances.GetValueOrDefault(drop.name) + chance * drop.rate;
            if (S.s_resLootInfos.GetValueOrDefault(drop.name) is { } nested) AddChances(nested, chance * drop.rate, chances, within);
        }
        // Leaving the table takes it off the stack, so a table named twice side by side is counted
        // both times.
        within.Pop();
    }

    static IEnumerable<ResEndNode> Things(string name) => S.s_resLootInfos.TryGetValue(name, out var table) ? Things(table, new()) : [];

    /// <summary>Tables stand for what is in them; one that holds itself is left out there.</summary>
    static IEnumerable<ResEndNode> Things(ResLootInfo table, Stack<ResLootInfo> within)
    {
        if (within.Contains(table)) yield break;
        within.Push(table);
        foreach (var drop in table.drops)
        {
            if (!S.s_resLootInfos.TryGetValue(drop.name, out var nested)) yield return drop;
            else foreach (var thing in Things(nested, within)) yield return thing;
        }
        within.Pop();
    }

    static void Sort(List<ResEndNode> drops, Func<ResEndNode, float> by)
    {
        // The sorted copy must be complete before the list is cleared, as LINQ would otherwise
        // read an empty list. Equal values keep their order.
        var sorted = IsAscending ? drops.OrderBy(by).ToList() : [.. drops.OrderByDescending(by)];
        drops.Clear();
        drops.AddRange(sorted);
    }
}
