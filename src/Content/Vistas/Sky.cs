using System.Numerics;
using static System.MathF;

namespace Quarnel.Content.Vistas;

/// <summary>The weather's two colours, with streaks of high cloud and perhaps stars.</summary>
sealed class Sky(Vista vista)
{
    const float STAR_CELLS = 110;

    readonly Vector3 m_top = Paint.Hex(vista.Weather.SkyTop), m_low = Paint.Hex(vista.Weather.SkyLow);

    public Vector3 Haze { get; } = Film.Undeveloped(Paint.Hex(vista.Weather.SkyLow));

    public Vector3 At(Vector3 way)
    {
        var height = Math.Clamp(way.Y / vista.SkyHeight, 0, 1);
        var streaks = Dice.Hills(way.X * 7 + 40, way.Y * 60 + way.X * 5 + 40) - .5f;
        var up = Math.Clamp(height * (2 - height) + streaks * .5f * height * (1 - height), 0, 1);
        return Film.Undeveloped(Vector3.Lerp(m_low, m_top, up)) + new Vector3(1, .9f, .8f) * (Star(way) * vista.Stars * up * up);
    }

    /// <summary>The sky is cut into cells; some hold a star, each at a place of its own.</summary>
    static float Star(Vector3 way)
    {
        var at = new Vector2(way.X, way.Y) * STAR_CELLS;
        var cell = new Vector2(Floor(at.X), Floor(at.Y));
        var size = Chance(cell, 1) * 5 - 4;
        if (size < 0) return 0;
        var middle = cell + new Vector2(.2f) + new Vector2(Chance(cell, 2), Chance(cell, 3)) * .6f;
        return size * size * 2 * Exp(-Vector2.DistanceSquared(at, middle) * 900);
    }

    static float Chance(Vector2 cell, int salt) => Abs(Sin(cell.X * 12.9f + cell.Y * 78.2f + salt * 37.7f) * 4375.85f) % 1;
}
