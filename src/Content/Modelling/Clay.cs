using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>What a solid does to the clay that is there already.</summary>
public enum Op : byte
{
    Add,
    Cut,    // takes itself away
    Clip,   // leaves only what lies inside of it
    Grow,   // thickens everything
}

/// <summary>
/// Solids that run softly into each other, put on the bones of a rig, then cut to planes with a knife.
/// A bone such as "arm*" is modelled once, for the left side, and mirrored.
/// </summary>
public sealed partial class Clay
{
    /// <summary>How far outside of a solid a point lies, seen from the solid's bone; negative inside.</summary>
    public delegate float Distance(Vector3 point);

    struct Solid
    {
        public Distance Far;
        public Matrix4x4 ToBone;
        public bool Mirrored;
        public int Bone;
        public Op Op;
        public float Blend, Size;
        public Vector3 Low, High;
    }

    readonly List<Solid> m_solids = [];
    readonly List<(Vector3 At, float Reach, Vector3 Colour, float Amount)> m_tints = [];
    readonly Rig m_rig;
    readonly Paint m_paint;
    readonly float m_cell;
    float m_blend, m_grown, m_stray, m_crisp, m_edge = 1;

    /// <param name="cell">Size of the finest detail, in metres.</param>
    /// <param name="blend">How softly the solids run together unless they say otherwise.</param>
    public Clay(Rig rig, Paint paint, float cell = .016f, float blend = .03f)
    {
        m_rig = rig;
        m_paint = paint;
        m_cell = cell;
        m_blend = blend;
    }

    /// <summary>The knife may stray so far from the clay; edges show from an angle of so many degrees.</summary>
    public Clay Carve(float stray, float crisp)
    {
        (m_stray, m_crisp) = (stray, crisp);
        return this;
    }

    /// <summary>How strongly edges are worn light and hollows dark.</summary>
    public Clay Edge(float strength)
    {
        m_edge = strength;
        return this;
    }

    /// <summary>How softly the solids from here on run together.</summary>
    public Clay Blend(float blend)
    {
        m_blend = blend;
        return this;
    }

    public Clay Use(Action<Clay> shape)
    {
        shape(this);
        return this;
    }

    public Clay Ball(string bone, Vector3 at, Vector3 radii, Vector3 turn = default, Op op = Op.Add, float blend = -1)
    {
        var home = Home(at, turn);
        float reach = Max(radii.X, Max(radii.Y, radii.Z));
        var squares = radii * radii;
        return Put(bone, point =>
        {
            point = Vector3.Transform(point, home);
            float a = (point / radii).Length(), b = (point / squares).Length();
            return b < 1e-6f ? -reach : a * (a - 1) / b;
        }, at - new Vector3(reach), at + new Vector3(reach), op, blend);
    }

    public Clay Box(string bone, Vector3 at, Vector3 half, float round, Vector3 turn = default, Op op = Op.Add, float blend = -1)
    {
        var home = Home(at, turn);
        float reach = half.Length();
        var core = half - new Vector3(round);
        return Put(bone, point =>
        {
            var q = Vector3.Abs(Vector3.Transform(point, home)) - core;
            return Vector3.Max(q, Vector3.Zero).Length() + Min(Max(q.X, Max(q.Y, q.Z)), 0) - round;
        }, at - new Vector3(reach), at + new Vector3(reach), op, blend);
    }

    /// <summary>A rod with round ends of two sizes; flat squeezes its depth.</summary>
    public Clay Cone(string bone, Vector3 from, Vector3 to, float radius, float radius2, float flat = 1, Op op = Op.Add, float blend = -1)
    {
        var squeeze = new Vector3(1, 1, 1 / flat);
        Vector3 start = from * squeeze, way = to * squeeze - start;
        float length = Vector3.Dot(way, way), thinner = radius - radius2;
        float slope = length - thinner * thinner, share = 1 / length, scale = Min(1, flat);
        var room = new Vector3(Max(radius, radius2));
        room.Z *= Max(1, flat);
        return Put(bone, point =>
        {
            point = point * squeeze - start;
            float y = Vector3.Dot(point, way), z = y - length;
            var q = point * length - way * y;
            float x2 = Vector3.Dot(q, q), y2 = y * y * length, z2 = z * z * length;
            float bend = Sign(thinner) * thinner * thinner * x2;
            if (Sign(z) * slope * z2 > bend) return (Sqrt(x2 + z2) * share - radius2) * scale;
            if (Sign(y) * slope * y2 < bend) return (Sqrt(x2 + y2) * share - radius) * scale;
            return ((Sqrt(x2 * slope * share) + y * thinner) * share - radius) * scale;
        }, Vector3.Min(from, to) - room, Vector3.Max(from, to) + room, op, blend);
    }

    static float Sign(float x) => x > 0 ? 1 : x < 0 ? -1 : 0;

    /// <summary>A chain of cones through points (x, y, z, radius): locks of hair, horns, tails, beards.</summary>
    public Clay Lock(string bone, float flat, params Vector4[] points)
    {
        for (int i = 0; i + 1 < points.Length; i++)
            Cone(bone, points[i].AsVector3(), points[i + 1].AsVector3(), points[i].W, points[i + 1].W, flat);
        return this;
    }

    public Clay Torus(string bone, Vector3 at, float radius, float thick, Vector3 turn = default, float flat = 1, Op op = Op.Add, float blend = -1)
    {
        var home = Home(at, turn);
        float reach = radius + thick;
        return Put(bone, point =>
        {
            point = Vector3.Transform(point, home);
            float x = Sqrt(point.X * point.X + point.Z * point.Z * flat * flat) - radius;
            return Sqrt(x * x + point.Y * point.Y) - thick;
        }, at - new Vector3(reach), at + new Vector3(reach), op, blend);
    }

    /// <summary>Thickens all that was put before: cloth over skin, plate over cloth.</summary>
    public Clay Grow(float by)
    {
        m_solids.Add(new Solid { Op = Op.Grow, Blend = by });
        m_grown += by;
        return this;
    }

    /// <summary>Keeps only what lies between two heights of a bone.</summary>
    public Clay Band(string bone, float low, float high, float tilt = 0) =>
        Box(bone, new(0, (low + high) / 2, 0), new(1, (high - low) / 2, 1), .001f, new(0, 0, tilt), Op.Clip, .004f);

    /// <summary>A soft spot of another colour: a blush, soot, moss.</summary>
    public Clay Tint(string bone, Vector3 at, float reach, string colour, float amount)
    {
        foreach (var (side, mirrored) in m_rig.Sides(bone))
            m_tints.Add((Vector3.Transform(mirrored ? at with { X = -at.X } : at, m_rig.Bind[side]), reach, Paint.Hex(colour), amount));
        return this;
    }

    static Matrix4x4 Home(Vector3 at, Vector3 turn)
    {
        Matrix4x4.Invert(Craft.Rotation(turn.X, turn.Y, turn.Z) * Matrix4x4.CreateTranslation(at), out var home);
        return home;
    }

    /// <summary>Any other solid within a box; see <see cref="Distance"/>.</summary>
    public Clay Put(string bone, Distance far, Vector3 low, Vector3 high, Op op = Op.Add, float blend = -1)
    {
        foreach (var (side, mirrored) in m_rig.Sides(bone))
        {
            Matrix4x4.Invert(m_rig.Bind[side], out var toBone);
            var solid = new Solid
            {
                Far = far, ToBone = toBone, Mirrored = mirrored, Bone = side, Op = op,
                Size = m_rig.Sizes[side], Blend = blend < 0 ? m_blend : blend, Low = new(1e9f), High = new(-1e9f)
            };
            for (int c = 0; c < 8; c++)
            {
                Vector3 corner = new((c & 1) == 0 ? low.X : high.X, (c & 2) == 0 ? low.Y : high.Y, (c & 4) == 0 ? low.Z : high.Z);
                if (mirrored) corner.X = -corner.X;
                corner = Vector3.Transform(corner, m_rig.Bind[side]);
                (solid.Low, solid.High) = (Vector3.Min(solid.Low, corner), Vector3.Max(solid.High, corner));
            }
            m_solids.Add(solid);
        }
        return this;
    }
}
