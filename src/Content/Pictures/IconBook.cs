using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>
/// Reads parts.txt (colours, plates, things to build with) and icons.txt (one line an icon).
/// The first lines of both files explain how they are written.
/// </summary>
public sealed class IconBook
{
    sealed record Part(string Section, string Paint, List<string> Lines);

    readonly Dictionary<string, Part> m_parts = [];
    readonly Dictionary<string, Plate> m_plates = [];
    readonly Dictionary<string, Icon> m_icons = [];

    public IReadOnlyCollection<Icon> All => m_icons.Values;
    public Icon this[string name] => m_icons[name];

    public IconBook()
    {
        foreach (var line in TextBook.Read("Pictures/parts.txt")) line.Do(ReadPart);
        foreach (var line in TextBook.Read("Pictures/icons.txt")) line.Do(ReadIcon);
    }

    /// <summary>The building things as icons of their own, for a look at them.</summary>
    public IEnumerable<Icon> Things()
    {
        foreach (var (name, part) in m_parts)
        {
            var groups = new List<List<IconPiece>>();
            Build(groups, part.Lines, SKMatrix.Identity, part.Paint);
            yield return new(part.Section, name, null, groups);
        }
    }

    void ReadPart(TextBook.Line line)
    {
        var w = line.Words;
        if (w[0] == "colour") return;
        if (w[0] == "plate")
            m_plates[w[1]] = new(w[1], w[2], w[3], Shapes.Number(w[4]), Shapes.Number(w[5]), Shapes.Make(w.AsSpan(6)));
        else m_parts.Add(w[0], new(line.Section, First(line.Text), line.Below));
    }

    /// <summary>One building thing, for example "spark:gold".</summary>
    public List<List<IconPiece>> Thing(string name)
    {
        var groups = new List<List<IconPiece>>();
        Build(groups, [name], SKMatrix.Identity, "cream");
        return groups;
    }

    static string First(string text) => text.Contains(' ') ? text.Split(' ')[1] : "cream";

    void ReadIcon(TextBook.Line line)
    {
        var w = line.Words;
        var name = w[0];
        if (w[1] == "=")
        {
            m_icons.Add(name, m_icons[w[2]] with { Section = line.Section, Name = name });
            return;
        }
        var plate = w[1] == "-" ? null : m_plates[w[1]];
        var groups = new List<List<IconPiece>>();
        var field = SKMatrix.CreateScale(plate?.Fit ?? 1, plate?.Fit ?? 1, 32, 32);
        var first = string.Join(' ', line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries)[2..]);
        var entries = line.Below.Prepend(first).SelectMany(l => l.Split(" | ")).Where(e => e != "");
        Build(groups, entries, field, "cream");
        m_icons.Add(name, new(line.Section, name, plate, groups));
    }

    /// <summary>Each entry is a thing of parts.txt with its place, or a shape with its colour.</summary>
    void Build(List<List<IconPiece>> groups, IEnumerable<string> entries, SKMatrix field, string paint)
    {
        var own = new List<IconPiece>();
        foreach (var entry in entries)
        {
            var w = entry.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var call = w[0].Split(':');
            if (!m_parts.TryGetValue(call[0], out var part))
            {
                if (own.Count == 0) groups.Add(own);
                AddPiece(own, w, field, paint);
                continue;
            }
            own = [];
            var colour = call.Length > 1 ? call[1].Replace("@", paint) : part.Paint;
            Build(groups, part.Lines, Place(w.AsSpan(1)).PostConcat(field), colour);
        }
    }

    /// <summary>"x y size turn": centre, share of the full size (negative: mirrored), degrees.</summary>
    static SKMatrix Place(ReadOnlySpan<string> w)
    {
        float N(ReadOnlySpan<string> w, int i, float other) => w.Length > i ? Shapes.Number(w[i]) : other;
        var size = N(w, 2, 1);
        var m = SKMatrix.CreateTranslation(-32, -32);
        m = m.PostConcat(SKMatrix.CreateScale(size, MathF.Abs(size)));
        m = m.PostConcat(SKMatrix.CreateRotationDegrees(N(w, 3, 0)));
        return m.PostConcat(SKMatrix.CreateTranslation(N(w, 0, 32), N(w, 1, 32)));
    }

    static void AddPiece(List<IconPiece> group, string[] w, SKMatrix field, string paint)
    {
        var inside = w[0] == "in";
        if (inside) w = w[1..];
        if (w.Length < 3 || !Shapes.IsShape(w[1])) throw new FormatException("no thing or shape: " + string.Join(' ', w));
        var path = Shapes.Moved(Shapes.Make(w.AsSpan(1)), field);
        if (w[0] == "cut")
        {
            group[^1] = group[^1] with { Path = group[^1].Path.Op(path, SKPathOp.Difference) };
            return;
        }
        var colour = w[0].Split('/');
        var name = colour[0].Replace("@", paint);
        var scale = MathF.Sqrt(MathF.Abs(field.ScaleX * field.ScaleY - field.SkewX * field.SkewY));
        var bevel = (colour.Length > 1 ? Shapes.Number(colour[1]) : 2.2f) * MathF.Pow(scale, .8f);
        group.Add(new(path, Carving.Colour(name), bevel, name.Contains('*'), name.Contains('~'), inside));
    }
}
