using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>
/// Lighter versions of a finished figure. The knife goes on where the full model stopped:
/// what shows least goes first, until the figure fits its budget of triangles.
/// </summary>
public sealed class Levels
{
    // A millimetre in the face counts like two elsewhere.
    // Weapons are thin, hands and feet small, but they hold the outline.
    float m_face = 2.2f, m_weapon = 1.8f, m_limb = 1.5f;
    const float KNOWN = 2.5f;       // the same for parts that a figure is known by

    const int CROWD = 1000;         // below this budget a figure is one of many
    const int LEAST = 6;            // triangles below which a piece has no shape
    const float CRUMB = .10f;       // a loose piece must earn this share of the triangles it needs
    const float SEAM = .10f;        // how unwillingly vertices of different bones are joined
    const float TINT = .12f;        // the same for different colours
    const float HIDDEN = .02f;      // weight of faces that something covers
    const float DEEP = .006f;       // metres that they step back
    const float COARSE = .028f;     // grid of the far skin, metres
    const float PLENTY = 7;         // square metres of surface from which that grid gets coarser

    // how far a face may turn when its corner moves (cosine): at first little, later more, but that is dearer
    static readonly float[] STEADY = { .30f, 0, -.4f };
    const double DEARER = 5;

    // the full model
    readonly Model m_full;
    readonly Rig m_rig;
    readonly List<int> m_parts, m_whole;
    HashSet<int> m_keep = new();

    // what is left of it: vertices ...
    Vector3[] m_place, m_colour;
    float[] m_light, m_care;
    double[] m_area;
    Whittle.Quadric[] m_error;
    int[] m_source, m_part, m_shell, m_version;
    bool[] m_gone;

    // ... and triangles
    int[] m_tri;
    bool[] m_dead, m_visible;
    List<int>[] m_at;
    int m_left;

    Levels(Model full, Rig rig, List<int> parts, List<int> whole)
    {
        this.m_full = full;
        this.m_rig = rig;
        this.m_parts = parts;
        this.m_whole = whole;
    }

    /// <summary>The same figure with at most this many triangles.</summary>
    public static Model Cut(Figure f, int budget)
    {
        if (f.Model.Triangles <= budget) return Model.Pack(f.Model);
        bool crowd = budget < CROWD;
        if (crowd) budget -= f.Tags.Values.Count(x => x == "eye") * BEAD.Length;
        var known = f.Tags.Where(x => x.Value == "keep").Select(x => x.Key).ToHashSet();
        var l = new Levels(f.Model, f.Rig, f.Ends, f.Whole) { m_keep = known };
        l.Weld();
        l.Measure();
        if (crowd) l.Drop(f.Tags.Keys.Except(known));
        l.DropCrumbs(budget);
        // closed shapes keep better; what the others cover is cut away last and makes room, so the aim is a little high
        for (float aim = budget * 1.5f; ; aim *= .96f)
        {
            l.Collapse((int)aim);
            var m = l.Finish();
            if (m.Triangles <= budget) return crowd ? l.Eyes(m, f) : m;
            if (l.m_left > aim) l.DropPoorest();
        }
    }

    static readonly int[][] BEAD = { new[] { 0, 1, 2 }, new[] { 0, 2, 3 }, new[] { 0, 3, 4 }, new[] { 0, 4, 1 } };

    /// <summary>In a crowd an eye is a dark bead.</summary>
    Model Eyes(Model m, Figure f)
    {
        const float wide = .021f, high = .017f, out1 = .010f;
        foreach (var (part, what) in f.Tags)
        {
            if (what != "eye") continue;
            var v = m_full.Vertices[part == 0 ? 0 : m_parts[part - 1]]; // the first point of an eye is the middle of its pupil
            Vector3 side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, v.Normal)), up = Vector3.Cross(v.Normal, side);
            int b = m.Vertices.Count;
            v.Colour = new Vector3(.12f, .09f, .12f);
            (v.Gloss, v.Metal, v.Shade) = (.9f, 0, .9f);
            foreach (var (x, y, z) in new[] { (0f, 0f, out1), (wide, 0, 0), (0, high, 0), (-wide, 0, 0), (0, -high, 0) })
            {
                var w = v;
                w.Place += side * x + up * y + v.Normal * z;
                m.Vertices.Add(w);
            }
            foreach (var t in BEAD) foreach (int i in t) m.Indices.Add(b + i);
        }
        return m;
    }

    /// <summary>For the distance: one skin round everything, whittled down.</summary>
    public static Model Far(Figure f, int budget)
    {
        var plain = Plain(f);
        float area = 0;
        for (int t = 0; t < plain.Indices.Count; t += 3)
        {
            Vector3 a = plain.Vertices[plain.Indices[t]].Place, b = plain.Vertices[plain.Indices[t + 1]].Place, c = plain.Vertices[plain.Indices[t + 2]].Place;
            area += Vector3.Cross(b - a, c - a).Length() / 2;
        }
        var wrap = new Wrap(plain, COARSE * Max(1, Sqrt(area / PLENTY)));
        var skin = wrap.Skin();
        var l = new Levels(skin, f.Rig, new() { skin.Vertices.Count }, skin.Indices) { m_limb = 2.4f, m_weapon = 2.2f, m_face = 1.3f };
        l.Weld();
        l.Measure();
        l.DropCrumbs(budget);
        for (float aim = budget * 1.25f; ; aim *= .96f)
        {
            l.Collapse((int)aim);
            var m = l.Finish();
            if (m.Triangles <= budget) return wrap.Paint(m);
        }
    }

    /// <summary>The figure without the parts that only matter from near.</summary>
    static Model Plain(Figure f)
    {
        var m = new Model { Vertices = f.Model.Vertices };
        for (int t = 0; t < f.Model.Indices.Count; t += 3)
        {
            int p = f.Ends.FindIndex(e => f.Model.Indices[t] < e);
            if (f.Tags.GetValueOrDefault(p, "keep") == "keep") m.Indices.AddRange(f.Model.Indices.GetRange(t, 3));
        }
        return m;
    }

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
            Vector3 p = m_full.Vertices[i].Place * 20000;
            var key = (now, (int)Round(p.X), (int)Round(p.Y), (int)Round(p.Z));
            if (!same.TryGetValue(key, out int k)) { same[key] = k = keep.Count; keep.Add(i); from.Add(now); }
            to[i] = k;
        }
        var t = new List<int>();
        var seen = new List<bool>();
        for (int i = 0, next = 0; i < m_whole.Count; i += 3)
        {
            // M holds the same triangles in the same order, without the hidden ones
            bool shows = next < m_full.Indices.Count && m_full.Indices[next] == m_whole[i] && m_full.Indices[next + 1] == m_whole[i + 1]
                && m_full.Indices[next + 2] == m_whole[i + 2];
            if (shows) next += 3;
            int a = to[m_whole[i]], b = to[m_whole[i + 1]], c = to[m_whole[i + 2]];
            if (a != b && b != c && c != a) { t.Add(a); t.Add(b); t.Add(c); seen.Add(shows); }
        }
        m_visible = seen.ToArray();
        m_tri = t.ToArray();
        m_source = keep.ToArray();
        m_part = from.ToArray();
        m_place = m_source.Select(i => m_full.Vertices[i].Place).ToArray();
        int m = m_place.Length;
        (m_colour, m_light, m_care, m_area, m_error) = (new Vector3[m], new float[m], new float[m], new double[m], new Whittle.Quadric[m]);
        (m_shell, m_version, m_gone, m_at) = (new int[m], new int[m], new bool[m], new List<int>[m]);
        m_dead = new bool[m_tri.Length / 3];
        m_left = m_dead.Length;
    }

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
                if (size < 1e-12f) continue;
                n = Vector3.Normalize(n);
                m_error[v] += Whittle.Quadric.Plane(n, -Vector3.Dot(n, m_place[m_tri[t * 3]])) * size;
                m_area[v] += size;
            }
        }
        for (int i = 0; i < m_place.Length; i++) { var v = m_full.Vertices[m_source[i]]; m_colour[i] = v.Colour; m_light[i] = v.Shade; }

        KeepRims();

        // loose pieces: everything that hangs together
        for (int i = 0; i < m_shell.Length; i++) m_shell[i] = i;
        for (int t = 0; t < m_dead.Length; t++) { Union(m_tri[t * 3], m_tri[t * 3 + 1]); Union(m_tri[t * 3], m_tri[t * 3 + 2]); }
    }
    int Root(int i) { while (m_shell[i] != i) i = m_shell[i] = m_shell[m_shell[i]]; return i; }
    void Union(int a, int b) => m_shell[Root(a)] = Root(b);

    /// <summary>An open edge, such as the top of a skirt, must not slide along its own surface: a wall stands on it.</summary>
    void KeepRims()
    {
        var sides = new Dictionary<(int, int), int>();
        for (int t = 0; t < m_dead.Length; t++)
            for (int j = 0; j < 3; j++)
            {
                int a = m_tri[t * 3 + j], b = m_tri[t * 3 + (j + 1) % 3];
                var key = a < b ? (a, b) : (b, a);
                sides[key] = sides.ContainsKey(key) ? -1 : t;
            }
        foreach (var ((a, b), t) in sides)
        {
            if (t < 0) continue;
            Vector3 edge = m_place[b] - m_place[a], wall = Vector3.Cross(edge, Normal(t));
            if (wall.LengthSquared() < 1e-18f) continue;
            wall = Vector3.Normalize(wall);
            var q = Whittle.Quadric.Plane(wall, -Vector3.Dot(wall, m_place[a])) * edge.LengthSquared();
            m_error[a] += q;
            m_error[b] += q;
        }
    }

    /// <summary>What is covered steps back, so that it cannot come through its cover when both get coarser.</summary>
    void Duck()
    {
        var shows = new bool[m_place.Length];
        var normal = new Vector3[m_place.Length];
        for (int t = 0; t < m_dead.Length; t++)
            for (int j = 0; j < 3; j++) { int v = m_tri[t * 3 + j]; shows[v] |= m_visible[t]; normal[v] += Normal(t); }
        for (int i = 0; i < m_place.Length; i++)
            if (!shows[i] && normal[i].LengthSquared() > 1e-16f) m_place[i] -= Vector3.Normalize(normal[i]) * DEEP;
    }

    /// <summary>For each loose piece: how much of it anybody sees, and what it costs.</summary>
    Dictionary<int, (float worth, int cost)> Worth()
    {
        var w = new Dictionary<int, (float worth, int cost)>();
        for (int t = 0; t < m_dead.Length; t++)
        {
            if (m_dead[t]) continue;
            int v = m_tri[t * 3], r = Root(v);
            var (worth, cost) = w.GetValueOrDefault(r);
            w[r] = (worth + (m_visible[t] ? Normal(t).Length() * m_light[v] * m_care[v] * m_care[v] : 0), cost + 1);
        }
        return w;
    }

    void DropCrumbs(int budget)
    {
        var all = Worth();
        float least = all.Values.Sum(x => x.worth) * CRUMB * LEAST / budget;
        var together = new Dictionary<int, float>(); // leaves count as a bush
        foreach (var (piece, x) in all) together[m_part[piece]] = together.GetValueOrDefault(m_part[piece]) + x.worth;
        bool Tiny(int piece, float worth) => worth < least / 8 || together[m_part[piece]] < least;
        var tiny = all.Where(x => !m_keep.Contains(m_part[x.Key]) && Tiny(x.Key, x.Value.worth));
        DropPieces(tiny.Select(x => x.Key).ToHashSet());
    }

    /// <summary>When nothing more can be joined: off with the piece that shows least for each triangle.</summary>
    void DropPoorest()
    {
        float Value(int piece, float worth, int cost) =>
            (m_keep.Contains(m_part[piece]) ? 1e6f : 1) * worth / Sqrt(Math.Max(cost, LEAST));
        DropPieces(new() { Worth().MinBy(x => Value(x.Key, x.Value.worth, x.Value.cost)).Key });
    }

    void Drop(IEnumerable<int> numbers)
    {
        var off = numbers.ToHashSet();
        for (int t = 0; t < m_dead.Length; t++)
            if (!m_dead[t] && off.Contains(m_part[m_tri[t * 3]])) { m_dead[t] = true; m_left--; }
    }

    void DropPieces(HashSet<int> shells)
    {
        for (int t = 0; t < m_dead.Length; t++)
            if (!m_dead[t] && shells.Contains(Root(m_tri[t * 3]))) { m_dead[t] = true; m_left--; }
    }

    /// <summary>
    /// Joins the two ends of the cheapest edge, again and again. An edge whose faces would turn over waits:
    /// it becomes dearer and may turn them further next time.
    /// </summary>
    void Collapse(int budget)
    {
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
        while (m_left > budget && heap.TryDequeue(out var x, out _))
        {
            var (a, b, va, vb, to, cost, patience) = x;
            if (m_gone[a] || m_gone[b] || m_version[a] != va || m_version[b] != vb) continue;
            if (!Allowed(a, b, to, STEADY[patience]))
            {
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
        double strayed = Math.Max(Math.Max(0, fresh), e / (m_area[a] + m_area[b]));
        return (to, (strayed + length * length * (tint + seam * seam + 1e-4f)) * c * c);
    }

    /// <summary>0: moved by the same bones, 1: by others.</summary>
    static float Apart(in Vertex a, in Vertex b)
    {
        float Share(in Vertex v, int bone) => (v.Bone == bone ? v.Share : 0) + (v.Other == bone ? 1 - v.Share : 0);
        float same = Min(Share(a, a.Bone), Share(b, a.Bone))
            + (a.Other != a.Bone ? Min(Share(a, a.Other), Share(b, a.Other)) : 0);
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
        if (common > (least < 0 ? 8 : 4)) return false; // would pinch the surface
        foreach (int s in new[] { a, b })
            foreach (int t in m_at[s])
            {
                if (m_dead[t]) continue;
                int i = m_tri[t * 3], j = m_tri[t * 3 + 1], k = m_tri[t * 3 + 2];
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
            if (m_tri[t * 3] == a || m_tri[t * 3 + 1] == a || m_tri[t * 3 + 2] == a) { m_dead[t] = true; m_left--; continue; }
            for (int j = 0; j < 3; j++) if (m_tri[t * 3 + j] == b) m_tri[t * 3 + j] = a;
            m_at[a].Add(t);
        }
        m_at[a].RemoveAll(t => m_dead[t]);
    }

    Model Finish()
    {
        var m = new Model();
        for (int i = 0; i < m_place.Length; i++)
        {
            var v = m_full.Vertices[m_source[i]];
            v.Place = m_place[i];
            v.Colour = m_colour[i];
            v.Shade = m_light[i];
            m.Vertices.Add(v);
        }
        for (int t = 0; t < m_dead.Length; t++) if (!m_dead[t]) for (int j = 0; j < 3; j++) m.Indices.Add(m_tri[t * 3 + j]);
        return Model.Pack(Bare(Model.Pack(m)).Facet(34));
    }

    /// <summary>Without the triangles that no ray can leave.</summary>
    static Model Bare(Model m)
    {
        const int rays = 24;
        const float reach = .5f;
        var bvh = new RayTree(m);
        var keep = new bool[m.Triangles];
        Parallel.For(0, m.Triangles, t =>
        {
            Vector3 a = m.Vertices[m.Indices[t * 3]].Place, b = m.Vertices[m.Indices[t * 3 + 1]].Place, c = m.Vertices[m.Indices[t * 3 + 2]].Place, n = Vector3.Cross(b - a, c - a);
            if (n.LengthSquared() < 1e-16f) return;
            n = Vector3.Normalize(n);
            for (int k = 0; k < rays && !keep[t]; k++)
            {
                // spread over the face as well as over the sky
                float u = (k * .7548777f + .1f) % 1, w = (k * .5698403f + .3f) % 1;
                if (u + w > 1) (u, w) = (1 - u, 1 - w);
                float far = reach;
                Vector3 from = a + (b - a) * u + (c - a) * w + n * .002f;
                Vector3 way = Shading.Spread(n, (k + .5f) / rays, k * .618034f % 1);
                keep[t] = bvh.Hit(from, way, ref far, out _, out _, true) < 0;
            }
        });
        var r = new Model { Vertices = m.Vertices };
        for (int t = 0; t < keep.Length; t++) if (keep[t]) for (int j = 0; j < 3; j++) r.Indices.Add(m.Indices[t * 3 + j]);
        return r;
    }
}
