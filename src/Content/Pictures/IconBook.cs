using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>
/// Reads parts.txt (colours, plates, things to build with) and icons.txt (one line an icon).
/// The first lines of both files explain how they are written.
/// </summary>
sealed class IconBook
{
    const string PLAIN = "cream";
    const float CHAMFER = 2.2f, MIDDLE = Icon.FIELD / 2;

    /// <summary>A thing to build with: its usual paint and its layers.</summary>
    sealed record Part(string Paint, List<string> Lines);

    readonly Dictionary<string, Part> m_parts = [];
    readonly Dictionary<string, Plate> m_plates = [];
    readonly Dictionary<string, Icon> m_icons = [];

    public IconBook()
    {
        foreach (var line in TextBook.Read("Pictures/parts.txt")) line.Do(ReadPart);
        foreach (var line in TextBook.Read("Pictures/icons.txt")) line.Do(ReadIcon);
    }

    public IReadOnlyCollection<Icon> All => m_icons.Values;
    public Icon this[string name] => m_icons[name];

    /// <summary>One thing of parts.txt, for example "spark:gold".</summary>
    public List<List<IconPiece>> Thing(string name) => Build([name], SKMatrix.Identity);

    void ReadPart(TextBook.Line line)
    {
        var words = line.Words;
        if (words[0] == "colour") return;
        if (words[0] == "plate") m_plates[words[1]] = new(words[2], words[3], Shapes.Number(words[4]), Shapes.Number(words[5]), Shapes.Make(words.AsSpan(6)));
        else m_parts.Add(words[0], new(TextBook.Split(line.Text).ElementAtOrDefault(1) ?? PLAIN, line.Below));
    }

    void ReadIcon(TextBook.Line line)
    {
        var words = TextBook.Split(line.Text);
        var name = words[0];
        if (words[1] == "=")
        {
            m_icons.Add(name, m_icons[words[2]] with { Section = line.Section, Name = name });
            return;
        }
        var plate = words[1] == "-" ? null : m_plates[words[1]];
        var entries = line.Below.Prepend(string.Join(' ', words[2..])).SelectMany(text => text.Split(" | ")).Where(entry => entry != "");
        m_icons.Add(name, new(line.Section, name, plate, Build(entries, SKMatrix.CreateScale(plate?.Fit ?? 1, plate?.Fit ?? 1, MIDDLE, MIDDLE))));
    }

    List<List<IconPiece>> Build(IEnumerable<string> entries, SKMatrix field)
    {
        var groups = new List<List<IconPiece>>();
        Build(groups, entries, field, PLAIN);
        return groups;
    }

    /// <summary>Each entry is a thing with its place, or a shape with its colour. Shapes in a row are one group, a thing is one by itself.</summary>
    void Build(List<List<IconPiece>> groups, IEnumerable<string> entries, SKMatrix field, string paint)
    {
        var shapes = new List<IconPiece>();
        foreach (var words in entries.Select(TextBook.Split))
        {
            var thing = words[0].Split(':');
            if (m_parts.TryGetValue(thing[0], out var part))
            {
                shapes = [];
                Build(groups, part.Lines, Place(words).PostConcat(field), thing.Length > 1 ? thing[1].Replace("@", paint) : part.Paint);
            }
            else
            {
                if (shapes.Count == 0) groups.Add(shapes);
                AddShape(shapes, words, field, paint);
            }
        }
    }

    /// <summary>"NAME x y size turn": centre, share of the full size (negative: mirrored), degrees.</summary>
    static SKMatrix Place(string[] words)
    {
        var size = Number(3, 1);
        return SKMatrix.CreateTranslation(-MIDDLE, -MIDDLE)
            .PostConcat(SKMatrix.CreateScale(size, MathF.Abs(size)))
            .PostConcat(SKMatrix.CreateRotationDegrees(Number(4, 0)))
            .PostConcat(SKMatrix.CreateTranslation(Number(1, MIDDLE), Number(2, MIDDLE)));

        float Number(int word, float other) => words.Length > word ? Shapes.Number(words[word]) : other;
    }

    /// <summary>"colour/chamfer SHAPE", after "in" only inside the layer before; "cut SHAPE" makes a hole in that.</summary>
    static void AddShape(List<IconPiece> group, string[] words, SKMatrix field, string paint)
    {
        var isInside = words[0] == "in";
        if (isInside) words = words[1..];
        if (words.Length < 3 || !Shapes.IsShape(words[1])) throw new FormatException("no thing or shape: " + string.Join(' ', words));
        var path = Shapes.Moved(Shapes.Make(words.AsSpan(1)), field);
        if (words[0] == "cut")
        {
            group[^1] = group[^1] with { Path = group[^1].Path.Op(path, SKPathOp.Difference) };
            return;
        }
        var look = words[0].Split('/');
        var colour = look[0].Replace("@", paint);
        var scale = MathF.Sqrt(MathF.Abs(field.ScaleX * field.ScaleY - field.SkewX * field.SkewY));
        var chamfer = (look.Length > 1 ? Shapes.Number(look[1]) : CHAMFER) * MathF.Pow(scale, .8f);
        group.Add(new(path, Carving.Colour(colour), chamfer, Glows: colour.Contains('*'), IsSoft: colour.Contains('~'), isInside));
    }
}
