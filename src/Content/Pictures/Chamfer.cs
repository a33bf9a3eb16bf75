using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>The cut edge of every piece: each stretch of the outline gets its own light, by the way it faces.</summary>
static class Chamfer
{
    const int CURVE_STEPS = 10;
    const float SHORTEST = .05f;
    static readonly SKPoint LIGHT = new(-.50f, -.86f);

    /// <summary>Paints a piece: a face that runs from light to dark, and its chamfer.</summary>
    /// <param name="contrast">How much lighter and darker than its colour the face runs.</param>
    public static void Carve(SKCanvas canvas, SKPath path, SKColor colour, float width, float contrast = 1)
    {
        using (var face = Ink.Ramp(path.Bounds, Ink.Lit(colour, .16f * contrast), Ink.Lit(colour, -.26f * contrast))) canvas.DrawPath(path, face);
        if (width <= 0) return;
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        foreach (var outline in Outlines(path)) if (outline.Count > 2) Cut(canvas, outline, colour, width);
        canvas.Restore();
    }

    static void Cut(SKCanvas canvas, List<SKPoint> outline, SKColor colour, float width)
    {
        var outwards = Normals(outline);
        var inner = new SKPoint[outline.Count];
        for (var i = 0; i < inner.Length; i++) inner[i] = Inside(outline[i], outwards[(i + inner.Length - 1) % inner.Length], outwards[i], width);

        using var paint = Ink.Fill(colour);
        for (var i = 0; i < inner.Length; i++)
        {
            var next = (i + 1) % inner.Length;
            var light = outwards[i].X * LIGHT.X + outwards[i].Y * LIGHT.Y;
            paint.Color = Ink.Lit(colour, light > 0 ? light * .58f : light * .52f);
            using var facet = Shapes.Polygon([outline[i], outline[next], inner[next], inner[i]]);
            canvas.DrawPath(facet, paint);
            using var seam = Ink.Line(paint.Color, .25f);
            canvas.DrawPath(facet, seam);
        }
    }

    /// <summary>A corner moved inwards by the chamfer's width, measured across both edges; sharp corners move no further than thrice that.</summary>
    static SKPoint Inside(SKPoint corner, SKPoint before, SKPoint after, float width)
    {
        var middle = before + after;
        var length = Math.Max(.2f, middle.Length);
        var reach = width / Math.Max(.35f, length / 2) / length;
        return new(corner.X - middle.X * reach, corner.Y - middle.Y * reach);
    }

    static SKPoint[] Normals(List<SKPoint> outline)
    {
        var area = 0f;
        for (var i = 0; i < outline.Count; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Count]);
            area += a.X * b.Y - b.X * a.Y;
        }
        var side = area > 0 ? 1 : -1;
        return [.. outline.Select((from, i) =>
        {
            var along = outline[(i + 1) % outline.Count] - from;
            var length = Math.Max(1e-4f, along.Length);
            return new SKPoint(along.Y / length * side, -along.X / length * side);
        })];
    }

    /// <summary>The path's outlines as straight pieces.</summary>
    static List<List<SKPoint>> Outlines(SKPath path)
    {
        var outlines = new List<List<SKPoint>>();
        using var steps = path.CreateRawIterator();
        var p = new SKPoint[4];
        for (var verb = steps.Next(p); verb != SKPathVerb.Done; verb = steps.Next(p))
        {
            if (verb == SKPathVerb.Move) outlines.Add([p[0]]);
            else if (verb == SKPathVerb.Line) Add(outlines[^1], p[1]);
            else if (verb != SKPathVerb.Close)
                for (var i = 1; i <= CURVE_STEPS; i++) Add(outlines[^1], On(verb, p, verb == SKPathVerb.Conic ? steps.ConicWeight() : 1, i / (float)CURVE_STEPS));
        }
        foreach (var outline in outlines)
            if (outline.Count > 1 && SKPoint.Distance(outline[0], outline[^1]) < SHORTEST) outline.RemoveAt(outline.Count - 1);
        return outlines;

        static void Add(List<SKPoint> outline, SKPoint point)
        {
            if (SKPoint.Distance(outline[^1], point) > SHORTEST) outline.Add(point);
        }
    }

    /// <summary>A place on a curve: cubic, or of second degree with a weight for its middle point.</summary>
    static SKPoint On(SKPathVerb verb, SKPoint[] p, float weight, float t)
    {
        var u = 1 - t;
        ReadOnlySpan<float> shares = verb == SKPathVerb.Cubic ? [u * u * u, 3 * u * u * t, 3 * u * t * t, t * t * t] : [u * u, 2 * u * t * weight, t * t];
        var (x, y, sum) = (0f, 0f, 0f);
        for (var i = 0; i < shares.Length; i++) (x, y, sum) = (x + p[i].X * shares[i], y + p[i].Y * shares[i], sum + shares[i]);
        return new(x / sum, y / sum);
    }
}
