namespace Quarnel.Content.Lettering;

readonly record struct Knot(int X, int Y, bool OnCurve);

/// <summary>
/// Finishes a melted polygon the way the game's figures are finished: outer edges are worn round
/// by many hands, inner cuts stay as sharp as the knife left them.
/// </summary>
static class Contour
{
    const double WORN = 0.32;       // 0 leaves outer facets flat, 0.5 rounds them off altogether
    const double BLUNT = 0.46;      // cosine of the sharpest corner that wears

    static Knot Round(Point p, bool onCurve) => new((int)Math.Round(p.X), (int)Math.Round(p.Y), onCurve);

    /// <param name="shortest">Facets below this are not worth a cut.</param>
    public static Knot[] Of(List<Point> corners, double shortest)
    {
        var p = Clean(corners, shortest);
        var knots = new List<Knot>();
        for (var i = 0; i < p.Count; i++)
        {
            Point a = p[i], b = p[(i + 1) % p.Count];
            knots.Add(Round(a, true));
            var before = (a - p[(i + p.Count - 1) % p.Count]).Unit;
            var along = (b - a).Unit;
            var after = (p[(i + 2) % p.Count] - b).Unit;
            if (!Wears(before, along) || !Wears(along, after)) continue;
            var start = along * (1 - WORN) + before * WORN;
            var end = along * (1 - WORN) + after * WORN;
            if (Point.Meet(a, start, b, end) is { } control) knots.Add(Round(control, false));
        }
        return [.. knots];
    }

    /// <summary>With the ink on the right, outer corners turn right.</summary>
    static bool Wears(Point comes, Point leaves) => Point.Cross(comes, leaves) < 0 && Point.Dot(comes, leaves) > BLUNT;

    /// <summary>Drops corners on a straight line, and joins the neighbours of facets too small to see.</summary>
    static List<Point> Clean(List<Point> corners, double shortest)
    {
        var p = new List<Point>(corners);
        Point At(int i) => p[(i + p.Count) % p.Count];
        for (var i = 0; i < p.Count && p.Count > 3;)
        {
            Point a = At(i - 1), b = At(i), c = At(i + 1), d = At(i + 2);
            var straight = Math.Abs(Point.Cross((c - a).Unit, b - a)) < 1.2 && Point.Dot(b - a, c - b) > 0;
            if (!straight && (c - b).Length >= shortest) { i++; continue; }
            if (!straight)
            {
                var corner = Point.Meet(a, b - a, d, c - d) ?? b;
                if ((corner - b).Length > 2 * shortest || (corner - c).Length > 2 * shortest) corner = (b + c) * 0.5;
                p[(i + 1) % p.Count] = corner;
            }
            p.RemoveAt(i);
            i = Math.Max(0, i - 2);
        }
        return p;
    }
}
