/*
 * Gathers coloured triangles into corner and index lists that ToMesh copies into a mesh. Post
 * builds on Triangle, and both only add, so one Carving can hold several shapes.
 */
using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Puts plain flat-cut models together.</summary>
sealed class Carving
{
    readonly List<Corner> m_corners = [];
    readonly List<ushort> m_indices = [];

    public Mesh ToMesh() => new([.. m_corners], [.. m_indices]);

    /// <summary>Corners run counter-clockwise as seen from outside.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 colour, int bone = 0, float team = 0)
    {
        // Taking c before b turns the normal outward for this winding. Corners on one line have no
        // normal and give NaN.
        var normal = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        foreach (var place in (ReadOnlySpan<Vector3>)[a, b, c])
        {
            // Corners are not shared, so each triangle keeps its own flat normal. The 16-bit index
            // reaches 65,536 corners; a post with 8 sides takes 96.
            m_indices.Add((ushort)m_corners.Count);
            m_corners.Add(new()
            {
                Place = place,
                Normal = normal,
                Colour = new(colour, 1),
                Surface = new(0, .2f, 0, team),
                Bones = new(bone, bone, 1, 0),
            });
        }
    }

    /// <summary>A tapered, closed post.</summary>
    public void Post(Vector3 foot, Vector3 top, float footRadius, float topRadius, Vector3 colour, int bone = 0, float team = 0, int sides = 8)
    {
        var axis = Vector3.Normalize(top - foot);
        // The helper axis must not run along the post, or the cross product is zero. A post
        // straight up gets x = (1, 0, 0) and y = (0, 0, -1).
        var x = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Z) > .9f ? Vector3.UnitX : Vector3.UnitZ));
        var y = Vector3.Cross(axis, x);
        Vector3 Rim(int side) => x * MathF.Cos(side * MathF.Tau / sides) + y * MathF.Sin(side * MathF.Tau / sides);
        for (var i = 0; i < sides; i++)
        {
            var (a, b) = (foot + Rim(i) * footRadius, foot + Rim(i + 1) * footRadius);
            var (c, d) = (top + Rim(i + 1) * topRadius, top + Rim(i) * topRadius);
            Triangle(a, c, b, colour, bone, team);
            Triangle(a, d, c, colour, bone, team);
            Triangle(foot, a, b, colour, bone, team);
            Triangle(top, c, d, colour, bone, team);
        }
    }
}
