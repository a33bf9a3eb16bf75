using System.Runtime.InteropServices;

namespace Quarnel.Ui;

/// <summary>A letter at its place: to the right of the line's start and above its base line.</summary>
readonly record struct PlacedGlyph(Typeface? Face, ushort Id, int Character, bool Thicken, float X, float Y, float Advance, bool RunsLeft);

/// <summary>A line without the blanks at its end.</summary>
readonly record struct TextLine(int Start, int End, float Width)
{
    public int FirstGlyph { get; init; }
    public int Glyphs { get; init; }
}

/// <summary>Breaks a shaped text into lines and places its letters. Used again for every text of its label.</summary>
sealed class TextLayout
{
    /// <summary>From base line to base line, in parts of the font size.</summary>
    public const float LINE = 1.2f;

    readonly List<TextLine> m_lines = [];
    readonly List<PlacedGlyph> m_glyphs = [];
    readonly List<ShapedRun> m_order = [];
    ShapedText m_text = null!;
    float m_size, m_spacing;

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(m_lines);
    public ReadOnlySpan<PlacedGlyph> GlyphsOf(in TextLine line) => CollectionsMarshal.AsSpan(m_glyphs).Slice(line.FirstGlyph, line.Glyphs);
    public float Width { get; private set; }

    /// <summary>A word was longer than the line, or there were more lines than allowed.</summary>
    public bool IsCut { get; private set; }

    /// <summary>Finds the lines for a font size. Infinity means that only line ends in the text count.</summary>
    public void Break(ShapedText text, float size, float spacing, float width, int mostLines)
    {
        m_text = text;
        m_size = size;
        m_spacing = spacing;
        Width = 0;
        IsCut = false;
        m_lines.Clear();
        var start = 0;
        do
        {
            if (m_lines.Count == mostLines)
            {
                IsCut = true;
                return;
            }
            var (end, next) = LineFrom(start, width, isLast: m_lines.Count + 1 == mostLines);
            AddLine(start, end);
            start = next;
        }
        while (start <= text.Text.Length);
    }

    public void Place()
    {
        m_glyphs.Clear();
        foreach (ref var line in CollectionsMarshal.AsSpan(m_lines))
        {
            var first = m_glyphs.Count;
            PlaceLine(line);
            line = line with { FirstGlyph = first, Glyphs = m_glyphs.Count - first };
        }
    }

    float Advance(int character) => m_text.Advances[character] is > 0 and var advance ? advance * m_size + m_spacing : 0;

    /// <summary>Where the line ends and where the next begins. The last one allowed is not wrapped but cut.</summary>
    (int End, int Next) LineFrom(int start, float width, bool isLast)
    {
        var text = m_text.Text;
        var (pen, lastBreak) = (0f, -1);
        for (var i = start; i < text.Length; i++)
        {
            if (text[i] == '\n') return (i, i + 1);
            var advance = Advance(i);
            if (LineBreaks.IsBlank(text[i]))
            {
                pen += advance;
                continue;
            }
            if (i > start && LineBreaks.MayBegin(text, i)) lastBreak = i;
            pen += advance;
            if (pen <= width + 0.01f || advance == 0) continue;
            if (lastBreak > start && !isLast) return (lastBreak, lastBreak);
            IsCut = true;
            var cut = Math.Max(i, start + 1);
            return (cut, isLast ? text.Length + 1 : cut);
        }
        return (text.Length, text.Length + 1);
    }

    void AddLine(int start, int end)
    {
        while (end > start && LineBreaks.IsBlank(m_text.Text[end - 1])) end--;
        var width = 0f;
        for (var i = start; i < end; i++) width += Advance(i);
        if (width > 0) width -= m_spacing;
        m_lines.Add(new(start, end, width));
        Width = Math.Max(Width, width);
    }

    void PlaceLine(TextLine line)
    {
        m_order.Clear();
        foreach (var run in m_text.Runs) if (run.Start < line.End && run.End > line.Start) m_order.Add(run);
        Reorder();
        var pen = 0f;
        foreach (var run in m_order)
            foreach (var glyph in m_text.GlyphsOf(run))
            {
                if (glyph.Character < line.Start || glyph.Character >= line.End) continue;
                var advance = glyph.Advance > 0 ? glyph.Advance * m_size + m_spacing : 0;
                m_glyphs.Add(new(run.Face, glyph.Id, glyph.Character, run.Thicken, pen + glyph.Right * m_size, glyph.Up * m_size, advance, run.Level % 2 == 1));
                pen += advance;
            }
    }

    /// <summary>From reading order to the order from left to right: from the deepest level up, what runs the other way is turned round (L2).</summary>
    void Reorder()
    {
        var deepest = 0;
        foreach (var run in m_order) deepest = Math.Max(deepest, run.Level);
        for (var level = deepest; level > 0; level--)
            for (var i = 0; i < m_order.Count; i++)
            {
                var end = i;
                while (end < m_order.Count && m_order[end].Level >= level) end++;
                if (end > i + 1) m_order.Reverse(i, end - i);
                i = end;
            }
    }
}
