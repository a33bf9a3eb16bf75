/*
 * Derives new models from this one: Facet works out normals and splits vertices where edges should
 * look sharp, Divided cuts triangles until no edge is too long. Facet first lets FacesByPlace list
 * the triangles around each rounded place, so faces are smoothed together even where they share no
 * vertex index. Divided goes by index instead, and only triangles that share both indices of an
 * edge share its middle.
 */
using System.Numerics;

namespace Quarnel.Content;

public sealed partial class Model
{
    const float FINEST = 1f / 5000;     // places closer than this are one
    /// <summary>
    /// Compared with the squared length of a cross product, so it stands for a length of 1e-8.
    /// </summary>
    const float FLAT = 1e-16f;

    /// <summary>Normals by angle: where faces meet more sharply than so many degrees, an edge shows.</summary>
    public Model Facet(float degrees = 35)
    {
        // A larger cosine means a smaller angle: 35 degrees give about .82, and only normals with
        // a higher dot product are blended.
        float least = MathF.Cos(degrees * MathF.PI / 180);
        var crosses = new Vector3[Triangles];
        var normals = new Vector3[Triangles];
        var around = FacesByPlace(crosses, normals);
        var cut = new Model();
        var known = new Dictionary<(int, int, int, int), int>();
        for (int t = 0; t < Triangles; t++)
        {
            // Triangles without area are left out of the result; their normals may not be numbers.
            if (crosses[t].LengthSquared() < FLAT) continue;
            for (int j = t * 3; j < t * 3 + 3; j++)
            {
                var v = Vertices[Indices[j]];
                var sum = Vector3.Zero;
                // Adding the crosses at full length lets large faces pull the normal more. The
                // triangle itself is in the list.
                foreach (int other in around[Cell(v.Place)])
                    if (crosses[other].LengthSquared() > FLAT && Vector3.Dot(normals[other], normals[t]) > least) sum += crosses[other];
                v.Normal = Vector3.Normalize(sum);
                // Normals are compared in steps of 1/50, so .707 becomes 35. Corners with the same
                // index and steps share a vertex, others get one each.
                var (x, y, z) = Steps(v.Normal, 50);
                if (!known.TryGetValue((Indices[j], x, y, z), out int index))
                {
                    known[(Indices[j], x, y, z)] = index = cut.Vertices.Count;
                    cut.Vertices.Add(v);
                }
                cut.Indices.Add(index);
            }
        }
        return cut;
    }

    /// <summary>
    /// Fills both arrays, which need one slot for each triangle, and lists triangles by the cells
    /// of their corners. Flat triangles are listed too, so callers must test the cross before using
    /// a normal.
    /// </summary>
    Dictionary<(int, int, int), List<int>> FacesByPlace(Vector3[] crosses, Vector3[] normals)
    {
        var faces = new Dictionary<(int, int, int), List<int>>();
        for (int t = 0; t < crosses.Length; t++)
        {
            crosses[t] = Cross(t);
            normals[t] = Vector3.Normalize(crosses[t]);
            for (int j = 0; j < 3; j++)
            {
                var cell = Cell(Vertices[Indices[t * 3 + j]].Place);
                if (!faces.TryGetValue(cell, out var list)) faces[cell] = list = [];
                list.Add(t);
            }
        }
        return faces;
    }

    /// <summary>Points away from a triangle's face, twice as long as the triangle is large.</summary>
    public Vector3 Cross(int triangle)
    {
        Vector3 a = Vertices[Indices[triangle * 3]].Place;
        return Vector3.Cross(Vertices[Indices[triangle * 3 + 1]].Place - a, Vertices[Indices[triangle * 3 + 2]].Place - a);
    }

    static (int, int, int) Cell(Vector3 place) => Steps(place, 1 / FINEST);
    static (int, int, int) Steps(Vector3 v, float size) => ((int)MathF.Round(v.X * size), (int)MathF.Round(v.Y * size), (int)MathF.Round(v.Z * size));

    /// <summary>Splits long edges, so that baked shade has points to sit on. Neighbours split alike: no cracks.</summary>
    public Model Divided(float longest)
    {
        // Old vertices keep their numbers and middles are added behind them, so the old indices
        // stay valid.
        var divided = new Model { Vertices = [.. Vertices] };
        var middles = new Dictionary<(int, int), int>();
        var open = new Stack<(int A, int B, int C)>();
        for (int t = 0; t < Indices.Count; t += 3) open.Push((Indices[t], Indices[t + 1], Indices[t + 2]));
        while (open.TryPop(out var face))
        {
            var (a, b, c) = face;
            float ab = Length(a, b), bc = Length(b, c), ca = Length(c, a);
            // The longest edge goes first. With sides 3, 4, 5 and a limit of 4, the 5 is halved;
            // the new edge is 2.5 long and both halves are done.
            if (ab >= bc && ab >= ca && ab > longest) Split(a, b, c);
            else if (bc >= ca && bc > longest) Split(b, c, a);
            else if (ca > longest) Split(c, a, b);
            else divided.Indices.AddRange([a, b, c]);
        }
        return divided;

        float Length(int a, int b) => (divided.Vertices[a].Place - divided.Vertices[b].Place).Length();
        void Split(int a, int b, int c)
        {
            int middle = Middle(a, b);
            // Both halves keep the turning direction of the whole, so they face the same way.
            open.Push((a, middle, c));
            open.Push((middle, b, c));
        }
        int Middle(int a, int b)
        {
            // Neighbours run along a shared edge in opposite directions; sorting the ends lets the
            // second one find the first one's middle.
            var edge = a < b ? (a, b) : (b, a);
            if (middles.TryGetValue(edge, out int known)) return known;
            Vertex v = divided.Vertices[a], w = divided.Vertices[b];
            // Only place, normal and colour are blended; the rest comes from the end passed first.
            v.Place = (v.Place + w.Place) / 2;
            v.Normal = Vector3.Normalize(v.Normal + w.Normal);
            v.Colour = (v.Colour + w.Colour) / 2;
            divided.Vertices.Add(v);
            return middles[edge] = divided.Vertices.Count - 1;
        }
    }
}
