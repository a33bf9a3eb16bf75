/*
 * Paints a plate and the groups of pieces on it from the bottom up, since what comes later covers
 * what came before. Draw lays down the plate, then the shadows and wide outlines of the groups,
 * and only then the pieces through DrawPiece, which leaves faces and cut edges to Chamfer. Sizes
 * are in units of the canvas as given, which Icon.Draw has scaled to its field. A method that
 * clips or moves the canvas saves it first and restores it after.
 */
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>Draws pieces with the chamfer, the outline and the shadow of the house.</summary>
static class Carving
{
    /// <summary>
    /// The pen runs along the middle of the edge, so half of this, 2.2, shows outside a piece;
    /// Icon.Fit keeps that much room.
    /// </summary>
    public const float OUTLINE = 4.4f;
    const float BETWEEN = 2.6f, EDGE = 1.1f, GLOW = 3.2f;
    static readonly SKColor SHADE = new(12, 4, 18, 130);

    /// <summary>"red--" is red, twice darker; "+" lightens; "*" and "~" say that it glows or is soft.</summary>
    public static SKColor Colour(string word)
    {
        // "red--" gives .28 * (0 - 2) = -.56, a little over half the way to plum; from four equal
        // signs on, Ink.Lit stops at the full way.
        var light = .28f * (word.Count(letter => letter == '+') - word.Count(letter => letter == '-'));
        return Ink.Lit(Ink.Colour(word.Trim('+', '-', '*', '~')), light);
    }

    /// <summary>Each group is one thing: it has an outline of its own where it lies on another.</summary>
    public static void Draw(SKCanvas canvas, Plate? plate, List<List<IconPiece>> groups)
    {
        var thick = plate?.Line ?? 1;
        canvas.Save();
        if (plate is { IsBare: false }) DrawPlate(canvas, plate);
        // A window cuts at the face of the plate, 5 inwards as in DrawPlate, and a bare plate at
        // its own edge. The clip holds for shadows and outlines too.
        if (plate is { Fit: 1 }) canvas.ClipPath(Inset(plate.Path, plate.IsBare ? 0 : 5), SKClipOperation.Intersect, true);
        foreach (var group in groups) DrawShadow(canvas, group, 2.2f * thick, 1.6f * thick);
        foreach (var group in groups) DrawOutline(canvas, group, OUTLINE * thick);
        foreach (var (index, group) in groups.Index())
        {
            // The first group lies on no other; a later one gets its line here, over the groups
            // already painted.
            if (index > 0) DrawOutline(canvas, group, BETWEEN * thick);
            foreach (var piece in group) DrawPiece(canvas, piece, group, thick);
        }
        canvas.Restore();
    }

    /// <summary>The path, moved inwards on all sides.</summary>
    public static SKPath Inset(SKPath path, float by)
    {
        if (by == 0) return new(path);
        // Half of the border lies within the path, so a pen of twice the width takes away just
        // what is asked.
        using var border = Shapes.Stroked(path, by * 2);
        return path.Op(border, SKPathOp.Difference);
    }

    static void DrawPiece(SKCanvas canvas, IconPiece piece, List<IconPiece> group, float thick)
    {
        if (piece.IsSoft)
        {
            DrawBlurred(canvas, piece.Path, piece.Chamfer, piece.Colour);
            return;
        }
        canvas.Save();
        if (piece.Glows) DrawBlurred(canvas, piece.Path, GLOW, piece.Colour.WithAlpha(170));
        // The layer is the nearest earlier piece of the group that is not itself inside another;
        // Last throws if there is none.
        if (piece.IsInside) canvas.ClipPath(group.TakeWhile(other => other != piece).Last(other => !other.IsInside).Path, SKClipOperation.Intersect, true);
        using var edge = Ink.Line(Ink.Lit(piece.Colour, -.62f), EDGE * thick);
        canvas.DrawPath(piece.Path, edge);
        Chamfer.Carve(canvas, piece.Path, piece.Colour, piece.Chamfer);
        canvas.Restore();
    }

    static void DrawBlurred(SKCanvas canvas, SKPath path, float by, SKColor colour)
    {
        using var blur = SKImageFilter.CreateBlur(by, by);
        using var paint = Ink.Fill(colour);
        paint.ImageFilter = blur;
        canvas.DrawPath(path, paint);
    }

    static void DrawShadow(SKCanvas canvas, List<IconPiece> group, float down, float soft)
    {
        canvas.Save();
        canvas.Translate(0, down);
        foreach (var piece in group.Where(piece => piece.IsSolid)) DrawBlurred(canvas, piece.Path, soft, SHADE);
        canvas.Restore();
    }

    static void DrawOutline(SKCanvas canvas, List<IconPiece> group, float width)
    {
        using var pen = Ink.Line(Ink.OUTLINE, width);
        foreach (var piece in group.Where(piece => piece.IsSolid)) canvas.DrawPath(piece.Path, pen);
    }

    /// <summary>A metal rim round an enamel face with a light from above.</summary>
    static void DrawPlate(SKCanvas canvas, Plate plate)
    {
        var enamel = Colour(plate.Enamel);
        // From the outside in, each layer leaves a band of the one before: metal from .6 to 4, a
        // dark gap from 4 to 5, then the face.
        using var rim = Inset(plate.Path, .6f);
        using var gap = Inset(plate.Path, 4);
        using var face = Inset(plate.Path, 5);
        using (var pen = Ink.Line(Ink.OUTLINE, 2.4f)) canvas.DrawPath(rim, pen);
        Chamfer.Carve(canvas, rim, Colour(plate.Metal), 1.6f);
        using (var dark = Ink.Fill(Ink.Lit(enamel, -.72f))) canvas.DrawPath(gap, dark);

        SKColor[] ramp = [Ink.Lit(enamel, .10f), Ink.Lit(enamel, -.34f), Ink.Lit(enamel, -.66f)];
        using var shader = SKShader.CreateRadialGradient(new(32, 24), 40, ramp, [0, .55f, 1], SKShaderTileMode.Clamp);
        using (var fill = new SKPaint { IsAntialias = true, Shader = shader }) canvas.DrawPath(face, fill);
        canvas.Save();
        canvas.ClipPath(face, SKClipOperation.Intersect, true);
        using (var sheen = Ink.Fill(new SKColor(255, 255, 255, 24))) canvas.DrawOval(SKRect.Create(-6, -22, 76, 44), sheen);
        canvas.Restore();
    }
}
