/*
 * Simplifies a triangle mesh by joining the two ends of an edge, cheapest edge first. The
 * constructor gives each place the area-weighted planes of its triangles, Offer prices an edge
 * from them and queues it, and the instance's Cut takes edges off the queue, refuses those that
 * would spoil the skin, and lets Join merge the second place into the first. Queued edges are not
 * removed when they go stale; the versions they carry tell. Left then numbers afresh what remains.
 */
using System.Numerics;

namespace Quarnel.Content;

/// <summary>Cuts a dense skin down to planes: joins the ends of edges until the surface would move further than allowed.</summary>
public sealed class Whittle
{
    const float STEADY = .35f;      // cosine of how far a face may turn at one cut
    /// <summary>
    /// A tiny price on length: where the planes cost nothing, as on flat ground, shorter edges go
    /// first.
    /// </summary>
    const double SHORT_FIRST = 1e-5;

    readonly Vector3[] m_places;
    readonly int[] m_corners;       // three of a triangle in a row
    readonly Quadric[] m_planes;
    readonly double[] m_areas;
    /// <summary>
    /// May still list triangles that are gone, so readers check m_faceGone.
    /// </summary>
    readonly List<int>[] m_around;  // triangles at each place
    readonly bool[] m_faceGone, m_placeGone;
    readonly int[] m_versions;
    readonly double m_limit;
    readonly float m_longest;
    readonly PriorityQueue<(int A, int B, int VersionA, int VersionB, Vector3 To), double> m_edges = new();

    Whittle(List<Vector3> places, List<int> indices, float stray, float longest)
    {
        m_places = [.. places];
        m_corners = [.. indices];
        m_limit = stray * stray;
        m_longest = longest;
        (m_planes, m_areas, m_placeGone, m_versions) =
            (new Quadric[places.Count], new double[places.Count], new bool[places.Count], new int[places.Count]);
        m_around = [.. places.Select(_ => new List<int>(6))];
        m_faceGone = new bool[m_corners.Length / 3];
        for (int t = 0; t < m_faceGone.Length; t++) Measure(t);
    }

    /// <summary>The same skin with fewer triangles; it strays at most so far, and no edge gets longer than told.</summary>
    public static (List<Vector3> Places, List<int> Indices) Cut(List<Vector3> places, List<int> indices, float stray, float longest)
    {
        var knife = new Whittle(places, indices, stray, longest);
        knife.Cut();
        return knife.Left();
    }

    Vector3 Cross(int t)
    {
        var a = m_places[m_corners[t * 3]];
        return Vector3.Cross(m_places[m_corners[t * 3 + 1]] - a, m_places[m_corners[t * 3 + 2]] - a);
    }

    void Measure(int t)
    {
        var cross = Cross(t);
        float area = cross.Length();
        var normal = cross / area;
        for (int j = t * 3; j < t * 3 + 3; j++)
        {
            m_around[m_corners[j]].Add(t);
            // A triangle without area has no normal to add, but it is listed above so that Join
            // still renames or removes it.
            if (area < 1e-14f) continue;
            m_planes[m_corners[j]] += Quadric.Plane(normal, -Vector3.Dot(normal, m_places[m_corners[t * 3]])) * area;
            m_areas[m_corners[j]] += area;
        }
    }

    void Cut()
    {
        // In a closed skin the two triangles at an edge run along it in opposite directions, so
        // this test offers it once.
        for (int t = 0; t < m_faceGone.Length; t++)
            for (int j = 0; j < 3; j++)
                if (m_corners[t * 3 + j] < m_corners[t * 3 + (j + 1) % 3]) Offer(m_corners[t * 3 + j], m_corners[t * 3 + (j + 1) % 3]);
        var neighbours = new HashSet<int>();
        while (m_edges.TryDequeue(out var edge, out _))
        {
            var (a, b, versionA, versionB, to) = edge;
            if (m_placeGone[a] || m_placeGone[b] || m_versions[a] != versionA || m_versions[b] != versionB) continue;
            // Both ends move, so the faces of both are tested. A refused edge can come back when a
            // later join changes one of its ends.
            if (Pinches(a, b) || TurnsFace(a, b, to) || TurnsFace(b, a, to)) continue;
            Join(a, b, to);
            Neighbours(a, neighbours);
            neighbours.Remove(a);
            foreach (int other in neighbours) Offer(a, other);
        }
    }

    /// <summary>Finds where two places would meet, and queues their edge if that strays little enough.</summary>
    void Offer(int a, int b)
    {
        float length = (m_places[a] - m_places[b]).Length();
        if (length > m_longest) return;
        var planes = m_planes[a] + m_planes[b];
        Vector3 middle = (m_places[a] + m_places[b]) / 2, to = middle;
        double error = planes.At(middle);
        // Nearly parallel planes may have their best point far away; beyond 1.2 lengths from the
        // middle it is not tried.
        if (planes.Best(out var best) && (best - middle).Length() < length * 1.2f) Try(best);
        Try(m_places[a]);
        Try(m_places[b]);
        // Rounding may push the sum below 0. Dividing by the areas makes it a mean, comparable
        // with m_limit in squared length.
        error = Math.Max(0, error) / (m_areas[a] + m_areas[b]) + length * length * SHORT_FIRST;
        if (error < m_limit) m_edges.Enqueue((a, b, m_versions[a], m_versions[b], to), error);

        void Try(Vector3 place)
        {
            if (planes.At(place) is var own && own < error) (error, to) = (own, place);
        }
    }

    void Neighbours(int place, HashSet<int> into)
    {
        into.Clear();
        foreach (int t in m_around[place])
            if (!m_faceGone[t]) for (int j = 0; j < 3; j++) into.Add(m_corners[t * 3 + j]);
    }

    readonly HashSet<int> m_ofA = [], m_ofB = [];

    bool Pinches(int a, int b)
    {
        Neighbours(a, m_ofA);
        Neighbours(b, m_ofB);
        int common = 0;
        foreach (int place in m_ofB) if (m_ofA.Contains(place)) common++;
        // Both sets hold a and b themselves and, in a closed skin, the two places opposite the
        // edge: 4 in all. A fifth means that the skin would be pinched together there.
        return common > 4;
    }

    /// <summary>Whether a face that stays would turn over when a place moves.</summary>
    bool TurnsFace(int moved, int partner, Vector3 to)
    {
        foreach (int t in m_around[moved])
        {
            if (m_faceGone[t]) continue;
            int a = m_corners[t * 3], b = m_corners[t * 3 + 1], c = m_corners[t * 3 + 2];
            // A face with both ends disappears in Join, so its turning does not matter.
            if (a == partner || b == partner || c == partner) continue;
            Vector3 pa = a == moved ? to : m_places[a], pb = b == moved ? to : m_places[b], pc = c == moved ? to : m_places[c];
            Vector3 old = Cross(t), now = Vector3.Cross(pb - pa, pc - pa);
            if (Vector3.Dot(old, now) < STEADY * old.Length() * now.Length() || now.Length() < 1e-12f) return true;
        }
        return false;
    }

    void Join(int a, int b, Vector3 to)
    {
        m_places[a] = to;
        m_planes[a] += m_planes[b];
        m_areas[a] += m_areas[b];
        m_placeGone[b] = true;
        // Puts the queued edges of a out of date; those of b fall by m_placeGone.
        m_versions[a]++;
        foreach (int t in m_around[b])
        {
            if (m_faceGone[t]) continue;
            var corners = m_corners.AsSpan(t * 3, 3);
            if (corners.Contains(a)) { m_faceGone[t] = true; continue; }
            corners.Replace(b, a);
            m_around[a].Add(t);
        }
        m_around[a].RemoveAll(t => m_faceGone[t]);
    }

    (List<Vector3>, List<int>) Left()
    {
        var numbers = new Dictionary<int, int>();
        var places = new List<Vector3>();
        var indices = new List<int>();
        for (int i = 0; i < m_corners.Length; i++)
        {
            if (m_faceGone[i / 3]) continue;
            // A new number is the count of places so far: corners 7, 2, 9 and 9, 2, 4 become 0, 1,
            // 2 and 2, 1, 3. Places without a triangle drop out.
            if (numbers.TryAdd(m_corners[i], places.Count)) places.Add(m_places[m_corners[i]]);
            indices.Add(numbers[m_corners[i]]);
        }
        return (places, indices);
    }
}
