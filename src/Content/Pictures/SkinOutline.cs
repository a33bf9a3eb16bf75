/*
 * Builds the paths that SkinPainter fills, strokes and clips with, from a shape word, a radius and
 * the widget's box. At recomputes a round shape for each distance, while the other shapes are
 * built whole by Whole and then pass through Carving.Inset. The caller owns the path it gets and
 * disposes it.
 */
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>The outline of a part of the skin, at any distance from its edge.</summary>
sealed class SkinOutline(string shape, float radius, SKRect box)
{
    public SKPath At(float inset)
    {
        // The radius shrinks with the box, so corners keep one centre: radius 20 at inset 6
        // becomes 14.
        if (shape == "round") return Round(SKRect.Inflate(box, -inset, -inset), radius - inset);
        using var whole = Whole();
        return Carving.Inset(whole, inset);
    }

    SKPath Whole() => shape switch
    {
        "pointed" => Shapes.Polygon(
            [new(box.Left + radius, box.Top), new(box.Right - radius, box.Top), new(box.Right, box.MidY),
            new(box.Right - radius, box.Bottom), new(box.Left + radius, box.Bottom), new(box.Left, box.MidY)]),
        "ribbon" => Shapes.Polygon(     // swallow tails on either side
            [new(box.Left, box.Top), new(box.Right, box.Top), new(box.Right - radius, box.MidY),
            new(box.Right, box.Bottom), new(box.Left, box.Bottom), new(box.Left + radius, box.MidY)]),
        "tab" => Round(box with { Bottom = box.Bottom + radius * 2 }, radius).Op(Shapes.Draw(path => path.AddRect(box)), SKPathOp.Intersect),
        "speech" => Speech(),
        _ => throw new FormatException("no outline: " + shape),
    };

    /// <summary>A bubble whose tail hangs at the left.</summary>
    SKPath Speech()
    {
        // With radius 10 the tail reaches 22 in, overlapping the bubble that starts at 10.
        var (root, top) = (box.Left + radius * 2.2f, box.Top + radius * .7f);
        var tail = Shapes.Polygon([new(box.Left, top), new(root, top), new(root, box.Top + radius * 2.4f)]);
        return Round(box with { Left = box.Left + radius }, radius).Op(tail, SKPathOp.Union);
    }

    static SKPath Round(SKRect box, float radius)
    {
        // A 40 by 20 box allows at most 10.
        var round = Math.Max(0, Math.Min(radius, Math.Min(box.Width, box.Height) / 2));
        return Shapes.Draw(path => path.AddRoundRect(box, round, round));
    }
}
