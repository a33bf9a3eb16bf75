using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Directions and lines on the ground.</summary>
public static class Vectors
{
    /// <summary>Of length 1; what is too short to have a direction becomes zero.</summary>
    public static Vector3 Unit(this Vector3 v) => v.LengthSquared() > 1e-10f ? Vector3.Normalize(v) : default;

    public static Vector3 Flat(this Vector3 v) => v with { Y = 0 };

    /// <summary>Turned round the up axis: 90 degrees carry z onto x, and exactly so.</summary>
    public static Vector3 Yawed(this Vector3 v, float degrees)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return new(v.X * cos + v.Z * sin, v.Y, v.Z * cos - v.X * sin);
    }

    /// <summary>Never past the goal.</summary>
    public static Vector3 MovedTowards(this Vector3 from, Vector3 goal, float step)
    {
        var way = goal - from;
        var length = way.Length();
        return length <= step || length == 0 ? goal : from + way * (step / length);
    }

    /// <summary>In degrees, 0 to 180; 0 if either has no direction.</summary>
    public static float AngleTo(this Vector3 from, Vector3 to) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)));

    /// <summary>Whether two stretches meet when seen from above. Parallel ones never do.</summary>
    public static bool CrossOnGround(Vector3 start, Vector3 end, Vector3 otherStart, Vector3 otherEnd)
    {
        var way = end - start;
        var otherWay = otherEnd - otherStart;
        var spread = Wedge(way, otherWay);
        if (MathF.Abs(spread) < 1e-4f) return false;
        var along = Wedge(otherStart - start, otherWay) / spread;
        var alongOther = Wedge(otherStart - start, way) / spread;
        return along is >= 0 and <= 1 && alongOther is >= 0 and <= 1;
    }

    static float Wedge(Vector3 a, Vector3 b) => a.X * b.Z - a.Z * b.X;
}
