/*
 * Turns the laid-out text into quads. NeedsFill chooses the scale at which letters are drawn and
 * tells whether they must be drawn anew; OnFill then adds shadow, outline and letters, from back
 * to front. The two share m_scale, the chosen scale, and m_atlas, the glyph atlas version of the
 * last fill, so another version brings a new fill.
 */
namespace Quarnel.Ui;

public partial class Label
{
    const float LARGEST = 200;      // pixels; larger letters are stretched
    const float STEP = 1.4f;
    const float CAPITALS = 0.72f;   // their height, in parts of the font size

    float m_scale;          // pixels in a canvas unit when the letters were drawn
    float m_lastScale;
    int m_atlas = -1;
    bool m_isSharp;

    internal override bool IsOnPixels => m_isSharp;

    /// <summary>Letters are drawn anew for another scale once it rests. While it changes they are stretched, and drawn in coarse steps that many texts share.</summary>
    internal override bool NeedsFill(in Matrix3x2 toPixels)
    {
        var scale = new Vector2(toPixels.M21, toPixels.M22).Length();
        var rests = m_lastScale == 0 || Math.Abs(scale - m_lastScale) < 1e-5f;
        var isDrawn = m_atlas == GlyphAtlas.Current.Version;
        m_lastScale = scale;
        m_isSharp = rests && toPixels.M11 > 0 && Math.Abs(toPixels.M12) < 1e-4f;
        var isTrue = Math.Abs(scale - m_scale) < 1e-5f;
        // With a STEP of 1.4, letters drawn at scale 2 serve a shrinking text down to just above 2
        // / 1.96 = 1.02; a growing one is drawn anew.
        var canStretch = !rests && scale <= m_scale && scale > m_scale / (STEP * STEP);
        if (scale <= 0 || isDrawn && (isTrue || canStretch)) return false;
        // A changing scale is rounded up to a power of STEP, 1.5 to 1.96, so that letters are
        // shrunk rather than enlarged.
        m_scale = rests ? scale : MathF.Pow(STEP, MathF.Ceiling(MathF.Log(scale, STEP)));
        return true;
    }

    protected override void OnFill(Quads quads)
    {
        Lay();
        // Noted before the early return, so that an empty text counts as drawn too.
        m_atlas = GlyphAtlas.Current.Version;
        quads.Reserve(Shaped.Text.Length * Effect.Kind switch { EffectKind.None => 1, EffectKind.Both => 3, _ => 2 });
        if (Shaped.Text.Length == 0 || m_scale <= 0) return;
        // Size 150 at scale 2 would need 300 pixels; it is drawn with 200, and each covers 0.75
        // canvas units.
        var pixels = Math.Min(m_size * m_scale, LARGEST);
        var unit = m_size / pixels;
        var distance = Effect.Distance / unit;
        var stroke = StrokeAt(unit);
        // With an outline the shadow falls straight down, since Distance.X is then the stroke's
        // width.
        if (Effect.Kind is EffectKind.Shadow or EffectKind.Both)
            AddBehind(new(quads, pixels, stroke, unit, new(stroke > 0 ? 0 : MathF.Round(distance.X), -MathF.Round(distance.Y))));
        if (stroke > 0) AddBehind(new(quads, pixels, stroke, unit, Vector2.Zero));
        AddLetters(new(quads, pixels, 0, unit, Vector2.Zero), quads);
    }

    /// <summary>It will soon show some text on the screen as it is now.</summary>
    internal void ExpectLetters()
    {
        var (face, thicken) = Fonts.Find(Font, Bold);
        var pixels = Math.Min(FontSize * Root.PixelsPerUnit, LARGEST);
        foreach (var stroke in (ReadOnlySpan<float>)[0, StrokeAt(FontSize / pixels)]) GlyphLayer.Expect(face, thicken, pixels, stroke);
    }

    /// <summary>
    /// In drawn pixels, at least 0.75 so that a small text keeps its outline; 0 means none.
    /// </summary>
    float StrokeAt(float unit) => Effect.Kind is EffectKind.Outline or EffectKind.Both ? Math.Max(Effect.Distance.X / unit, 0.75f) : 0;

    void AddBehind(GlyphLayer layer)
    {
        var colour = (Effect.Color with { W = Effect.Color.W * Color.W }).Packed();
        for (var i = 0; i < m_layout.Lines.Length; i++)
        {
            var start = StartOf(i);
            // A glyph without a face is an emoji and gets neither shadow nor outline.
            foreach (ref readonly var glyph in m_layout.GlyphsOf(m_layout.Lines[i]))
                if (glyph.Character < ShownCharacters && glyph.Face is not null) layer.Add(glyph, start, colour);
        }
    }

    void AddLetters(GlyphLayer layer, Quads quads)
    {
        var colours = Shaped.Marked.Colours;
        var plain = Color.Packed();
        for (var i = 0; i < m_layout.Lines.Length; i++)
        {
            var start = StartOf(i);
            foreach (ref readonly var glyph in m_layout.GlyphsOf(m_layout.Lines[i]))
            {
                if (glyph.Character >= ShownCharacters) continue;
                if (glyph.Face is null) AddEmoji(quads, glyph, start);
                else if (Gradient is { } shade) layer.Add(glyph, start, m_size * CAPITALS, shade, Tint(glyph.Character));
                else layer.Add(glyph, start, colours is null ? plain : Tint(glyph.Character).Packed());
            }
        }
    }

    void AddEmoji(Quads quads, in PlacedGlyph glyph, Vector2 start)
    {
        if (glyph.Id >= Shaped.Marked.Emoji.Count) return;
        var (atlas, sprite) = Shaped.Marked.Emoji[glyph.Id];
        quads.Use(atlas.Texture);
        // Keeps the sprite's proportions: 64 by 32 with an advance of 40 becomes 20 high.
        var height = glyph.Advance * sprite.Size.Y / Math.Max(1, sprite.Size.X);
        var place = new Rect(start.X + glyph.X, start.Y + m_size * CAPITALS / 2 - height / 2, glyph.Advance, height);
        // Emoji keep their own colours and take only the label's alpha, to fade with it.
        quads.Add(place, atlas.CutOf(sprite), Colours.White with { W = Color.W });
    }

    Vector4 Tint(int character) => Shaped.Marked.Colours is { } colours ? Color * Colours.Unpacked(colours[character]) : Color;
}
