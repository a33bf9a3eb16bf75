using System.Globalization;
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>Shapes as a workshop makes them: turned on the lathe, bent over steam, sawn from a board. No paint, no bones.</summary>
public static partial class Craft
{
    const float TIP = .0005f;           // thinner ends are points

    /// <summary>Lathe work: pairs of height and radius along the outline. Ridges wear light, grooves stay dark.</summary>
    public static Model Turned(int sides, params float[] outline)
    {
        int n = outline.Length / 2;
        Vector2 At(int k) => new(outline[Math.Clamp(k, 0, n - 1) * 2 + 1], outline[Math.Clamp(k, 0, n - 1) * 2]);
        var m = new Model();
        for (int k = 0; k < n; k++)
        {
            Vector2 p = At(k), a = p - At(k - 1), b = At(k + 1) - p;
            float bend = a.Length() * b.Length() > 1e-9f ? (a.X * b.Y - a.Y * b.X) / (a.Length() * b.Length()) : 0;
            for (int s = 0; s < sides; s++)
            {
                float turn = 2 * PI * s / sides;
                m.Vertices.Add(new Vertex { Place = new(Sin(turn) * p.X, p.Y, Cos(turn) * p.X), Worn = bend * .7f });
            }
        }
        for (int k = 0; k + 1 < n; k++)
            for (int s = 0; s < sides; s++)
            {
                int a = k * sides + s, b = k * sides + (s + 1) % sides;
                m.Indices.AddRange([a, b, b + sides, a, b + sides, a + sides]);
            }
        if (At(0).X >= TIP) Lid(m, new(0, At(0).Y, 0), 0, sides, false);
        if (At(n - 1).X >= TIP) Lid(m, new(0, At(n - 1).Y, 0), (n - 1) * sides, sides, true);
        return m;
    }

    /// <summary>The same with the outline as text: "height radius | height radius | ...".</summary>
    public static Model Turned(int sides, string outline) => Turned(sides, Numbers(outline));

    /// <summary>The numbers of a line; bars between them only help the eye.</summary>
    public static float[] Numbers(string text) => [.. text.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>A turn by angles in degrees, first round x, then y, then z.</summary>
    public static Matrix4x4 Rotation(float x, float y, float z) =>
        Matrix4x4.CreateRotationX(x * PI / 180) * Matrix4x4.CreateRotationY(y * PI / 180) * Matrix4x4.CreateRotationZ(z * PI / 180);

    public static Matrix4x4 Rotation(Vector3 angles) => Rotation(angles.X, angles.Y, angles.Z);

    /// <summary>A rod bent smoothly through points (x, y, z, radius): ribs, crooks, canes, tubes.</summary>
    public static Model Bent(int sides, int steps, params Vector4[] through)
    {
        var line = new List<Vector4>();
        for (int i = 0; i + 1 < through.Length; i++)
            for (int k = 0; k < steps; k++) line.Add(Between(through, i, k / (float)steps));
        line.Add(through[^1]);

        var m = new Model();
        Vector3 P(int i) => Flat(line[Math.Clamp(i, 0, line.Count - 1)]);
        Vector3 side = Vector3.Zero;
        for (int i = 0; i < line.Count; i++)
        {
            Vector3 along = Vector3.Normalize(P(i + 1) - P(i - 1));
            if (i == 0) side = Vector3.Cross(along, Abs(along.Y) < .8f ? Vector3.UnitY : Vector3.UnitX);
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along)); // carried along, so the rod does not twist
            Vector3 other = Vector3.Cross(along, side);
            for (int s = 0; s < sides; s++)
            {
                float a = 2 * PI * s / sides;
                m.Vertices.Add(new Vertex { Place = P(i) + (side * Cos(a) + other * Sin(a)) * line[i].W });
            }
        }
        for (int i = 0; i + 1 < line.Count; i++)
            for (int s = 0; s < sides; s++)
            {
                int a = i * sides + s, b = i * sides + (s + 1) % sides;
                m.Indices.AddRange([a, b, b + sides, a, b + sides, a + sides]);
            }
        foreach (bool end in new[] { false, true })
        {
            int c = m.Vertices.Count, first = end ? (line.Count - 1) * sides : 0;
            m.Vertices.Add(new Vertex { Place = P(end ? line.Count - 1 : 0), Worn = .6f });
            for (int s = 0; s < sides; s++)
            {
                int a = first + s, b = first + (s + 1) % sides;
                m.Indices.AddRange(end ? new[] { a, b, c } : new[] { b, a, c });
            }
        }
        return m;
    }
    /// <summary>The same with the points as text: "x y z radius | ...".</summary>
    public static Model Bent(int sides, int steps, string through) =>
        Bent(sides, steps, Numbers(through).Chunk(4).Select(p => new Vector4(p[0], p[1], p[2], p[3])).ToArray());

    static Vector3 Flat(Vector4 p) => new(p.X, p.Y, p.Z);
    static Vector4 Between(Vector4[] p, int i, float t)
    {
        Vector4 a = p[Math.Max(i - 1, 0)], b = p[i], c = p[i + 1], d = p[Math.Min(i + 2, p.Length - 1)];
        Vector4 bend = 2 * a - 5 * b + 4 * c - d, twist = 3 * b - a - 3 * c + d;
        return .5f * (2 * b + (c - a) * t + bend * (t * t) + twist * (t * t * t));
    }

    /// <summary>
    /// A thin board or cloth of any curve: at(u, v) for u, v from 0 to 1, thickened on both sides.
    /// Where u = 1 meets u = 0 it closes to a tube.
    /// </summary>
    public static Model Sheet(int nu, int nv, float thick, Func<float, float, Vector3> at)
    {
        var m = new Model();
        int cols = nu + 1, face = cols * (nv + 1);
        const float e = .01f;
        bool tube = (at(0, .5f) - at(1, .5f)).Length() < 1e-4f;
        foreach (int side in new[] { 1, -1 })
            for (int j = 0; j <= nv; j++)
                for (int i = 0; i <= nu; i++)
                {
                    float u = i / (float)nu, w = j / (float)nv;
                    float right = tube ? (u + e) % 1 : Min(u + e, 1), left = tube ? (u - e + 1) % 1 : Max(u - e, 0);
                    Vector3 du = at(right, w) - at(left, w);
                    Vector3 dw = at(u, Min(w + e, 1)) - at(u, Max(w - e, 0));
                    Vector3 n = Vector3.Cross(du, dw);
                    n = n.LengthSquared() > 1e-14f ? Vector3.Normalize(n) : Vector3.UnitZ;
                    bool rim = j == 0 || j == nv || !tube && i % nu == 0;
                    m.Vertices.Add(new Vertex { Place = at(u, w) + n * (side * thick / 2), Worn = rim ? .5f : 0 });
                }
        void Quad(int a, int b, int c, int d) => m.Indices.AddRange([a, b, c, a, c, d]);
        for (int j = 0; j < nv; j++)
            for (int i = 0; i < nu; i++)
            {
                int a = j * cols + i, b = a + 1, c = b + cols, d = a + cols;
                Quad(a, b, c, d);
                Quad(a + face, d + face, c + face, b + face);
            }
        for (int i = 0; i < nu; i++)
        {
            Quad(i, i + face, i + 1 + face, i + 1);
            int a = nv * cols + i;
            Quad(a, a + 1, a + 1 + face, a + face);
        }
        for (int j = 0; j < nv && !tube; j++)
        {
            int a = j * cols, b = a + nu;
            Quad(a, a + cols, a + cols + face, a + face);
            Quad(b, b + face, b + cols + face, b + cols);
        }
        return m;
    }

    /// <summary>One carved leaf that hangs down from its stalk: six cuts.</summary>
    public static Model Leaf(float length, float width, float ridge = .02f)
    {
        var m = new Model();
        void P(float x, float y, float z, float edge) => m.Vertices.Add(new Vertex { Place = new(x, y, z), Worn = edge });
        P(0, 0, 0, 0);
        P(-width / 2, -length * .42f, -ridge, .5f);
        P(0, -length, -ridge * .6f, .8f);
        P(width / 2, -length * .42f, -ridge, .5f);
        P(0, -length * .45f, ridge, .2f);
        m.Indices.AddRange([0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4, 0, 3, 1, 1, 3, 2]);
        return m;
    }

    /// <summary>A hoop lying flat: bands, rims, chain links.</summary>
    public static Model Hoop(float radius, float thick, int around = 14, int sides = 5)
    {
        var m = new Model();
        for (int i = 0; i < around; i++)
            for (int s = 0; s < sides; s++)
            {
                float a = 2 * PI * i / around, b = 2 * PI * s / sides, r = radius + Cos(b) * thick;
                m.Vertices.Add(new Vertex { Place = new(Sin(a) * r, Sin(b) * thick, Cos(a) * r) });
            }
        for (int i = 0; i < around; i++)
            for (int s = 0; s < sides; s++)
            {
                int here = i * sides, next = (i + 1) % around * sides, up = (s + 1) % sides;
                int a = here + s, b = here + up, c = next + s, d = next + up;
                m.Indices.AddRange([a, c, d, a, d, b]);
            }
        return m;
    }

    /// <summary>The four-pointed sign of the town.</summary>
    public static Model Spark(float size, float thick = .02f) =>
        Sawn(Outline.Star(8, size, size * .40f, 90), thick, thick * .35f, thick * .3f);

    /// <summary>Sawn from a board along an outline "x y | x y | ...".</summary>
    public static Model Sawn(string outline, float thick, float bevel = .006f, float dome = 0) =>
        Sawn(Outline.Points(Numbers(outline)), thick, bevel, dome);

    /// <summary>The same from half an outline, like a shape cut out of folded paper.</summary>
    public static Model Folded(string half, float thick, float bevel = .006f, float dome = 0) =>
        Sawn(Outline.Mirrored(Numbers(half)), thick, bevel, dome);

    public static Model Board(float width, float height, float thick, float bevel = .008f) =>
        Box(new(width / 2, height / 2, thick / 2), bevel);

    /// <summary>A piece and its mirror image on the other side of the body.</summary>
    public static Model Both(Model m) => Join(m, m.Moved(Matrix4x4.Identity, mirror: true));

    /// <summary>Puts a piece somewhere else: turned first, then moved.</summary>
    public static Model To(this Model m, float x, float y, float z, float rx = 0, float ry = 0, float rz = 0) =>
        m.Moved(Rotation(rx, ry, rz) * Matrix4x4.CreateTranslation(x, y, z));

    public static Model Join(params Model[] parts)
    {
        var m = new Model();
        foreach (var p in parts) m.Add(p);
        return m;
    }
    public static Model Join(IEnumerable<Model> parts) => Join(parts.ToArray());

    /// <summary>The numbers 0 to n - 1, each turned into something.</summary>
    public static IEnumerable<T> Count<T>(int n, Func<int, T> piece) => Enumerable.Range(0, n).Select(piece);

    /// <summary>n copies round the upright axis.</summary>
    public static Model Round(int n, Func<int, Model> piece) =>
        Join(Count(n, i => piece(i).To(0, 0, 0, 0, 360f * i / n)));
}
