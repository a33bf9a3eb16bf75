/*
 * Prepares the thinning of a figure: Weld turns the full model into compact arrays of vertices and
 * triangles, and Measure fills in what each vertex weighs. Weld must run first, since it sizes the
 * arrays that the rest reads and writes. Within Measure, Duck moves covered vertices before planes
 * are taken from their places, then KeepRims adds planes at open edges. The arrays for vertices
 * share one index, m_visible and m_dead go by triangle.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

public sealed partial class Lighter
{
    /// <summary>One vertex for each place of each part: facets had split them.</summary>
    void Weld()
    {
        int n = m_full.Vertices.Count, now = 0;
        var same = new Dictionary<(int, int, int, int), int>();
        var to = new int[n];
        var keep = new List<int>();
        var from = new List<int>();
        for (int i = 0; i < n; i++)
        {
            while (now < m_parts.Count - 1 && i >= m_parts[now]) now++;
            // Rounding to steps of 1/20000 makes the key: .50001 gives 10000.2 and so 10000, the
            // same as .5. The part is in the key too, so parts that touch are not welded together.
            Vector3 p = m_full.Vertices[i].Place * 20000;
            var key = (now, (int)Round(p.X), (int)Round(p.Y), (int)Round(p.Z));
            if (!same.TryGetValue(key, out int k)) { same[key] = k = keep.Count; keep.Add(i); from.Add(now); }
            to[i] = k;
        }
        var t = new List<int>();
        var seen = new List<bool>();
        for (int i = 0, next = 0; i < m_whole.Count; i += 3)
        {
            // the model holds the same triangles in the same order, without the hidden ones
            bool shows = next < m_full.Indices.Count && m_full.Indices[next] == m_whole[i] && m_full.Indices[next + 1] == m_whole[i + 1]
                && m_full.Indices[next + 2] == m_whole[i + 2];
            // Moves on only after a match, so both lists must keep the same order. The test uses
            // the indices from before welding and comes before thin triangles are left out, or the
            // two would fall out of step.
            if (shows) next += 3;
            int a = to[m_whole[i]], b = to[m_whole[i + 1]], c = to[m_whole[i + 2]];
            // Welding can pull two corners into one; such a triangle has no face and goes,
            // together with its entry in seen.
            if (a != b && b != c && c != a) { t.Add(a); t.Add(b); t.Add(c); seen.Add(shows); }
        }
        m_visible = seen.ToArray();
        m_tri = t.ToArray();
        m_source = keep.ToArray();
        m_part = from.ToArray();
        m_place = m_source.Select(i => m_full.Vertices[i].Place).ToArray();
        int m = m_place.Length;
        m_colour = new Vector3[m];
        m_light = new float[m];
        m_care = new float[m];
        m_area = new double[m];
        m_error = new Quadric[m];
        m_shell = new int[m];
        m_version = new int[m];
        m_gone = new bool[m];
        m_at = new List<int>[m];
        m_dead = new bool[m_tri.Length / 3];
        m_left = m_dead.Length;
    }

    /// <summary>
    /// Not of unit length: it is twice as long as the triangle is large. It reads m_place, so it
    /// follows vertices that have moved.
    /// </summary>
    Vector3 Normal(int t) => Vector3.Cross(m_place[m_tri[t * 3 + 1]] - m_place[m_tri[t * 3]], m_place[m_tri[t * 3 + 2]] - m_place[m_tri[t * 3]]);

    /// <summary>Planes, colours and light of the full model, gathered at its vertices.</summary>
    void Measure()
    {
        var matter = new float[m_rig.Count];
        for (int b = 0; b < m_rig.Count; b++)
        {
            string n = m_rig.Names[b];
            bool end = n.StartsWith("foot") || n.StartsWith("hand");
            matter[b] = n == "head" ? m_face : n.StartsWith("held") ? m_weapon : end ? m_limb : 1;
            // what hangs from a weapon is one
            if (m_rig.Parents[b] >= 0 && matter[m_rig.Parents[b]] == m_weapon) matter[b] = m_weapon;
        }
        for (int i = 0; i < m_place.Length; i++)
        {
            m_at[i] = new(6);
            var v = m_full.Vertices[m_source[i]];
            // The bone with the larger share decides. On a weapon in a part to keep, the defaults
            // give 1.8 * 2.5 = 4.5.
            m_care[i] = matter[v.Share > .5f ? v.Bone : v.Other] * (m_keep.Contains(m_part[i]) ? KNOWN : 1);
        }
        Duck();
        for (int t = 0; t < m_dead.Length; t++)
        {
            Vector3 n = Normal(t);
            float size = n.Length() * (m_visible[t] ? 1 : HIDDEN);
            for (int j = 0; j < 3; j++)
            {
                int v = m_tri[t * 3 + j];
                m_at[v].Add(t);
                // A triangle without area has no direction to normalise. It gives no plane, but is
                // already listed in m_at.
                if (size < 1e-12f) continue;
                n = Vector3.Normalize(n);
                // The plane goes through the triangle's first corner. With normal (0, 1, 0) at
                // height 2 the distance is -2, so a point at height 5 costs 3 * 3 times size.
                m_error[v] += Quadric.Plane(n, -Vector3.Dot(n, m_place[m_tri[t * 3]])) * size;
                m_area[v] += size;
            }
        }
        for (int i = 0; i < m_place.Length; i++) { var v = m_full.Vertices[m_source[i]]; m_colour[i] = v.Colour; m_light[i] = v.Shade; }

        KeepRims();
        FindPieces();
    }

    /// <summary>An open edge, such as the top of a skirt, must not slide along its own surface: a wall stands on it.</summary>
    void KeepRims()
    {
        var sides = new Dictionary<(int, int), int>();
        for (int t = 0; t < m_dead.Length; t++)
            for (int j = 0; j < 3; j++)
            {
                int a = m_tri[t * 3 + j], b = m_tri[t * 3 + (j + 1) % 3];
                var key = a < b ? (a, b) : (b, a);
                // An edge keeps its triangle's number only while a single triangle uses it; a
                // second or third one leaves -1.
                sides[key] = sides.ContainsKey(key) ? -1 : t;
            }
        foreach (var ((a, b), t) in sides)
        {
            if (t < 0) continue;
            Vector3 edge = m_place[b] - m_place[a], wall = Vector3.Cross(edge, Normal(t));
            if (wall.LengthSquared() < 1e-18f) continue;
            wall = Vector3.Normalize(wall);
            // The wall contains the edge and stands upright on its triangle. The squared length
            // puts its weight on the scale of an area, like the faces' own planes.
            var q = Quadric.Plane(wall, -Vector3.Dot(wall, m_place[a])) * edge.LengthSquared();
            m_error[a] += q;
            m_error[b] += q;
        }
    }

    /// <summary>What is covered steps back, so that it cannot come through its cover when both get coarser.</summary>
    void Duck()
    {
        var shows = new bool[m_place.Length];
        var normal = new Vector3[m_place.Length];
        // One visible triangle is enough to keep a vertex where it is. All normals are summed
        // before any vertex moves, larger faces counting more.
        for (int t = 0; t < m_dead.Length; t++)
            for (int j = 0; j < 3; j++) { int v = m_tri[t * 3 + j]; shows[v] |= m_visible[t]; normal[v] += Normal(t); }
        for (int i = 0; i < m_place.Length; i++)
            if (!shows[i] && normal[i].LengthSquared() > 1e-16f) m_place[i] -= Vector3.Normalize(normal[i]) * DEEP;
    }
}
