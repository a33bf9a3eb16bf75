/*
 * Builds the ground as one mesh: Make walks a square grid of cells, At places each corner and
 * takes its height from Height, and Green tints the two triangles of a cell. Nothing is stored or
 * drawn at random, so each call gives the same ground.
 */
using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Flat-cut green ground that rises towards its edge.</summary>
static class Meadow
{
    const int CELLS = 40;
    const float CELL = 3;

    public static float Height(float x, float z)
    {
        // Flat within 24 units of the middle. At a distance of 34, far is 10 and the slope gives
        // 1.2, which the waves scale by .7 to 1.3.
        var far = MathF.Max(0, MathF.Sqrt(x * x + z * z) - 24);
        return MathF.Min(far * far * .012f, 9) * (1 + .3f * MathF.Sin(x * .21f) * MathF.Cos(z * .17f));
    }

    public static Mesh Make()
    {
        var carving = new Carving();
        for (var row = 0; row < CELLS; row++)
            for (var column = 0; column < CELLS; column++)
            {
                var (a, b, c, d) = (At(column, row), At(column + 1, row), At(column + 1, row + 1), At(column, row + 1));
                carving.Triangle(a, b, c, Green(column, row, 0));
                carving.Triangle(a, c, d, Green(column, row, 1));
            }
        return carving.ToMesh();
    }

    static Vector3 At(int column, int row)
    {
        // A shift of at most .35 of a cell either way can't make neighbouring corners change
        // places. It depends on the corner alone, so cells that share one meet without gaps.
        var x = (column - CELLS / 2 + .35f * Grain(column, row, 2)) * CELL;
        var z = (row - CELLS / 2 + .35f * Grain(column, row, 3)) * CELL;
        return new(x, Height(x, z), z);
    }

    /// <summary>
    /// Dividing by 3 in whole numbers gives blocks of 3 by 3 cells one base tone.
    /// </summary>
    static Vector3 Green(int column, int row, int half) =>
        Vector3.Lerp(new(.30f, .48f, .28f), new(.47f, .58f, .30f), .5f + .5f * Grain(column / 3, row / 3, 4)) * (1 + .05f * Grain(column, row, half));

    /// <summary>From -1 to 1, the same each time.</summary>
    static float Grain(int x, int y, int salt)
    {
        var n = MathF.Sin(x * 12.9898f + y * 78.233f + salt * 37.719f) * 43758.547f;
        return (n - MathF.Floor(n)) * 2 - 1;
    }
}
