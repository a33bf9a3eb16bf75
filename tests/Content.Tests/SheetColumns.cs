/*
 * Reads columns.txt into a list of columns with their marks and tests the cells of the sheets
 * against these. A caller takes a column from All and passes it to FaultsOf, which splits the cell
 * if it is a list and puts each part to Fits, mark by mark. References to other sheets are looked
 * up in sets of keys that are gathered once, when the class is first used.
 */
using System.Text.RegularExpressions;
using net.quarnel.proto;
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Holds cells to what columns.txt says of their column.</summary>
static class SheetColumns
{
    public sealed record Column(string Sheet, string Heading, string[] Marks)
    {
        public bool Has(string mark) => Marks.Contains(mark);
        /// <summary>
        /// Takes in both a plain "key" and one joined with a second column, as in "key+Affix".
        /// </summary>
        public bool IsKey => Marks.Any(mark => mark.StartsWith("key"));
    }

    public static readonly IReadOnlyList<Column> All = [.. Read()];

    /// <summary>
    /// Static fields are filled from top to bottom: this one needs All, and Things below needs this
    /// one, so their order must stay. A sheet with no key column is known by the cells of its
    /// first.
    /// </summary>
    static readonly Dictionary<string, HashSet<string>> s_keys = All.GroupBy(column => column.Sheet)
        .ToDictionary(sheet => sheet.Key, sheet => KeysOf(sheet.FirstOrDefault(column => column.IsKey) ?? sheet.First()));

    /// <summary>What can be had, by the names that tables give it.</summary>
    public static readonly IReadOnlySet<string> Things =
        new HashSet<string>([.. Enum.GetNames<GameThing>(), .. new[] { "ItemDef", "HeroDef", "ArtifactDef", "RuneGen", "TacticsGen" }.SelectMany(KeysOf)]);

    static readonly HashSet<string> s_assets = [.. ContentPlan.All.Select(job => job.Name)];

    /// <summary>
    /// Yields one message for each fault, while the caller reads on.
    /// </summary>
    public static IEnumerable<string> FaultsOf(Column column)
    {
        var seen = new HashSet<string>();
        foreach (var row in DesignSheets.Get(column.Sheet).Rows)
        {
            var cell = row[column.Heading];
            // The key is noted only for key columns. With a joined key the cell may come again as
            // long as the pair is new.
            if (column.IsKey && !seen.Add(KeyOf(column, row))) yield return $"{row} {column.Heading}: {cell} is there twice";
            if (cell == "" && column.Has("need")) yield return $"{row} {column.Heading}: empty";
            // An empty cell has no parts, so it breaks no mark but "need".
            foreach (var part in column.Has("list") ? row.List(column.Heading) : cell == "" ? [] : [cell])
                foreach (var mark in column.Marks)
                    if (!Fits(mark, part)) yield return $"{row} {column.Heading}: {Fault(mark, part)}";
        }
    }

    static string Fault(string mark, string cell) => mark switch
    {
        "loc" => $"no text {cell} in Texts",
        "icon" or "model" => $"nothing makes the {mark} {cell}",
        ['>', .. var sheet] => $"no {cell} in {sheet}",
        _ => $"\"{cell}\" does not fit {mark}",
    };

    public static HashSet<string> KeysOf(string sheet) => s_keys[sheet];

    /// <summary>
    /// The mark is cut at "=", so "one=a|b" arrives as "one" and "a|b". Marks with no case here,
    /// such as "need", "list" or "key", fit every cell, as they are dealt with elsewhere. A mark
    /// like "&gt;HeroDef" looks in that sheet's keys and throws if columns.txt does not list the
    /// sheet.
    /// </summary>
    static bool Fits(string mark, string cell) => mark.Split('=') switch
    {
        ["i"] => int.TryParse(cell, out _),
        ["f"] => Regex.IsMatch(cell, @"^-?\d+(\.\d+)?$"),
        ["b"] => cell is "true" or "false",
        ["y"] => cell is "Yes" or "No",
        ["c"] => Regex.IsMatch(cell, "^#?([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$"),
        ["loc"] => GameTexts.All.ContainsKey(cell),
        ["icon"] or ["model"] => s_assets.Contains(cell),
        ["exact", var members] => NamesOf(members).Contains(cell),
        ["part", var members] => NamesOf(members).Any(name => name.Contains(cell, StringComparison.OrdinalIgnoreCase)),
        ["one", var words] => words.Split('|').Contains(cell, StringComparer.OrdinalIgnoreCase),
        ["thing"] => Things.Contains(cell) || s_keys["MonthlyPackage"].Contains(cell) || s_keys["PerpetualPackage"].Contains(cell),
        [['>', .. var sheet]] => s_keys[sheet].Contains(cell),
        _ => true,
    };

    /// <summary>
    /// Throws on an unknown type, so a misspelt name in columns.txt shows itself at once.
    /// </summary>
    static string[] NamesOf(string members) => Enum.GetNames(typeof(DataSpreadsheet).Assembly.GetType("net.quarnel.proto." + members, throwOnError: true)!);

    static HashSet<string> KeysOf(Column column) => [.. DesignSheets.Get(column.Sheet).Rows.Select(row => row[column.Heading])];

    static string KeyOf(Column column, SheetRow row)
    {
        // Only for key columns, as First throws without such a mark. Spaces part the marks in
        // columns.txt, so a heading is written there with underscores: "key+Lesson_Name" means the
        // column "Lesson Name".
        var other = column.Marks.First(mark => mark.StartsWith("key")).Split('+').ElementAtOrDefault(1);
        return row[column.Heading] + (other is null ? "" : "+" + row[other.Replace('_', ' ')]);
    }

    static IEnumerable<Column> Read()
    {
        var sheet = "";
        foreach (var line in ContentFiles.Lines("Sheets/columns.txt").Where(line => line[0] != '#'))
        {
            // A line "== HeroDef" names the sheet for the lines after it. Any other is a heading,
            // with marks after " : " or with none.
            if (line.StartsWith("== ")) sheet = line[3..];
            else yield return line.Split(" : ") is [var heading, var marks] ? new(sheet, heading, marks.Split(' ')) : new(sheet, line.Trim(), []);
        }
    }
}
