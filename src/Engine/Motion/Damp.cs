/*
 * Moves a value a frame nearer to its target by the closed formula of a critically damped spring.
 * The float and Vector2 forms pad with zeros and use the Vector3 one. Velocity carries the motion
 * between calls, so pass the same variable each frame.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Follows a target as a critically damped spring does: soft at both ends and never past it. The velocity is kept by the caller.</summary>
public static class Damp
{
    public static float Towards(float from, float to, ref float velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity)
    {
        var speed = new Vector3(velocity, 0, 0);
        var now = Towards(new(from, 0, 0), new(to, 0, 0), ref speed, smoothTime, delta, maxSpeed).X;
        velocity = speed.X;
        return now;
    }

    public static Vector2 Towards(Vector2 from, Vector2 to, ref Vector2 velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity)
    {
        var speed = new Vector3(velocity, 0);
        var now = Towards(new(from, 0), new Vector3(to, 0), ref speed, smoothTime, delta, maxSpeed);
        velocity = new(speed.X, speed.Y);
        return new(now.X, now.Y);
    }

    public static Vector3 Towards(Vector3 from, Vector3 to, ref Vector3 velocity, float smoothTime, float delta, float maxSpeed = float.PositiveInfinity)
    {
        if (delta <= 0) return from;
        smoothTime = MathF.Max(0.0001f, smoothTime);
        var pull = 2 / smoothTime;
        var way = from - to;
        var length = way.Length();
        var longest = maxSpeed * smoothTime;
        // A speed limit shortens the way: at 10 with a smooth time of 0.5, a target 20 off is
        // chased as if 5 off.
        if (length > longest) way *= longest / length;
        var goal = from - way;
        var push = (velocity + pull * way) * delta;
        var fade = MathF.Exp(-pull * delta);
        // From 0 at rest to 10, smooth time 1, delta 0.5: now is 2.64, velocity 7.36.
        var now = goal + (way + push) * fade;
        velocity = (velocity - pull * push) * fade;
        if (Vector3.Dot(to - from, now - to) <= 0) return now;
        velocity = default;     // a long frame would carry it past
        return to;
    }
}
