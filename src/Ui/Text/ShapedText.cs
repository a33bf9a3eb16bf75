namespace Quarnel.Ui;

/// <summary>A letter as its typeface draws it. Distances are parts of the font size.</summary>
readonly record struct ShapedGlyph(ushort Id, int Character, float Advance, float Right, float Up);

/// <summary>Neighbours that one typeface draws in one direction. Without a typeface it is an emoji. Glyphs stand from left to right.</summary>
readonly record struct ShapedRun(int Start, int End, int FirstGlyph, int Glyphs, Typeface? Face, byte Level, bool Thicken);

/// <summary>A text turned into letters, at no size yet and not broken into lines.</summary>
sealed class ShapedText(MarkedText marked, Typeface face, ShapedRun[] runs, ShapedGlyph[] glyphs)
{
    float[]? m_advances;

    public string Text => marked.Text;
    public MarkedText Marked => marked;

    /// <summary>The one that was asked for; its measures place the lines.</summary>
    public Typeface Face => face;

    /// <summary>In reading order.</summary>
    public ReadOnlySpan<ShapedRun> Runs => runs;
    public ReadOnlySpan<ShapedGlyph> GlyphsOf(in ShapedRun run) => glyphs.AsSpan(run.FirstGlyph, run.Glyphs);

    /// <summary>How far each character moves the pen; letters that melt into one count at the first.</summary>
    public ReadOnlySpan<float> Advances => m_advances ??= Measure();

    float[] Measure()
    {
        var advances = new float[Text.Length];
        foreach (var glyph in glyphs) advances[glyph.Character] += glyph.Advance;
        return advances;
    }
}
