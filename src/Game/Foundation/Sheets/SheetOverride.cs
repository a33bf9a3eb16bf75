/*
 * Edits a sheet's tabs in place from the rows of an override file. The constructor indexes the
 * rows of the tabs already there by their key cell; Apply then takes the changes in file order, so
 * a later one sees what earlier ones did. Tabs that first appear in the override file have no
 * index and are searched row by row.
 */
namespace Quarnel;

/// <summary>Lays the rows of an override file over a sheet: they change, remove or add the row with their key.</summary>
sealed class SheetOverride
{
    const string EMPTY_OVERRIDE_VAL = "<empty>";
    const string REMOVE_OVERRIDE_VAL = "<remove>";

    readonly OrderedDictionary<string, List<List<string>>> m_tabs;
    readonly int m_key;
    readonly Dictionary<string, Dictionary<string, int>> m_indexes = [];

    public SheetOverride(OrderedDictionary<string, List<List<string>>> tabs, int key)
    {
        (m_tabs, m_key) = (tabs, key);
        foreach (var (tab, rows) in tabs) m_indexes.Add(tab, IndexOf(rows));
    }

    public void Apply(List<DataRow> rows)
    {
        // A row too short to have a key cell is passed over.
        foreach (var row in rows)
            if (m_key < row.rowEntries.Count) Apply(row.category, row.rowEntries);
    }

    void Apply(string tab, List<string> change)
    {
        var key = change[m_key];
        var removes = key.StartsWith(REMOVE_OVERRIDE_VAL, StringComparison.Ordinal);
        // The key follows the mark directly: "<remove>12" removes the row with key "12".
        if (removes) key = key[REMOVE_OVERRIDE_VAL.Length..];
        if (!m_tabs.TryGetValue(tab, out var rows)) m_tabs.Add(tab, rows = []);

        var index = m_indexes.GetValueOrDefault(tab);
        var place = index is null ? FindNew(rows, key, change.Count) : index.GetValueOrDefault(key, -1);
        if (place >= 0 && removes) Remove(rows, index, key, place);
        else if (place >= 0) Change(rows[place], change);
        else if (!removes)
        {
            // The count before adding is the new row's place, so this must come before the row is
            // added.
            index?.Add(key, rows.Count);
            rows.Add(change);
        }
    }

    /// <summary>In a tab that only the override file has, a row of another length is another row.</summary>
    int FindNew(List<List<string>> rows, string key, int cells) => rows.FindIndex(row => row.Count == cells && row[m_key] == key);

    static void Remove(List<List<string>> rows, Dictionary<string, int>? index, string key, int place)
    {
        rows.RemoveAt(place);
        if (index is null) return;
        index.Remove(key);
        // Rows behind the gap move up by one: after removing place 1, the key at place 3 is at 2.
        // Without this, later changes would hit the wrong rows.
        foreach (var (other, at) in index) if (at > place) index[other] = at - 1;
    }

    void Change(List<string> row, List<string> change)
    {
        // Cells are matched by position, so a row of another length is ignored.
        if (row.Count != change.Count) return;
        for (var i = 0; i < row.Count; i++)
            if (i != m_key && change[i] != "") row[i] = change[i] == EMPTY_OVERRIDE_VAL ? "" : change[i];
    }

    /// <summary>Of rows with the same key the last one counts.</summary>
    Dictionary<string, int> IndexOf(List<List<string>> rows)
    {
        var index = new Dictionary<string, int>();
        for (var i = 0; i < rows.Count; i++) if (m_key < rows[i].Count) index[rows[i][m_key]] = i;
        return index;
    }
}
