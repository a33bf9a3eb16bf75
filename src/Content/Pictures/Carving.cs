using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>Draws pieces with the chamfer, the outline and the shadow of the house.</summary>
public static class Carving
{
    const float OUTLINE = 4.4f, BETWEEN = 2.6f;
    static readonly SKColor SHADE = new(12, 4, 18, 130);

    /// <summary>"red--" is red, twice darker; "+" lightens; "*" says that it glows.</summary>
    public static SKColor Colour(string word)
    {
        var light = .28f * (word.Count(c => c == '+') - word.Count(c => c == '-'));
        return Ink.Lit(Ink.Colour(word.Trim('+', '-', '*', '~')), light);
    }

    /// <summary>Each group is one thing: it has an outline of its own where it lies on another.</summary>
    public static void Draw(SKCanvas g, Plate? plate, List<List<IconPiece>> groups)
    {
        if (plate != null) DrawPlate(g, plate);
        var window = plate?.Fit == 1;
        if (window) Clip(g, plate!);
        var thick = plate?.Line ?? 1;
        foreach (var group in groups) Shadow(g, group, 2.2f * thick, 1.6f * thick);
        foreach (var group in groups) Outline(g, group, OUTLINE * thick);
        for (var i = 0; i < groups.Count; i++)
        {
            if (i > 0) Outline(g, groups[i], BETWEEN * thick);
            foreach (var piece in groups[i]) Draw(g, piece, groups[i], thick);
        }
        if (window) g.Restore();
    }

    static void Draw(SKCanvas g, IconPiece piece, List<IconPiece> group, float thick)
    {
        if (piece.Soft)
        {
            Blurred(g, piece, piece.Bevel, piece.Colour);
            return;
        }
        if (piece.Glows) Blurred(g, piece, 3.2f, piece.Colour.WithAlpha(170));
        if (piece.Inside)
        {
            var below = group.TakeWhile(p => p != piece).Last(p => !p.Inside);
            g.Save();
            g.ClipPath(below.Path, SKClipOperation.Intersect, true);
        }
        using var edge = Ink.Line(Ink.Lit(piece.Colour, -.62f), 1.1f * thick);
        g.DrawPath(piece.Path, edge);
        Chamfer.Carve(g, piece.Path, piece.Colour, piece.Bevel);
        if (piece.Inside) g.Restore();
    }

    static void Blurred(SKCanvas g, IconPiece piece, float by, SKColor colour)
    {
        using var blur = SKImageFilter.CreateBlur(by, by);
        using var paint = new SKPaint { Color = colour, IsAntialias = true, ImageFilter = blur };
        g.DrawPath(piece.Path, paint);
    }

    static void Shadow(SKCanvas g, List<IconPiece> group, float down, float soft)
    {
        using var blur = SKImageFilter.CreateBlur(soft, soft);
        using var paint = new SKPaint { Color = SHADE, IsAntialias = true, ImageFilter = blur };
        g.Save();
        g.Translate(0, down);
        foreach (var piece in group) if (!piece.Inside && !piece.Soft) g.DrawPath(piece.Path, paint);
        g.Restore();
    }

    static void Outline(SKCanvas g, List<IconPiece> group, float width)
    {
        using var pen = Ink.Line(Ink.OUTLINE, width);
        foreach (var piece in group) if (!piece.Inside && !piece.Soft) g.DrawPath(piece.Path, pen);
    }

    /// <summary>A picture that fills its plate is seen through it like through a window.</summary>
    static void Clip(SKCanvas g, Plate plate)
    {
        using var face = Inset(plate.Path, plate.Metal == "-" ? 0 : 5);
        g.Save();
        g.ClipPath(face, SKClipOperation.Intersect, true);
    }

    static void DrawPlate(SKCanvas g, Plate plate)
    {
        if (plate.Metal == "-") return;
        var enamel = Colour(plate.Enamel);
        using var rim = Inset(plate.Path, .6f);
        using var gap = Inset(plate.Path, 4.0f);
        using var face = Inset(plate.Path, 5.0f);
        using (var pen = Ink.Line(Ink.OUTLINE, 2.4f)) g.DrawPath(rim, pen);
        Chamfer.Carve(g, rim, Colour(plate.Metal), 1.6f);
        using (var dark = Ink.Fill(Ink.Lit(enamel, -.72f))) g.DrawPath(gap, dark);
        var ramp = new[] { Ink.Lit(enamel, .10f), Ink.Lit(enamel, -.34f), Ink.Lit(enamel, -.66f) };
        using var shader = SKShader.CreateRadialGradient(new(32, 24), 40, ramp, [0, .55f, 1], SKShaderTileMode.Clamp);
        using (var fill = new SKPaint { IsAntialias = true, Shader = shader }) g.DrawPath(face, fill);
        g.Save();
        g.ClipPath(face, SKClipOperation.Intersect, true);
        using (var sheen = Ink.Fill(new SKColor(255, 255, 255, 24))) g.DrawOval(SKRect.Create(-6, -22, 76, 44), sheen);
        g.Restore();
    }

    public static SKPath Inset(SKPath path, float by)
    {
        if (by == 0) return new(path);
        using var border = Shapes.Stroked(path, by * 2);
        return path.Op(border, SKPathOp.Difference);
    }
}
