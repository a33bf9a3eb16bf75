/*
 * Splits a text into paragraphs, and these into parts that share typeface, weight, direction and
 * script, then has HarfBuzz shape each part. Close appends the resulting run and its glyphs to
 * lists that are reused for every text, so Shape empties them first and copies them into the
 * ShapedText at the end. Emoji bypass HarfBuzz and become runs without a typeface. Find keeps
 * results by text, font, weight and markup.
 */
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Quarnel.Ui;

/// <summary>Turns texts into letters and remembers the latest ones.</summary>
sealed class Shaper
{
    const int REMEMBERED = 2000;
    const float EMOJI_ROOM = 1.1f;

    readonly Dictionary<(string Text, string Font, bool Bold, bool HasMarkup), ShapedText> m_known = [];
    readonly Buffer m_buffer = new();
    readonly List<ShapedRun> m_runs = [];
    readonly List<ShapedGlyph> m_glyphs = [];
    int m_markup;

    public static ShapedText Shape(string text, string font, bool bold, bool hasMarkup) => World.State<Shaper>().Find((text, font, bold, hasMarkup));

    /// <summary>For new fonts, which may have what others had to stand in for.</summary>
    public static void Forget() => World.State<Shaper>().m_known.Clear();

    ShapedText Find((string Text, string Font, bool Bold, bool HasMarkup) asked)
    {
        // A name that was plain text may have become a picture, so a new markup version empties
        // the cache. So does reaching the limit, even if the text asked for is known.
        if (m_markup != Markup.Version || m_known.Count >= REMEMBERED) m_known.Clear();
        m_markup = Markup.Version;
        if (m_known.TryGetValue(asked, out var known)) return known;
        var marked = asked.HasMarkup ? Markup.Read(asked.Text) : new(asked.Text);
        var shaped = Shape(marked, asked.Font, asked.Bold);
        m_known[asked] = shaped;
        return shaped;
    }

    ShapedText Shape(MarkedText marked, string font, bool bold)
    {
        m_runs.Clear();
        m_glyphs.Clear();
        var text = marked.Text;
        // Counts through all paragraphs, because it is the index into marked.Emoji.
        var emoji = 0;
        for (var start = 0; start < text.Length;)
        {
            // The line end itself gets no glyph. "a\n\nb" gives the paragraphs 0 to 1, 2 to 2 and
            // 3 to 4; the empty one adds no run.
            var end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            ShapeParagraph(marked, start, end, font, bold, ref emoji);
            start = end + 1;
        }
        return new(marked, Fonts.Find(font, bold).Face, [.. m_runs], [.. m_glyphs]);
    }

    void ShapeParagraph(MarkedText marked, int start, int end, string font, bool bold, ref int emoji)
    {
        var text = marked.Text;
        var levels = Bidi.Levels(text.AsSpan(start, end - start));
        Part? open = null;
        for (var i = start; i < end; i++)
        {
            // The second half of a surrogate pair stays in the part of the first.
            if (i > start && char.IsSurrogatePair(text[i - 1], text[i])) continue;
            var part = PartAt(marked, i, levels[i - start], font, bold, open);
            if (part.Face is null)
            {
                Close(text, open, i);
                AddEmoji(marked, i, levels[i - start], emoji++);
                open = null;
            }
            else if (open is null || !open.Value.Continues(part))
            {
                Close(text, open, i);
                open = part with { Start = i };
            }
            else if (open.Value.Script == Script.Common) open = open.Value with { Script = part.Script };
        }
        Close(text, open, end);
    }

    /// <summary>What must be shaped in one go.</summary>
    readonly record struct Part(int Start, Typeface? Face, bool Thicken, byte Level, Script Script)
    {
        /// <summary>
        /// Common fits any script, and the open part takes on the first real one: "(a" starts as
        /// Common and turns Latin at the "a", after which a Greek letter starts a new part.
        /// </summary>
        public bool Continues(Part next) =>
            next.Face == Face && next.Thicken == Thicken && next.Level == Level
            && (next.Script == Script || next.Script == Script.Common || Script == Script.Common);
    }

    static Part PartAt(MarkedText marked, int at, byte level, string font, bool bold, Part? open)
    {
        if (marked.Text[at] == MarkedText.PICTURE) return new(at, null, false, level, Script.Common);
        bold |= marked.IsBold(at);
        var (wanted, thicken) = Fonts.Find(font, bold);
        Rune.DecodeFromUtf16(marked.Text.AsSpan(at), out var rune, out _);
        var script = ScriptOf(rune.Value);
        // A combining accent such as U+0301 keeps the typeface of the open part, since another one
        // would tear it from its letter.
        var leans = rune.Value > 0x7f && script == Script.Common && BidiClasses.Of(rune.Value) is BidiClass.NSM or BidiClass.BN or >= BidiClass.LRE;
        var face = leans && open is { Face: { } before } ? before : Fonts.Covering(wanted, rune.Value);
        return new(at, face, thicken || (bold || font == Fonts.TITLE) && face != wanted && !face.Skia.IsBold, level, script);
    }

    /// <summary>Marks and signs go with their neighbours.</summary>
    static Script ScriptOf(int code)
    {
        if (code < 0x80) return char.IsAsciiLetter((char)code) ? Script.Latin : Script.Common;
        var script = UnicodeFunctions.Default.GetScript(code);
        return script == Script.Inherited ? Script.Common : script;
    }

    void AddEmoji(MarkedText marked, int at, byte level, int number)
    {
        // Text without markup may hold the picture character itself, with no emoji behind it; it
        // gets the room of a square.
        var known = number < marked.Emoji.Count;
        var size = known ? marked.Emoji[number].Sprite.Size : Vector2.One;
        m_runs.Add(new(at, at + 1, m_glyphs.Count, 1, null, level, false));
        // The glyph's Id carries the emoji's number. A sprite of 64 by 32 advances by 1.1 * 64 /
        // 32 = 2.2 font sizes.
        m_glyphs.Add(new((ushort)number, at, EMOJI_ROOM * size.X / Math.Max(1, size.Y), 0, 0));
    }

    void Close(string text, Part? open, int end)
    {
        if (open is not { Face: { } face } part) return;
        m_buffer.ClearContents();
        // Passing the whole text with a range makes clusters count from its start, as
        // ShapedText.Measure needs.
        m_buffer.AddUtf16(text, part.Start, end - part.Start);
        m_buffer.GuessSegmentProperties();
        // Level and script overrule the guess, so they are set after it; a part that stayed Common
        // keeps the guessed script.
        m_buffer.Direction = part.Level % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
        if (part.Script != Script.Common) m_buffer.Script = part.Script;
        face.Font.Shape(m_buffer);
        // Added before its glyphs, while the count still is the index of the first.
        m_runs.Add(new(part.Start, end, m_glyphs.Count, m_buffer.Length, face, part.Level, part.Thicken));
        var letters = m_buffer.GetGlyphInfoSpan();
        var places = m_buffer.GetGlyphPositionSpan();
        // Turns font units into parts of the font size: 1024 at an Em of 2048 becomes 0.5.
        var em = 1f / face.Em;
        for (var i = 0; i < letters.Length; i++)
            m_glyphs.Add(new((ushort)letters[i].Codepoint, (int)letters[i].Cluster, places[i].XAdvance * em, places[i].XOffset * em, places[i].YOffset * em));
    }
}
