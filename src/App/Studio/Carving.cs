/*
 * Collects triangles into corner and index lists, which ToMesh copies into a mesh.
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
        // For (0,0,0), (1,0,0), (0,1,0) this gives (0,0,-1). Three places on one line have no
        // normal.
        var normal = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        foreach (var place in (ReadOnlySpan<Vector3>)[a, b, c])
        {
            // Corners are not shared, as each carries its face's normal; the index type allows
            // 65,536.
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
}
