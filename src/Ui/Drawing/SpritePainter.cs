/*
 * Turns a sprite into quads, either as a grid of up to nine that keeps its borders or as repeated
 * tiles. Both ways end in Add, which tints the top and bottom edge of each quad by its height in
 * the widget, so a gradient runs on across the pieces. The painter does not choose a texture; the
 * caller must have set the atlas's with Use on the same quads.
 */
namespace Quarnel.Ui;

/// <summary>Lays out one picture of an atlas over a widget's rectangle.</summary>
readonly ref struct SpritePainter(Quads quads, Atlas atlas, AtlasSprite sprite, Rect area, Vector4 colour, Gradient? gradient)
{
    /// <summary>Stretches the middle and keeps the borders. A widget smaller than its borders squeezes them alike.</summary>
    public void Stretch()
    {
        var (border, over) = (sprite.Border, sprite.Overhang);
        if (border.IsNone && over == 0)
        {
            Add(area, atlas.CutOf(sprite));
            return;
        }
        // Borders of 40 together in a width of 30 give 0.75, so they just meet and the middle
        // vanishes. The inner Max avoids a division by 0 where there are none.
        var across = Math.Min(1, area.Width / Math.Max(1, border.Left + border.Right));
        var down = Math.Min(1, area.Height / Math.Max(1, border.Top + border.Bottom));
        Span<float> xs = [area.Left - over, area.Left + border.Left * across, area.Right - border.Right * across, area.Right + over];
        Span<float> ys = [area.Bottom - over, area.Bottom + border.Bottom * down, area.Top - border.Top * down, area.Top + over];
        var whole = atlas.CutOf(sprite);
        // The texture borders are not scaled along, so a squeezed border still shows whole.
        var middle = atlas.CutOf(sprite, over + border.Left, over + border.Top, over + border.Right, over + border.Bottom);
        Span<float> us = [whole.Left, middle.Left, middle.Right, whole.Right];
        Span<float> vs = [whole.Bottom, middle.Bottom, middle.Top, whole.Top];
        // Strips without width or height are left out, such as a missing border.
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
                if (xs[x + 1] > xs[x] && ys[y + 1] > ys[y])
                    Add(Rect.Between(xs[x], ys[y], xs[x + 1], ys[y + 1]), Rect.Between(us[x], vs[y], us[x + 1], vs[y + 1]));
    }

    public void Tile()
    {
        var whole = atlas.CutOf(sprite);
        for (var top = area.Top; top > area.Bottom; top -= sprite.Height)
            for (var left = area.Left; left < area.Right; left += sprite.Width)
            {
                var (width, height) = (Math.Min(sprite.Width, area.Right - left), Math.Min(sprite.Height, top - area.Bottom));
                // The last column and row are cut off, not squeezed: a width of 100 with a sprite
                // of 40 ends in a tile of 20 that shows the left half.
                var (u, v) = (whole.Width * width / sprite.Width, whole.Height * height / sprite.Height);
                Add(new(left, top - height, width, height), new(whole.Left, whole.Top - v, u, v));
            }
    }

    void Add(Rect place, Rect cut) => quads.Add(place, cut, Tint(place.Top), Tint(place.Bottom));

    uint Tint(float y)
    {
        if (gradient is not { } shade) return colour.Packed();
        // From 0 at the bottom to 1 at the top; the clamp gives an overhang the end colour.
        var share = Math.Clamp((y - area.Bottom) / Math.Max(1, area.Height), 0, 1);
        return (colour * Vector4.Lerp(shade.Bottom, shade.Top, share)).Packed();
    }
}
