/*
 * Builds outlines from words: Make looks at the first word, reads the rest as numbers or dots, and
 * hands them to the method for that shape. Shapes of straight lines end in Polygon, smooth ones in
 * Smooth, and lines with a width in Stroked, which Carving.Inset uses as well. Y grows downwards,
 * and mirroring and spinning go about the middle of the field at 32. Nothing is kept between
 * calls.
 */
using System.Globalization;
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>Turns words such as "heart 32 30 20" into an outline on a field of 64 by 64. parts.txt explains them.</summary>
static class Shapes
{
    const float MIDDLE = Icon.FIELD / 2;
    const int TAIL_STEPS = 24;

    /// <summary>A point; a number written with "!" makes it a sharp corner of a smooth outline.</summary>
    readonly record struct Dot(float X, float Y, bool IsSharp)
    {
        public SKPoint Point => new(X, Y);
    }

    /// <summary>
    /// IconBook asks this list before it calls Make for a layer, so a new shape needs its word here
    /// and its case in Make.
    /// </summary>
    static readonly string[] WORDS =
    [
        "o", "e", "ring", "box", "star", "poly", "sym", "line", "d",
        "soft", "softsym", "curve", "tail", "leaf", "drop", "moon", "heart", "arc", "gear", "spin", "both",
    ];

    public static bool IsShape(string word) => WORDS.Contains(word);

    /// <summary>
    /// The words "both" and "spin" take the rest as a whole shape and call Make again, so they can
    /// be nested: "spin 3 both leaf ..." mirrors a leaf, then turns the pair. Too few numbers for a
    /// shape end in an index error.
    /// </summary>
    public static SKPath Make(ReadOnlySpan<string> words)
    {
        var kind = words[0];
        if (kind == "both") return Both(Make(words[1..]));
        if (kind == "spin") return Spin(Make(words[2..]), int.Parse(words[1]));
        // Must return before the numbers are read, since path data has letters in it that Number
        // can't parse.
        if (kind == "d") return SKPath.ParseSvgPathData(string.Join(' ', words[1..].ToArray()));

        // The first number after the shape's word is a[0]. Dots read the same words once more,
        // because the "!" of a sharp corner is lost here; they start at words[2] after one width
        // and at words[3] after two.
        var a = new float[words.Length - 1];
        for (var i = 0; i < a.Length; i++) a[i] = Number(words[i + 1]);
        // Skia counts angles clockwise from the right; "arc" takes 90 off so that 0 is the top.
        // From 0 to 90 it therefore runs from the top to the right.
        return kind switch
        {
            "o" => Oval(a[0], a[1], a[2], a[2]),
            "e" => Oval(a[0], a[1], a[2], a[3]),
            "ring" => Ring(a[0], a[1], a[2], a[3]),
            "box" => Draw(path => path.AddRoundRect(SKRect.Create(a[0], a[1], a[2], a[3]), a[4], a[4])),
            "star" => Star(a[0], a[1], (int)a[2], a[3], a[4], a.Length > 5 ? a[5] : -90),
            "poly" => Polygon(Dots(words[1..]).Select(dot => dot.Point)),
            "sym" => Polygon(Mirrored(Dots(words[1..])).Select(dot => dot.Point)),
            "soft" => Smooth(Dots(words[1..]), isClosed: true),
            "softsym" => Smooth(Mirrored(Dots(words[1..])), isClosed: true),
            "line" => Stroked(Polygon(Dots(words[2..]).Select(dot => dot.Point), isClosed: false), a[0]),
            "curve" => Stroked(Smooth(Dots(words[2..]), isClosed: false), a[0]),
            "tail" => Tail(a[0], a[1], Smooth(Dots(words[3..]), isClosed: false)),
            "leaf" => Leaf(new(a[0], a[1]), new(a[2], a[3]), a[4]),
            "drop" => Drop(a[0], a[1], a[2]),
            "moon" => Moon(a[0], a[1], a[2], a[3], a.Length > 4 ? a[4] : 0),
            "heart" => Heart(a[0], a[1], a[2]),
            "arc" => Stroked(Draw(path => path.AddArc(SKRect.Create(a[0] - a[2], a[1] - a[2], a[2] * 2, a[2] * 2), a[4] - 90, a[5] - a[4])), a[3]),
            "gear" => Gear(a[0], a[1], a[2], (int)a[3]),
            _ => throw new FormatException("no shape: " + kind),
        };
    }

    public static float Number(string word) => float.Parse(word.TrimEnd('!'), CultureInfo.InvariantCulture);

    public static SKPath Draw(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }

    public static SKPath Polygon(IEnumerable<SKPoint> points, bool isClosed = true) => Draw(path => path.AddPoly([.. points], isClosed));

    /// <summary>The area that a line of some width covers.</summary>
    public static SKPath Stroked(SKPath line, float width)
    {
        // The pen has round ends, so a line of width 10 also reaches 5 beyond its first and last
        // point.
        using var pen = Ink.Line(SKColors.Black, width);
        return Clean(Draw(path => pen.GetFillPath(line, path)));
    }

    /// <summary>Without overlaps, which would be drawn as holes.</summary>
    static SKPath Clean(SKPath path) => path.Simplify() ?? path;

    static List<Dot> Dots(ReadOnlySpan<string> words)
    {
        var dots = new List<Dot>();
        // Only the second number of a pair is asked for "!", as in "20 30!". A last number without
        // a partner is left out.
        for (var i = 0; i + 1 < words.Length; i += 2) dots.Add(new(Number(words[i]), Number(words[i + 1]), words[i + 1].EndsWith('!')));
        return dots;
    }

    /// <summary>
    /// The other half is added backwards, so that the outline runs on round the shape and does not
    /// cross itself. Dots on the middle line are not repeated: (32,10) (50,30) (32,54) gains only
    /// (14,30).
    /// </summary>
    static List<Dot> Mirrored(List<Dot> half) =>
        [.. half, .. half.AsEnumerable().Reverse().Where(dot => MathF.Abs(dot.X - MIDDLE) > .01f).Select(dot => dot with { X = Icon.FIELD - dot.X })];

    static SKPath Oval(float x, float y, float wide, float high) => Draw(path => path.AddOval(SKRect.Create(x - wide, y - high, wide * 2, high * 2)));

    static SKPath Ring(float x, float y, float r, float hole) => Oval(x, y, r, r).Op(Oval(x, y, hole, hole), SKPathOp.Difference);

    /// <summary>
    /// Corners lie by turns on the outer and the inner radius, so 5 points make 10 corners, 36
    /// degrees apart. A turn of -90 puts the first point at the top.
    /// </summary>
    static SKPath Star(float x, float y, int points, float r, float inner, float turn) => Polygon(Enumerable.Range(0, points * 2).Select(i =>
    {
        var (sin, cos) = MathF.SinCos((turn + i * 180f / points) * MathF.PI / 180);
        var reach = i % 2 == 0 ? r : inner;
        return new SKPoint(x + reach * cos, y + reach * sin);
    }));

    static SKPath Smooth(List<Dot> dots, bool isClosed) => Draw(path =>
    {
        path.MoveTo(At(0).Point);
        for (var i = 0; i < (isClosed ? dots.Count : dots.Count - 1); i++) path.CubicTo(Handle(i, 1), Handle(i + 1, -1), At(i + 1).Point);
        if (isClosed) path.Close();

        // A closed outline wraps round, so the dot before the first is the last; an open one stays
        // at its end dot. There must be at least one dot, or this throws.
        Dot At(int i) => dots[isClosed ? (i + dots.Count) % dots.Count : Math.Clamp(i, 0, dots.Count - 1)];

        SKPoint Handle(int i, float way)
        {
            // The curve leaves a dot in the direction from its neighbour before to its neighbour
            // after. With x at 10, 20 and 36 the handles of the middle dot lie 26 / 5.2 = 5 away,
            // at 15 and 25. A sharp dot has its handles on itself, which lets the outline bend
            // there.
            var along = At(i).IsSharp ? default : At(i + 1).Point - At(i - 1).Point;
            return new(At(i).X + along.X / 5.2f * way, At(i).Y + along.Y / 5.2f * way);
        }
    });

    /// <summary>A line whose width runs from the first number to the second.</summary>
    static SKPath Tail(float from, float to, SKPath line)
    {
        using var measure = new SKPathMeasure(line);
        SKPoint[] left = new SKPoint[TAIL_STEPS + 1], right = new SKPoint[TAIL_STEPS + 1];
        for (var i = 0; i <= TAIL_STEPS; i++)
        {
            var way = i / (float)TAIL_STEPS;
            // From 10 to 2 the line is 6 wide halfway, 3 to each side.
            var half = (from + (to - from) * way) / 2;
            measure.GetPositionAndTangent(measure.Length * way, out var place, out var along);
            left[i] = new(place.X - along.Y * half, place.Y + along.X * half);
            // Filled from the back, so that the right side returns from the end to the start and
            // closes the outline with the left one.
            right[TAIL_STEPS - i] = new(place.X + along.Y * half, place.Y - along.X * half);
        }
        return Clean(Polygon([.. left, .. right]));
    }

    static SKPath Leaf(SKPoint stalk, SKPoint tip, float width) => Draw(path =>
    {
        var along = tip - stalk;
        // Turns "beside" into shares of the width, however long the leaf is. Halfway, each side
        // lies 3/8 * (.62 + .66) = .48 widths from the axis, so the leaf is nearly as wide as its
        // number. The floor of .1 avoids a division by zero when stalk and tip meet.
        var side = width / MathF.Max(.1f, along.Length);
        path.MoveTo(stalk);
        path.CubicTo(At(.10f, .62f), At(.62f, .66f), tip);
        path.CubicTo(At(.62f, -.66f), At(.10f, -.62f), stalk);
        path.Close();

        SKPoint At(float way, float beside) =>
            new(stalk.X + along.X * way - along.Y * side * beside, stalk.Y + along.Y * way + along.X * side * beside);
    });

    static SKPath Drop(float x, float y, float r) => Draw(path =>
    {
        path.MoveTo(x, y - r * 2.1f);
        path.CubicTo(x + r * .35f, y - r * 1.25f, x + r, y - r * .75f, x + r, y);
        // Goes from right to left, clockwise and so underneath: "drop 32 40 10" has its tip at y
        // 19 and its foot at y 50.
        path.ArcTo(r, r, 0, SKPathArcSize.Large, SKPathDirection.Clockwise, x - r, y);
        path.CubicTo(x - r, y - r * .75f, x - r * .35f, y - r * 1.25f, x, y - r * 2.1f);
        path.Close();
    });

    /// <summary>A crescent: a disc from which another, moved by "bite", has been taken.</summary>
    static SKPath Moon(float x, float y, float r, float bite, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        // The bite lies to the right at turn 0 and below at 90. It opens the rim only when it is
        // moved by more than .08 of the radius, 1.6 for a radius of 20; with less, a ring is left.
        return Oval(x, y, r, r).Op(Oval(x + bite * cos, y + bite * sin, r * .92f, r * .92f), SKPathOp.Difference);
    }

    static SKPath Heart(float x, float y, float r) => Draw(path =>
    {
        // Starts at the tip below, goes up the left side to the notch at y - .45 r and down the
        // right. The right side mirrors the left, so change both alike.
        path.MoveTo(x, y + r);
        path.CubicTo(x - r * 1.5f, y + r * .05f, x - r * 1.15f, y - r * 1.05f, x - r * .5f, y - r * .9f);
        path.CubicTo(x - r * .2f, y - r * .84f, x, y - r * .6f, x, y - r * .45f);
        path.CubicTo(x, y - r * .6f, x + r * .2f, y - r * .84f, x + r * .5f, y - r * .9f);
        path.CubicTo(x + r * 1.15f, y - r * 1.05f, x + r * 1.5f, y + r * .05f, x, y + r);
        path.Close();
    });

    static SKPath Gear(float x, float y, float r, int teeth) => Polygon(Enumerable.Range(0, teeth * 4).Select(i =>
    {
        var isOuter = i % 4 is 0 or 1;
        var lean = (i % 4) switch { 0 => .05f, 1 => -.05f, _ => 0 };      // teeth taper
        // Four corners a tooth, two outside and two at the root; half a step back centres the
        // first tooth at the top. The lean is a fixed angle that draws the outer corners together:
        // at 15 teeth they nearly meet, and from 16 on they would change places.
        var (sin, cos) = MathF.SinCos((i - .5f) * MathF.PI / (teeth * 2) + lean);
        var reach = isOuter ? r : r * .76f;
        return new SKPoint(x + reach * sin, y - reach * cos);
    }));

    static SKPath Spin(SKPath one, int times) => Draw(path =>
    {
        // Turns about the middle of the field, not of the shape: 3 times gives 0, 120 and 240
        // degrees, so a shape set off the middle makes a wreath.
        for (var i = 0; i < times; i++) path.AddPath(Moved(one, SKMatrix.CreateRotationDegrees(i * 360f / times, MIDDLE, MIDDLE)));
    });

    /// <summary>
    /// A union, so halves that overlap at the middle line become one outline without a seam.
    /// </summary>
    static SKPath Both(SKPath half) => half.Op(Moved(half, SKMatrix.CreateScale(-1, 1, MIDDLE, MIDDLE)), SKPathOp.Union);

    /// <summary>A copy elsewhere, with its holes; a path that is added to another one loses them.</summary>
    public static SKPath Moved(SKPath path, SKMatrix by)
    {
        // Transform changes a path in place; the copy keeps the given one as it was, which Spin
        // and Both use again.
        var moved = new SKPath(path);
        moved.Transform(by);
        return moved;
    }
}
