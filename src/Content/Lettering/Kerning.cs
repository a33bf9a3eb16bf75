namespace Quarnel.Content.Lettering;

/// <summary>
/// Evens out the room between letters: part of what a pair has too much of is taken out, and none touch.
/// </summary>
sealed class Kerning
{
    const int LOWEST = -220, STEP = 20, ROWS = 52;     // letters are compared in rows from LOWEST upwards
    const double DEEP = 150;                        // room further in than this doesn't count
    const double ENOUGH = 136, SHARE = 0.75, NEAREST = 26, MOST = 130;
    const string SIGNS = ".,:;-–—'\"’‘“”‚„!?&()«»‹›/";

    /// <summary>How far the ink stands from both sides of a letter's field, row by row.</summary>
    sealed record Edge(double[] Left, double[] Right, int First, int Last, bool Column);

    /// <summary>A class for each glyph: 0 is never moved.</summary>
    public int[] Classes { get; }
    /// <summary>What is added between a letter of one class and the next of another.</summary>
    public int[,] Values { get; }

    public Kerning(Face face)
    {
        var edges = new List<Edge?> { null };
        var known = new Dictionary<string, int>();
        Classes = new int[face.Glyphs.Count];
        for (var i = 0; i < Classes.Length; i++)
        {
            var glyph = face.Glyphs[i];
            if (glyph.IsEmpty || !char.IsLetterOrDigit(glyph.Base[0]) && !SIGNS.Contains(glyph.Base)) continue;
            var kind = glyph.Code == 0 ? glyph.Name : glyph.Base;
            if (!known.TryGetValue(kind, out Classes[i]))
            {
                known[kind] = Classes[i] = edges.Count;
                edges.Add(Scan(glyph));
            }
        }
        Values = new int[edges.Count, edges.Count];
        for (var a = 1; a < edges.Count; a++)
            for (var b = 1; b < edges.Count; b++) Values[a, b] = Pair(edges[a]!, edges[b]!, face.Pen.Sides);
    }

    static Edge Scan(Glyph glyph)
    {
        double[] left = new double[ROWS], right = new double[ROWS];
        Array.Fill(left, 1000);
        Array.Fill(right, 1000);
        foreach (var contour in glyph.Contours)
            for (var i = 0; i < contour.Length; i++)
            {
                Knot a = contour[i], b = contour[(i + 1) % contour.Length];
                var steps = 1 + Math.Abs(b.Y - a.Y) / 10;
                for (var s = 0; s <= steps; s++)
                {
                    double x = a.X + (b.X - a.X) * (double)s / steps, y = a.Y + (b.Y - a.Y) * (double)s / steps;
                    var row = Math.Clamp((int)(y - LOWEST) / STEP, 0, ROWS - 1);
                    left[row] = Math.Min(left[row], x);
                    right[row] = Math.Min(right[row], glyph.Advance - x);
                }
            }
        var column = glyph.Code != 0 && "0123456789.,:/".Contains(glyph.Base);
        return new(left, right, Array.FindIndex(left, x => x < 1000), Array.FindLastIndex(left, x => x < 1000), column);
    }

    static int Pair(Edge a, Edge b, double sides)
    {
        // Figures, and the signs between them, stand in columns.
        if (a.Column && b.Column) return 0;
        int first = Math.Max(a.First, b.First), last = Math.Min(a.Last, b.Last);
        double room = 0, nearest = 1000;
        for (var row = first; row <= last; row++) room += Math.Min(a.Right[row], DEEP) + Math.Min(b.Left[row], DEEP);
        room = last < first ? 2 * DEEP : room / (last - first + 1);
        for (var row = 0; row < ROWS; row++)
            for (var other = Math.Max(0, row - 2); other <= Math.Min(ROWS - 1, row + 2); other++)
                nearest = Math.Min(nearest, a.Right[row] + b.Left[other]);
        var kern = Math.Max(-SHARE * Math.Max(0, room - ENOUGH * sides), NEAREST * sides - nearest);
        return Math.Abs(kern) < 8 ? 0 : (int)Math.Round(Math.Clamp(kern, -MOST, MOST));
    }
}
