using System.Numerics;

namespace Quarnel.Engine;

/// <summary>What places and directions need beyond the library's own.</summary>
public static class Vectors
{
    const float SHORTEST = 1e-5f;

    /// <summary>Of length 1; zero for what has no direction.</summary>
    public static Vector3 Normalized(this Vector3 vector)
    {
        var length = vector.Length();
        return length > SHORTEST ? vector / length : Vector3.Zero;
    }

    /// <summary>Without its height.</summary>
    public static Vector3 Flat(this Vector3 vector) => vector with { Y = 0 };

    /// <summary>Never past the goal.</summary>
    public static Vector3 MovedTowards(this Vector3 from, Vector3 goal, float step)
    {
        var way = goal - from;
        var length = way.Length();
        return length <= step || length == 0 ? goal : from + way * (step / length);
    }

    /// <summary>Around the vertical; positive degrees turn to the right.</summary>
    public static Vector3 Turned(this Vector3 vector, float degrees) => Vector3.Transform(vector, Turn.By(0, degrees, 0));

    /// <summary>In degrees, 0 to 180; 0 if either has no direction.</summary>
    public static float AngleTo(this Vector3 from, Vector3 to) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)));
}
