namespace Quarnel;

/// <summary>The runes or tactics that have come and that the player has not looked at yet.</summary>
sealed class NewMarks<T>
{
    /// <summary>What has left the bag once is not new when it comes back.</summary>
    readonly HashSet<int> m_hideSet = [];
    readonly Dictionary<int, T> m_get = [];

    public Dictionary<int, T>.ValueCollection Marked => m_get.Values;

    public bool Has(int id) => m_get.ContainsKey(id);

    public void AddToOld(int id) => m_hideSet.Add(id);

    public void Mark(int id, T thing)
    {
        if (!m_hideSet.Contains(id)) m_get[id] = thing;
    }

    public void Unmark(int id) => m_get.Remove(id);

    public void Clear()
    {
        m_hideSet.Clear();
        m_get.Clear();
    }
}
