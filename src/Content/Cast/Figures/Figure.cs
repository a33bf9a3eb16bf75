using System.Numerics;

namespace Quarnel.Content;

/// <summary>How a piece follows the figure: two bones and the share of the first one.</summary>
public delegate (string Bone, string Other, float Share) Follow(Vector3 place);

/// <summary>A figure in the making: a list of parts on the bones of a rig, with colours and sizes.</summary>
public sealed partial class Figure(Rig rig, float bulk = 1)
{
    readonly List<Func<Model>> m_parts = [];
    readonly Lock m_carving = new();
    readonly Model m_model = new();
    readonly List<int> m_ends = [];
    List<int> m_whole = [];

    public Rig Rig { get; } = rig;

    /// <summary>It is carved when first asked for, which takes seconds.</summary>
    public Model Model => Carved().m_model;

    /// <summary>What was put on ready-made, such as tools; known without carving.</summary>
    public List<Model> Pieces { get; } = [];

    /// <summary>.94 lean, 1.14 heavy.</summary>
    public float Bulk { get; } = bulk;
    public bool IsWoman { get; set; }
    public float Belly { get; set; }

    /// <summary>Where the vertices of each part end, in the order the parts were put on.</summary>
    public List<int> Ends => Carved().m_ends;

    /// <summary>What lighter models do with parts, by their number.</summary>
    public Dictionary<int, string> Tags { get; } = [];

    /// <summary>Its bones move apart, so that one can look into it.</summary>
    public bool Opens { get; init; }

    /// <summary>All triangles, also those that nothing can see: closed shapes whittle better.</summary>
    public List<int> Whole => Carved().m_whole;

    public static Figure Man(float bulk = 1, string more = "") => new(new Stature { Shoulder = Shoulders(.215f, bulk), More = more }.Rig(), bulk);
    public static Figure Woman(float bulk = 1, string more = "") =>
        new(new Stature { Shoulder = Shoulders(.178f, bulk), Throat = .028f, More = more }.Rig(), bulk) { IsWoman = true };

    static float Shoulders(float width, float bulk) => width * (.35f + .65f * bulk);

    public Clay Clay(Paint paint, float cell = .015f, float blend = .03f) => new Clay(Rig, paint, cell, blend).Carve(.0022f, 14);

    public Figure Put(Clay clay)
    {
        m_parts.Add(clay.Build);
        return this;
    }

    /// <summary>Puts a made piece on a bone; "arm*" means on both sides.</summary>
    /// <param name="crisp">Edges sharper than this stay crisp.</param>
    /// <param name="follow">For what bends: which bones move a point. Points are given as the figure stands when it is built.</param>
    public Figure Put(string bone, Model piece, Paint paint, Vector3 at = default, Vector3 turn = default, float crisp = 38, Follow? follow = null)
    {
        piece = piece.Moved(Craft.Rotation(turn) * Matrix4x4.CreateTranslation(at)).Facet(crisp).Colour(paint);
        foreach (var (side, mirrored) in Rig.Sides(bone))
        {
            var part = piece.Moved(Rig.Bind[side], mirrored);
            for (int i = 0; i < part.Vertices.Count; i++) part.Vertices[i] = Tied(part.Vertices[i], side, follow);
            m_parts.Add(() => part);
            Pieces.Add(part);
        }
        return this;
    }

    Vertex Tied(Vertex vertex, int bone, Follow? follow)
    {
        if (follow is null) return vertex with { Bone = bone, Other = bone, Share = 1 };
        var (first, other, share) = follow(vertex.Place);
        return vertex with { Bone = Rig[first], Other = Rig[other], Share = Math.Clamp(share, 0, 1) };
    }

    /// <summary>A thing in a hand: built along +y with the grip at 0, held so that it points forward from the fist.</summary>
    public Figure Tool(string bone, Model piece, Paint paint, Vector3 at = default, Vector3 turn = default, float crisp = 30) =>
        Put(bone, piece.Moved(Craft.Rotation(turn) * Matrix4x4.CreateTranslation(at) * Matrix4x4.CreateRotationX(MathF.PI / 2)), paint, crisp: crisp);

    /// <summary>Says of the last part: "eye" becomes a bead on soldiers, "fine" is left off in the distance, "keep" stays whatever the budget.</summary>
    public Figure Tag(string what)
    {
        Tags[m_parts.Count - 1] = what;
        return this;
    }

    /// <summary>Makes all parts, side by side, and bakes the shade between them.</summary>
    Figure Carved()
    {
        lock (m_carving)
        {
            if (m_ends.Count == m_parts.Count) return this;
            var made = new Model[m_parts.Count];
            Parallel.For(0, made.Length, i => made[i] = m_parts[i]());
            foreach (var part in made)
            {
                m_model.Add(part);
                m_ends.Add(m_model.Vertices.Count);
            }
            m_whole = [.. m_model.Indices];
            if (Opens) BakeApart();
            else Shading.Bake(m_model, 48, .5f, prune: true);
            return this;
        }
    }

    /// <summary>What a lid covers keeps its faces and gets its light.</summary>
    void BakeApart()
    {
        var triangles = m_model.Indices.Chunk(3).ToLookup(corners => m_model.Vertices[corners[0]].Bone, static corners => corners);
        m_model.Indices.Clear();
        foreach (var part in triangles)
        {
            var alone = Shading.Bake(new() { Vertices = [.. m_model.Vertices], Indices = [.. part.SelectMany(static corners => corners)] }, 48, .5f, prune: true);
            m_model.Indices.AddRange(alone.Indices);
            foreach (var corner in alone.Indices.Distinct()) m_model.Vertices[corner] = alone.Vertices[corner];
        }
    }
}
