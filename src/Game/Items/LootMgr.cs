namespace Quarnel;

/// <summary>What battles, raids and wheels can give, and how likely it is. Nothing is drawn here.</summary>
public sealed class LootMgr : Component
{
    const int CERTAIN = 10000;

    sealed class Shared
    {
        public LootMgr? s_instance;
        public readonly Dictionary<string, ResLootInfo> s_resLootInfos = [];
    }

    static Shared S => World.State<Shared>();

    public static LootMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("LootMgr").Add<LootMgr>());

    static bool IsAscending => GameCore.Configuration.GetBool("LootAscendingOrder", true);

    public static void Init()
    {
        var tables = S.s_resLootInfos;
        var sheet = new Spreadsheet("LootInfo");
        foreach (var (tab, row) in sheet.Rows)
        {
            var name = sheet.GetString(tab, "Table", row, "");
            if (!tables.TryGetValue(name, out var table)) tables.Add(name, table = new() { name = name });
            var drop = sheet.GetString(tab, "Drop", row, "");
            table.drops.Add(tables.GetValueOrDefault(drop) ?? new ResEndNode
            {
                name = drop, countMin = sheet.GetInt(tab, "Min", row, 0), countMax = sheet.GetInt(tab, "Max", row, 0), weight = sheet.GetInt(tab, "Weight", row, 0),
            });
        }
    }

    public ResLootInfo? GetResLootInfo(string? name) => name is null ? null : S.s_resLootInfos.GetValueOrDefault(name);

    /// <summary>All that these tables give, each with its share of its own table.</summary>
    public void GetPossibleLootItemsWithoutNest(List<string>? loots, List<ResEndNode> items, bool sort)
    {
        foreach (var name in loots ?? []) GetPossibleLootItemsWithoutNest(name, items);
        if (sort && loots?.Exists(name => GetResLootInfo(name) is { drops.Count: > 0 }) == true) Sort(items, static drop => drop.rate);
    }

    public void GetPossibleLootItemsWithoutNest(string name, List<ResEndNode> items) => items.AddRange(Things(name, withRates: true));

    /// <summary>Of things with one name only the first.</summary>
    public void GetPossibleLootItemsWithoutNest(string name, Dictionary<string, ResEndNode> items, bool sort)
    {
        if (sort && GetResLootInfo(name) is { } table) Sort(table.drops, static drop => drop.weight);
        foreach (var drop in Things(name, withRates: false)) items.TryAdd(drop.name, drop);
    }

    public void GetPossibleLootItems(string name, List<ResEndNode> items) => items.AddRange(Things(name, withRates: false));

    /// <summary>Nested tables count with their own totals, each once.</summary>
    /// <param name="dropList">The tables that were counted.</param>
    public int GetLootTotalWeight(ResLootInfo resLootInfo, List<string> dropList)
    {
        if (resLootInfo.totalWeight > 0) return resLootInfo.totalWeight;
        var total = 0;
        foreach (var drop in resLootInfo.drops)
        {
            if (TableOf(drop) is not { } nested) total += drop.weight;
            else if (!dropList.Contains(nested.name))
            {
                dropList.Add(nested.name);
                total += GetLootTotalWeight(nested, dropList);
            }
        }
        return total;
    }

    public int GetLootDropRatio(string name, string drop) => GetResLootInfo(name) is { } table ? GetLootDropRatio(table, drop) : 0;

    /// <summary>In ten-thousandths. What a nested table adds is its own ratio.</summary>
    public int GetLootDropRatio(ResLootInfo resLootInfo, string drop) => GetLootDropRatios(resLootInfo).GetValueOrDefault(drop);

    /// <summary>The same for all that the table can give.</summary>
    public Dictionary<string, int> GetLootDropRatios(ResLootInfo resLootInfo)
    {
        var ratios = new Dictionary<string, int>();
        AddRatios(resLootInfo, ratios, new());
        return ratios;
    }

    void AddRatios(ResLootInfo table, Dictionary<string, int> ratios, Stack<ResLootInfo> within)
    {
        if (table.totalWeight < 1) table.totalWeight = GetLootTotalWeight(table, [table.name]);
        if (table.totalWeight < 1)
        {
            Log.Error("Total weight error when GetLootDropRatio!");
            return;
        }
        if (within.Contains(table)) return;
        within.Push(table);
        foreach (var entry in table.drops)
        {
            ratios[entry.name] = ratios.GetValueOrDefault(entry.name) + (int)((long)entry.weight * CERTAIN / table.totalWeight);
            if (TableOf(entry) is { } nested) AddRatios(nested, ratios, within);
        }
        within.Pop();
    }

    static ResLootInfo? TableOf(ResEndNode drop) => drop as ResLootInfo ?? S.s_resLootInfos.GetValueOrDefault(drop.name);

    static IEnumerable<ResEndNode> Things(string name, bool withRates) =>
        S.s_resLootInfos.TryGetValue(name, out var table) ? Things(table, withRates, new()) : [];

    /// <summary>Tables stand for what is in them; one that holds itself is left out there.</summary>
    static IEnumerable<ResEndNode> Things(ResLootInfo table, bool withRates, Stack<ResLootInfo> within)
    {
        if (within.Contains(table)) yield break;
        within.Push(table);
        if (withRates) table.totalWeight = table.drops.Sum(static drop => drop.weight);
        foreach (var drop in table.drops)
        {
            if (TableOf(drop) is { } nested)
            {
                foreach (var thing in Things(nested, withRates, within)) yield return thing;
                continue;
            }
            if (withRates) drop.rate = table.totalWeight > 0 ? (float)drop.weight / table.totalWeight : 0;
            yield return drop;
        }
        within.Pop();
    }

    static void Sort(List<ResEndNode> drops, Func<ResEndNode, float> by)
    {
        var sorted = IsAscending ? drops.OrderBy(by).ToList() : [.. drops.OrderByDescending(by)];
        drops.Clear();
        drops.AddRange(sorted);
    }
}
