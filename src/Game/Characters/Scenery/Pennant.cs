/*
 * Builds a flag from a skinned mesh, a chain of bones and three looping clips. The mesh bends with
 * the bones and the player moves them, while UnitFlagRandomEffect adds the clips to the player on
 * its first frame and picks among them. Skeleton, mesh and poses all count on BONES and must
 * agree.
 */
namespace Quarnel;

/// <summary>A long pointed flag that flies from its node along x.</summary>
public static class Pennant
{
    const int BONES = 6, MOMENTS = 24;
    const float LENGTH = 3.2f, HEIGHT = 1.15f, LINK = LENGTH / BONES;

    public static void Dress(Node node, Vector4 colour)
    {
        var cloth = node.Add<SkinRenderer>();
        cloth.Mesh = Cloth(colour);
        cloth.Shared = [new Material(new Shader(Shader.FIGURE))];

        var player = node.Add<ClipPlayer>();
        // The numbers -1 to 4 tie each bone to the one before it and leave the first without one.
        player.Skeleton = new(
            [.. Enumerable.Range(0, BONES).Select(bone => $"cloth{bone}")],
            [.. Enumerable.Range(-1, BONES)],
            [.. Enumerable.Range(0, BONES).Select(bone => Link(bone, 0, 0))]);

        var wind = node.Add<UnitFlagRandomEffect>();
        wind.flagAnimation = player;
        wind.clips =
        [
            Wave("Breeze", 1.5f, swing: 22, droop: 3),
            Wave("Gust", 0.8f, swing: 27, droop: 0),
            Wave("Lull", 2.4f, swing: 15, droop: 8),
        ];
    }

    /// <summary>
    /// Rest and clips share this, so the links keep their length. Turns add up along the chain: a
    /// droop of 8 on bones 1 to 5 makes 40 at the last.
    /// </summary>
    static BonePose Link(int bone, float swing, float droop) => new(Turn.By(0, swing, -droop), new Vector3(bone == 0 ? 0 : LINK, 0, 0));

    /// <summary>A ripple that runs from the pole to the tip.</summary>
    static AnimationClip Wave(string name, float seconds, float swing, float droop) => new(seconds, loops: true)
    {
        Name = name,
        Poses =
        [
            .. from moment in Enumerable.Range(0, MOMENTS + 1)
               from bone in Enumerable.Range(0, BONES)
               let ripple = MathF.Sin(MathF.Tau * moment / MOMENTS - 1.1f * bone)
               select Link(bone, ripple * swing * (0.5f + bone / 5f), bone == 0 ? 0 : droop),
        ],
    };

    /// <summary>Both faces, each a strip with an upper and a lower corner at every joint.</summary>
    static Mesh Cloth(Vector4 colour)
    {
        List<Corner> corners = [];
        List<int> indices = [];
        foreach (var face in (int[])[-1, 1])
        {
            // Seven joints bound six panels, so the last joint adds corners but no panel.
            for (var joint = 0; joint <= BONES; joint++)
            {
                var first = corners.Count;
                corners.Add(CornerAt(joint, 1, face, colour));
                corners.Add(CornerAt(joint, -1, face, colour));
                if (joint == BONES) continue;
                int[] panel = [first, first + 2, first + 1, first + 1, first + 2, first + 3];
                // The second face lists its corners the other way round, so that its front points
                // to the other side.
                indices.AddRange(face < 0 ? panel : Enumerable.Reverse(panel));
            }
        }
        return new([.. corners], [.. indices.Select(index => (ushort)index)]);
    }

    /// <summary>
    /// The height shrinks to 0 at joint 6, the tip. Joint 3 hangs on bones 2 and 3; the ends are
    /// clamped to bones 0 and 5.
    /// </summary>
    static Corner CornerAt(int joint, int edge, int face, Vector4 colour) => new()
    {
        Place = new(joint * LINK, edge * HEIGHT / 2 * (1 - (float)joint / BONES), 0),
        Normal = new(0, 0, face),
        Colour = colour,
        Bones = new(Math.Max(joint - 1, 0), Math.Min(joint, BONES - 1), 0.5f, 0),
    };
}
