namespace Quarnel;

/// <summary>Fills a list with a row for each record.</summary>
static class RowList
{
    /// <param name="show">False: this record is none for such a row, which is taken away again.</param>
    public static void Fill<TRow, TRecord>(Grid? grid, Template? row, IEnumerable<TRecord>? records, Func<TRow, TRecord, bool> show) where TRow : Component
    {
        if (grid == null || row is null) return;
        QUtility.ClearChildren(grid.Node);
        foreach (var record in records ?? [])
        {
            var made = row.Make<TRow>(grid.Node);
            if (!show(made, record)) Node.Destroy(made.Node);
        }
    }

    /// <summary>Only in the next frame are the old rows gone.</summary>
    public static void Arrange(Grid? grid, ScrollView? view = null)
    {
        if (grid != null)
        {
            grid.Enabled = true;
            grid.Reposition();
        }
        view.OrNone()?.ResetPosition();
    }
}
