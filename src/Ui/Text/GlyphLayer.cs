namespace Quarnel.Ui;

/// <summary>Puts letters of one size and stroke on whole pixels, counted from the label's node.</summary>
readonly ref struct GlyphLayer(Quads quads, float pixels, float stroke, float unit, Vector2 shift)
{
    const float FINE = 20;      // pixels; letters up to this size may stand between two pixels, or their gaps would look uneven

    readonly bool m_isFine = pixels < FINE;
    readonly ushort m_stroke = Quarters(stroke);
    readonly GlyphAtlas m_atlas = GlyphAtlas.Current;
    readonly ushort m_size = Quarters(pixels);

    public static void Expect(Typeface face, bool thicken, float pixels, float stroke) =>
        GlyphAtlas.Current.Expect(new(face, 0, Quarters(pixels), 0, Quarters(stroke), thicken), phases: pixels < FINE ? 4 : 1);

    public void Add(in PlacedGlyph glyph, Vector2 start, uint colour)
    {
        if (Find(glyph, start, out var place) is { } picture) quads.Add(place, picture.Cut, colour, colour);
    }

    /// <summary>The gradient runs from the base line to the height of capitals.</summary>
    public void Add(in PlacedGlyph glyph, Vector2 start, float height, Gradient shade, Vector4 tint)
    {
        if (Find(glyph, start, out var place) is not { } picture) return;
        uint Shaded(float y)
        {
            var share = Math.Clamp((y - start.Y) / height, 0, 1);
            return (tint * Vector4.Lerp(shade.Bottom, shade.Top, share)).Packed();
        }
        quads.Add(place, picture.Cut, Shaded(place.Top), Shaded(place.Bottom));
    }

    static ushort Quarters(float pixels) => (ushort)MathF.Round(pixels * 4);

    GlyphPicture? Find(in PlacedGlyph glyph, Vector2 start, out Rect place)
    {
        var x = (start.X + glyph.X) / unit + (m_isFine ? 0.125f : 0.5f);
        var pen = new Vector2(MathF.Floor(x), MathF.Round(start.Y / unit) + MathF.Round(glyph.Y / unit));
        var phase = m_isFine ? (byte)((x - pen.X) * 4) : (byte)0;
        var picture = m_atlas.Find(new(glyph.Face!, glyph.Id, m_size, phase, m_stroke, glyph.Thicken));
        place = default;
        if (picture is null) return null;
        quads.Use(picture.Page, Ink.Coverage);
        var (corner, size) = ((pen + shift + new Vector2(picture.Place.Left, picture.Place.Bottom)) * unit, picture.Place.Size * unit);
        place = new(corner.X, corner.Y, size.X, size.Y);
        return picture;
    }
}
