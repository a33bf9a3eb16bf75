/*
 * Bakes a mesh under two poses and compares each corner read back with the same corner moved by
 * its bone's matrix. The expected values come from Matrix4x4 directly, so they do not depend on
 * the baking.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class BakedMotionTests
{
    [Theory]
    [InlineData(5)]
    [InlineData(BakedMotion.WIDEST + 3)]     // goes on in a second block of rows
    public void A_baked_corner_comes_back_where_the_pose_put_it(int corners)
    {
        // The 1.1 keeps z from being zero. With 1, corner 52 would have the normal (0, 0, 0),
        // which cannot be normalized.
        var mesh = new Mesh([.. Enumerable.Range(0, corners).Select(i => new Corner
        {
            Place = new(i % 7, i % 3, -i % 5),
            Normal = Vector3.Normalize(new(i % 7 - 3, i % 5 - 2, i % 3 - 1.1f)),
            Bones = new(0, 1, i % 2, 0),
        })], []);
        Vector4[][] poses = [Pose(0), Pose(1.3f)];
        var baked = BakedMotion.Bake(mesh, poses, 30);

        for (var frame = 0; frame < poses.Length; frame++)
            for (var i = 0; i < corners; i++)
            {
                var bone = i % 2 == 1 ? Matrix4x4.Identity : Bone(frame * 1.3f);
                var (place, normal) = baked.Read(frame, i);
                Assert.InRange(Vector3.Distance(place, Vector3.Transform(mesh.Corners[i].Place, bone)), 0, 1e-3f);
                // A dot product near 1 checks direction and length together.
                Assert.InRange(Vector3.Dot(normal, Vector3.TransformNormal(mesh.Corners[i].Normal, bone)), .998f, 1.002f);
            }
    }

    /// <summary>The second bone turns and moves, the first rests; corners with weight 1 follow the first.</summary>
    static Vector4[] Pose(float angle) => [.. Rows(Matrix4x4.Identity), .. Rows(Bone(angle))];

    static Matrix4x4 Bone(float angle) => Matrix4x4.CreateRotationY(angle) * Matrix4x4.CreateTranslation(angle, 2, 0);

    /// <summary>
    /// Each vector holds one column of the matrix with the translation last, so a dot product with
    /// (x, y, z, 1) gives one coordinate.
    /// </summary>
    static Vector4[] Rows(Matrix4x4 m) => [new(m.M11, m.M21, m.M31, m.M41), new(m.M12, m.M22, m.M32, m.M42), new(m.M13, m.M23, m.M33, m.M43)];
}
