using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>Where a camera stands, what it looks at, and its vertical field of view.</summary>
public readonly record struct Lens(Vector3 Eye, Vector3 At, float Fov)
{
    /// <summary>A direction: yaw 0 looks towards the viewer, 90 to the right; pitch up.</summary>
    public static Vector3 Towards(float yaw, float pitch)
    {
        (yaw, pitch) = (yaw * PI / 180, pitch * PI / 180);
        return new(Sin(yaw) * Cos(pitch), Sin(pitch), Cos(yaw) * Cos(pitch));
    }

    /// <summary>A point in the picture: 0 to 1 from the left and from the top.</summary>
    public Vector2 See(Vector3 p, float aspect = 16f / 9)
    {
        var ahead = Vector3.Normalize(At - Eye);
        var right = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY));
        var up = Vector3.Cross(right, ahead);
        float tall = Tan(Fov * PI / 360), deep = Vector3.Dot(p - Eye, ahead);
        if (deep < .01f) return new(-9, -9);
        return new(.5f + Vector3.Dot(p - Eye, right) / (deep * tall * aspect * 2), .5f - Vector3.Dot(p - Eye, up) / (deep * tall * 2));
    }
}
