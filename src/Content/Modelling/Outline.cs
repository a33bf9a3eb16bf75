using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>Flat outlines to saw along, counter-clockwise.</summary>
public static class Outline
{
    /// <summary>So many points, in turn near and far from the middle.</summary>
    public static Vector2[] Star(int points, float even, float odd, float turn = 0)
    {
        var outline = new Vector2[points];
        for (int i = 0; i < points; i++)
        {
            float angle = (turn + i * 360f / points) * PI / 180, radius = i % 2 == 0 ? even : odd;
            outline[i] = new(Cos(angle) * radius, Sin(angle) * radius);
        }
        return outline;
    }

    /// <summary>Points as pairs of x and y.</summary>
    public static Vector2[] Points(params float[] pairs) => [.. pairs.Chunk(2).Select(p => new Vector2(p[0], p[1]))];

    /// <summary>The right half from bottom to top; the left one is its mirror image.</summary>
    public static Vector2[] Mirrored(params float[] pairs)
    {
        var half = Points(pairs);
        return [.. half, .. half.Reverse().Where(p => Abs(p.X) > 1e-4f).Select(p => new Vector2(-p.X, p.Y))];
    }

    /// <summary>A doorway, its foot at 0.</summary>
    public static Vector2[] Arch(float width, float height)
    {
        Vector2 Round(int i) => new(Cos(i * PI / 6) * width / 2, height - width / 2 + Sin(i * PI / 6) * width / 2);
        return [new(-width / 2, 0), new(width / 2, 0), .. Enumerable.Range(0, 7).Select(Round)];
    }
}
