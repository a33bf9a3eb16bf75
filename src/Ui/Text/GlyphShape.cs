/*
 * Draws a letter's outline with Skia into one byte of coverage per pixel. DrawAhead fills a shared
 * dictionary from a pool thread, blanks included as null. Of looks there first and otherwise draws
 * on the caller's thread without storing the result, as GlyphAtlas keeps the picture.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Quarnel.Ui;

/// <summary>How much of each pixel a letter covers. The corner counts right of and below the pen.</summary>
sealed record GlyphShape(int Left, int Top, int Width, int Height, byte[] Coverage)
{
    const int MOST_AHEAD = 8000;

    [ProcessWide("follows from the key alone")] static readonly ConcurrentDictionary<GlyphKey, GlyphShape?> s_ahead = new();
    [ProcessWide("how many are in there: to ask them locks them all")] static int s_count;

    /// <summary>None for blanks.</summary>
    public static GlyphShape? Of(in GlyphKey key) => s_ahead.TryGetValue(key, out var known) ? known : Draw(key);

    /// <summary>Lets another thread draw letters that will be needed.</summary>
    public static void DrawAhead(GlyphKey[] keys)
    {
        if (s_count < MOST_AHEAD) Task.Run(() =>
        {
            foreach (var key in keys)
                if (!s_ahead.ContainsKey(key) && s_ahead.TryAdd(key, Draw(key))) Interlocked.Increment(ref s_count);
        });
    }

    static unsafe GlyphShape? Draw(in GlyphKey key)
    {
        using var font = new SKFont(key.Face.Skia, key.Size / 4f) { Subpixel = true, Hinting = SKFontHinting.None, Embolden = key.Thicken };
        using var path = font.GetGlyphPath(key.Id);
        if (path is null || path.IsEmpty) return null;
        var (phase, stroke, bounds) = (key.Phase / 4f, key.Stroke / 4f, path.TightBounds);
        // Phase shifts the letter sideways only, while the stroke widens it on all sides: bounds
        // from 0.6 to 5.3 with phase 0.5 and stroke 0.25 reach from 0.85 to 6.05, so left is 0 and
        // width 7.
        var (left, top) = ((int)MathF.Floor(bounds.Left + phase - stroke), (int)MathF.Floor(bounds.Top - stroke));
        var (width, height) = ((int)MathF.Ceiling(bounds.Right + phase + stroke) - left, (int)MathF.Ceiling(bounds.Bottom + stroke) - top);
        if (width <= 0 || height <= 0) return null;
        var coverage = new byte[width * height];
        // Half of a stroke falls inside the outline, hence twice the width.
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = stroke * 2 };
        paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        // Skia writes straight into the array, so it stays pinned until the surface is gone.
        fixed (byte* pixels = coverage)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul), (nint)pixels, width);
            surface.Canvas.Translate(phase - left, -top);
            surface.Canvas.DrawPath(path, paint);
        }
        return new(left, top, width, height, coverage);
    }
}
