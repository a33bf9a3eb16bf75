/*
 * Composes the draw list of the present World and paints it in software into an array of
 * straight-alpha colours. Draw splits each quad into two triangles; Fill walks their pixels, and
 * Sample, Shade and Blend turn each into a colour over what is there already, so the order of the
 * list matters. The array begins with the top row while corners count y from the bottom, hence the
 * height - 1 - y wherever the two meet.
 */
using System.Numerics;
using Quarnel.Engine;
using Quarnel.Ui;
using SkiaSharp;

namespace Quarnel.Tests;

/// <summary>Draws the interface without a graphics card, corner by corner as the window does: for eyes and for tests of single pixels.</summary>
public sealed class UiRasteriser(int width, int height, Vector4 ground)
{
    readonly Vector4[] m_pixels = [.. Enumerable.Repeat(ground, width * height)];

    /// <summary>The interface of the present World over a ground of one colour.</summary>
    public static UiRasteriser Draw(Vector4 ground = default)
    {
        var picture = new UiRasteriser(Screen.Width, Screen.Height, ground);
        var list = DrawList.Compose();
        foreach (ref readonly var run in list.Runs)
            for (var quad = run.First; quad < run.First + run.Count; quad++)
            {
                var corners = list.Corners.Slice(quad * 4, 4);
                // Without a material the corners choose among the run's textures; with one, the
                // first is used.
                var texture = run.Textures[run.Material is null ? corners[0].Slot : 0]!;
                picture.Fill(corners[0], corners[1], corners[2], texture);
                picture.Fill(corners[0], corners[2], corners[3], texture);
            }
        return picture;
    }

    /// <summary>Straight-alpha colour of a pixel in steps of a byte, counted from the bottom left.</summary>
    public Vector4 At(int x, int y) => Vector4.Round(m_pixels[(height - 1 - y) * width + x] * 255) / 255;

    public void Save(string path)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        for (var i = 0; i < m_pixels.Length; i++)
        {
            // The cast cuts off fractions, so the half makes it round: 0.5 becomes 128. The clamp
            // keeps 1 at 255, within a byte.
            var c = Vector4.Clamp(m_pixels[i], Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
            bitmap.SetPixel(i % width, i / width, new((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)c.W));
        }
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 90);
    }

    void Fill(in UiCorner a, in UiCorner b, in UiCorner c, Texture texture)
    {
        // Twice the area, with a sign that tells which way the corners turn. A flat triangle has
        // no inside and would divide by zero below.
        var area = Cross(a, b, c.X, c.Y);
        if (area == 0) return;
        var (left, right) = (Math.Max(0, (int)Math.Min(a.X, Math.Min(b.X, c.X))), Math.Min(width - 1, (int)Math.Max(a.X, Math.Max(b.X, c.X))));
        var (low, high) = (Math.Max(0, (int)Math.Min(a.Y, Math.Min(b.Y, c.Y))), Math.Min(height - 1, (int)Math.Max(a.Y, Math.Max(b.Y, c.Y))));
        for (var y = low; y <= high; y++)
            for (var x = left; x <= right; x++)
            {
                // The shares of a, b and c at the pixel's centre, which add up to one. Dividing by
                // the signed area makes them positive inside, whichever way the corners turn.
                var (u, v, w) = (Cross(b, c, x + 0.5f, y + 0.5f) / area, Cross(c, a, x + 0.5f, y + 0.5f) / area, Cross(a, b, x + 0.5f, y + 0.5f) / area);
                if (!Covers(u, b, c, area) || !Covers(v, c, a, area) || !Covers(w, a, b, area)) continue;
                var texel = Sample(texture, a.U * u + b.U * v + c.U * w, a.V * u + b.V * v + c.V * w);
                Blend((height - 1 - y) * width + x, Shade(texel, Colour(a) * u + Colour(b) * v + Colour(c) * w, a));
            }
    }

    static float Cross(in UiCorner a, in UiCorner b, float x, float y) => (b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X);

    /// <summary>A pixel on a shared edge belongs to one side only.</summary>
    static bool Covers(float share, in UiCorner from, in UiCorner to, float area)
    {
        // Only a pixel centre exactly on an edge goes further. The edge is turned to one common
        // sense of rotation, and the side that sees it rise, or run level to the left, takes the
        // pixel. The neighbour sees the same edge reversed and declines, so a translucent quad is
        // not blended twice along its diagonal.
        if (share != 0) return share > 0;
        var (x, y) = area > 0 ? (to.X - from.X, to.Y - from.Y) : (from.X - to.X, from.Y - to.Y);
        return y > 0 || y == 0 && x < 0;
    }

    /// <summary>
    /// Red lies in the lowest byte and alpha in the highest: 0xFF0000FF is opaque red.
    /// </summary>
    static Vector4 Colour(in UiCorner corner) => new Vector4(corner.Colour & 255, corner.Colour >> 8 & 255, corner.Colour >> 16 & 255, corner.Colour >> 24) / 255;

    /// <summary>Premultiplied, as the interface's own shader makes it.</summary>
    static Vector4 Shade(Vector4 texel, Vector4 colour, in UiCorner corner)
    {
        // Coverage becomes white ink of that strength in all four channels; a picture is
        // multiplied by its own alpha; other inks are used as they come.
        if (corner.Ink == Ink.Coverage) texel = new(texel.X);
        if (corner.Ink == Ink.Picture) texel *= new Vector4(texel.W, texel.W, texel.W, 1);
        texel *= new Vector4(colour.X, colour.Y, colour.Z, 1) * colour.W;
        var grey = Vector4.Dot(texel, new(0.299f, 0.587f, 0.114f, 0));
        var shaded = Vector4.Lerp(texel, new(grey, grey, grey, texel.W), corner.Grey / 255f);
        // Glow takes away alpha but leaves the colour, so at 255 Blend purely adds the ink to the
        // ground.
        return shaded with { W = shaded.W * (1 - corner.Glow / 255f) };
    }

    void Blend(int at, Vector4 ink)
    {
        var below = m_pixels[at];
        var alpha = ink.W + below.W * (1 - ink.W);
        // The ink is premultiplied and the ground is not, hence the extra below.W and the division
        // afterwards. White ink of one half over opaque black gives 0.5 with alpha 1.
        var colour = ink + below * below.W * (1 - ink.W);
        m_pixels[at] = alpha > 0 ? colour / alpha : Vector4.Zero;
        m_pixels[at].W = alpha;
    }

    static Vector4 Sample(Texture texture, float u, float v)
    {
        // Texels have their centres at halves: u = 0.5 on a width of 4 gives 1.5, an even mix of
        // texels 1 and 2.
        var (x, y) = (u * texture.Width - 0.5f, v * texture.Height - 0.5f);
        var (left, top) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var upper = Vector4.Lerp(Texel(texture, left, top), Texel(texture, left + 1, top), x - left);
        var lower = Vector4.Lerp(Texel(texture, left, top + 1), Texel(texture, left + 1, top + 1), x - left);
        return Vector4.Lerp(upper, lower, y - top);
    }

    static Vector4 Texel(Texture texture, int x, int y)
    {
        // A texture without pixels in memory shows as opaque grey; places beyond the border repeat
        // the nearest texel.
        if (texture.Pixels is not { } pixels) return new(0.5f, 0.5f, 0.5f, 1);
        var at = Math.Clamp(y, 0, texture.Height - 1) * texture.Width + Math.Clamp(x, 0, texture.Width - 1);
        if (texture.Format == TextureFormat.R8) return new(pixels[at] / 255f, 0, 0, 1);
        return new Vector4(pixels[at * 4], pixels[at * 4 + 1], pixels[at * 4 + 2], pixels[at * 4 + 3]) / 255;
    }
}
