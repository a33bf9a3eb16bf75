/*
 * Holds a design table in memory, filled from csv lines by Read or row by row through Add, and
 * written out as csv text or as a serialized record. Cells stay strings throughout; SheetRow turns
 * them into numbers, truths or lists when asked, finding the cell through its sheet's heading
 * index. Both ways in reject a row whose cell count differs from the headings, so that index fits
 * the rows they add.
 */
using System.Globalization;
using System.Text;
using net.quarnel.proto;

namespace Quarnel.Content;

/// <summary>One row of a design sheet. Cells are texts; the other readers answer their default for an empty cell.</summary>
public sealed record SheetRow(Sheet Sheet, int Line, string Tab, string[] Cells)
{
    public string this[string heading] => Cells[Sheet.ColumnOf(heading)];

    /// <summary>
    /// Only an empty cell gives the other value; a cell that is no whole number, such as 1.5,
    /// throws.
    /// </summary>
    public int Int(string heading, int other = 0) => this[heading] is { Length: > 0 } cell ? int.Parse(cell, CultureInfo.InvariantCulture) : other;
    public float Float(string heading, float other = 0) => this[heading] is { Length: > 0 } cell ? float.Parse(cell, CultureInfo.InvariantCulture) : other;
    /// <summary>
    /// Exactly the lower-case word counts, which is what CellOf writes; True or 1 reads as false.
    /// </summary>
    public bool Bool(string heading) => this[heading] == "true";
    public string[] List(string heading) => this[heading].Split(';', StringSplitOptions.RemoveEmptyEntries);

    public override string ToString() => $"{Sheet.Name}.csv:{Line}";
}

/// <summary>A table of the game's design: rows in tabs, under headings. No cell holds a comma.</summary>
public sealed class Sheet
{
    readonly Dictionary<string, int> m_columns;
    readonly List<SheetRow> m_rows = [];

    public Sheet(string name, params string[] headings)
    {
        Name = name;
        Headings = headings;
        m_columns = headings.Index().ToDictionary(heading => heading.Item, heading => heading.Index);
    }

    public string Name { get; }
    public IReadOnlyList<string> Headings { get; }
    public IReadOnlyList<SheetRow> Rows => m_rows;

    public static Sheet Read(string name, IEnumerable<string> lines)
    {
        Sheet? sheet = null;
        foreach (var (index, line) in lines.Index())
        {
            var cells = line.Split(',');
            // The first line gives the headings. Its first cell stands over the tab names and is
            // dropped, so five cells make four headings, and later lines need five cells again.
            if (sheet is null) sheet = new(name, cells[1..]);
            else if (cells.Length == sheet.Headings.Count + 1) sheet.m_rows.Add(new(sheet, index + 1, cells[0], cells[1..]));
            else throw new FormatException($"{name}.csv:{index + 1}: {cells.Length} cells instead of {sheet.Headings.Count + 1}.");
        }
        return sheet ?? throw new FormatException($"{name}.csv has no headings.");
    }

    /// <summary>Adds a computed row; whole numbers, decimals, truths and texts become cells.</summary>
    public void Add(string tab, params object[] cells)
    {
        if (cells.Length != Headings.Count) throw new ArgumentException($"{Name}: {cells.Length} cells instead of {Headings.Count}.");
        m_rows.Add(new(this, m_rows.Count + 2, tab, [.. cells.Select(CellOf)]));
    }

    public int ColumnOf(string heading) =>
        m_columns.TryGetValue(heading, out var column) ? column : throw new KeyNotFoundException($"{Name} has no column {heading}.");

    /// <summary>As the game reads it without its binary form: lines end with CR LF.</summary>
    public string ToText()
    {
        var text = new StringBuilder("Tab,").AppendJoin(',', Headings).Append("\r\n");
        foreach (var row in m_rows) text.Append(row.Tab).Append(',').AppendJoin(',', row.Cells).Append("\r\n");
        return text.ToString();
    }

    public byte[] ToBytes()
    {
        var record = new DataSpreadsheet { header = new() };
        record.header.headings.AddRange(Headings);
        foreach (var row in m_rows)
        {
            var data = new DataRow { category = row.Tab };
            data.rowEntries.AddRange(row.Cells);
            record.rows.Add(data);
        }
        return QuarnelSerializer.ToBytes(record);
    }

    /// <summary>
    /// Decimals keep at most four places and no trailing zeros, so 3f becomes 3 and Int can read
    /// it. Truths need their own case, as Convert would write True, which Bool takes for false.
    /// </summary>
    static string CellOf(object value) => value switch
    {
        bool truth => truth ? "true" : "false",
        float or double => Convert.ToDouble(value).ToString("0.####", CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };
}
