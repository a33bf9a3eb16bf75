using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Globalization;
using Quarnel.Content;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>The design sheets as the realm asks them: rows by their key, settings by their name.</summary>
static class Design
{
    [ProcessWide("read from the program itself")]
    static readonly ConcurrentDictionary<(string Sheet, string Column), FrozenDictionary<string, SheetRow>> s_keys = new();

    public static IReadOnlyList<SheetRow> Rows(string sheet) => DesignSheets.Get(sheet).Rows;

    /// <summary>Null when no row has this key.</summary>
    /// <param name="column">Where keys stand, the first column unless told otherwise.</param>
    public static SheetRow? Find(string sheet, string key, string? column = null) =>
        s_keys.GetOrAdd((sheet, column ?? DesignSheets.Get(sheet).Headings[0]), static place =>
            Rows(place.Sheet).DistinctBy(row => row[place.Column]).ToFrozenDictionary(row => row[place.Column])).GetValueOrDefault(key);

    public static SheetRow Row(string sheet, string key, string? column = null) =>
        Find(sheet, key, column) ?? throw new KeyNotFoundException($"{sheet} has no row {key}.");

    public static int Setting(string name, int other = 0) => Find("GameConfig", name) is { } row ? int.Parse(row["Value"], CultureInfo.InvariantCulture) : other;

    /// <summary>The step of a rising price; the last one holds for all that follow.</summary>
    public static int Step(string setting, int times)
    {
        var steps = Row("GameConfig", setting).List("Value");
        return int.Parse(steps[Math.Min(times, steps.Length - 1)], CultureInfo.InvariantCulture);
    }
}
