/*
 * Times turning binary design sheets into Spreadsheet objects. Run puts the game's sheets and one
 * large made-up sheet into a dictionary and has ResourceMgr load from it, so no disk is read while
 * the clock runs. The log is silenced, which keeps its output off the console and out of the
 * times.
 */
using Quarnel.Content;

namespace Quarnel.Bench;

/// <summary>Design sheets as the game's start reads them, out of their binary form.</summary>
static class SheetBench
{
    const int ROWS = 20_000, COLUMNS = 12;

    static readonly string[] s_headings = [.. Enumerable.Range(0, COLUMNS).Select(column => $"Column{column}")];

    public static void Run()
    {
        World.Enter(Faults.WatchedWorld());
        Log.Output = TextWriter.Null;
        var files = DesignSheets.Names.ToDictionary(name => name + "b", name => new TextAsset(DesignSheets.Get(name).ToBytes()));
        // Takes the same "b" at the end as the other keys, so that the name "Big" is found the
        // same way.
        files["Bigb"] = new(Big().ToBytes());
        ResourceMgr.ExternalLoader = (string bundle, string name, Type type, out EngineObject? asset) => (asset = files.GetValueOrDefault(name)) is null || true;

        Measure.Print(
            ($"read {ROWS:N0} rows of {COLUMNS} cells (aim: 50 ms)", () => new Spreadsheet("Big")),
            ($"read {ROWS:N0} rows and every cell as a number", ReadCells),
            ($"read all {DesignSheets.Names.Count()} sheets of the game (aim: 150 ms)", ReadAll));
    }

    static Sheet Big()
    {
        var sheet = new Sheet("Big", s_headings);
        for (var row = 0; row < ROWS; row++) sheet.Add("Tab", [.. Enumerable.Range(0, COLUMNS).Select(column => (object)(row * column))]);
        return sheet;
    }

    /// <summary>
    /// Reads the sheet anew as well, so the cells alone cost the difference to the first subject.
    /// They are 240,000 lookups by heading and row.
    /// </summary>
    static void ReadCells()
    {
        var sheet = new Spreadsheet("Big");
        for (var row = 0; row < ROWS; row++)
            foreach (var heading in s_headings) sheet.GetInt("Tab", heading, row, 0);
    }

    static void ReadAll()
    {
        foreach (var name in DesignSheets.Names) _ = new Spreadsheet(name);
    }
}
