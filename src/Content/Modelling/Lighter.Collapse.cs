/*
 * Thins a triangle mesh by merging vertices along edges until few enough triangles are left.
 * Collapse keeps a heap of edges: Price sets the cost and meeting point, Allowed tests the faces
 * around, and Join merges b into a. They share per-vertex and per-triangle arrays, which must be
 * filled before Collapse runs. Joins are never undone, so a later call goes on from what is left.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

public sealed partial class Lighter
{
    /// <summary>
    /// Joins the two ends of the cheapest edge, again and again. An edge whose faces would turn over waits:
    /// it becomes dearer and may turn them further next time.
    /// </summary>
    void Collapse(int budget)
    {
        // The versions of both ends are stored too, as a Join leaves outdated entries in the heap.
        var heap = new PriorityQueue<(int a, int b, int va, int vb, Vector3 to, double cost, int patience), double>();
        void Push(int a, int b)
        {
            if (a == b || m_gone[a] || m_gone[b]) return;
            var (to, cost) = Price(a, b);
            heap.Enqueue((a, b, m_version[a], m_version[b], to, cost, 0), cost);
        }
        for (int t = 0; t < m_dead.Length; t++)
            if (!m_dead[t]) for (int j = 0; j < 3; j++)
            {
                int a = m_tri[t * 3 + j], b = m_tri[t * 3 + (j + 1) % 3];
                if (a < b) Push(a, b);
            }

        var near = new HashSet<int>();
        // The heap may run dry first, so m_left can still be above budget afterwards.
        while (m_left > budget && heap.TryDequeue(out var x, out _))
        {
            var (a, b, va, vb, to, cost, patience) = x;
            if (m_gone[a] || m_gone[b] || m_version[a] != va || m_version[b] != vb) continue;
            if (!Allowed(a, b, to, STEADY[patience]))
            {
                // The next try has a looser limit. After the last one the edge is dropped, until a
                // Join at either end queues it afresh.
                cost *= DEARER;
                if (++patience < STEADY.Length) heap.Enqueue((a, b, va, vb, to, cost, patience), cost);
                continue;
            }
            Join(a, b, to);
            near.Clear();
            foreach (int t in m_at[a]) for (int j = 0; j < 3; j++) near.Add(m_tri[t * 3 + j]);
            near.Remove(a);
            foreach (int v in near) Push(a, v);
        }
    }

    /// <summary>Where two vertices would meet, and what that costs: strayed distance, worn colours, stiff joints.</summary>
    (Vector3, double) Price(int a, int b)
    {
        var k = m_error[a] + m_error[b];
        Vector3 mid = (m_place[a] + m_place[b]) / 2, to = mid;
        double e = k.At(mid);
        float length = (m_place[a] - m_place[b]).Length();
        // On nearly flat ground the best point can lie far off, so it must stay near the edge.
        if (k.Best(out var o) && (o - mid).Length() < length * .6f)
        {
            double eo = k.At(o);
            if (eo < e) { e = eo; to = o; }
        }
        foreach (int i in new[] { a, b }) { double ei = k.At(m_place[i]); if (ei < e) { e = ei; to = m_place[i]; } }

        float c = Max(m_care[a], m_care[b]);
        float tint = (m_colour[a] - m_colour[b]).LengthSquared() * TINT;
        float seam = Apart(m_full.Vertices[m_source[a]], m_full.Vertices[m_source[b]]) * SEAM;
        // how far the smaller of the two moves; a big neighbour must not hide it
        double fresh = (e - m_error[a].At(m_place[a]) - m_error[b].At(m_place[b])) / Math.Min(m_area[a], m_area[b]);
        // With areas 1 and 99 and an error risen from 0 to .02, fresh gives .02 where the shared
        // average gives only .0002.
        double strayed = Math.Max(Math.Max(0, fresh), e / (m_area[a] + m_area[b]));
        // The small constant makes short edges go first where all else is equal.
        return (to, (strayed + length * length * (tint + seam * seam + 1e-4f)) * c * c);
    }

    /// <summary>0: moved by the same bones, 1: by others.</summary>
    static float Apart(in Vertex a, in Vertex b)
    {
        float Share(in Vertex v, int bone) => (v.Bone == bone ? v.Share : 0) + (v.Other == bone ? 1 - v.Share : 0);
        // Shares of .7 and .3 against .4 and .6 on the same bones overlap by .4 + .3, so the
        // result is .3.
        float same = Min(Share(a, a.Bone), Share(b, a.Bone)) + (a.Other != a.Bone ? Min(Share(a, a.Other), Share(b, a.Other)) : 0);
        return 1 - same;
    }

    bool Allowed(int a, int b, Vector3 to, float least)
    {
        int common = 0;
        var near = new HashSet<int>();
        foreach (int t in m_at[a]) if (!m_dead[t]) for (int j = 0; j < 3; j++) near.Add(m_tri[t * 3 + j]);
        var other = new HashSet<int>();
        foreach (int t in m_at[b]) if (!m_dead[t]) for (int j = 0; j < 3; j++) other.Add(m_tri[t * 3 + j]);
        foreach (int v in other) if (near.Contains(v)) common++;
        // Both ends count themselves: an ordinary inner edge has a, b and two opposite corners in
        // common, which makes 4.
        if (common > (least < 0 ? 8 : 4)) return false; // would pinch the surface
        foreach (int s in new[] { a, b })
            foreach (int t in m_at[s])
            {
                if (m_dead[t]) continue;
                int i = m_tri[t * 3], j = m_tri[t * 3 + 1], k = m_tri[t * 3 + 2];
                // Faces on both ends vanish in the Join, so their turning does not matter.
                if ((i == a || j == a || k == a) && (i == b || j == b || k == b)) continue;
                Vector3 A = i == s ? to : m_place[i], B = j == s ? to : m_place[j], C = k == s ? to : m_place[k];
                Vector3 old = Normal(t), now = Vector3.Cross(B - A, C - A);
                if (now.Length() < 1e-10f || Vector3.Dot(old, now) < least * old.Length() * now.Length()) return false;
            }
        return true;
    }

    void Join(int a, int b, Vector3 to)
    {
        float share = (float)(m_area[b] / (m_area[a] + m_area[b] + 1e-20));
        m_colour[a] = Vector3.Lerp(m_colour[a], m_colour[b], share);
        m_light[a] = m_light[a] + (m_light[b] - m_light[a]) * share;
        // Must come before a is moved, or a would always be the nearer one.
        if ((m_place[b] - to).LengthSquared() < (m_place[a] - to).LengthSquared()) m_source[a] = m_source[b];
        m_care[a] = Max(m_care[a], m_care[b]);
        m_place[a] = to;
        m_error[a] += m_error[b];
        m_area[a] += m_area[b];
        m_gone[b] = true;
        m_version[a]++;
        foreach (int t in m_at[b])
        {
            if (m_dead[t]) continue;
            // A face with both ends has collapsed to a line. Its third corner still lists it,
            // hence the checks of m_dead elsewhere.
            if (m_tri[t * 3] == a || m_tri[t * 3 + 1] == a || m_tri[t * 3 + 2] == a) { m_dead[t] = true; m_left--; continue; }
            for (int j = 0; j < 3; j++) if (m_tri[t * 3 + j] == b) m_tri[t * 3 + j] = a;
            m_at[a].Add(t);
        }
        m_at[a].RemoveAll(t => m_dead[t]);
    }
}
