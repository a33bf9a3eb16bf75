namespace Quarnel.Ui;

public partial class Label
{
    public float LineHeight { get { Lay(); return LineDistance(m_size); } }

    /// <summary>Where the caret stands before that character of the plain text, at the foot of its line, round the node.</summary>
    public Vector2 CaretAt(int character)
    {
        Lay();
        var line = LineOf(character);
        var start = StartOf(line);
        return new(start.X + PenAt(m_layout.Lines[line], character), start.Y - Shaped.Face.Descent * m_size);
    }

    /// <summary>The character of the plain text before which a caret nearest to that point stands.</summary>
    public int CharacterAt(Vector2 point)
    {
        Lay();
        var at = 0;
        while (at + 1 < m_layout.Lines.Length && point.Y < StartOf(at).Y - Shaped.Face.Descent * m_size) at++;
        var (line, left) = (m_layout.Lines[at], StartOf(at).X);
        var (best, nearest) = (line.Start, float.MaxValue);
        var last = at + 1 < m_layout.Lines.Length ? m_layout.Lines[at + 1].Start - 1 : Shaped.Text.Length;
        for (var i = line.Start; i <= last; i++)
        {
            if (i > line.Start && i < Shaped.Text.Length && char.IsLowSurrogate(Shaped.Text[i])) continue;
            var distance = Math.Abs(left + PenAt(line, i) - point.X);
            if (distance < nearest) (best, nearest) = (i, distance);
        }
        return best;
    }

    int LineOf(int character)
    {
        var lines = m_layout.Lines;
        var line = 0;
        while (line + 1 < lines.Length && lines[line + 1].Start <= character) line++;
        return line;
    }

    /// <summary>Before a letter the caret stands at the side from which it is read.</summary>
    float PenAt(in TextLine line, int character)
    {
        if (line.Glyphs == 0) return Blanks(line.Start, character);
        var glyphs = m_layout.GlyphsOf(line);
        PlacedGlyph? before = null;
        foreach (var glyph in glyphs)
        {
            if (glyph.Character == character) return glyph.RunsLeft ? glyph.X + glyph.Advance : glyph.X;
            if (glyph.Character < character && (before is null || glyph.Character > before.Value.Character)) before = glyph;
        }
        if (before is not { } last) return 0;
        return last.RunsLeft ? last.X : last.X + last.Advance + Blanks(line.End, character);
    }

    /// <summary>Blanks at a line's end are not drawn, yet the caret moves over them.</summary>
    float Blanks(int from, int to)
    {
        var width = 0f;
        for (var i = from; i < to && i < Shaped.Text.Length; i++) width += Shaped.Advances[i] * m_size;
        return width;
    }
}
