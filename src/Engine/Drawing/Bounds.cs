using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A box along the axes.</summary>
public readonly record struct Bounds(Vector3 Low, Vector3 High)
{
    public static Bounds None => new(new(float.MaxValue), new(float.MinValue));

    public bool IsNone => Low.X > High.X;
    public Vector3 Centre => (Low + High) / 2;
    public Vector3 Size => High - Low;

    public Bounds With(Vector3 point) => new(Vector3.Min(Low, point), Vector3.Max(High, point));
    public Bounds With(Bounds other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));
    public bool Holds(Vector3 point) => Vector3.Min(Low, point) == Low && Vector3.Max(High, point) == High;

    public bool Overlaps(in Bounds other) => Vector3.Min(Low, other.High) == Low && Vector3.Max(High, other.Low) == High;

    /// <summary>Whether a ray passes through within that length, or begins inside.</summary>
    public bool Meets(in Ray ray, float length)
    {
        var (near, far) = Cross(ray);
        return near <= far && far >= 0 && near <= length;
    }

    /// <summary>Where a ray's line enters; negative when that lies behind its start.</summary>
    public bool Enter(in Ray ray, out float distance)
    {
        (distance, var far) = Cross(ray);
        return distance <= far;
    }

    /// <summary>Where a ray's line enters and leaves, in the ray's own lengths.</summary>
    (float Near, float Far) Cross(in Ray ray)
    {
        var (near, far) = (float.NegativeInfinity, float.PositiveInfinity);
        Cut(Low.X, High.X, ray.Origin.X, ray.Direction.X, ref near, ref far);
        Cut(Low.Y, High.Y, ray.Origin.Y, ray.Direction.Y, ref near, ref far);
        Cut(Low.Z, High.Z, ray.Origin.Z, ray.Direction.Z, ref near, ref far);
        return (near, far);
    }

    static void Cut(float low, float high, float from, float way, ref float near, ref float far)
    {
        if (way == 0)
        {
            if (from < low || from > high) far = float.NegativeInfinity;     // runs along the box, but beside it
            return;
        }
        var (a, b) = ((low - from) / way, (high - from) / way);
        near = MathF.Max(near, MathF.Min(a, b));
        far = MathF.Min(far, MathF.Max(a, b));
    }

    /// <summary>The box round this one after a move, turn or scale.</summary>
    public Bounds Through(in Matrix4x4 matrix)
    {
        if (IsNone) return this;
        var centre = Vector3.Transform(Centre, matrix);
        var half = Size / 2;
        var x = Vector3.Abs(new(matrix.M11, matrix.M12, matrix.M13)) * half.X;
        var y = Vector3.Abs(new(matrix.M21, matrix.M22, matrix.M23)) * half.Y;
        var z = Vector3.Abs(new(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new(centre - x - y - z, centre + x + y + z);
    }
}
