using SkiaSharp;

namespace Quarnel.Ui;

/// <summary>How a letter is drawn. Sizes in quarter pixels, so that nearly equal ones share a picture.</summary>
readonly record struct GlyphKey(Typeface Face, ushort Id, ushort Size, byte Phase, ushort Stroke, bool Thicken);

/// <summary>Where a drawn letter is, and where it belongs: pixels right of and above the pen.</summary>
sealed record GlyphPicture(Texture Page, Rect Cut, Rect Place);

/// <summary>Every letter on screen, drawn once at its true size. When all pages are full it starts anew and labels ask again.</summary>
sealed class GlyphAtlas
{
    const int SIZE = 1024, PAGES = 4;

    readonly Dictionary<GlyphKey, GlyphPicture?> m_known = [];
    readonly List<Texture> m_pages = [];
    readonly SKPaint m_paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
    int m_page, m_left = 1, m_top = 1, m_row;

    public static GlyphAtlas Current => World.State<GlyphAtlas>();

    /// <summary>Grows when all pictures were thrown away.</summary>
    public int Version { get; private set; }

    /// <summary>None for blanks.</summary>
    public GlyphPicture? Find(in GlyphKey key)
    {
        if (!m_known.TryGetValue(key, out var picture))
        {
            picture = Draw(key);
            m_known[key] = picture;
        }
        return picture;
    }

    GlyphPicture? Draw(in GlyphKey key)
    {
        var size = key.Size / 4f;
        using var font = new SKFont(key.Face.Skia, size) { Subpixel = true, Hinting = SKFontHinting.None, Embolden = key.Thicken };
        using var path = font.GetGlyphPath(key.Id);
        if (path is null || path.IsEmpty) return null;
        var (phase, stroke) = (key.Phase / 4f, key.Stroke / 4f);
        var bounds = path.TightBounds;
        var (left, top) = ((int)MathF.Floor(bounds.Left + phase - stroke), (int)MathF.Floor(bounds.Top - stroke));
        var (width, height) = ((int)MathF.Ceiling(bounds.Right + phase + stroke) - left, (int)MathF.Ceiling(bounds.Bottom + stroke) - top);
        if (width >= SIZE || height >= SIZE) return null;
        var (page, x, y) = Reserve(width, height);
        m_paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        m_paint.StrokeWidth = stroke * 2;
        Paint(page, path, x, y, width, height, phase - left, -top);
        return new(page, Rect.Between((float)x / SIZE, 1 - (float)(y + height) / SIZE, (float)(x + width) / SIZE, 1 - (float)y / SIZE), new(left, -top - height, width, height));
    }

    unsafe void Paint(Texture page, SKPath path, int x, int y, int width, int height, float right, float down)
    {
        fixed (byte* pixels = &page.Pixels![y * SIZE + x])
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul), (nint)pixels, SIZE);
            surface.Canvas.Translate(right, down);
            surface.Canvas.DrawPath(path, m_paint);
        }
        page.MarkChanged(x, y, width, height);
    }

    /// <summary>Letters stand in rows, a pixel apart.</summary>
    (Texture Page, int Left, int Top) Reserve(int width, int height)
    {
        if (m_left + width + 1 > SIZE) (m_left, m_top, m_row) = (1, m_top + m_row + 1, 0);
        if (m_top + height + 1 > SIZE)
        {
            (m_left, m_top, m_row) = (1, 1, 0);
            if (++m_page == PAGES) StartAnew();
        }
        if (m_page == m_pages.Count) m_pages.Add(new(SIZE, SIZE, TextureFormat.R8, new byte[SIZE * SIZE]) { Name = $"Letters {m_page}" });
        var place = (m_pages[m_page], m_left, m_top);
        m_left += width + 1;
        m_row = Math.Max(m_row, height);
        return place;
    }

    void StartAnew()
    {
        m_page = 0;
        Version++;
        m_known.Clear();
        foreach (var page in m_pages)
        {
            Array.Clear(page.Pixels!);
            page.MarkChanged(0, 0, SIZE, SIZE);
        }
    }
}
