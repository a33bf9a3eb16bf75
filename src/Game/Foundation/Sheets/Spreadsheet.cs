namespace Quarnel;

/// <summary>A table of the game's design: rows in tabs, under headings. It is whole once made, and made once a use.</summary>
public sealed partial class Spreadsheet
{
    const string BUNDLE = CommonDef.AB_DESIGN;
    const string ADD_FILE_SUFFIX = "_ADD";
    const string LINE_DELIMETER = "\r\n";

    enum LoadMode { Normal, Override, Append }

    sealed class Shared { public string s_overrideSuffix = ""; }

    readonly string fileName;
    readonly string? m_idName;
    readonly Dictionary<string, int> headings = [];
    readonly OrderedDictionary<string, List<List<string>>> datas = [];
    int m_idIndex;

    /// <param name="idName">The column by which an override file finds its rows; without one it is the first.</param>
    public Spreadsheet(string name, string? idName = null)
    {
        fileName = name;
        m_idName = idName;
        if (!LoadMain(out var overrides)) return;
        if (overrides is not null) LoadFileBinary(overrides, LoadMode.Override);
        if (OpenFile(Txt2Bin(name + OverrideSuffix + ADD_FILE_SUFFIX), report: false) is { } additions) LoadFileBinary(additions, LoadMode.Append);
    }

    /// <summary>Names the override files to use; set before the first sheet is read.</summary>
    public static string OverrideSuffix
    {
        get => World.State<Shared>().s_overrideSuffix;
        set => World.State<Shared>().s_overrideSuffix = value;
    }

    public string Name => fileName;

    /// <summary>Every row of every tab, in the sheet's order.</summary>
    public IEnumerable<(string Tab, int Row)> Rows => datas.SelectMany(static tab => tab.Value.Select((_, row) => (tab.Key, row)));

    /// <summary>The tabs, in the order in which they first appear.</summary>
    public IReadOnlyList<string> Categories => datas.Keys;

    /// <summary>The rows of one tab; a missing tab has none, and is warned of.</summary>
    public IEnumerable<int> RowsIn(string tab) => Enumerable.Range(0, GetNumRows(tab));

    /// <summary>Opens a sheet and hands over each of its <see cref="Rows"/>.</summary>
    public static void ReadRows(string name, Action<Spreadsheet, string, int> read)
    {
        var sheet = new Spreadsheet(name);
        foreach (var (tab, row) in sheet.Rows) read(sheet, tab, row);
    }

    public static string Txt2Bin(string path) => path + "b";

    public static string Bin2Txt(string path) => path.EndsWith('b') ? path[..^1] : path;

    public static TextAsset? OpenFile(string name, bool report) => ResourceMgr.Load(BUNDLE, name, typeof(TextAsset), report) as TextAsset;

    public int GetHeadingIndex(string heading) => headings.GetValueOrDefault(heading, -1);

    public bool ContainsHeading(string heading) => headings.ContainsKey(heading);

    public bool HasCategory(string category)
    {
        if (datas.ContainsKey(category)) return true;
        Log.Warn($"Spreadsheet: {fileName} Does not have category ({category})");
        return false;
    }

    public int GetNumRows(string category)
    {
        if (datas.TryGetValue(category, out var rows)) return rows.Count;
        Log.Warn($"Spreadsheet: {fileName} Does not category ({category})");
        return 0;
    }

    bool LoadMain(out TextAsset? overrides)
    {
        overrides = null;
        if (OpenFile(Txt2Bin(fileName), report: false) is { } binary)
        {
            if (OverrideSuffix != "") overrides = OpenFile(Txt2Bin(fileName + OverrideSuffix), report: false);
            return LoadFileBinary(binary, LoadMode.Normal);
        }
        if (OpenFile(fileName, report: true) is { } text) return LoadFile(text);
        Log.Error($"SpreadSheet: Could not open file \"{fileName}\"");
        return false;
    }

    /// <summary>A file that can't be read is left out whole: half a table would fail later and elsewhere.</summary>
    bool LoadFileBinary(TextAsset file, LoadMode mode)
    {
        if (Read(file) is not { } record)
        {
            Log.Warn($"Unable to parse spreadsheet file {file.Name}");
            return false;
        }
        var columns = record.header?.headings ?? [];
        if (mode == LoadMode.Normal)
        {
            if (!LoadHeadings(columns)) return false;
        }
        else if (columns.Count != headings.Count)
        {
            Log.Warn($"Spreadsheet has inconsistent heading. File: {file.Name}");
            return false;
        }
        if (mode == LoadMode.Override) new SheetOverride(datas, m_idIndex).Apply(record.rows);
        else foreach (var row in record.rows) RowsOf(row.category).Add(row.rowEntries);
        return true;
    }

    static DataSpreadsheet? Read(TextAsset file)
    {
        try
        {
            var record = QuarnelSerializer.Read<DataSpreadsheet>(file.Bytes);
            return record.rows.TrueForAll(static row => row.category is not null) ? record : null;
        }
        catch (InvalidDataException) { return null; }
    }

    bool LoadFile(TextAsset file)
    {
        var lines = file.Text.Split(LINE_DELIMETER, StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length > 0 && !LoadHeadings(lines[0].Split(',')[1..])) return false;
        foreach (var line in lines.Skip(1)) LoadData(line);
        return true;
    }

    bool LoadHeadings(IReadOnlyList<string> columns)
    {
        for (var i = 0; i < columns.Count; i++)
        {
            if (columns[i] == m_idName) m_idIndex = i;
            if (headings.TryAdd(columns[i], i)) continue;
            Log.Error($"Spreadsheet: {fileName} has the heading ({columns[i]}) twice and is left out");
            headings.Clear();
            return false;
        }
        return true;
    }

    void LoadData(string line)
    {
        var cells = line.Split(',');
        var row = cells[1..].ToList();
        if (row.Count < headings.Count) Log.Warn($"Spreadsheet: {fileName} Is missing some data");
        while (row.Count < headings.Count) row.Add("");
        RowsOf(cells[0]).Add(row);
    }

    List<List<string>> RowsOf(string category)
    {
        // Rows of one tab mostly follow each other.
        if (m_cachedTab is not null && m_cachedTabName == category) return m_cachedTab;
        if (!datas.TryGetValue(category, out var rows)) datas.Add(category, rows = []);
        (m_cachedTabName, m_cachedTab) = (category, rows);
        return rows;
    }
}
