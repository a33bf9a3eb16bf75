using System.Collections.Frozen;
using System.Text;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>The game's texts by key. Each group of keys ("STARTUP/READY") has its own file beside this one.</summary>
public static class GameTexts
{
    [ProcessWide("read from the program itself")]
    static readonly FrozenDictionary<string, string> s_texts = ContentFiles.In("Texts").SelectMany(path => Read(ContentFiles.Text(path)).Skip(1))
        .ToFrozenDictionary(line => line[0], line => line[1]);

    public static IReadOnlyDictionary<string, string> All => s_texts;

    /// <summary>Lines of cells; a cell in quotes may hold commas and line breaks, and two quotes for one.</summary>
    public static IEnumerable<string[]> Read(string csv)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var isQuoted = false;
        for (var i = 0; i < csv.Length; i++)
        {
            var letter = csv[i];
            if (letter == '"' && isQuoted && i + 1 < csv.Length && csv[i + 1] == '"') cell.Append(csv[i++]);
            else if (letter == '"') isQuoted = !isQuoted;
            else if (isQuoted || letter is not (',' or '\n')) cell.Append(letter);
            else
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (letter == ',') continue;
                yield return [.. cells];
                cells.Clear();
            }
        }
    }
}
