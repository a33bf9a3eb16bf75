using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Where a bone stands within its parent.</summary>
/// <param name="Turn">Its rotation.</param>
/// <param name="Place">Its joint in x, y and z; w swells what hangs on this bone alone: 1 as modelled, 0 gone.</param>
public readonly record struct BonePose(Quaternion Turn, Vector4 Place)
{
    public BonePose(Quaternion turn, Vector3 place, float size = 1) : this(turn, new Vector4(place, size)) { }

    /// <summary>Some of the one and the rest of the other, bone by bone, along the shorter way.</summary>
    public static void Mix(ReadOnlySpan<BonePose> from, ReadOnlySpan<BonePose> to, float share, Span<BonePose> into)
    {
        for (var i = 0; i < into.Length; i++) into[i] = Mix(from[i], to[i], share);
    }

    public static BonePose Mix(in BonePose from, in BonePose to, float share)
    {
        var turn = to.Turn * (Quaternion.Dot(from.Turn, to.Turn) < 0 ? -share : share) + from.Turn * (1 - share);
        return new(Quaternion.Normalize(turn), from.Place + (to.Place - from.Place) * share);
    }
}

/// <summary>The bones of a figure, parents before their children, in the pose in which its mesh was built.</summary>
public sealed class Skeleton : Asset
{
    readonly BonePose[] m_built;    // the rest pose seen from the figure

    public Skeleton(string[] bones, int[] parents, BonePose[] rest)
    {
        Bones = bones;
        Parents = parents;
        Rest = rest;
        m_built = new BonePose[bones.Length];
        Stand(rest, m_built);
    }

    public string[] Bones { get; }
    public int[] Parents { get; }       // -1 for a bone at the top
    public BonePose[] Rest { get; }

    public int Count => Bones.Length;

    /// <summary>-1 when there is none of that name.</summary>
    public int Find(string bone) => Array.IndexOf(Bones, bone);

    /// <summary>From where each bone stands within its parent to where it stands within the figure.</summary>
    public void Stand(ReadOnlySpan<BonePose> pose, Span<BonePose> standing)
    {
        for (var i = 0; i < standing.Length; i++)
        {
            ref readonly var own = ref pose[i];
            if (Parents[i] < 0)
            {
                standing[i] = own;
                continue;
            }
            ref readonly var parent = ref standing[Parents[i]];
            var place = parent.Place.AsVector3() + Vector3.Transform(own.Place.AsVector3(), parent.Turn);
            standing[i] = new(parent.Turn * own.Turn, new Vector4(place, own.Place.W));
        }
    }

    /// <summary>Three rows for each bone that lead from the mesh as it was built to where the bones stand now.</summary>
    public void Bend(ReadOnlySpan<BonePose> standing, Span<Vector4> rows)
    {
        for (var i = 0; i < standing.Length; i++)
        {
            ref readonly var now = ref standing[i];
            ref readonly var built = ref m_built[i];
            var q = now.Turn * Quaternion.Conjugate(built.Turn);
            var size = now.Place.W;
            var (x, y, z) = (q.X * 2 * size, q.Y * 2 * size, q.Z * 2 * size);
            var (xx, yy, zz) = (q.X * x, q.Y * y, q.Z * z);
            var (xy, xz, yz) = (q.X * y, q.X * z, q.Y * z);
            var (wx, wy, wz) = (q.W * x, q.W * y, q.W * z);
            // The built joint, with a last 0, goes to where the joint is now.
            var joint = built.Place.AsVector3().AsVector4();
            rows[i * 3] = Row(size - yy - zz, xy - wz, xz + wy, joint, now.Place.X);
            rows[i * 3 + 1] = Row(xy + wz, size - xx - zz, yz - wx, joint, now.Place.Y);
            rows[i * 3 + 2] = Row(xz - wy, yz + wx, size - xx - yy, joint, now.Place.Z);
        }
    }

    static Vector4 Row(float x, float y, float z, Vector4 joint, float place)
    {
        var row = new Vector4(x, y, z, 0);
        return row with { W = place - Vector4.Dot(row, joint) };
    }

    /// <summary>The rows of a clip's moment, for those who bake movements.</summary>
    public Vector4[] Bend(AnimationClip clip, float share)
    {
        var pose = new BonePose[Count];
        var standing = new BonePose[Count];
        var rows = new Vector4[Count * 3];
        if (!clip.Sample(share, pose)) Rest.CopyTo(pose, 0);
        Stand(pose, standing);
        Bend(standing, rows);
        return rows;
    }
}
