namespace Quarnel;

/// <summary>How many pieces of each set a unit wears, in the order in which the sets were met.</summary>
sealed class SetCounter
{
    readonly List<(int Serial, int Count)> m_sets = [];

    public IReadOnlyList<(int Serial, int Count)> Sets => m_sets;

    public void Add(int serial)
    {
        if (!AddKnown(serial)) m_sets.Add((serial, 1));
    }

    /// <summary>Counts only a set that was met before.</summary>
    public bool AddKnown(int serial)
    {
        var at = m_sets.FindIndex(set => set.Serial == serial);
        if (at < 0) return false;
        m_sets[at] = (serial, m_sets[at].Count + 1);
        return true;
    }
}
