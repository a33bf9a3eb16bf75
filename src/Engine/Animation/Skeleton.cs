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
        (Bones, Parents, Rest) = (bones, parents, rest);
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
            var turn = Matrix4x4.CreateFromQuaternion(now.Turn * Quaternion.Conjugate(built.Turn)) * now.Place.W;
            var shift = now.Place.AsVector3() - Vector3.TransformNormal(built.Place.AsVector3(), turn);
            rows[i * 3] = new(turn.M11, turn.M21, turn.M31, shift.X);
            rows[i * 3 + 1] = new(turn.M12, turn.M22, turn.M32, shift.Y);
            rows[i * 3 + 2] = new(turn.M13, turn.M23, turn.M33, shift.Z);
        }
    }

    /// <summary>The rows of a clip's moment, for those who bake movements.</summary>
    public Vector4[] Bend(AnimationClip clip, float share)
    {
        var (pose, standing, rows) = (new BonePose[Count], new BonePose[Count], new Vector4[Count * 3]);
        if (!clip.Sample(share, pose)) Rest.CopyTo(pose, 0);
        Stand(pose, standing);
        Bend(standing, rows);
        return rows;
    }
}
