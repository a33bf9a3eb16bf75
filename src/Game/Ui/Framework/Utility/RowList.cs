namespace Quarnel;

/// <summary>Fills a list with a row for each record. Long ones want a <see cref="UIWrapListHelper"/>, which makes only the rows that are seen.</summary>
static class RowList
{
    /// <summary>Takes away what was there, makes the rows and lays them out.</summary>
    /// <param name="show">Writes a record into its row.</param>
    /// <param name="view">Scrolls back to the first row.</param>
    public static void Fill<TRow, TRecord>(Arrangement? list, Template? row, IEnumerable<TRecord>? records, Action<TRow, TRecord> show, ScrollView? view = null)
        where TRow : Component =>
        Fill(list, row, records, Always(show), view);

    /// <param name="show">False: this record is none for such a row, which is taken away again.</param>
    public static void Fill<TRow, TRecord>(Arrangement? list, Template? row, IEnumerable<TRecord>? records, Func<TRow, TRecord, bool> show, ScrollView? view = null)
        where TRow : Component
    {
        QUtility.ClearChildren(list?.Node);
        Add(list, row, records, show);
        view.OrNone()?.ResetPosition();
    }

    /// <summary>More rows of another kind below those that are there.</summary>
    public static void Add<TRow, TRecord>(Arrangement? list, Template? row, IEnumerable<TRecord>? records, Action<TRow, TRecord> show) where TRow : Component =>
        Add(list, row, records, Always(show));

    static void Add<TRow, TRecord>(Arrangement? list, Template? row, IEnumerable<TRecord>? records, Func<TRow, TRecord, bool> show) where TRow : Component
    {
        if (list == null || row is null) return;
        foreach (var record in records ?? [])
        {
            var made = row.Make<TRow>(list.Node);
            if (!show(made, record)) Node.DestroyNow(made.Node);
        }
        list.Reposition();
        list.RepositionNow = true;      // once more when the rows have found their own height
    }

    static Func<TRow, TRecord, bool> Always<TRow, TRecord>(Action<TRow, TRecord> show) => (row, record) =>
    {
        show(row, record);
        return true;
    };
}
