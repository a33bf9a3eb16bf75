/*
 * Lays a bitmap over the caller's RGBA bytes without copying them and encodes it to disk, first
 * turning bottom-up rows over in place.
 */
using SkiaSharp;

namespace Quarnel.Desktop;

/// <summary>Writes pictures as PNG files.</summary>
public static class PictureFile
{
    /// <summary>
    /// With rowsFromTop false, the caller's own array stays flipped afterwards.
    /// </summary>
    public static unsafe void Save(string path, byte[] pixels, int width, int height, bool rowsFromTop = true, bool hasAlpha = false)
    {
        if (!rowsFromTop) Flip(pixels, width * 4);
        using var picture = new SKBitmap();
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, hasAlpha ? SKAlphaType.Unpremul : SKAlphaType.Opaque);
        // The bitmap holds only this address, so the array must stay pinned until Encode has read
        // it.
        fixed (byte* first = pixels)
        {
            picture.InstallPixels(info, (nint)first);
            if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
            using var file = File.Create(path);
            picture.Encode(file, SKEncodedImageFormat.Png, 90);
        }
    }

    static void Flip(Span<byte> pixels, int row)
    {
        var spare = new byte[row];
        // Of three rows the middle one stays put, as top and bottom meet there.
        for (int top = 0, bottom = pixels.Length - row; top < bottom; top += row, bottom -= row)
        {
            pixels.Slice(top, row).CopyTo(spare);
            pixels.Slice(bottom, row).CopyTo(pixels[top..]);
            spare.CopyTo(pixels[bottom..]);
        }
    }
}
