/*
 * Sorts a model's triangles into a binary tree of axis-aligned boxes and answers ray queries from
 * it. The constructor measures a box and a middle for each triangle, Grow reorders m_triangles in
 * place while it cuts the set in two, and corners and edges are then stored in that final order.
 * Both public queries end in the private Hit, which shortens length at each hit, so that later
 * boxes and triangles must be nearer to count. The geometry is copied, so later changes to the
 * model do not reach the tree.
 */
using System.Numerics;

namespace Quarnel.Content;

/// <summary>Finds what a ray meets in a model: a tree of boxes over its triangles.</summary>
public sealed class RayTree
{
    const int BINS = 12, LEAF = 3;
    const float RIM = 2e-4f;        // triangles reach a little over their edges, so that nothing slips between two

    struct Branch
    {
        public Vector3 Low, High;
        public int First, Count;    // a leaf has triangles from First on; without any, the children stand at First and First + 1
    }

    readonly Branch[] m_branches;
    readonly int[] m_triangles;
    /// <summary>
    /// Ordered like m_triangles and not like the model, so a leaf's run indexes them directly.
    /// </summary>
    readonly Vector3[] m_corners, m_edges1, m_edges2;
    int m_used = 1;

    // only while the tree grows
    Vector3[] m_lows, m_highs, m_middles;

    public RayTree(Model model)
    {
        int n = model.Triangles;
        m_lows = new Vector3[n];
        m_highs = new Vector3[n];
        m_middles = new Vector3[n];
        Vector3 Place(int index) => model.Vertices[model.Indices[index]].Place;
        for (int i = 0; i < n; i++)
        {
            Vector3 a = Place(i * 3), b = Place(i * 3 + 1), c = Place(i * 3 + 2);
            (m_lows[i], m_highs[i]) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
            m_middles[i] = (m_lows[i] + m_highs[i]) / 2;
        }
        m_triangles = [.. Enumerable.Range(0, n)];
        // Each cut leaves triangles on both sides, so n of them need at most 2n - 1 branches: 7
        // for 4 triangles.
        m_branches = new Branch[Math.Max(2, 2 * n)];
        Grow(0, 0, n);
        m_lows = [];
        m_highs = [];
        m_middles = [];

        m_corners = new Vector3[n];
        m_edges1 = new Vector3[n];
        m_edges2 = new Vector3[n];
        for (int i = 0; i < n; i++)
        {
            int t = m_triangles[i] * 3;
            m_corners[i] = Place(t);
            (m_edges1[i], m_edges2[i]) = (Place(t + 1) - m_corners[i], Place(t + 2) - m_corners[i]);
        }
    }

    void Grow(int branch, int first, int count)
    {
        Vector3 low = new(1e9f), high = new(-1e9f), middleLow = low, middleHigh = high;
        foreach (int t in m_triangles.AsSpan(first, count))
        {
            (low, high) = (Vector3.Min(low, m_lows[t]), Vector3.Max(high, m_highs[t]));
            (middleLow, middleHigh) = (Vector3.Min(middleLow, m_middles[t]), Vector3.Max(middleHigh, m_middles[t]));
        }
        // Stored as a leaf first, and each early return below leaves it so. A leaf can therefore
        // hold more than LEAF triangles if they cannot be cut.
        m_branches[branch] = new Branch { Low = low, High = high, First = first, Count = count };
        if (count <= LEAF) return;
        var size = middleHigh - middleLow;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        if (size[axis] < 1e-7f) return;
        // The farthest middle gives exactly 12 and is pulled back to 11; one at half the spread
        // falls into bin 6. The test above keeps the divisor from being zero.
        int Bin(int t) => Math.Min(BINS - 1, (int)((m_middles[t][axis] - middleLow[axis]) / size[axis] * BINS));
        int cut = BestCut(first, count, Bin);
        if (cut == 0) return;

        // What lies before next belongs left, what lies after last belongs right. A triangle
        // swapped in from the end is looked at in the following turn, so next stays. With bins 7,
        // 2, 9, 1 and a cut at 5 the order becomes 1, 2, 9, 7, and next ends at the third.
        int next = first, last = first + count - 1;
        while (next <= last)
            if (Bin(m_triangles[next]) < cut) next++;
            else (m_triangles[next], m_triangles[last]) = (m_triangles[last--], m_triangles[next]);
        // The pair is taken before the recursion takes more, which keeps the children side by side
        // as Hit expects.
        int child = m_used;
        m_used += 2;
        (m_branches[branch].First, m_branches[branch].Count) = (child, 0);
        Grow(child, first, next - first);
        Grow(child + 1, next, first + count - next);
    }

    /// <summary>The bin before which a cut leaves the least surface on both sides; 0 for none.</summary>
    int BestCut(int first, int count, Func<int, int> bin)
    {
        var bins = new (int Count, Vector3 Low, Vector3 High)[BINS];
        Array.Fill(bins, (0, new(1e9f), new(-1e9f)));
        foreach (int t in m_triangles.AsSpan(first, count))
        {
            ref var own = ref bins[bin(t)];
            own = (own.Count + 1, Vector3.Min(own.Low, m_lows[t]), Vector3.Max(own.High, m_highs[t]));
        }
        int cut = 0;
        float best = 1e30f;
        for (int k = 1; k < BINS; k++)
        {
            var (left, leftSurface) = Sum(bins.AsSpan(0, k));
            var (right, rightSurface) = Sum(bins.AsSpan(k));
            // Triangles times surface stands for the work a ray is likely to find on a side: 3
            // with surface 2 and 5 with surface 4 cost 26.
            float cost = left * leftSurface + right * rightSurface;
            if (left > 0 && right > 0 && cost < best) (best, cut) = (cost, k);
        }
        return cut;
    }

    static (int Count, float Surface) Sum(ReadOnlySpan<(int Count, Vector3 Low, Vector3 High)> bins)
    {
        int count = 0;
        Vector3 low = new(1e9f), high = new(-1e9f);
        foreach (var bin in bins) (count, low, high) = (count + bin.Count, Vector3.Min(low, bin.Low), Vector3.Max(high, bin.High));
        // Without triangles high - low is -2e9 on each axis, and the products would make a huge
        // surface of it.
        var d = Vector3.Max(high - low, Vector3.Zero);
        return (count, d.X * d.Y + d.Y * d.Z + d.Z * d.X);
    }

    /// <summary>Whether a ray meets anything within its length.</summary>
    public bool Meets(Vector3 from, Vector3 way, float length) => Hit(from, way, ref length, true) >= 0;

    /// <summary>The nearest triangle within a length, which becomes the distance to it; -1 for none.</summary>
    public int Hit(Vector3 from, Vector3 way, ref float length) => Hit(from, way, ref length, false);

    int Hit(Vector3 from, Vector3 way, ref float length, bool any)
    {
        int hit = -1, depth = 1;
        var inverse = Vector3.One / way;
        Span<int> open = stackalloc int[64];
        open[0] = 0;
        while (depth > 0)
        {
            ref readonly var branch = ref m_branches[open[--depth]];
            // Tested again after the parent did so, since length may have shrunk while the branch
            // waited.
            if (Enter(branch, from, inverse, length) > length) continue;
            if (branch.Count > 0)
            {
                for (int i = branch.First; i < branch.First + branch.Count; i++)
                    if (HitsTriangle(i, from, way, ref length)) { hit = m_triangles[i]; if (any) return hit; }
                continue;
            }
            int near = branch.First, far = branch.First + 1;
            float toNear = Enter(m_branches[near], from, inverse, length), toFar = Enter(m_branches[far], from, inverse, length);
            // What goes on the stack last is opened first. A hit in the nearer box may shorten
            // length enough to drop the other unopened.
            if (toNear >= toFar) (near, far, toNear, toFar) = (far, near, toFar, toNear);
            if (toFar < 1e30f) open[depth++] = far;
            open[depth++] = near;
        }
        return hit;
    }

    /// <summary>The distance at which a ray enters a box; more than any length if it does not.</summary>
    static float Enter(in Branch branch, Vector3 from, Vector3 inverse, float length)
    {
        Vector3 a = (branch.Low - from) * inverse, b = (branch.High - from) * inverse;
        Vector3 low = Vector3.Min(a, b), high = Vector3.Max(a, b);
        float enter = MathF.Max(MathF.Max(low.X, low.Y), MathF.Max(low.Z, 0));
        float leave = MathF.Min(MathF.Min(high.X, high.Y), MathF.Min(high.Z, length));
        return enter <= leave ? enter : 1e30f;
    }

    /// <summary>
    /// Solves from + way * distance = corner + edge1 * u + edge2 * v. The sign of area is not
    /// tested, so faces are hit from behind too.
    /// </summary>
    bool HitsTriangle(int i, Vector3 from, Vector3 way, ref float length)
    {
        var p = Vector3.Cross(way, m_edges2[i]);
        float area = Vector3.Dot(m_edges1[i], p);
        if (MathF.Abs(area) < 1e-12f) return false;
        float share = 1 / area;
        var s = from - m_corners[i];
        float u = Vector3.Dot(s, p) * share;
        if (u < -RIM || u > 1 + RIM) return false;
        var q = Vector3.Cross(s, m_edges1[i]);
        float v = Vector3.Dot(way, q) * share;
        if (v < -RIM || u + v > 1 + RIM) return false;
        float distance = Vector3.Dot(m_edges2[i], q) * share;
        // The lower bound keeps a ray from hitting the face it starts on; at equal distances the
        // triangle found first stays.
        if (distance <= 1e-4f || distance >= length) return false;
        length = distance;
        return true;
    }
}
