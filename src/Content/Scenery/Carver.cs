using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>Carves places out of flat planes with light, worn edges, and paints them.</summary>
/// <remarks>x right, y up, z towards the viewer. A unit is three metres of the game (see Scale).</remarks>
public sealed partial class Carver
{
    /// <summary>Metres of the game in one unit of the bench.</summary>
    public const float SCALE = 3;

    // Places have no bones: a share above 1 tells the window how far a corner swings, one below 0 how high it swells.
    const float SWING = .14f;       // metres for each unit that a cloth hangs down

    /// <summary>All that was carved so far.</summary>
    public Model Model { get; private set; } = new();

    /// <summary>What shines at dusk: where, and how far its light reaches.</summary>
    public readonly List<(Vector3 At, float Reach)> Lamps = [];

    /// <summary>0 for the full work, 1 for the plain one, 2 for weak machines.</summary>
    public readonly int Detail;

    /// <summary>Leaves everything as bare wood: a building that is not open yet.</summary>
    public bool Bare;

    /// <summary>Marks what follows as seen through narrow gaps: it is kept although it is nearly hidden.</summary>
    public bool Stay;

    Matrix4x4 m_frame = Matrix4x4.Identity;
    readonly Dice m_dice;
    Paint m_coat;
    float m_foot, m_head, m_tint;

    public Carver(int seed, int detail = 0)
    {
        m_dice = new(seed);
        Detail = detail;
    }

    /// <summary>A number between a and b, the same on every run.</summary>
    public float Any(float a = 0, float b = 1) => m_dice.Roll(a, b);

    /// <summary>One of the given things.</summary>
    public T Of<T>(params T[] things) => things[(int)Any(0, things.Length - .001f)];

    /// <summary>The same paint, mixed a little differently.</summary>
    public Paint Vary(Paint p, float amount = .10f)
    {
        float light = 1 + Any(-amount, amount), warm = Any(-amount, amount) * .3f;
        var mix = new Vector3(1 + warm, 1, 1 - warm) * light;
        return p with { Top = p.Top * mix, Low = p.Low * mix };
    }

    /// <summary>Moves the bench: what follows is placed from here, until the answer is disposed.</summary>
    public Spot At(float x, float y, float z, float yaw = 0, float pitch = 0, float roll = 0)
    {
        var back = new Spot(this, m_frame);
        m_frame = Matrix4x4.CreateRotationZ(roll * PI / 180) * Matrix4x4.CreateRotationX(pitch * PI / 180)
            * Matrix4x4.CreateRotationY(yaw * PI / 180) * Matrix4x4.CreateTranslation(x, y, z) * m_frame;
        return back;
    }

    public Spot At(Vector3 p, float yaw = 0, float pitch = 0, float roll = 0) => At(p.X, p.Y, p.Z, yaw, pitch, roll);

    /// <summary>Makes what follows larger or smaller.</summary>
    public Spot Sized(float size)
    {
        var back = new Spot(this, m_frame);
        m_frame = Matrix4x4.CreateScale(size) * m_frame;
        return back;
    }

    /// <summary>Puts the bench back where it was.</summary>
    public readonly struct Spot(Carver bench, Matrix4x4 old) : IDisposable
    {
        public void Dispose() => bench.m_frame = old;
    }

    /// <summary>Where a point of the present frame lies in the whole place.</summary>
    public Vector3 There(Vector3 p) => Vector3.Transform(p, m_frame);

    /// <summary>Notes a light for the dusk.</summary>
    public void Shine(Vector3 at, float reach)
    {
        if (!Bare) Lamps.Add((There(at), reach));
    }

    // ---- paint

    /// <summary>Takes a paint; it runs from dark at the foot to light at the head.</summary>
    public void Dip(Paint p, float low, float high)
    {
        m_coat = Bare ? Timber(p) : p;
        m_foot = low;
        m_head = high;
    }

    /// <summary>Bare wood, as light as the paint would have been.</summary>
    static Paint Timber(Paint p)
    {
        float light = Math.Clamp(Vector3.Dot(p.Top, new(.35f, .5f, .15f)), 0, 1);
        var wood = Vector3.Lerp(Paint.Hex("#A8794C"), Paint.Hex("#F0D5A6"), light);
        return new Paint(wood, Vector3.Lerp(wood * .66f, Paint.Hex("#7A4A3A"), .2f), 0, .15f);
    }

    /// <summary>The colour at a height of the part; worn edges show lighter wood.</summary>
    Vector3 Tone(float y, float worn)
    {
        float t = m_head > m_foot ? Math.Clamp((y - m_foot) / (m_head - m_foot), 0, 1) : 1;
        var c = Vector3.Lerp(m_coat.Low, m_coat.Top, .25f + .75f * t * t * (3 - 2 * t)) * m_tint;
        return worn <= 0 ? c : Vector3.Lerp(c, Vector3.Min(c * 1.25f + new Vector3(.10f, .09f, .07f), Vector3.One), worn * .8f);
    }

    // ---- faces: corners run counter-clockwise as seen from outside

    void Corner(Vector3 p, Vector3 normal, float worn)
    {
        Model.Indices.Add(Model.Vertices.Count);
        Model.Vertices.Add(new Vertex
        {
            Place = Vector3.Transform(p, m_frame), Normal = normal, Colour = Tone(p.Y, worn), Shade = 1, Share = 1, Stays = Stay,
            Metal = m_coat.Metal, Gloss = m_coat.Gloss, Glow = m_coat.Glow, Team = m_coat.Team
        });
    }

    /// <summary>A three-cornered face; every cut takes the paint a little differently.</summary>
    public void Tri(Vector3 a, Vector3 b, Vector3 c, float wa = 0, float wb = 0, float wc = 0)
    {
        var cross = Vector3.Cross(b - a, c - a);
        if (cross.LengthSquared() < 1e-14f) return;
        var normal = Vector3.Normalize(Vector3.TransformNormal(cross, m_frame));
        m_tint = 1 + Any(-.045f, .045f);
        Corner(a, normal, wa);
        Corner(b, normal, wb);
        Corner(c, normal, wc);
    }

    /// <summary>A four-cornered face; its first edge and its last may be worn.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float first = 0, float last = 0)
    {
        var cross = Vector3.Cross(c - a, d - b);
        if (cross.LengthSquared() < 1e-14f) return;
        var normal = Vector3.Normalize(Vector3.TransformNormal(cross, m_frame));
        m_tint = 1 + Any(-.045f, .045f);
        int at = Model.Vertices.Count;
        Corner(a, normal, first);
        Corner(b, normal, first);
        Corner(c, normal, last);
        Corner(d, normal, last);
        Model.Indices.RemoveRange(Model.Indices.Count - 4, 4);
        Model.Indices.AddRange([at, at + 1, at + 2, at, at + 2, at + 3]);
    }

    /// <summary>A flat face with any number of corners.</summary>
    public void Fan(IReadOnlyList<Vector3> c, float worn = 0)
    {
        if (c.Count < 3) return;
        var cross = Vector3.Zero;
        for (int i = 2; i < c.Count; i++) cross += Vector3.Cross(c[i - 1] - c[0], c[i] - c[0]);
        if (cross.LengthSquared() < 1e-14f) return;
        var normal = Vector3.Normalize(Vector3.TransformNormal(cross, m_frame));
        m_tint = 1 + Any(-.045f, .045f);
        int at = Model.Vertices.Count;
        foreach (var p in c) Corner(p, normal, worn);
        Model.Indices.RemoveRange(Model.Indices.Count - c.Count, c.Count);
        for (int i = 2; i < c.Count; i++) Model.Indices.AddRange([at, at + i - 1, at + i]);
    }

    /// <summary>Adds a mesh from the shared tools (loft, plate, clay) in the present frame.</summary>
    public void Add(Model made, Paint p, float crisp = 30)
    {
        int at = Model.Vertices.Count;
        var m = made.Facet(crisp).Colour(Bare ? Timber(p) : p);
        foreach (var corner in m.Vertices)
        {
            var q = corner;
            q.Place = Vector3.Transform(q.Place, m_frame);
            q.Normal = Vector3.Normalize(Vector3.TransformNormal(q.Normal, m_frame));
            q.Bone = q.Other = 0;
            q.Share = 1;
            Model.Vertices.Add(q);
        }
        foreach (int i in m.Indices) Model.Indices.Add(at + i);
    }
}
