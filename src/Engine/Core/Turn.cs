using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Rotations in degrees: pitch, yaw, roll as x, y, z. Positive yaw turns z towards x.</summary>
public static class Turn
{
    const float DEGREE = MathF.PI / 180;

    public static Quaternion By(float x, float y, float z)
    {
        // The library's yaw, pitch and roll is compiled at its first call, for several milliseconds.
        var ((sx, cx), (sy, cy), (sz, cz)) = (MathF.SinCos(x * DEGREE / 2), MathF.SinCos(y * DEGREE / 2), MathF.SinCos(z * DEGREE / 2));
        return new(cy * sx * cz + sy * cx * sz, sy * cx * cz - cy * sx * sz, cy * cx * sz - sy * sx * cz, cy * cx * cz + sy * sx * sz);
    }

    public static Quaternion By(Vector3 degrees) => By(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Each angle in 0..360.</summary>
    public static Vector3 Degrees(Quaternion turn)
    {
        var right = Vector3.Transform(Vector3.UnitX, turn);
        var up = Vector3.Transform(Vector3.UnitY, turn);
        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        var pitch = MathF.Asin(Math.Clamp(-ahead.Y, -1, 1));
        var isUpright = MathF.Abs(ahead.Y) < 0.99999f;     // straight up or down, yaw and roll are the same turn
        var yaw = isUpright ? MathF.Atan2(ahead.X, ahead.Z) : MathF.Atan2(-right.Z, right.X);
        var roll = isUpright ? MathF.Atan2(right.Y, up.Y) : 0;
        return new(Round(pitch), Round(yaw), Round(roll));
    }

    /// <summary>Turns z to the direction and y as near to <paramref name="up"/> as it goes.</summary>
    public static Quaternion Towards(Vector3 direction, Vector3? up = null)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var ahead = Vector3.Normalize(direction);
        var right = Vector3.Cross(up ?? Vector3.UnitY, ahead);
        if (right.LengthSquared() < 1e-12f)
        {
            var isSteep = MathF.Abs(ahead.Y) > 0.5f;
            right = Vector3.Cross(isSteep ? Vector3.UnitZ * -MathF.Sign(ahead.Y) : Vector3.UnitY, ahead);
        }
        right = Vector3.Normalize(right);
        var above = Vector3.Cross(ahead, right);
        return Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0, above.X, above.Y, above.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Goes from one rotation to another, by so many degrees at most.</summary>
    public static Quaternion Step(Quaternion from, Quaternion to, float degrees)
    {
        var angle = 2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(from, to)), 0, 1)) / DEGREE;
        return angle <= degrees ? to : Quaternion.Slerp(from, to, degrees / angle);
    }

    static float Round(float angle)
    {
        var degrees = angle / DEGREE % 360;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }
}
