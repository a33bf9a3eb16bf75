using System.Globalization;

namespace Quarnel.Content.Lettering;

/// <summary>All letters of letters.txt, cut in one weight.</summary>
sealed class Face
{
    public const int SMALL = 520, CAPITALS = 690, ASCENDERS = 745, SPACE = 245;

    sealed record Row(string Name, string Sides, double Width, double Height, string Strokes);

    readonly Dictionary<string, Row> m_rows = [];
    readonly List<(string Mark, string Pairs)> m_accents = [];

    public Pen Pen { get; }
    public List<Glyph> Glyphs { get; } = [];

    public Face(string table, Pen pen)
    {
        Pen = pen;
        foreach (var line in table.Split('\n')) Read(line);
        Glyphs.Add(Make(m_rows["□"], ".notdef"));
        Glyphs.Add(new() { Name = "space", Code = ' ', Advance = SPACE });
        Glyphs.Add(new() { Name = "no-break space", Code = '\u00A0', Advance = SPACE });
        foreach (var row in m_rows.Values.Where(r => !IsPart(r.Name))) Glyphs.Add(Make(row, row.Name));
        foreach (var (mark, pairs) in m_accents)
            foreach (var pair in pairs.Split(' ')) Glyphs.Add(Accented(pair, mark));
        for (var digit = '0'; digit <= '9'; digit++) Glyphs.Add(Fitted(digit));
    }

    /// <summary>"letter sides width [height] : strokes", or "mark : letter and result, ...".</summary>
    void Read(string line)
    {
        var colon = line.IndexOf(" : ");
        if (colon < 0 || line.StartsWith("## ")) return;
        var head = line[..colon].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var rest = line[(colon + 3)..].Trim();
        if (head.Length == 1) { m_accents.Add((head[0], rest)); return; }
        var height = head.Length > 3 ? Number(head[3]) : char.IsLower(head[0][0]) ? SMALL : CAPITALS;
        m_rows[head[0]] = new(head[0], head[1], Number(head[2]), height, rest);
    }

    /// <summary>Parts have names, letters are their own.</summary>
    bool IsPart(string name) => name.Length > 1 && m_rows.ContainsKey(name);

    static double Number(string s) => double.Parse(s, CultureInfo.InvariantCulture);

    Glyph Make(Row row, string name) => Make(row, name, Shapes(row));

    Glyph Make(Row row, string name, List<Point[]> shapes)
    {
        double left = Side(row.Sides[0]), right = Side(row.Sides[1]);
        return new()
        {
            Name = name, Base = row.Name, Code = name.Length == 1 ? name[0] : 0,
            Advance = (int)Math.Round(left + Width(row) + right),
            Contours = [.. Union.Of(shapes.Select(s => Move(s, left, 0))).Select(c => Contour.Of(c, Pen.Stem / 8))],
        };
    }

    /// <summary>"eé": é is e with the mark over its middle, or under it; an ogonek hangs on the right leg.</summary>
    Glyph Accented(string pair, string mark)
    {
        Row row = m_rows[pair[..1]], sign = m_rows[mark];
        double middle = Width(row) / 2, rise = 0;
        if (mark == "˛" && row.Width > 200) middle = Width(row) - 80;
        if (!"¸˛ˏ".Contains(mark)) rise = 0.94 * (("hl".Contains(row.Name) ? ASCENDERS : row.Height) - SMALL);
        var shapes = Shapes(row);
        shapes.AddRange(Shapes(sign).Select(s => Move(s, middle - Width(sign) / 2, rise)));
        return Make(row, pair[1..], shapes);
    }

    /// <summary>A figure as wide as it looks, for the feature "pnum"; the usual ones stand in columns.</summary>
    Glyph Fitted(char digit)
    {
        var column = Glyphs.First(g => g.Code == digit);
        int left = column.Knots.Min(k => k.X), right = column.Knots.Max(k => k.X), side = (int)Side('(');
        return new()
        {
            Name = $"{digit}.pnum", Base = column.Base, Advance = right - left + 2 * side,
            Contours = [.. column.Contours.Select(c => c.Select(k => k with { X = k.X - left + side }).ToArray())],
        };
    }

    static Point[] Move(Point[] shape, double x, double y) => [.. shape.Select(p => p + new Point(x, y))];

    /// <summary>Capitals and signs are a little bolder than small letters, small copies bolder still.</summary>
    Pen PenFor(Row row, double bolder)
    {
        if (row.Height == CAPITALS) bolder *= 1.07;
        return Pen with { Stem = Pen.Stem * bolder, Thin = Pen.Thin * bolder };
    }

    /// <summary>A letter is one stem wide, and grows with what the table has beyond that.</summary>
    double Width(Row row) => PenFor(row, 1).Stem + (row.Width - 124) * Pen.Spread;

    List<Point[]> Shapes(Row row, double bolder = 1)
    {
        var shapes = new List<Point[]>();
        var stretch = Width(row) / row.Width;
        foreach (var stroke in row.Strokes.Split(" | "))
        {
            var words = stroke.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] is "copy" or "turn" or "flip") shapes.AddRange(Copy(words, stretch, bolder));
            else if (IsPart(words[0])) shapes.AddRange(Copy(["copy", .. words], stretch, bolder));
            else shapes.AddRange(new Stroke(stroke, PenFor(row, bolder), row.Width, row.Height, stretch).Shapes);
        }
        return shapes;
    }

    /// <summary>
    /// "copy o 120 0 0.6": another letter's strokes, moved and scaled; "turn" upside down, "flip" mirrored.
    /// </summary>
    IEnumerable<Point[]> Copy(string[] words, double stretch, double bolder)
    {
        var row = m_rows[words[1]];
        double Option(int i, double other) => words.Length > i ? Number(words[i]) : other;
        double scale = Option(4, 1), width = Width(row);
        var move = new Point(Option(2, 0) * stretch, Option(3, 0));
        Point Turned(Point p) => words[0] switch
        {
            "turn" => new(width - p.X, SMALL - p.Y),
            "flip" => new(width - p.X, p.Y),
            _ => p,
        };
        foreach (var shape in Shapes(row, bolder * (0.85 + 0.15 / scale)))
            yield return [.. shape.Select(p => Turned(p) * scale + move)];
    }

    /// <summary>Room beside a letter, by the kind of its edge.</summary>
    double Side(char edge) => Pen.Sides * edge switch
    {
        '|' => 54,
        '+' => 70,
        '(' or ')' => 36,
        '/' or '\\' => 20,
        '-' => 26,
        '#' => 36,
        _ => throw new FormatException($"letters.txt: unknown side {edge}"),
    };
}
