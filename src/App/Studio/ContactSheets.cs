/*
 * Draws pictures onto one bitmap that is used again for every sheet, and writes it as a numbered
 * PNG whenever it is full. Dispose writes the last, partly filled sheet, so it must be called. The
 * running count gives both the place on the sheet and the sheet's number.
 */
using SkiaSharp;

namespace Quarnel.Cli;

/// <summary>Small pictures side by side with their names, as many to a sheet as can be judged at a glance.</summary>
sealed class ContactSheets : IDisposable
{
    const int COLUMNS = 4, ROWS = 5, TILE_WIDTH = 600, NAME_HEIGHT = 36, GAP = 8;
    static readonly SKColor WALL = new(0x33, 0x26, 0x3A);

    readonly string m_folder;
    readonly SKImageInfo m_picture;
    readonly int m_tileHeight;
    readonly SKBitmap m_sheet;
    readonly SKCanvas m_canvas;
    readonly SKFont m_font = new(SKTypeface.Default, 22);
    readonly SKPaint m_ink = new() { Color = SKColors.White, IsAntialias = true };
    int m_count;

    public ContactSheets(string folder, int width, int height)
    {
        m_folder = folder;
        m_picture = new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        // Whole numbers: 1920 by 1080 gives 337.
        m_tileHeight = TILE_WIDTH * height / width;
        m_sheet = new(COLUMNS * (TILE_WIDTH + GAP) + GAP, ROWS * (m_tileHeight + NAME_HEIGHT));
        m_canvas = new(m_sheet);
        m_canvas.Clear(WALL);
    }

    public void Add(string name, byte[] pixels)
    {
        // The 21st picture gets place 0 again, on a sheet that Save has cleared.
        var place = m_count++ % (COLUMNS * ROWS);
        var (row, column) = Math.DivRem(place, COLUMNS);
        var left = GAP + column * (TILE_WIDTH + GAP);
        var top = NAME_HEIGHT + row * (m_tileHeight + NAME_HEIGHT);
        // The pixels must be four bytes each, in the order and size of m_picture.
        using var picture = SKImage.FromPixelCopy(m_picture, pixels);
        m_canvas.DrawText(name, left, top - 10, SKTextAlign.Left, m_font, m_ink);
        m_canvas.DrawImage(picture, SKRect.Create(left, top, TILE_WIDTH, m_tileHeight), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        if (place == COLUMNS * ROWS - 1) Save();
    }

    public void Dispose()
    {
        // A full sheet was already saved by Add, and without pictures there is none.
        if (m_count % (COLUMNS * ROWS) > 0) Save();
        m_canvas.Dispose();
        m_sheet.Dispose();
        m_font.Dispose();
        m_ink.Dispose();
    }

    void Save()
    {
        // The count already includes the last picture: 20 gives sheet 1, 21 gives sheet 2.
        var number = (m_count - 1) / (COLUMNS * ROWS) + 1;
        using (var file = File.Create(Path.Combine(m_folder, $"sheet-{number}.png"))) m_sheet.Encode(file, SKEncodedImageFormat.Png, 90);
        m_canvas.Clear(WALL);
    }
}
