/*
 * Mixes the poses of an animator's layers into one and hands it to the skinned renderers and
 * carried nodes below the figure. Write runs the whole path: each layer's clip is sampled and
 * faded, laid over the layers before it, led from parent to figure space and turned into three
 * rows a bone. StatePlayer calls Hold on entering a state, so that the fade has a pose to start
 * from. m_pose can be the only layer's own array and m_rows a renderer's, and checks for the same
 * array then spare the copy.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Brings the states of an animator onto the figure's meshes and onto what its bones carry.</summary>
sealed class Poser
{
    readonly record struct Skin(SkinRenderer Renderer, int[]? Bones);       // null: the skeleton's own order
    readonly record struct Carried(Node Node, int Bone);

    readonly Skeleton m_skeleton;
    readonly BonePose[] m_pose;
    readonly BonePose[][] m_layers, m_held;     // each layer's pose, and the one it left
    readonly bool[]?[] m_masks;
    readonly Vector4[] m_rows;                  // where it goes, the first mesh's own
    readonly Skin[] m_skins;
    readonly Carried[] m_carried;
    bool m_hasPose;

    public Poser(Node figure, Skeleton skeleton, StatePlayer[] layers)
    {
        m_skeleton = skeleton;
        m_layers = [.. layers.Select(_ => skeleton.Rest.ToArray())];
        m_pose = layers.Length == 1 ? m_layers[0] : [.. skeleton.Rest];
        m_held = [.. layers.Select(_ => skeleton.Rest.ToArray())];
        m_masks = [.. layers.Select(layer => layer.Source.Bones.Length > 0 ? Mask(layer.Source.Bones) : null)];
        m_skins = [.. figure.GetAllDown<SkinRenderer>(inactiveToo: true).Where(renderer => renderer.Mesh.OrNone() is not null).Select(Bind)];
        // When no mesh keeps the skeleton's order, FirstOrDefault gives a Skin without a Renderer,
        // and the rows get an array of their own.
        m_rows = m_skins.FirstOrDefault(skin => skin.Bones is null).Renderer?.Pose ?? new Vector4[skeleton.Count * 3];
        m_carried =
        [
            .. figure.GetAllDown<BoneAnchor>(inactiveToo: true)
                .Select(anchor => new Carried(anchor.Node, skeleton.Find(anchor.bone)))
                .Where(carried => carried.Bone >= 0),
        ];
    }

    /// <summary>Somebody sees the figure, or it has never been posed.</summary>
    public bool IsAwaited
    {
        get
        {
            if (!m_hasPose) return true;
            foreach (ref readonly var skin in m_skins.AsSpan()) if (skin.Renderer.IsSeen) return true;
            return false;
        }
    }

    /// <summary>Keeps a layer's pose of this moment, for the next state to fade from.</summary>
    public void Hold(int layer) => m_layers[layer].CopyTo(m_held[layer], 0);

    public void Write(StatePlayer[] layers)
    {
        // Lay sets it again. If no layer yields a pose, the renderers keep their last rows and
        // IsAwaited stays true.
        m_hasPose = false;
        for (var i = 0; i < layers.Length; i++) if (Read(layers[i], i)) Lay(layers[i], i);
        if (!m_hasPose) return;
        Span<BonePose> standing = stackalloc BonePose[m_skeleton.Count];
        m_skeleton.Stand(m_pose, standing);
        m_skeleton.Bend(standing, m_rows);
        foreach (ref readonly var skin in m_skins.AsSpan()) Write(skin);
        foreach (ref readonly var carried in m_carried.AsSpan()) Carry(carried, standing[carried.Bone]);
    }

    bool Read(StatePlayer player, int layer)
    {
        if (player.Clip is not { } clip || !clip.Sample(player.Share, m_layers[layer])) return false;
        // The mix replaces the layer's own pose, so a Hold in the middle of a fade keeps the
        // blend, not the bare clip.
        if (player.Fade < 1) BonePose.Mix(m_held[layer], m_layers[layer], player.Fade, m_layers[layer]);
        return true;
    }

    void Lay(StatePlayer player, int layer)
    {
        var from = m_layers[layer];
        var mask = m_masks[layer];
        var weight = player.Source.Weight;
        m_hasPose = true;
        if (from == m_pose) return;
        if (mask is null && weight >= 1)
        {
            from.CopyTo(m_pose, 0);
            return;
        }
        // An x of 2 from below and 6 here gives 3 at weight 0.25; bones outside the mask keep what
        // lies below.
        for (var i = 0; i < from.Length; i++)
            if (mask is null || mask[i]) m_pose[i] = BonePose.Mix(m_pose[i], from[i], weight);
    }

    void Write(in Skin skin)
    {
        var pose = skin.Renderer.Pose;
        if (skin.Bones is not { } bones)
        {
            if (pose != m_rows) m_rows.CopyTo(pose, 0);
            return;
        }
        // If the mesh's bone 2 is the skeleton's bone 5, rows 15 to 17 go to 6 to 8.
        for (var i = 0; i < bones.Length; i++) m_rows.AsSpan(bones[i] * 3, 3).CopyTo(pose.AsSpan(i * 3));
    }

    /// <summary>
    /// The bone stands in figure space, which fits a local place only because the node is a child
    /// of the animator's. The bone's size in w is not passed on.
    /// </summary>
    static void Carry(in Carried carried, in BonePose bone)
    {
        carried.Node.LocalPosition = bone.Place.AsVector3();
        carried.Node.LocalRotation = bone.Turn;
    }

    bool[] Mask(string[] bones)
    {
        var mask = new bool[m_skeleton.Count];
        // One pass reaches whole branches because parents come before children: with parents -1,
        // 0, 1 and only bone 1 named, the mask is false, true, true.
        for (var i = 0; i < mask.Length; i++)
            mask[i] = bones.Contains(m_skeleton.Bones[i]) || m_skeleton.Parents[i] >= 0 && mask[m_skeleton.Parents[i]];
        return mask;
    }

    Skin Bind(SkinRenderer renderer)
    {
        var names = renderer.Mesh!.Bones;
        var isOwnOrder = names.Length == 0 || names.SequenceEqual(m_skeleton.Bones);
        renderer.Pose = new Vector4[(isOwnOrder ? m_skeleton.Count : names.Length) * 3];
        // A name the skeleton lacks falls back to bone 0.
        return new(renderer, isOwnOrder ? null : [.. names.Select(name => Math.Max(0, m_skeleton.Find(name)))]);
    }
}
