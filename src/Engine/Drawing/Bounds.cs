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
