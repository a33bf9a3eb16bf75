using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>
/// Lighter versions of a finished figure. The knife goes on where the full model stopped:
/// what shows least goes first, until the figure fits its budget of triangles.
/// </summary>
public sealed partial class Lighter
{
    // A millimetre in the face counts like two elsewhere.
    // Weapons are thin, hands and feet small, but they hold the outline.
    float m_face = 2.2f, m_weapon = 1.8f, m_limb = 1.5f;
    const float KNOWN = 2.5f;       // the same for parts that a figure is known by

    const int CROWD = 1000;         // below this budget a figure is one of many
    const int LEAST = 6;            // triangles below which a piece has no shape
    const float CRUMB = .10f;       // a loose piece must earn this share of the triangles it needs
    const float SEAM = .10f;        // how unwillingly vertices of different bones are joined
    const float TINT = .12f;        // the same for different colours
    const float HIDDEN = .02f;      // weight of faces that something covers
    const float DEEP = .006f;       // metres that they step back
    const float COARSE = .028f;     // grid of the far skin, metres
    const float PLENTY = 7;         // square metres of surface from which that grid gets coarser

    // how far a face may turn when its corner moves (cosine): at first little, later more, but that is dearer
    static readonly float[] STEADY = { .30f, 0, -.4f };
    const double DEARER = 5;

    // the full model
    readonly Model m_full;
    readonly Rig m_rig;
    readonly List<int> m_parts, m_whole;
    HashSet<int> m_keep = new();

    // what is left of it: vertices ...
    Vector3[] m_place = [], m_colour = [];
    float[] m_light = [], m_care = [];
    double[] m_area = [];
    Quadric[] m_error = [];
    int[] m_source = [], m_part = [], m_shell = [], m_version = [];
    bool[] m_gone = [];

    // ... and triangles
    int[] m_tri = [];
    bool[] m_dead = [], m_visible = [];
    List<int>[] m_at = [];
    int m_left;

    Lighter(Model full, Rig rig, List<int> parts, List<int> whole)
    {
        m_full = full;
        m_rig = rig;
        m_parts = parts;
        m_whole = whole;
    }

    /// <summary>The same figure with at most this many triangles.</summary>
    public static Model Cut(Figure f, int budget)
    {
        if (f.Model.Triangles <= budget) return f.Model.Packed();
        bool crowd = budget < CROWD;
        if (crowd) budget -= f.Tags.Values.Count(tag => tag == "eye") * BEAD.Length / 3;
        var known = f.Tags.Where(tag => tag.Value == "keep").Select(tag => tag.Key).ToHashSet();
        var knife = new Lighter(f.Model, f.Rig, f.Ends, f.Whole) { m_keep = known };
        knife.Weld();
        knife.Measure();
        if (crowd) knife.DropParts(f.Tags.Keys.Except(known));
        knife.DropCrumbs(budget);
        // closed shapes keep better; what the others cover is cut away last and makes room, so the aim is a little high
        for (float aim = budget * 1.5f; ; aim *= .96f)
        {
            knife.Collapse((int)aim);
            var light = knife.Finish();
            if (light.Triangles <= budget) return crowd ? knife.Beads(light, f) : light;
            if (knife.m_left > aim) knife.DropPoorest();
        }
    }

    /// <summary>In a crowd an eye is a dark bead of four faces.</summary>
    Model Beads(Model light, Figure f)
    {
        const float Wide = .021f, High = .017f, Deep = .010f;
        foreach (var (part, tag) in f.Tags)
        {
            if (tag != "eye") continue;
            var pupil = m_full.Vertices[part == 0 ? 0 : m_parts[part - 1]]; // an eye begins with the middle of its pupil
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, pupil.Normal));
            var up = Vector3.Cross(pupil.Normal, side);
            int first = light.Vertices.Count;
            foreach (var (x, y, z) in new[] { (0f, 0f, Deep), (Wide, 0, 0), (0, High, 0), (-Wide, 0, 0), (0, -High, 0) })
                light.Vertices.Add(pupil with
                {
                    Place = pupil.Place + (side * x + up * y + pupil.Normal * z),
                    Colour = new(.12f, .09f, .12f), Gloss = .9f, Metal = 0, Shade = .9f
                });
            foreach (int i in BEAD) light.Indices.Add(first + i);
        }
        return light;
    }

    static readonly int[] BEAD = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 1];

    /// <summary>For the distance: one skin round everything, whittled down.</summary>
    public static Model Far(Figure f, int budget)
    {
        var plain = Plain(f);
        float area = Enumerable.Range(0, plain.Triangles).Sum(t => plain.Cross(t).Length() / 2);
        var wrap = new Wrap(plain, COARSE * Max(1, Sqrt(area / PLENTY)));
        var skin = wrap.Skin();
        var knife = new Lighter(skin, f.Rig, [skin.Vertices.Count], skin.Indices) { m_limb = 2.4f, m_weapon = 2.2f, m_face = 1.3f };
        knife.Weld();
        knife.Measure();
        knife.DropCrumbs(budget);
        for (float aim = budget * 1.25f; ; aim *= .96f)
        {
            knife.Collapse((int)aim);
            var light = knife.Finish();
            if (light.Triangles <= budget) return wrap.Paint(light);
        }
    }

    /// <summary>The figure without the parts that only matter from near.</summary>
    static Model Plain(Figure f)
    {
        var plain = new Model { Vertices = f.Model.Vertices };
        for (int i = 0; i < f.Model.Indices.Count; i += 3)
        {
            int part = f.Ends.FindIndex(end => f.Model.Indices[i] < end);
            if (f.Tags.GetValueOrDefault(part, "keep") == "keep") plain.Indices.AddRange(f.Model.Indices.GetRange(i, 3));
        }
        return plain;
    }

    Model Finish()
    {
        var light = new Model();
        for (int i = 0; i < m_place.Length; i++)
            light.Vertices.Add(m_full.Vertices[m_source[i]] with { Place = m_place[i], Colour = m_colour[i], Shade = m_light[i] });
        for (int t = 0; t < m_dead.Length; t++) if (!m_dead[t]) light.Indices.AddRange(m_tri[(t * 3)..(t * 3 + 3)]);
        return Bare(light.Packed()).Facet(34).Packed();
    }

    /// <summary>Without the triangles that no ray can leave.</summary>
    static Model Bare(Model model)
    {
        var rays = new RayTree(model);
        var seen = new bool[model.Triangles];
        Parallel.For(0, seen.Length, t => seen[t] = IsSeen(model, t, rays));
        var bare = new Model { Vertices = model.Vertices };
        for (int t = 0; t < seen.Length; t++) if (seen[t]) bare.Indices.AddRange(model.Indices.GetRange(t * 3, 3));
        return bare;
    }

    static bool IsSeen(Model model, int triangle, RayTree rays)
    {
        const int Rays = 24;
        const float Reach = .5f;
        var normal = model.Cross(triangle);
        if (normal.LengthSquared() < 1e-16f) return false;
        normal = Vector3.Normalize(normal);
        Vector3 Place(int j) => model.Vertices[model.Indices[triangle * 3 + j]].Place;
        Vector3 a = Place(0), b = Place(1), c = Place(2);
        for (int k = 0; k < Rays; k++)
        {
            // spread over the face as well as over the sky
            float u = (k * .7548777f + .1f) % 1, v = (k * .5698403f + .3f) % 1;
            if (u + v > 1) (u, v) = (1 - u, 1 - v);
            var from = a + (b - a) * u + (c - a) * v + normal * .002f;
            if (!rays.Meets(from, Shading.Spread(normal, (k + .5f) / Rays, k * .618034f % 1), Reach)) return true;
        }
        return false;
    }
}
