using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>Ground and water.</summary>
public sealed partial class Carver
{
    /// <summary>What a piece of ground looks like.</summary>
    /// <param name="Cell">Width of a facet.</param>
    /// <param name="Height">Height at a point.</param>
    /// <param name="Colour">Colour of the facet round a point; none leaves it out.</param>
    /// <param name="Lines">Distances to lines that show: shores, paths, edges. Corners slide onto them.</param>
    public sealed record Soil(float Cell, Func<Vector2, float> Height, Func<Vector2, Vector3?> Colour, params Func<Vector2, float>[] Lines);

    /// <summary>An uneven net of flat facets; lines that matter run along its edges, so nothing is jagged.</summary>
    public void Ground(Vector2 low, Vector2 high, Soil soil, float gloss = .05f)
    {
        float cell = soil.Cell * (1 + Detail * .5f);
        int nx = (int)((high.X - low.X) / cell), nz = (int)((high.Y - low.Y) / cell);
        var net = new Vector2[nx + 1, nz + 1];
        for (int z = 0; z <= nz; z++)
            for (int x = 0; x <= nx; x++)
            {
                Vector2 p = low + new Vector2(x, z) * cell;
                if (x > 0 && x < nx && z > 0 && z < nz) p += new Vector2(Any(-.28f, .28f), Any(-.28f, .28f)) * cell;
                net[x, z] = Slide(p, cell, soil.Lines);
            }
        for (int z = 0; z < nz; z++)
            for (int x = 0; x < nx; x++)
            {
                Vector2 a = net[x, z + 1], b = net[x + 1, z + 1], c = net[x + 1, z], d = net[x, z];
                if ((x + z) % 2 == 0)
                {
                    Cut(a, b, c, soil, gloss, 0);
                    Cut(a, c, d, soil, gloss, 0);
                }
                else { Cut(a, b, d, soil, gloss, 0); Cut(b, c, d, soil, gloss, 0); }
            }
    }

    /// <summary>Makes water of all that was carved: it rises and falls by so many metres.</summary>
    public void Swell(float high)
    {
        for (int i = 0; i < Model.Vertices.Count; i++) Model.Vertices[i] = Model.Vertices[i] with { Share = -high };
    }

    /// <summary>Moves a point onto the nearest line if one runs close by.</summary>
    static Vector2 Slide(Vector2 p, float cell, Func<Vector2, float>[] lines)
    {
        float near = cell * .4f;
        Func<Vector2, float>? line = null;
        foreach (var f in lines)
            if (Abs(f(p)) is var d && d < near) { near = d; line = f; }
        for (int i = 0; line != null && i < 2; i++)
        {
            const float e = .03f;
            float f = line(p);
            Vector2 slope = new Vector2(line(p + new Vector2(e, 0)) - f, line(p + new Vector2(0, e)) - f) / e;
            if (slope.LengthSquared() > .05f) p -= slope * (f / slope.LengthSquared());
        }
        return p;
    }

    /// <summary>Cuts a facet where a line runs through it.</summary>
    void Cut(Vector2 a, Vector2 b, Vector2 c, Soil soil, float gloss, int from)
    {
        for (int i = from; i < soil.Lines.Length; i++)
        {
            var line = soil.Lines[i];
            float fa = line(a), fb = line(b), fc = line(c), near = soil.Cell * .08f;
            if (Abs(fa) < near) fa = 0;
            if (Abs(fb) < near) fb = 0;
            if (Abs(fc) < near) fc = 0;
            if (fa * fb >= 0 && fb * fc >= 0 && fc * fa >= 0) continue;
            while (!(fa * fb < 0 && fa * fc <= 0)) (a, b, c, fa, fb, fc) = (b, c, a, fb, fc, fa); // until a lies alone on its side
            Vector2 ab = Vector2.Lerp(a, b, fa / (fa - fb)), ac = fc == 0 ? c : Vector2.Lerp(a, c, fa / (fa - fc));
            Cut(a, ab, ac, soil, gloss, i + 1);
            Cut(ab, b, ac, soil, gloss, i + 1);
            if (fc != 0) Cut(b, c, ac, soil, gloss, i + 1);
            return;
        }
        Facet(a, b, c, soil, gloss);
    }

    void Facet(Vector2 a, Vector2 b, Vector2 c, Soil soil, float gloss)
    {
        if ((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X) > -1e-5f) return; // folded over by sliding
        if (soil.Colour((a + b + c) / 3) is not Vector3 colour) return;
        Vector3 Up(Vector2 q) => new(q.X, soil.Height(q), q.Y);
        Vector3 pa = Up(a), pb = Up(b), pc = Up(c);
        var flat = Vector3.Normalize(Vector3.Cross(pb - pa, pc - pa));
        var normal = Vector3.Normalize(Vector3.TransformNormal(flat + new Vector3(0, .6f, 0), m_frame));
        colour *= 1 + Any(-.03f, .03f);
        foreach (var p in new[] { pa, pb, pc })
        {
            Model.Indices.Add(Model.Vertices.Count);
            Model.Vertices.Add(new Vertex { Place = Vector3.Transform(p, m_frame), Normal = normal, Colour = colour, Shade = 1, Share = 1,
                Gloss = gloss });
        }
    }

    /// <summary>Soft hills of chance, 0 to 1.</summary>
    public static float Noise(Vector2 p, float size, float seed = 0) =>
        Dice.Hills(p.X / size + seed, p.Y / size + seed * .7f);

    /// <summary>How far a point is from a line of points.</summary>
    public static float Far(Vector2 p, IReadOnlyList<Vector2> line)
    {
        float near = 1e9f;
        for (int i = 0; i + 1 < line.Count; i++) near = Min(near, Far(p, line[i], line[i + 1]));
        return near;
    }

    public static float Far(Vector2 p, Vector2 a, Vector2 b)
    {
        Vector2 ab = b - a;
        float t = Math.Clamp(Vector2.Dot(p - a, ab) / (ab.LengthSquared() + 1e-9f), 0, 1);
        return (a + ab * t - p).Length();
    }
}
