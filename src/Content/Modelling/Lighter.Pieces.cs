using static System.MathF;

namespace Quarnel.Content;

public sealed partial class Lighter
{
    /// <summary>Finds the loose pieces: everything that hangs together.</summary>
    void FindPieces()
    {
        for (int i = 0; i < m_shell.Length; i++) m_shell[i] = i;
        for (int i = 0; i < m_tri.Length; i++) m_shell[Piece(m_tri[i - i % 3])] = Piece(m_tri[i]);
    }

    /// <summary>The number of the piece that a vertex belongs to.</summary>
    int Piece(int vertex)
    {
        while (m_shell[vertex] != vertex) vertex = m_shell[vertex] = m_shell[m_shell[vertex]];
        return vertex;
    }

    /// <summary>For each loose piece: how much of it anybody sees, and what it costs.</summary>
    Dictionary<int, (float Worth, int Cost)> Worth()
    {
        var w = new Dictionary<int, (float Worth, int Cost)>();
        for (int t = 0; t < m_dead.Length; t++)
        {
            if (m_dead[t]) continue;
            int v = m_tri[t * 3], r = Piece(v);
            var (worth, cost) = w.GetValueOrDefault(r);
            w[r] = (worth + (m_visible[t] ? Normal(t).Length() * m_light[v] * m_care[v] * m_care[v] : 0), cost + 1);
        }
        return w;
    }

    void DropCrumbs(int budget)
    {
        var all = Worth();
        float least = all.Values.Sum(x => x.Worth) * CRUMB * LEAST / budget;
        var together = new Dictionary<int, float>(); // leaves count as a bush
        foreach (var (piece, x) in all) together[m_part[piece]] = together.GetValueOrDefault(m_part[piece]) + x.Worth;
        bool Tiny(int piece, float worth) => worth < least / 8 || together[m_part[piece]] < least;
        var tiny = all.Where(x => !m_keep.Contains(m_part[x.Key]) && Tiny(x.Key, x.Value.Worth));
        DropPieces(tiny.Select(x => x.Key).ToHashSet());
    }

    /// <summary>When nothing more can be joined: off with the piece that shows least for each triangle.</summary>
    void DropPoorest()
    {
        float Value(int piece, float worth, int cost) =>
            (m_keep.Contains(m_part[piece]) ? 1e6f : 1) * worth / Sqrt(Math.Max(cost, LEAST));
        DropPieces(new() { Worth().MinBy(x => Value(x.Key, x.Value.Worth, x.Value.Cost)).Key });
    }

    void DropParts(IEnumerable<int> numbers)
    {
        var off = numbers.ToHashSet();
        for (int t = 0; t < m_dead.Length; t++)
            if (!m_dead[t] && off.Contains(m_part[m_tri[t * 3]])) { m_dead[t] = true; m_left--; }
    }

    void DropPieces(HashSet<int> shells)
    {
        for (int t = 0; t < m_dead.Length; t++)
            if (!m_dead[t] && shells.Contains(Piece(m_tri[t * 3]))) { m_dead[t] = true; m_left--; }
    }
}
