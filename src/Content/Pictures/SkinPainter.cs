/*
 * Paints one part of the skin into a bitmap, one layer per call of Paint. The constructor makes
 * the bitmap, overhang included, and a canvas that draws straight into it with its origin at the
 * widget's upper left corner. Paint splits a layer into words and hands them to the method for the
 * first word; most of these take a path from the shared SkinOutline and draw it with a gradient, a
 * pen or Chamfer. Layers lie in the order of the calls, and a method that changes the matrix or
 * clip restores it for the next.
 */
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>The layers of which the interface is built; the words are those of skin.txt.</summary>
sealed class SkinPainter
{
    const int PLATE_FOOT = 16, PLATE_HEIGHT = 64;

    readonly SKCanvas m_canvas;
    readonly SKRect m_widget;
    readonly SkinOutline m_outline;
    readonly IconBook m_icons;

    public SkinPainter(int width, int height, int overhang, string[] outline, IconBook icons)
    {
        Picture = new(width + overhang * 2, height + overhang * 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        m_canvas = new(Picture);
        // Coordinates below zero, or beyond the widget's size, land in the overhang; with an
        // overhang of 40, the point (0, -30) is row 10 of the picture.
        m_canvas.Translate(overhang, overhang);
        m_widget = new(0, 0, width, height);
        // The radius may be left out, and is then 0.
        m_outline = new(outline[0], outline.Length > 1 ? Shapes.Number(outline[1]) : 0, m_widget);
        m_icons = icons;
    }

    public SKBitmap Picture { get; }

    /// <summary>
    /// Order matters: open, mirror and fade change what has been painted so far, and leave later
    /// layers untouched. An unknown first word throws.
    /// </summary>
    public void Paint(string layer)
    {
        var words = TextBook.Split(layer);
        switch (words[0])
        {
            case "shadow": Shadow(Number(1), Number(2), (byte)Number(3)); break;
            case "light": Light(Colour(1), Number(2), (byte)Number(3)); break;
            case "fill": Fill(Colour(1), Colour(2), Number(3)); break;
            case "rim": Rim(Colour(1), Number(2), Number(3)); break;
            case "enamel": Enamel(Colour(1), Number(2), Number(3)); break;
            case "sheen": Sheen(Number(1), (byte)Number(2)); break;
            case "hollow": Hollow(Number(1), Number(2), (byte)Number(3)); break;
            case "hair": Hair(Colour(1), Number(2), Number(3)); break;
            case "sparks": Sparks(words[1], Number(2), Number(3)); break;
            // The number of pairs is a single digit, read from the first character: "3" gives 3.
            case "rays": Rays(Colour(1), words[2][0] - '0'); break;
            case "line": Line(Colour(1), Number(2), Number(3)); break;
            case "post": Post(Colour(1), Number(2), Number(3)); break;
            case "open": Open(Number(1)); break;
            case "plate": NamePlate(Colour(1), Colour(2)); break;
            case "mirror": Mirror(); break;
            case "fade": Fade(Number(1), isAcross: words[2] == "across"); break;
            case "corners": Corners(Colour(1), Number(2), Number(3)); break;
            case "dot": Dot(Colour(1), Number(2), Number(3), Number(4)); break;
            case "thing": Thing(words[1], Number(2), Number(3), Number(4), words.Length > 5 ? Number(5) : 0); break;
            default: throw new FormatException("no layer: " + words[0]);
        }

        float Number(int word) => Shapes.Number(words[word]);
        SKColor Colour(int word) => Carving.Colour(words[word]);
    }

    void Shadow(float down, float soft, byte dark)
    {
        m_canvas.Save();
        m_canvas.Translate(0, down);
        // The shadow is a dark light, drawn while the origin is moved down.
        Light(new(10, 4, 16), soft, dark);
        m_canvas.Restore();
    }

    void Light(SKColor colour, float soft, byte bright)
    {
        using var path = m_outline.At(0);
        using var blur = SKImageFilter.CreateBlur(soft, soft);
        using var paint = Ink.Fill(colour.WithAlpha(bright));
        // The blur spreads the shape past its outline, so the overhang has to leave room for it or
        // the glow is cut at the picture's edge.
        paint.ImageFilter = blur;
        m_canvas.DrawPath(path, paint);
    }

    void Fill(SKColor top, SKColor foot, float inset)
    {
        using var path = m_outline.At(inset);
        // The ramp starts and ends at the inset edges, so both colours are reached in full
        // whatever the inset.
        using var paint = Ramp(new(0, inset), new(0, m_widget.Height - inset), [top, foot], [0, 1]);
        m_canvas.DrawPath(path, paint);
    }

    /// <summary>A strip of metal between two dark lines.</summary>
    void Rim(SKColor metal, float inset, float width)
    {
        using var outer = m_outline.At(inset);
        using var inner = m_outline.At(inset + width);
        using var strip = outer.Op(inner, SKPathOp.Difference);
        // Both lines come before the strip, which then covers the half of each that lies on the
        // metal; 1.3 of the 2.6 stays visible on either side.
        Trace(outer, 2.6f);
        Trace(inner, 2.6f);
        SKColor[] ramp = [Ink.Lit(metal, .50f), Ink.Lit(metal, .10f), Ink.Lit(metal, -.12f), Ink.Lit(metal, -.40f)];
        using var paint = Ramp(default, new(m_widget.Width * .3f, m_widget.Height), ramp, [0, .3f, .6f, 1]);
        m_canvas.DrawPath(strip, paint);
    }

    void Enamel(SKColor colour, float inset, float chamfer)
    {
        using var path = m_outline.At(inset);
        Chamfer.Carve(m_canvas, path, colour, chamfer, 1.1f);
    }

    void Sheen(float inset, byte bright)
    {
        using var path = m_outline.At(inset);
        // The gleam weakens to a sixth on its way to the middle: 120 at the top becomes 20.
        var top = new SKColor(255, 240, 210, bright);
        using var paint = Ramp(new(0, inset), new(0, m_widget.MidY), [top, top.WithAlpha((byte)(bright / 6))], [0, 1]);
        m_canvas.Save();
        // Without this clip the ramp's last colour would carry on over the lower half.
        m_canvas.ClipRect(new(0, 0, m_widget.Width, m_widget.MidY));
        m_canvas.DrawPath(path, paint);
        m_canvas.Restore();
    }

    /// <summary>A shade along the edge, as if the part lay deeper.</summary>
    void Hollow(float inset, float soft, byte dark)
    {
        using var path = m_outline.At(inset);
        using var blur = SKImageFilter.CreateBlur(soft, soft);
        // The pen is centred on the edge and the clip below keeps only its inner half, so a soft
        // of 10 gives a pen of 20 and a shade about 10 deep before blurring.
        using var paint = Ink.Line(new(24, 8, 20, dark), soft * 2);
        paint.ImageFilter = blur;
        m_canvas.Save();
        m_canvas.ClipPath(path, SKClipOperation.Intersect, true);
        // Moved after the clip is set, so the clip stays in place and only the shade sinks, which
        // makes it deeper at the top than at the foot.
        m_canvas.Translate(0, soft * .4f);
        m_canvas.DrawPath(path, paint);
        m_canvas.Restore();
    }

    void Hair(SKColor colour, float inset, float width)
    {
        using var path = m_outline.At(inset);
        using var pen = Ink.Line(colour, width);
        m_canvas.DrawPath(path, pen);
    }

    void Sparks(string metal, float inset, float size)
    {
        foreach (var x in new[] { inset, m_widget.Width - inset })
            foreach (var y in new[] { inset, m_widget.Height - inset })
                Thing("spark:" + metal, x, y, size);
    }

    /// <summary>Metal mounts with pointed arms, as on a chest.</summary>
    void Corners(SKColor metal, float length, float width)
    {
        // The mount is drawn for the upper left corner and stands 4 units outside the widget. With
        // length 60 and width 10 its upper arm narrows from (48, -4) and (48, 10) to a tip at (60,
        // 3).
        const float OUT = -4;
        SKPoint[] mount =
        [
            new(OUT, 14), new(14, OUT), new(length - 12, OUT), new(length, (width + OUT) / 2), new(length - 12, width), new(width * 2.5f, width),
            new(width, width * 2.5f), new(width, length - 12), new((width + OUT) / 2, length), new(OUT, length - 12),
        ];
        for (var corner = 0; corner < 4; corner++)
        {
            // Bit by bit: corner 1 is upper right, 2 lower left, 3 lower right; the mount is
            // mirrored by measuring from the far side.
            var (isRight, isLow) = (corner % 2 == 1, corner > 1);
            using var path = Shapes.Polygon([.. mount.Select(at => new SKPoint(isRight ? m_widget.Width - at.X : at.X, isLow ? m_widget.Height - at.Y : at.Y))]);
            Trace(path, 5);
            Chamfer.Carve(m_canvas, path, Ink.Lit(metal, -.16f), 4);
        }
    }

    /// <summary>The Spark, flat as if stamped.</summary>
    void Dot(SKColor colour, float x, float y, float size)
    {
        using var path = Shapes.Polygon([.. Enumerable.Range(0, 8).Select(i =>
        {
            // Eight points 45 degrees apart alternate between long and short reach: size 10 gives
            // tips at 10 to the right, foot, left and top, with notches at 3.6 between them.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            var reach = i % 2 == 0 ? size : size * .36f;
            return new SKPoint(x + cos * reach, y + sin * reach);
        })]);
        using var paint = Ink.Fill(colour);
        m_canvas.DrawPath(path, paint);
    }

    /// <summary>Pairs of rays behind the upper corners: more pairs, higher rank.</summary>
    void Rays(SKColor metal, int pairs)
    {
        // Counts down so that the outermost pair is painted last. Roots are 34 apart but rays are
        // 40 wide, so each overlaps its neighbour by 6.
        for (var i = pairs - 1; i >= 0; i--)
            foreach (var side in new[] { -1, 1 })
            {
                var root = side < 0 ? 30 + i * 34 : m_widget.Width - 30 - i * 34;
                // For three pairs the outermost left ray has its root at 30 and its tip at (16,
                // -45), the innermost its root at 98 and its tip at (92, -29); the overhang must
                // hold the tallest.
                var tip = new SKPoint(root + side * (14 - i * 4), -(30 + 5 * pairs - i * 8));
                using var ray = Shapes.Polygon([new(root - 20, 16), tip, new(root + 20, 16)]);
                Trace(ray, 4);
                Chamfer.Carve(m_canvas, ray, Ink.Lit(metal, -.06f * i), 4);
            }
    }

    /// <summary>A window in the frame: the hero stands behind it.</summary>
    void Open(float inset)
    {
        using var path = m_outline.At(inset);
        // Clear erases to transparency whatever the paint's colour. The line follows afterwards,
        // or the hole would take its inner half.
        using (var hole = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true }) m_canvas.DrawPath(path, hole);
        Trace(path, 2.4f);
    }

    void NamePlate(SKColor metal, SKColor enamel)
    {
        // In a widget 200 high the plate runs from 120 to 184, and its pointed ends reach 6 beyond
        // the sides.
        var (right, foot, top) = (m_widget.Width, m_widget.Height - PLATE_FOOT, m_widget.Height - PLATE_FOOT - PLATE_HEIGHT);
        var middle = (top + foot) / 2;
        using var plate = Shapes.Polygon([new(-6, middle), new(16, top), new(right - 16, top), new(right + 6, middle), new(right - 16, foot), new(16, foot)]);
        Trace(plate, 4);
        Chamfer.Carve(m_canvas, plate, metal, 3.4f);
        using var face = Carving.Inset(plate, 7);
        using var fill = Ink.Ramp(face.Bounds, Ink.Lit(enamel, -.45f), Ink.Lit(enamel, -.68f), .5f);
        m_canvas.DrawPath(face, fill);
    }

    void Line(SKColor metal, float y, float width)
    {
        // Here y is the upper edge of the bar, which sticks out 8 units on both sides.
        using var path = Shapes.Draw(path => path.AddRect(new(-8, y, m_widget.Width + 8, y + width)));
        Chamfer.Carve(m_canvas, path, metal, width * .4f);
    }

    void Post(SKColor colour, float x, float width)
    {
        using var paint = Ink.Fill(colour);
        m_canvas.DrawRect(x, 0, width, m_widget.Height, paint);
    }

    void Mirror()
    {
        // The canvas draws into Picture itself, so the pixels must be copied before they are
        // cleared.
        using var copy = Picture.Copy();
        m_canvas.Save();
        // The flip is about the middle of the whole picture, overhang included, so the origin's
        // shift has to go first; Restore brings it back.
        m_canvas.ResetMatrix();
        m_canvas.Clear(SKColors.Transparent);
        m_canvas.Scale(-1, 1, Picture.Width / 2f, 0);
        m_canvas.DrawBitmap(copy, 0, 0, SKSamplingOptions.Default);
        m_canvas.Restore();
    }

    /// <summary>Lets the whole part run out towards its ends.</summary>
    void Fade(float length, bool isAcross)
    {
        float size = isAcross ? Picture.Width : Picture.Height;
        var (end, share) = (isAcross ? new SKPoint(size, 0) : new SKPoint(0, size), length / size);
        // Length counts from the picture's edge, not the widget's: 50 of 200 gives stops at 0,
        // .25, .75 and 1. It should not pass half the size, or the stops no longer rise.
        using var paint = Ramp(default, end, [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent], [0, share, 1 - share, 1]);
        // DstIn multiplies what is already there by the ramp's alpha, so its white only means
        // keep.
        paint.BlendMode = SKBlendMode.DstIn;
        m_canvas.Save();
        m_canvas.ResetMatrix();
        m_canvas.DrawPaint(paint);
        m_canvas.Restore();
    }

    /// <summary>Something of parts.txt: a cross, an arrow, a tick. A negative size mirrors it.</summary>
    void Thing(string name, float x, float y, float size, float turn = 0)
    {
        m_canvas.Save();
        m_canvas.Translate(x, y);
        m_canvas.RotateDegrees(turn);
        // Applied to the drawing from the last step to the first: its field is centred on the
        // origin, scaled, turned, then moved to x and y. Only the horizontal scale keeps the sign,
        // so a negative size flips left and right but never upside down.
        m_canvas.Scale(size / Icon.FIELD, Math.Abs(size) / Icon.FIELD);
        m_canvas.Translate(-Icon.FIELD / 2f, -Icon.FIELD / 2f);
        Carving.Draw(m_canvas, null, m_icons.Thing(name));
        m_canvas.Restore();
    }

    /// <summary>
    /// The pen is centred on the path, so a shape painted over it afterwards leaves just the outer
    /// half showing.
    /// </summary>
    void Trace(SKPath path, float width)
    {
        using var pen = Ink.Line(Ink.OUTLINE, width);
        m_canvas.DrawPath(path, pen);
    }

    /// <summary>
    /// Needs one place per colour, rising from 0 to 1; beyond either end the nearest colour
    /// continues.
    /// </summary>
    static SKPaint Ramp(SKPoint from, SKPoint to, SKColor[] colours, float[] places) =>
        new() { IsAntialias = true, Shader = SKShader.CreateLinearGradient(from, to, colours, places, SKShaderTileMode.Clamp) };
}
