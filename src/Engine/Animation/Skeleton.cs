using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Where a bone stands within its parent.</summary>
/// <param name="Turn">Its rotation.</param>
/// <param name="Place">Its joint in x, y and z; w swells what hangs on this bone alone, 1 = as modelled, 0 = gone.</param>
public readonly record struct BonePose(Quaternion Turn, Vector4 Place)
{
    public BonePose(Quaternion turn, Vector3 place, float size = 1) : this(turn, new Vector4(place, size)) { }
}

/// <summary>The bones of a figure, parents before their children, in the pose in which its mesh was built.</summary>
public sealed class Skeleton(string[] bones, int[] parents, BonePose[] rest) : Asset
{
    public string[] Bones { get; } = bones;
    public int[] Parents { get; } = parents;    // -1 for a bone at the top
    public BonePose[] Rest { get; } = rest;

    public int Count => Bones.Length;

    /// <summary>-1 when there is none of that name.</summary>
    public int Find(string bone) => Array.IndexOf(Bones, bone);
}
