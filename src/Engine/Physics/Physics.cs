using System.Numerics;

namespace Quarnel.Engine;

public struct Hit
{
    public Collider Collider;
    public Vector3 Point;
    public float Distance;
}

/// <summary>Rays through the scene. They meet the live colliders of a mask, triggers too, where those stand now; a shape that holds the ray's start is not met.</summary>
public static class Physics
{
    /// <summary>The pull of the earth on bodies that feel it.</summary>
    public static Vector3 Gravity => new(0, -9.81f, 0);

    /// <summary>The nearest hit.</summary>
    public static bool Cast(Ray ray, float length, int mask, out Hit hit)
    {
        hit = default;
        return World.State<Colliders>().Cast(Unit(ray), length, mask, ref hit);
    }

    /// <summary>Fills in the nearest hits, nearest first, and answers how many; those that find no room are left out.</summary>
    public static int CastAll(Ray ray, float length, int mask, Span<Hit> into) => World.State<Colliders>().CastAll(Unit(ray), length, mask, into);

    static Ray Unit(Ray ray) => ray with { Direction = Vector3.Normalize(ray.Direction) };
}
