namespace Quarnel;

/// <summary>
/// Rows of a table, of which some are for one group of players only. A player gets the row for his group, else that for
/// everybody, else the first there is.
/// </summary>
sealed class GroupedRows<T> where T : class
{
    readonly Dictionary<string, T> m_byKey = [];
    readonly List<T> m_all = [];

    /// <summary>Those that can still be found, each once, in the order in which they came.</summary>
    public IEnumerable<T> All => m_all.Where(m_byKey.ContainsValue);

    public bool Has(string key) => m_byKey.ContainsKey(key);

    public void Add(string plainKey, string groupKey, T row)
    {
        m_byKey.TryAdd(plainKey, row);
        m_byKey[groupKey] = row;
        m_all.Add(row);
    }

    public T? Find(string key) => m_byKey.GetValueOrDefault(ItemDef.GetUUID(key, AbTestMgr.LocalAbId)) ?? m_byKey.GetValueOrDefault(key);

    public void Clear()
    {
        m_byKey.Clear();
        m_all.Clear();
    }
}
