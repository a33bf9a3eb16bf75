/*
 * Makes a bevelled board in x and y, centred on z = 0, from a closed outline. Sawn puts the
 * outline in counterclockwise order, which Inset and Triangulate rely on, then lays each side as n
 * inset points followed by n rim points. The index arithmetic depends on that layout: front rim at
 * n, back rim at 3n.
 */
using System.Numerics;

namespace Quarnel.Content;

public static partial class Craft
{
    /// <summary>Sawn from a board along an outline, with a bevel that catches light; dome makes its faces bulge.</summary>
    public static Model Sawn(Vector2[] outline, float thick, float bevel, float dome = 0)
    {
        if (Area(outline) < 0) outline = [.. outline.Reverse()];
        int n = outline.Length;
        var inner = Inset(outline, bevel);
        var face = Triangulate(inner);
        float reach = outline.Max(p => p.Length());
        var board = new Model();
        foreach (int side in (int[])[1, -1])
        {
            int first = board.Vertices.Count;
            // The bulge is measured from the origin, not from the outline's middle: full dome
            // there, fading to 0 at the farthest outline point.
            foreach (var p in inner)
                board.Vertices.Add(new Vertex { Place = new(p, side * thick / 2 + side * dome * (1 - p.LengthSquared() / (reach * reach))) });
            // With thick .02 and bevel .006 the rim lies at .004 and the face at .01. A bevel of
            // half the thickness or more brings both rims together at z = 0.
            foreach (var p in outline)
                board.Vertices.Add(new Vertex { Place = new(p, MathF.Max(0, thick / 2 - bevel) * side), Worn = 1 });
            for (int i = 0; i < face.Count; i += 3) Tri(first + face[i], first + face[i + 1], first + face[i + 2], side > 0);
            for (int i = 0; i < n; i++)
            {
                int a = first + i, b = first + (i + 1) % n;
                Tri(a, a + n, b + n, side > 0);
                Tri(a, b + n, b, side > 0);
            }
        }
        for (int i = 0; i < n; i++)
        {
            int a = n + i, b = n + (i + 1) % n;
            Tri(a, a + 2 * n, b + 2 * n, true);
            Tri(a, b + 2 * n, b, true);
        }
        return board;

        // The back is seen from behind, so its corners swap to keep the winding facing outward.
        void Tri(int a, int b, int c, bool front) => board.Indices.AddRange(front ? [a, b, c] : [a, c, b]);
    }

    /// <summary>
    /// Twice the signed area, positive when counterclockwise; a unit square gives 2.
    /// </summary>
    static float Area(Vector2[] outline)
    {
        float area = 0;
        for (int i = 0; i < outline.Length; i++) area += Turn(outline[i], outline[(i + 1) % outline.Length]);
        return area;
    }

    static float Turn(Vector2 a, Vector2 b) => a.X * b.Y - b.X * a.Y;

    static Vector2[] Inset(Vector2[] outline, float by)
    {
        int n = outline.Length;
        var inner = new Vector2[n];
        for (int i = 0; i < n; i++)
        {
            Vector2 before = Vector2.Normalize(outline[i] - outline[(i + n - 1) % n]);
            Vector2 after = Vector2.Normalize(outline[(i + 1) % n] - outline[i]);
            Vector2 inward = new(-before.Y, before.X), middle = Vector2.Normalize(inward + new Vector2(-after.Y, after.X));
            // Dividing by the cosine keeps both edges by away: a right angle moves its corner 1.41
            // * by. The floor of .35 stops sharp tips from shooting inward, at about 2.9 * by.
            // Neighbouring points must differ, or an edge has no direction.
            inner[i] = outline[i] + middle * by / MathF.Max(.35f, Vector2.Dot(middle, inward));
        }
        return inner;
    }

    /// <summary>Cuts off the best-shaped corner, again and again, until a triangle is left.</summary>
    static List<int> Triangulate(Vector2[] points)
    {
        var left = Enumerable.Range(0, points.Length).ToList();
        var triangles = new List<int>();
        // Each pass removes one point, so a square yields two triangles. The loop also ends when
        // BestEar finds no corner and returns -1.
        while (left.Count > 3 && BestEar(points, left) is var best and >= 0)
        {
            triangles.AddRange([left[(best + left.Count - 1) % left.Count], left[best], left[(best + 1) % left.Count]]);
            left.RemoveAt(best);
        }
        if (left.Count == 3) triangles.AddRange(left);
        return triangles;
    }

    static int BestEar(Vector2[] points, List<int> left)
    {
        int best = -1;
        float quality = -1;
        for (int i = 0; i < left.Count; i++)
        {
            int a = left[(i + left.Count - 1) % left.Count], b = left[i], c = left[(i + 1) % left.Count];
            // Shape weighs the corner's doubled area against the squared length of the cut: a
            // square's corner scores .5, an equilateral one .87. Hollow and straight corners have
            // no positive area and are skipped.
            float area = Side(a, b, c), shape = area / ((points[a] - points[c]).LengthSquared() + 1e-6f);
            if (area <= 1e-9f || shape <= quality) continue;
            // A point strictly inside would be covered by the triangle, so that corner must wait.
            // This scan is the slow test and comes last.
            if (left.Any(k => k != a && k != b && k != c && Side(a, b, k) > 0 && Side(b, c, k) > 0 && Side(c, a, k) > 0)) continue;
            (best, quality) = (i, shape);
        }
        return best;

        float Side(int a, int b, int c) => (points[b].X - points[a].X) * (points[c].Y - points[a].Y) - (points[b].Y - points[a].Y) * (points[c].X - points[a].X);
    }

    /// <summary>A block with bevelled edges; half is half its size.</summary>
    public static Model Box(Vector3 half, float bevel) =>
        Sawn([new(-half.X, -half.Y), new(half.X, -half.Y), new(half.X, half.Y), new(-half.X, half.Y)], half.Z * 2, bevel);
}
