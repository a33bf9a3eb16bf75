namespace Quarnel;

/// <summary>A feature's data out of a sheet and all its variants; it answers with what the local player plays by.</summary>
public sealed class AbTestDataContainer<T> where T : class, new()
{
    public delegate T FileLoadFunc(string fileName);

    readonly OrderedDictionary<string, T> m_store = [];
    string m_baseFilename = "";

    public void Load(string baseFilename, FileLoadFunc loader)
    {
        m_baseFilename = baseFilename;
        m_store[baseFilename] = loader(baseFilename);
        foreach (var variant in AbTestMgr.GetFileVariants(baseFilename)) m_store[variant] = loader(variant);
    }

    /// <summary>Asked anew each time: the player's tests are known only once he is logged in.</summary>
    public T GetDataSet() => m_store.GetValueOrDefault(AbTestMgr.GetActiveVariant(m_baseFilename)) ?? new T();

    public IReadOnlyList<T> GetData() => m_store.Values;
}
