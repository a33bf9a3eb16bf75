using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Squares one unit wide round the origin, which show a whole picture.</summary>
public static class Squares
{
    /// <summary>The right way round for a camera that looks along z.</summary>
    public static Mesh Upright() => Spanned(Vector3.UnitY);

    /// <summary>The right way round for a camera that looks down, with z at its top.</summary>
    public static Mesh Lying() => Spanned(Vector3.UnitZ);

    static Mesh Spanned(Vector3 up)
    {
        Corner At(float across, float down) => new()
        {
            Place = Vector3.UnitX * (across - 0.5f) + up * (0.5f - down),
            Normal = Vector3.Cross(up, Vector3.UnitX),
            Colour = Vector4.One,
            Surface = new(across, down, 0, 0),
        };
        return new([At(0, 1), At(0, 0), At(1, 0), At(1, 1)], [0, 1, 2, 0, 2, 3]);
    }
}
