using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Cuts a mesh, as it stands, into pieces of neighbouring triangles.</summary>
static class Splinter
{
    /// <summary>The pose of what has one bone at rest.</summary>
    public static Vector4[] Unbent => [Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ];

    /// <summary>Each piece lies round its own middle, whose place in the world comes with it.</summary>
    public static IEnumerable<(Vector3 Place, Mesh Mesh)> Cut(Mesh mesh, Vector4[] pose, Matrix4x4 toWorld, int count)
    {
        var corners = mesh.Corners.Select(corner => Stand(corner, pose, toWorld)).ToArray();
        var triangles = mesh.Indices.Chunk(3).ToArray();
        if (triangles.Length == 0) return [];
        Vector3 Middle(ushort[] t) => (corners[t[0]].Place + corners[t[1]].Place + corners[t[2]].Place) / 3;
        count = Math.Min(count, triangles.Length);
        var seeds = Enumerable.Range(0, count).Select(i => Middle(triangles[i * triangles.Length / count])).ToArray();
        return triangles.GroupBy(t => Enumerable.Range(0, count).MinBy(i => Vector3.DistanceSquared(seeds[i], Middle(t))))
            .Select(piece => Gather([.. piece.SelectMany(t => t.Select(i => corners[i]))]));
    }

    static Corner Stand(Corner corner, Vector4[] pose, in Matrix4x4 toWorld)
    {
        var isBent = pose.Length > 0;
        var (place, normal) = isBent ? (Skinning.Place(corner, pose), Skinning.Normal(corner, pose)) : (corner.Place, corner.Normal);
        corner.Place = Vector3.Transform(place, toWorld);
        corner.Normal = Vector3.Normalize(Vector3.TransformNormal(normal, toWorld));
        corner.Bones = new(0, 0, 1, corner.Bones.W);
        return corner;
    }

    /// <summary>The shell gets an inner side, or it could be looked through from behind.</summary>
    static (Vector3, Mesh) Gather(Corner[] outside)
    {
        var middle = outside.Aggregate(Vector3.Zero, (sum, corner) => sum + corner.Place) / outside.Length;
        for (var i = 0; i < outside.Length; i++) outside[i].Place -= middle;
        var inside = outside.Select(corner => corner with { Normal = -corner.Normal }).Reverse();
        return (middle, new([.. outside, .. inside], [.. Enumerable.Range(0, outside.Length * 2).Select(i => (ushort)i)]));
    }
}
