namespace Quarnel;

/// <summary>How many pieces of each set a unit wears, in the order in which the sets were met.</summary>
sealed class SetCounter
{
    readonly List<(int Serial, int Count)> m_sets = [];

    public IReadOnlyList<(int Serial, int Count)> Sets => m_sets;

    public void Add(int serial)
    {
        var at = 0;
        while (at < m_sets.Count && m_sets[at].Serial != serial) at++;
        if (at == m_sets.Count) m_sets.Add((serial, 1));
        else m_sets[at] = (serial, m_sets[at].Count + 1);
    }
}
