using System.Collections.Frozen;
using Quarnel.Content;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>What may be won: tables of things, and how they are rolled.</summary>
static class Loot
{
    const int DEEPEST = 8;

    [ProcessWide("read from the program itself")]
    static readonly FrozenDictionary<string, SheetRow[]> s_tables =
        Design.Rows("LootInfo").GroupBy(row => row["Table"]).ToFrozenDictionary(table => table.Key, table => table.ToArray());

    /// <summary>Rolls a table so many times; a drop that names another table is rolled there.</summary>
    public static IEnumerable<GameThingInfo> Roll(string table, int rolls, Random dice) =>
        table == "" ? [] : Enumerable.Range(0, rolls).Select(_ => Roll(table, dice, DEEPEST)).OfType<GameThingInfo>();

    /// <summary>Everything in a table, once.</summary>
    public static IEnumerable<GameThingInfo> All(string table) => RowsOf(table).Select(row => ThingOf(row["Drop"], row.Int("Min"))).OfType<GameThingInfo>();

    public static GameThingInfo Thing(GameThing kind, int count, string key = "") =>
        new() { thing = kind, count = count, key = key == "" ? null : key };

    /// <summary>What a row pays in its columns "Reward1", "Reward2" and so on, or as its sheet calls them.</summary>
    /// <param name="isWanted">Tells by the number of its columns whether a thing counts.</param>
    public static IEnumerable<GameThingInfo> RewardsOf(SheetRow row, string things = "Reward", string keys = "Reward ID", string counts = "Reward Count",
        Func<int, bool>? isWanted = null)
    {
        for (var slot = 1; row.Sheet.Headings.Contains($"{things}{slot}"); slot++)
            if (isWanted?.Invoke(slot) != false && Enum.TryParse<GameThing>(row[$"{things}{slot}"], out var thing) && thing != GameThing.GameNone)
                yield return Thing(thing, row.Int($"{counts}{slot}"), row[$"{keys}{slot}"]);
    }

    /// <summary>A thing by the name under which tables know it; null when it has no meaning.</summary>
    public static GameThingInfo? ThingOf(string name, int count)
    {
        if (Enum.TryParse<GameThing>(name, out var currency)) return new() { thing = currency, count = count };
        var kind = Design.Find("ItemDef", name) is not null ? GameThing.GameItem
            : Design.Find("HeroDef", name) is not null ? GameThing.GameHero
            : Design.Find("ArtifactDef", name) is not null ? GameThing.GameArtifact
            : Design.Find("RuneGen", name) is not null ? GameThing.GameRuneGen
            : Design.Find("TacticsGen", name) is not null ? GameThing.GameTacticsGen : GameThing.GameNone;
        return kind == GameThing.GameNone ? null : new() { thing = kind, key = name, count = count };
    }

    /// <summary>One of several rows, as often as its weight says.</summary>
    public static SheetRow Pick(IReadOnlyList<SheetRow> rows, Random dice)
    {
        var point = dice.Next(rows.Sum(row => row.Int("Weight")));
        return rows.First(row => (point -= row.Int("Weight")) < 0);
    }

    static GameThingInfo? Roll(string table, Random dice, int depth)
    {
        var rows = RowsOf(table);
        if (rows.Count == 0 || depth == 0) return null;
        var row = Pick(rows, dice);
        var drop = row["Drop"];
        return RowsOf(drop).Count > 0 ? Roll(drop, dice, depth - 1) : ThingOf(drop, dice.Next(row.Int("Min"), row.Int("Max") + 1));
    }

    static IReadOnlyList<SheetRow> RowsOf(string table) => s_tables.GetValueOrDefault(table, []);
}
