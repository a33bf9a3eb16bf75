/*
 * Places the dots and end mark of a line and moves them while it streams out. CreatePath measures
 * the legs and gives each marker a home distance from the start; UpdateLeadToEffect shifts those
 * distances back by what has not yet emerged, and Lay turns the result into a point on a leg.
 * Markers are borrowed from pools shared by the paths of one world and return there when a line is
 * cleared.
 */
namespace Quarnel;

/// <summary>The marks of a line: where they come from and where they lie.</summary>
public sealed partial class GamePath
{
    sealed class Shared
    {
        public Node? s_root;
        public List<Node> s_segPool = [];
        public List<Node>[] s_endPools = [[], []];      // one for each style
    }

    static Shared Pools => World.State<Shared>();

    static Node Root => Pools.s_root.OrNone() ?? (Pools.s_root = MarkTemplates.MakeRoot("GamePathRoot"));

    static List<Node> GetEndPool(EndStyle style) => Pools.s_endPools[(int)style];

    static Node? Take(List<Node> pool, Node? template, string name)
    {
        if (pool.Count > 0)
        {
            var idle = pool[^1];
            pool.RemoveAt(pool.Count - 1);
            // A pooled node that has become null is dropped, and a new copy takes its place.
            if (idle != null) return idle;
        }
        if (template == null) return null;
        var marker = template.Copy(Root);
        marker.Name = name;
        return marker;
    }

    static void GiveBack(Node? marker, List<Node> pool)
    {
        if (marker == null) return;
        marker.Active = false;
        pool.Add(marker);
    }

    /// <summary>The spacing of the dots runs on evenly round the corners.</summary>
    void CreatePath(EndConfig end)
    {
        m_totalDistance = 0;
        // Carries the distance to the next dot across corners. With spacing 2.5, legs of 4 and 6,
        // a gap of 2 and a margin of 1, dots fall at 2.5 and 5, the end mark at 9. The spacing
        // must be positive, as it alone advances the inner loop.
        var next = segSpacing;
        for (var i = 1; i < m_currentPath.Count; i++)
        {
            var length = Vector3.Distance(m_currentPath[i - 1], m_currentPath[i]);
            var isLast = i == m_currentPath.Count - 1;
            var limit = isLast ? length - end.endMargin - end.endSpacingMin : length;
            for (; next <= limit; next += segSpacing) CreateSegment(m_totalDistance + next);
            // A last leg no longer than the margin puts the end mark a tenth of the way along it,
            // so that it does not fall behind the corner.
            if (isLast) CreatePathEnd(end, m_totalDistance + (length <= end.endMargin ? length * 0.1f : length - end.endMargin));
            next -= length;
            m_totalDistance += length;
            m_pathDistances.Add(length);
        }
    }

    void CreateSegment(float distance)
    {
        if (Take(Pools.s_segPool, segPrefab, "Seg") is not { } segment) return;
        MarkTemplates.Dress(segment, SegMaterial);
        m_segments.Add(segment);
        m_nodes.Add(new(segment, distance));
    }

    void CreatePathEnd(EndConfig end, float distance)
    {
        m_end = Take(GetEndPool(m_endStyle), end.prefab, m_endStyle == EndStyle.Normal ? "EndNormal" : "EndFlanking");
        if (m_end is null) return;
        MarkTemplates.Dress(m_end, EndMaterial);
        m_nodes.Add(new(m_end, distance));
    }

    public void PlayLeadToEffect(float speed)
    {
        // Hides what has not emerged before the first step of the tween.
        UpdateLeadToEffect(0);
        Tween.Value(Node, 0, m_totalDistance, m_totalDistance / speed, UpdateLeadToEffect).Named(LEAD_TO);
    }

    /// <summary>Draws the chain as it lies when so much of it has streamed out of the start.</summary>
    public void UpdateLeadToEffect(float distance)
    {
        foreach (var (marker, home) in m_nodes)
        {
            // On a line of length 10, a marker with home 9 is hidden until 1 has streamed, lies at
            // 3 after 4, and reaches 9 at the end.
            var along = home - (m_totalDistance - distance);
            marker.Active = along >= 0 && IsLive;
            if (along >= 0) Lay(marker, along);
        }
    }

    void Lay(Node marker, float along)
    {
        var leg = 0;
        while (leg < m_pathDistances.Count - 1 && along > m_pathDistances[leg]) along -= m_pathDistances[leg++];
        var from = m_currentPath[leg];
        var to = m_currentPath[leg + 1];
        // A leg of no length uses its first point instead of dividing by zero.
        marker.Position = Vector3.Lerp(from, to, m_pathDistances[leg] > 0 ? along / m_pathDistances[leg] : 0);
        // The end mark is turned back along its leg, then by endRotation about the vertical.
        if (marker == m_end) marker.Rotation = Turn.Towards(from - to) * Turn.By(0, endRotation, 0);
    }
}
