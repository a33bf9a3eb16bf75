using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>
/// A part of the interface that stretches: four borders keep their size, the middle fills the rest.
/// One canvas unit is one pixel of its picture; a shadow or rays reach beyond the widget by the overhang.
/// </summary>
/// <param name="Border">Left, top, right, bottom.</param>
sealed record SkinPart(string Name, int[] Border, int Overhang, SKBitmap Picture);

/// <summary>Reads skin.txt, whose first lines explain it, and paints its parts layer by layer.</summary>
sealed class Skin
{
    readonly Dictionary<string, TextBook.Line> m_lines = [];
    readonly IconBook m_icons;

    public Skin(IconBook icons)
    {
        m_icons = icons;
        foreach (var line in TextBook.Read("Pictures/skin.txt")) line.Do(Read);
    }

    public List<SkinPart> Parts { get; } = [];

    void Read(TextBook.Line line)
    {
        var words = TextBook.Split(line.Text);
        if (words[0] == "colour") return;
        if (words[1] == "=") Repaint(line, words);
        else Paint(line, words);
    }

    /// <summary>"NAME width height left top right bottom overhang OUTLINE", then its layers.</summary>
    void Paint(TextBook.Line line, string[] words)
    {
        var numbers = words[1..8].Select(int.Parse).ToArray();
        var painter = new SkinPainter(numbers[0], numbers[1], overhang: numbers[6], words[8..], m_icons);
        foreach (var layer in line.Below) painter.Paint(layer);
        Parts.Add(new(words[0], numbers[2..6], numbers[6], painter.Picture));
        m_lines[words[0]] = line;
    }

    /// <summary>"button_go = button_main main:go": the same part in other colours.</summary>
    void Repaint(TextBook.Line line, string[] words)
    {
        var source = m_lines[words[2]];
        var paints = words[3..].Select(swap => swap.Split(':')).ToDictionary(swap => swap[0], swap => swap[1]);
        var text = words[0] + source.Text[source.Text.IndexOf(' ')..];
        Read(line with { Text = text, Below = [.. source.Below.Select(Swapped), .. line.Below] });

        string Swapped(string layer) => string.Join(' ', layer.Split(' ').Select(word => paints.GetValueOrDefault(word, word)));
    }
}
