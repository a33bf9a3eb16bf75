using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

/// <summary>Solids that everything is put together from.</summary>
public sealed partial class Carver
{
    /// <summary>A block with chamfered edges; half is half its size.</summary>
    public void Block(Vector3 at, Vector3 half, Paint p, float yaw = 0, float pitch = 0, float roll = 0)
    {
        using var _ = At(at, yaw, pitch, roll);
        Dip(p, -half.Y, half.Y);
        float cut = Detail > 0 ? 0 : Min(.03f, Min(half.X, Min(half.Y, half.Z)) * .35f);
        for (int n = 0; n < 3; n++)
        {
            int u = (n + 1) % 3, w = (n + 2) % 3;
            foreach (int side in Sides)
            {
                Skin(0, Knee(n, side, u, -1, w, -1), Knee(n, side, u, 1, w, -1), Knee(n, side, u, 1, w, 1), Knee(n, side, u, -1, w, 1));
                if (cut <= 0) continue;
                foreach (int other in Sides) // the strip between this face and the next one round
                    Skin(1, Knee(n, side, u, other, w, -1), Knee(n, side, u, other, w, 1),
                        Knee(u, other, n, side, w, 1), Knee(u, other, n, side, w, -1));
            }
        }
        if (cut <= 0) return;
        foreach (int x in Sides)
            foreach (int y in Sides) foreach (int z in Sides)
                Skin(1, Knee(0, x, 1, y, 2, z), Knee(1, y, 0, x, 2, z), Knee(2, z, 0, x, 1, y));

        Vector3 Knee(int away, int s1, int in1, int s2, int in2, int s3)
        {
            var q = Vector3.Zero;
            q[away] = s1 * half[away];
            q[in1] = s2 * (half[in1] - cut);
            q[in2] = s3 * (half[in2] - cut);
            return q;
        }
    }

    /// <summary>Right and left; front and back.</summary>
    public static readonly int[] Sides = [1, -1];

    /// <summary>A face of a solid round the frame's middle; turns itself outwards.</summary>
    void Skin(float worn, params Vector3[] c)
    {
        if (Vector3.Dot(Vector3.Cross(c[1] - c[0], c[2] - c[0]), c[0] + c[1] + c[2]) < 0) Array.Reverse(c);
        Fan(c, worn);
    }

    /// <summary>A square beam from one point to another.</summary>
    public void Beam(Vector3 a, Vector3 b, float thick, Paint p, float deep = 0)
    {
        var along = b - a;
        float yaw = Atan2(along.X, along.Z) * 180 / PI;
        float flat = Sqrt(along.X * along.X + along.Z * along.Z);
        float pitch = -Atan2(along.Y, flat) * 180 / PI;
        var half = new Vector3(thick / 2, (deep > 0 ? deep : thick) / 2, along.Length() / 2);
        Block((a + b) / 2, half, p, yaw, pitch);
    }

    /// <summary>A board or stone on a wall (the plane z = 0): its back open, its edges sloping.</summary>
    public void Board(float x, float y, float w, float h, float deep, Paint p, float roll = 0)
    {
        using var _ = At(x, y, 0, 0, 0, roll);
        Dip(p, -h / 2, h / 2);
        float cut = Min(.022f, Min(w, h) * .25f), a = w / 2, b = h / 2, c = a - cut, d = b - cut;
        Quad(new(-c, -d, deep), new(c, -d, deep), new(c, d, deep), new(-c, d, deep));
        if (Detail > 1) return;
        Quad(new(c, d, deep), new(a, b, 0), new(-a, b, 0), new(-c, d, deep), .5f, .5f);
        Quad(new(-c, -d, deep), new(-a, -b, 0), new(a, -b, 0), new(c, -d, deep), .2f, .2f);
        Quad(new(c, -d, deep), new(a, -b, 0), new(a, b, 0), new(c, d, deep), .8f, .8f);
        Quad(new(-c, d, deep), new(-a, b, 0), new(-a, -b, 0), new(-c, -d, deep), .8f, .8f);
    }

    /// <summary>A turned piece: (radius, height) from foot to top, on so many sides.</summary>
    public void Turned(Vector3 at, Paint p, int sides, params (float R, float Y)[] line)
    {
        if (Detail > 0 && sides > 6) sides = Math.Max(5, sides * (3 - Detail) / 3 + 1);
        using var _ = At(at);
        Dip(p, line[0].Y, line[^1].Y);
        float turn = Any(0, 360);
        for (int i = 0; i + 1 < line.Length; i++)
        {
            float low = Edge(line, i), high = Edge(line, i + 1);
            for (int s = 0; s < sides; s++)
            {
                Vector3 a = Round(line[i], s), b = Round(line[i], s + 1), c = Round(line[i + 1], s + 1), d = Round(line[i + 1], s);
                if (line[i + 1].R < .001f) Tri(a, b, c, low, low, high);
                else if (line[i].R < .001f) Tri(a, c, d, low, high, high);
                else Quad(a, b, c, d, low, high);
            }
        }
        if (line[^1].R > .001f) Fan([.. Enumerable.Range(0, sides).Select(s => Round(line[^1], s))]);

        Vector3 Round((float R, float Y) ring, int side)
        {
            float a = (side * 360f / sides + turn) * PI / 180;
            return new(Sin(a) * ring.R, ring.Y, Cos(a) * ring.R);
        }
    }

    /// <summary>How worn a ring of a turned piece is: the more it stands out, the lighter.</summary>
    static float Edge((float R, float Y)[] l, int i)
    {
        if (i == 0 || i == l.Length - 1) return 0;
        Vector2 a = new(l[i].R - l[i - 1].R, l[i].Y - l[i - 1].Y), b = new(l[i + 1].R - l[i].R, l[i + 1].Y - l[i].Y);
        return Math.Clamp((a.X * b.Y - a.Y * b.X) / (a.Length() * b.Length() + 1e-6f) * .9f, 0, 1);
    }

    /// <summary>A ball cut to planes with a knife: crowns of trees, rocks, clouds.</summary>
    public void Lump(Vector3 at, Vector3 size, Paint p, int cuts = 16, float rough = .12f, float square = 0)
    {
        cuts = Math.Max(8, cuts * (4 - Detail) / 4);
        using var _ = At(at);
        float turn = Any(0, 6);
        Dip(p, -size.Y, size.Y);
        var planes = new Plane[cuts];
        for (int i = 0; i < cuts; i++)
        {
            float y = 1 - 2 * (i + .5f) / cuts, r = Sqrt(1 - y * y), a = turn + i * 2.39996f + Any(-.35f, .35f);
            var n = Vector3.Normalize(new(Sin(a) * r, y + Any(-.1f, .1f), Cos(a) * r));
            if (square > 0) n = Vector3.Normalize(n * (1 - square) + Nearest(n) * square);
            planes[i] = new Plane(n, -(n * size).Length() * (1 - Any(0, rough)));
        }
        float reach = size.Length() * 2;
        for (int i = 0; i < cuts; i++) Fan(Slice(planes, i, reach));
    }

    /// <summary>A block hewn roughly, with a broad cut along every edge: hedges, boulders, old beams.</summary>
    public void Hewn(Vector3 at, Vector3 half, Paint p, float cut = .25f, float yaw = 0, float rough = .06f)
    {
        using var _ = At(at, yaw);
        Dip(p, -half.Y, half.Y);
        var planes = new List<Plane>();
        float edge = cut * Min(half.X, Min(half.Y, half.Z));
        for (int x = -1; x <= 1; x++) for (int y = -1; y <= 1; y++) for (int z = -1; z <= 1; z++)
        {
            int sides = Math.Abs(x) + Math.Abs(y) + Math.Abs(z);
            if (sides is 0 or 3 || sides == 2 && (y < 0 || Detail > 1)) continue; // it stands on its lower side
            Vector3 n = Vector3.Normalize(new(x + Any(-rough, rough), y + Any(-rough, rough), z + Any(-rough, rough)));
            Vector3 corner = new Vector3(x, y, z) * half;
            float far = Vector3.Dot(n, corner) - (sides == 2 ? edge * .7f : 0) - Any(0, rough) * edge;
            planes.Add(new Plane(n, -far));
        }
        float reach = half.Length() * 3;
        var all = planes.ToArray();
        for (int i = 0; i < all.Length; i++) Fan(Slice(all, i, reach));
    }

    /// <summary>The axis a direction is closest to.</summary>
    static Vector3 Nearest(Vector3 n)
    {
        var a = Vector3.Abs(n);
        return a.X > a.Y && a.X > a.Z ? new Vector3(Sign(n.X), 0, 0) : a.Y > a.Z ? new Vector3(0, Sign(n.Y), 0) : new Vector3(0, 0, Sign(n.Z));
    }

    /// <summary>The face that one cut leaves between all the others.</summary>
    static List<Vector3> Slice(Plane[] planes, int which, float reach)
    {
        Vector3 n = planes[which].Normal, at = n * -planes[which].D;
        Vector3 u = Vector3.Normalize(Vector3.Cross(Abs(n.Y) < .9f ? Vector3.UnitY : Vector3.UnitX, n)) * reach, w = Vector3.Cross(n, u);
        List<Vector3> face = [at - u - w, at + u - w, at + u + w, at - u + w];
        for (int k = 0; k < planes.Length && face.Count > 2; k++)
            if (k != which) face = Behind(face, planes[k]);
        return face;
    }

    /// <summary>What is left of a face behind a plane.</summary>
    static List<Vector3> Behind(List<Vector3> face, Plane cut)
    {
        var left = new List<Vector3>(face.Count + 1);
        for (int i = 0; i < face.Count; i++)
        {
            Vector3 a = face[i], b = face[(i + 1) % face.Count];
            float da = Plane.DotCoordinate(cut, a), db = Plane.DotCoordinate(cut, b);
            if (da <= 0) left.Add(a);
            if (da * db < 0) left.Add(Vector3.Lerp(a, b, da / (da - db)));
        }
        return left;
    }

    /// <summary>A flat sign cut from an outline, seen from both sides.</summary>
    public void Cutout(Vector3 at, Vector2[] outline, float thick, Paint p, float yaw = 0, float pitch = 0, float roll = 0, float bevel = .012f)
    {
        using var _ = At(at, yaw, pitch, roll);
        Add(Sawn(outline, thick, bevel), p);
    }

    /// <summary>The four-pointed Spark, the sign of the town.</summary>
    public void Spark(Vector3 at, float size, Paint p, float yaw = 0, float thick = .05f) =>
        Cutout(at, Outline.Star(8, size, size * .36f), thick, p, yaw);

    /// <summary>A rope that hangs between two points.</summary>
    public void Rope(Vector3 a, Vector3 b, float sag, float thick, Paint p, int parts = 6)
    {
        if (Detail > 0) parts = Math.Max(2, parts / 2);
        for (int i = 0; i < parts; i++)
            Beam(Hang(a, b, sag, i / (float)parts), Hang(a, b, sag, (i + 1f) / parts), thick, p);
    }

    /// <summary>A point of a hanging rope.</summary>
    public static Vector3 Hang(Vector3 a, Vector3 b, float sag, float t) => Vector3.Lerp(a, b, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);

    /// <summary>A cloth that is seen from both sides.</summary>
    public void Cloth(Paint p, params Vector3[] c)
    {
        Dip(p, c.Min(q => q.Y), c.Max(q => q.Y));
        int from = Model.Vertices.Count;
        Fan(c);
        Fan([.. c.Reverse()]);
        for (int i = from; i < Model.Vertices.Count; i++) // thin cloth is never dark on one side
            Model.Vertices[i] = Model.Vertices[i] with { Normal = Vector3.Normalize(Model.Vertices[i].Normal + new Vector3(.25f, .9f, .25f)) };
        Swing(from, c.Max(q => There(q).Y));
    }

    /// <summary>Lets what was carved since then swing in the wind, the more the lower it hangs.</summary>
    void Swing(int from, float top)
    {
        for (int i = from; i < Model.Vertices.Count; i++)
            Model.Vertices[i] = Model.Vertices[i] with { Share = 1 + Max(0, top - Model.Vertices[i].Place.Y) * SWING };
    }
}
