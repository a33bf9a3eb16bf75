/*
 * Wraps a figure in a coarse mesh made on a grid and carries its look over. The constructor lays
 * the grid round the figure, Measure notes distance and nearest triangle for the points close by,
 * and Flood, which needs those distances, marks what air reaches from outside. Skin then sets a
 * vertex in each cell between air and the rest, moved onto the figure by Nearest, and joins them
 * with quads. Paint takes another mesh and colours it face by face, also through Nearest. The
 * figure must not change while a Wrap is in use.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>
/// One tight skin round everything a figure wears: what remains of it from far away.
/// Layers, straps and buckles vanish; shape and colours stay, each face in one clear colour.
/// </summary>
public sealed class Wrap
{
    readonly Model m_full;
    readonly float m_cell, m_near;
    readonly Vector3 m_low;
    readonly int m_nx, m_ny, m_nz;
    readonly float[] m_far;        // distance from each grid point to the figure
    /// <summary>
    /// Holds the position of the triangle's first index in m_full.Indices, a multiple of 3, or -1
    /// where none is near enough.
    /// </summary>
    readonly int[] m_next;         // and the triangle it is nearest to
    readonly bool[] m_outside;

    int At(int x, int y, int z) => (z * m_ny + y) * m_nx + x;
    Vector3 Point(int x, int y, int z) => m_low + new Vector3(x, y, z) * m_cell;

    public Wrap(Model full, float cell)
    {
        this.m_full = full;
        this.m_cell = cell;
        // Air stays this far from the figure, so narrow gaps close: with a cell of .02 each side
        // holds it .015 off, and a gap below .03 is shut.
        m_near = cell * .75f;
        Vector3 lo = new(1e9f), hi = new(-1e9f);
        foreach (int i in full.Indices) { lo = Vector3.Min(lo, full.Vertices[i].Place); hi = Vector3.Max(hi, full.Vertices[i].Place); }
        m_low = lo - new Vector3(cell * 3);
        // Three cells are free before the figure, and the 4 leaves about as many behind it. A
        // figure 10 cells wide gets 17 points and lies between 3 and 13.
        Vector3 n = (hi - m_low) / cell + new Vector3(4);
        m_nx = (int)n.X;
        m_ny = (int)n.Y;
        m_nz = (int)n.Z;
        m_far = new float[m_nx * m_ny * m_nz];
        m_next = new int[m_far.Length];
        m_outside = new bool[m_far.Length];
        Measure();
        Flood();
    }

    /// <summary>Colours every face of a whittled skin like the place of the figure that it covers.</summary>
    public Model Paint(Model light)
    {
        var r = new Model();
        for (int t = 0; t < light.Indices.Count; t += 3)
        {
            Vertex a = light.Vertices[light.Indices[t]], b = light.Vertices[light.Indices[t + 1]], c = light.Vertices[light.Indices[t + 2]];
            var look = Nearest((a.Place + b.Place + c.Place) / 3);
            // Corners are not shared between faces, so each face keeps the one look found at its
            // middle.
            foreach (var v in new[] { a, b, c })
            {
                var q = look;
                q.Place = v.Place;
                q.Normal = v.Normal;
                q.Bone = v.Bone;
                q.Other = v.Other;
                q.Share = v.Share;
                q.Shade = (v.Shade + look.Shade) / 2;
                r.Indices.Add(r.Vertices.Count);
                r.Vertices.Add(q);
            }
        }
        return r;
    }

    void Measure()
    {
        Array.Fill(m_far, 1e9f);
        Array.Fill(m_next, -1);
        // Wider than m_near, so that each point too near for Flood has been measured; points
        // outside keep 1e9 and -1.
        Vector3 room = new(m_cell * 1.8f);
        // Each z layer is written by one call, so no lock is needed, and it meets the triangles in
        // index order, so ties give the same triangle in each run.
        Parallel.For(0, m_nz, z =>
        {
            float deep = m_low.Z + z * m_cell;
            for (int t = 0; t < m_full.Indices.Count; t += 3)
            {
                Vector3 a = m_full.Vertices[m_full.Indices[t]].Place, b = m_full.Vertices[m_full.Indices[t + 1]].Place,
                    c = m_full.Vertices[m_full.Indices[t + 2]].Place;
                Vector3 from = Vector3.Min(a, Vector3.Min(b, c)) - room, to = Vector3.Max(a, Vector3.Max(b, c)) + room;
                if (deep < from.Z || deep > to.Z) continue;
                from = (from - m_low) / m_cell;
                to = (to - m_low) / m_cell;
                for (int y = (int)Max(from.Y, 0); y <= Min(to.Y, m_ny - 1); y++)
                    for (int x = (int)Max(from.X, 0); x <= Min(to.X, m_nx - 1); x++)
                    {
                        Vector3 p = Point(x, y, z);
                        float d = (OnTriangle(p, a, b, c) - p).Length();
                        int i = At(x, y, z);
                        if (d < m_far[i]) { m_far[i] = d; m_next[i] = t; }
                    }
            }
        });
    }

    /// <summary>Air comes in from the corner of the box and stops at the figure.</summary>
    void Flood()
    {
        var open = new Stack<(int, int, int)>();
        void Visit(int x, int y, int z)
        {
            if (x < 0 || y < 0 || z < 0 || x >= m_nx || y >= m_ny || z >= m_nz) return;
            int i = At(x, y, z);
            if (m_outside[i] || m_far[i] < m_near) return;
            // Marked before it is pushed, so a point goes on the stack once. Hollows that air
            // cannot reach stay unmarked and count as figure.
            m_outside[i] = true;
            open.Push((x, y, z));
        }
        Visit(0, 0, 0);
        while (open.TryPop(out var p))
        {
            var (x, y, z) = p;
            Visit(x + 1, y, z); Visit(x - 1, y, z); Visit(x, y + 1, z); Visit(x, y - 1, z); Visit(x, y, z + 1); Visit(x, y, z - 1);
        }
    }

    /// <summary>The skin as a mesh, painted and tied to the bones like the figure below it.</summary>
    public Model Skin()
    {
        var m = new Model();
        var id = new int[m_far.Length];
        for (int z = 0; z < m_nz - 1; z++)
            for (int y = 0; y < m_ny - 1; y++)
                for (int x = 0; x < m_nx - 1; x++)
                {
                    int air = 0, i = At(x, y, z);
                    for (int c = 0; c < 8; c++) if (m_outside[At(x + (c & 1), y + (c >> 1 & 1), z + (c >> 2))]) air++;
                    id[i] = -1;
                    if (air is 0 or 8) continue;
                    id[i] = m.Vertices.Count;
                    // The middle of the cell is a starting point; Nearest moves it onto the
                    // figure, so the skin does not stay m_near away.
                    m.Vertices.Add(Nearest(Point(x, y, z) + new Vector3(m_cell / 2)));
                }
        void Quad(int a, int b, int c, int d, bool flip)
        {
            if (flip) (b, d) = (d, b);
            m.Indices.AddRange([a, b, c, a, c, d]);
        }
        for (int z = 1; z < m_nz - 1; z++)
            for (int y = 1; y < m_ny - 1; y++)
                for (int x = 1; x < m_nx - 1; x++)
                {
                    bool air = m_outside[At(x, y, z)];
                    int o = id[At(x, y, z)];
                    // The four cells share this edge, so each has both kinds of corner and
                    // therefore an id. Flipping when this point is air keeps the faces outward.
                    if (air != m_outside[At(x + 1, y, z)]) Quad(id[At(x, y - 1, z - 1)], id[At(x, y, z - 1)], o, id[At(x, y - 1, z)], air);
                    if (air != m_outside[At(x, y + 1, z)]) Quad(id[At(x - 1, y, z - 1)], id[At(x - 1, y, z)], o, id[At(x, y, z - 1)], air);
                    if (air != m_outside[At(x, y, z + 1)]) Quad(id[At(x - 1, y - 1, z)], id[At(x, y - 1, z)], o, id[At(x - 1, y, z)], air);
                }
        return m;
    }

    /// <summary>The figure's own surface next to p.</summary>
    Vertex Nearest(Vector3 p)
    {
        Vector3 g = (p - m_low) / m_cell;
        float best = 1e9f;
        int tri = 0;
        Vector3 on = p;
        for (int c = 0; c < 8; c++)
        {
            int x = Math.Clamp((int)g.X + (c & 1), 0, m_nx - 1), y = Math.Clamp((int)g.Y + (c >> 1 & 1), 0, m_ny - 1),
                z = Math.Clamp((int)g.Z + (c >> 2), 0, m_nz - 1);
            // The candidates are the triangles noted at the eight corners of the cell around p;
            // each is measured anew from p itself.
            int t = m_next[At(x, y, z)];
            if (t < 0) continue;
            Vector3 q = OnTriangle(p, m_full.Vertices[m_full.Indices[t]].Place, m_full.Vertices[m_full.Indices[t + 1]].Place,
                m_full.Vertices[m_full.Indices[t + 2]].Place);
            if ((q - p).Length() < best) { best = (q - p).Length(); tri = t; on = q; }
        }
        // Bones are numbers that cannot be averaged, so they come whole from the corner next to
        // the point found; colour and shade are means of all three.
        Vertex v = m_full.Vertices[m_full.Indices[tri]];
        float close = 1e9f;
        Vector3 colour = default;
        float light = 0;
        for (int j = 0; j < 3; j++)
        {
            var w = m_full.Vertices[m_full.Indices[tri + j]];
            colour += w.Colour / 3;
            light += w.Shade / 3;
            if ((w.Place - on).Length() < close) { close = (w.Place - on).Length(); v = w; }
        }
        v.Place = on;
        v.Colour = colour;
        v.Shade = light;
        return v;
    }

    static Vector3 OnTriangle(Vector3 p, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, n = Vector3.Cross(ab, ac);
        float area = n.LengthSquared();
        if (area > 1e-16f)
        {
            // Shares of ab and ac at the foot of p on the plane; inside the triangle both are 0 or
            // more and add up to at most 1.
            float v = Vector3.Dot(Vector3.Cross(p - a, ac), n) / area, w = Vector3.Dot(Vector3.Cross(ab, p - a), n) / area;
            if (v >= 0 && w >= 0 && v + w <= 1) return a + ab * v + ac * w;
        }
        Vector3 best = a;
        float least = 1e9f;
        foreach (var (s, e) in new[] { (a, b), (b, c), (c, a) })
        {
            Vector3 d = e - s;
            // The 1e-16 keeps an edge without length from dividing 0 by 0. A share of 1.5 is
            // clamped to 1, the end e.
            Vector3 q = s + d * Math.Clamp(Vector3.Dot(p - s, d) / (d.LengthSquared() + 1e-16f), 0, 1);
            if ((q - p).LengthSquared() < least) { least = (q - p).LengthSquared(); best = q; }
        }
        return best;
    }
}
