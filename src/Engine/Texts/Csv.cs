/*
 * Reads the text one character at a time and yields each row at its line end, with isQuoted
 * deciding whether a comma or line end separates or belongs to the cell.
 */
using System.Text;

namespace Quarnel.Engine;

/// <summary>Comma-separated rows. A cell in quotes may hold commas, line ends and doubled quotes.</summary>
public static class Csv
{
    public static IEnumerable<List<string>> Rows(string text)
    {
        var row = new List<string>();
        var cell = new StringBuilder();
        var isQuoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            // Must come before the single quote: "a""b" gives a"b.
            if (c == '"' && isQuoted && i + 1 < text.Length && text[i + 1] == '"') { cell.Append('"'); i++; }
            else if (c == '"') isQuoted = !isQuoted;
            else if (isQuoted || c is not (',' or '\n' or '\r')) cell.Append(c);
            else if (c != '\r')
            {
                row.Add(cell.ToString());
                cell.Clear();
                if (c == ',') continue;
                yield return row;
                row = [];
            }
        }
        // A line end at the close of the text adds no empty row.
        if (row.Count == 0 && cell.Length == 0) yield break;
        row.Add(cell.ToString());
        yield return row;
    }
}
