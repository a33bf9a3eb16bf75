/*
 * Turns a signed distance function, below 0 inside, into a triangle skin. Cast samples m_far at
 * each grid point, lets Crossing set one place in each cell with corners on both sides, moves
 * those places with Pull, and has Faces join them around the grid edges that the skin cuts. Both
 * functions are called from several threads at once and must allow that. The solid needs a free
 * margin in the room, since edges at its border get no faces.
 */
using System.Numerics;

namespace Quarnel.Content;

/// <summary>Finds the skin of a solid on a grid: one place in every cell that the skin passes through, pulled onto it.</summary>
sealed class SurfaceNet
{
    readonly Func<Vector3, float> m_far;
    readonly Func<Vector3, Vector3> m_outward;
    readonly float m_cell;
    readonly Vector3 m_low;
    readonly int m_wide, m_tall, m_deep;
    readonly float[] m_grid;

    public SurfaceNet(Func<Vector3, float> far, Func<Vector3, Vector3> outward, float cell, (Vector3 Low, Vector3 High) room)
    {
        m_far = far;
        m_outward = outward;
        m_cell = cell;
        m_low = room.Low;
        // Counts points, one more than cells: a room 1 wide with cells of .25 has 5 points and 4
        // cells.
        m_wide = (int)((room.High.X - room.Low.X) / cell) + 1;
        m_tall = (int)((room.High.Y - room.Low.Y) / cell) + 1;
        m_deep = (int)((room.High.Z - room.Low.Z) / cell) + 1;
        m_grid = new float[m_wide * m_tall * m_deep];
    }

    int At(int x, int y, int z) => (z * m_tall + y) * m_wide + x;

    public (List<Vector3> Places, List<int> Indices) Cast()
    {
        Parallel.For(0, m_deep, z =>
        {
            for (int y = 0; y < m_tall; y++)
                for (int x = 0; x < m_wide; x++) m_grid[At(x, y, z)] = m_far(m_low + new Vector3(x, y, z) * m_cell);
        });
        var cells = new int[m_grid.Length];
        var places = new List<Vector3>();
        for (int z = 0; z < m_deep - 1; z++)
            for (int y = 0; y < m_tall - 1; y++)
                for (int x = 0; x < m_wide - 1; x++)
                {
                    cells[At(x, y, z)] = -1;
                    if (Crossing(x, y, z) is not { } place) continue;
                    cells[At(x, y, z)] = places.Count;
                    places.Add(place);
                }
        var pulled = places.ToArray();
        Parallel.For(0, pulled.Length, i => pulled[i] = Pull(pulled[i]));
        return ([.. pulled], Faces(cells, pulled));
    }

    /// <summary>The middle of the points where the skin cuts a cell's edges.</summary>
    Vector3? Crossing(int x, int y, int z)
    {
        int inside = 0;
        for (int c = 0; c < 8; c++) if (Value(c) < 0) inside |= 1 << c;
        if (inside is 0 or 255) return null;
        var sum = Vector3.Zero;
        int cuts = 0;
        for (int a = 0; a < 8; a++)
            for (int axis = 1; axis < 8; axis <<= 1)
            {
                // Gives a itself if that corner already has the axis bit, so each of the 12 edges
                // is taken once.
                int b = a | axis;
                if (a == b || (inside >> a & 1) == (inside >> b & 1)) continue;
                // Values of -1 and 3 cut the edge at -1 / (-1 - 3) = .25 of its way. One is below
                // 0 and the other is not, so the divisor is not zero.
                sum += Vector3.Lerp(Corner(a), Corner(b), Value(a) / (Value(a) - Value(b)));
                cuts++;
            }
        return m_low + (new Vector3(x, y, z) + sum / cuts) * m_cell;

        static Vector3 Corner(int c) => new(c & 1, c >> 1 & 1, c >> 2);
        float Value(int c) => m_grid[At(x + (c & 1), y + (c >> 1 & 1), z + (c >> 2))];
    }

    Vector3 Pull(Vector3 place)
    {
        // If m_outward has length 1, the clamp holds each step to half a cell, so a large distance
        // cannot throw the place far from its cell.
        for (int i = 0; i < 3; i++) place -= m_outward(place) * Math.Clamp(m_far(place), -m_cell * .5f, m_cell * .5f);
        return place;
    }

    List<int> Faces(int[] cells, Vector3[] places)
    {
        var faces = new List<int>();
        for (int z = 1; z < m_deep - 1; z++)
            for (int y = 1; y < m_tall - 1; y++)
                for (int x = 1; x < m_wide - 1; x++)
                {
                    bool inside = m_grid[At(x, y, z)] < 0;
                    int here = cells[At(x, y, z)];
                    // The four cells round the edge from x to x + 1. In this order they face +X,
                    // which is outward if this point is inside; otherwise Quad turns them.
                    if (inside != m_grid[At(x + 1, y, z)] < 0)
                        Quad(cells[At(x, y - 1, z - 1)], cells[At(x, y, z - 1)], here, cells[At(x, y - 1, z)], !inside);
                    if (inside != m_grid[At(x, y + 1, z)] < 0)
                        Quad(cells[At(x - 1, y, z - 1)], cells[At(x - 1, y, z)], here, cells[At(x, y, z - 1)], !inside);
                    if (inside != m_grid[At(x, y, z + 1)] < 0)
                        Quad(cells[At(x - 1, y - 1, z)], cells[At(x, y - 1, z)], here, cells[At(x - 1, y, z)], !inside);
                }
        return faces;

        void Quad(int a, int b, int c, int d, bool turned)
        {
            if (a < 0 || b < 0 || c < 0 || d < 0) return;
            if (turned) (b, d) = (d, b);
            // Splits along the shorter diagonal; both lists keep the quad's direction of turning.
            bool cutAlongA = (places[a] - places[c]).LengthSquared() < (places[b] - places[d]).LengthSquared();
            faces.AddRange(cutAlongA ? [a, b, c, a, c, d] : [b, c, d, b, d, a]);
        }
    }
}
