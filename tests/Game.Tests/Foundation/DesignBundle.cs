/*
 * Lets tests write design sheets as plain lines and hands them to ResourceMgr in place of the real
 * bundle.
 */
namespace Quarnel.Tests;

/// <summary>Stands in for the bundle of design sheets.</summary>
sealed class DesignBundle
{
    readonly Dictionary<string, TextAsset> m_files = [];

    /// <summary>
    /// The loader is a static hook, so the DesignBundle made last is the one that answers.
    /// </summary>
    public DesignBundle() => ResourceMgr.ExternalLoader = Find;

    public void AddText(string sheet, params string[] lines) => AddFile(sheet, new(string.Join("\r\n", lines)));

    /// <summary>A sheet in its binary form, from the lines of the text form.</summary>
    public void Add(string sheet, params string[] lines)
    {
        var record = new DataSpreadsheet { header = new() };
        // The first cell of each line is the tab and not a column: "Tab,Id" gives the heading Id
        // alone, and "t,1" a row of category t with the entry 1.
        record.header.headings.AddRange(lines[0].Split(',')[1..]);
        foreach (var cells in lines.Skip(1).Select(line => line.Split(',')))
        {
            var row = new DataRow { category = cells[0] };
            row.rowEntries.AddRange(cells[1..]);
            record.rows.Add(row);
        }
        AddFile(sheet + "b", new(QuarnelSerializer.ToBytes(record)));
    }

    public void AddFile(string name, TextAsset file)
    {
        file.Name = name;
        m_files[name] = file;
    }

    bool Find(string bundle, string name, Type type, out EngineObject? asset)
    {
        asset = bundle == "design" ? m_files.GetValueOrDefault(name) : null;
        // True even for an unknown name, with a null asset: the design bundle is answered here
        // alone, so a missing sheet really counts as missing.
        return bundle == "design";
    }
}
