using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A mesh's triangles in boxes within boxes, so that a ray looks at few of them.</summary>
sealed class TriangleTree
{
    const int LEAF = 6;
    const float EDGE = 1e-5f;       // neighbours overlap by so much, or rays would slip through the seam

    /// <summary>Its triangles, or with none the two boxes that follow: the next one and the one at <paramref name="First"/>.</summary>
    readonly record struct Box(Bounds Bounds, int First, int Count);

    readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C)
    {
        public Vector3 Middle => (A + B + C) / 3;
        public Bounds Bounds => new(Vector3.Min(A, Vector3.Min(B, C)), Vector3.Max(A, Vector3.Max(B, C)));
    }

    readonly Triangle[] m_triangles;
    readonly List<Box> m_boxes = [];

    public TriangleTree(Mesh mesh)
    {
        m_triangles = new Triangle[mesh.Indices.Length / 3];
        Vector3 Place(int index) => mesh.Corners[mesh.Indices[index]].Place;
        for (var i = 0; i < m_triangles.Length; i++) m_triangles[i] = new(Place(i * 3), Place(i * 3 + 1), Place(i * 3 + 2));
        Divide(0, m_triangles.Length);
    }

    /// <summary>Shortens the distance to the nearest triangle that a ray meets, from whichever side.</summary>
    public bool Meets(in Ray ray, ref float distance)
    {
        var hasMet = false;
        Span<int> waiting = stackalloc int[64];
        waiting[0] = 0;
        for (var count = 1; count > 0;)
        {
            var at = waiting[--count];
            var box = m_boxes[at];
            if (!box.Bounds.Meets(ray, distance)) continue;
            if (box.Count == 0 && box.First > 0)
            {
                waiting[count++] = box.First;
                waiting[count++] = at + 1;
            }
            for (var i = box.First; i < box.First + box.Count; i++) hasMet |= Meets(m_triangles[i], ray, ref distance);
        }
        return hasMet;
    }

    public bool Touches(in Bounds bounds, int at = 0)
    {
        var box = m_boxes[at];
        if (!box.Bounds.Overlaps(bounds)) return false;
        if (box.Count == 0) return box.First > 0 && (Touches(bounds, at + 1) || Touches(bounds, box.First));
        for (var i = box.First; i < box.First + box.Count; i++) if (m_triangles[i].Bounds.Overlaps(bounds)) return true;
        return false;
    }

    /// <summary>Halves the triangles across the longest side of their middles.</summary>
    void Divide(int first, int count)
    {
        var (bounds, middles) = (Bounds.None, Bounds.None);
        foreach (ref readonly var triangle in m_triangles.AsSpan(first, count))
        {
            bounds = bounds.With(triangle.Bounds);
            middles = middles.With(triangle.Middle);
        }
        var at = m_boxes.Count;
        m_boxes.Add(new(bounds, first, count));
        if (count <= LEAF) return;
        var size = middles.Size;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        m_triangles.AsSpan(first, count).Sort((a, b) => a.Middle[axis].CompareTo(b.Middle[axis]));
        Divide(first, count / 2);
        m_boxes[at] = new(bounds, m_boxes.Count, 0);
        Divide(first + count / 2, count - count / 2);
    }

    static bool Meets(in Triangle triangle, in Ray ray, ref float distance)
    {
        var (b, c) = (triangle.B - triangle.A, triangle.C - triangle.A);
        var across = Vector3.Cross(ray.Direction, c);
        var slope = Vector3.Dot(b, across);
        if (slope == 0) return false;
        var from = ray.Origin - triangle.A;
        var u = Vector3.Dot(from, across) / slope;
        var up = Vector3.Cross(from, b);
        var v = Vector3.Dot(ray.Direction, up) / slope;
        var at = Vector3.Dot(c, up) / slope;
        if (u < -EDGE || v < -EDGE || u + v > 1 + EDGE || at < 0 || at > distance) return false;
        distance = at;
        return true;
    }
}
