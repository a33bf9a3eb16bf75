namespace Quarnel;

/// <summary>A row of one of the ability sheets, which all read their cells by the same rules.</summary>
readonly struct AbilityRow(Spreadsheet sheet, string tab, int row)
{
    public static IEnumerable<AbilityRow> AllOf(string sheetName)
    {
        var sheet = new Spreadsheet(sheetName);
        return sheet.Rows.Select(place => new AbilityRow(sheet, place.Tab, place.Row));
    }

    public static IEnumerable<AbilityRow> AllOf(string sheetName, string tab)
    {
        var sheet = new Spreadsheet(sheetName);
        return sheet.RowsIn(tab).Select(row => new AbilityRow(sheet, tab, row));
    }

    public string Text(string heading) => sheet.GetString(tab, heading, row, "");

    public string TextKey(string heading) => Text(heading).ToUpperInvariant();

    /// <summary>An empty cell is false; only a sheet without the column gives <paramref name="withoutColumn"/>.</summary>
    public bool Flag(string heading, bool withoutColumn = false) =>
        AbilityData.FormatBool(sheet.GetString(tab, heading, row, withoutColumn ? "TRUE" : "FALSE"));

    public int Int(string heading, int empty) => sheet.GetInt(tab, heading, row, empty);

    public float Float(string heading) => sheet.GetFloat(tab, heading, row, 0);

    public T Member<T>(string heading, T empty = default) where T : struct, Enum => sheet.GetEnum(tab, heading, row, empty);

    /// <summary>"Payload1", "Payload2" and so on, up to the first that the sheet lacks.</summary>
    public IEnumerable<string> NumberedHeadings(string stem)
    {
        for (var number = 1; sheet.ContainsHeading(stem + number); number++) yield return stem + number;
    }

    /// <summary>The filled cells of numbered columns.</summary>
    public IEnumerable<string> Names(string stem) => NumberedHeadings(stem).Select(Text).Where(name => name != "");
}
