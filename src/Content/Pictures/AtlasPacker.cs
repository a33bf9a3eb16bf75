using System.Text;
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>Lays many pictures side by side into one, so that the interface is drawn in one go.</summary>
sealed class AtlasPacker(int width)
{
    /// <summary>Room between pictures; a stretched one reads a little beyond its edge, so its edge is repeated there.</summary>
    const int GAP = 2;

    readonly List<SkinPart> m_parts = [];

    public void Add(SkinPart part) => m_parts.Add(part);

    /// <summary>The picture, and a table of what lies where: one line a picture, as the first line says.</summary>
    public (SKBitmap Picture, string Table) Pack()
    {
        var places = Place(out var height);
        var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var table = new StringBuilder("name,left,top,width,height,border left,border top,border right,border bottom,overhang\n");
        foreach (var part in m_parts)
        {
            var (left, top) = places[part];
            Copy(part.Picture, picture, left, top);
            table.Append($"{part.Name},{left},{top},{part.Picture.Width},{part.Picture.Height},{string.Join(',', part.Border)},{part.Overhang}\n");
        }
        return (picture, table.ToString());
    }

    /// <summary>Highest first, in rows.</summary>
    Dictionary<SkinPart, (int Left, int Top)> Place(out int height)
    {
        var places = new Dictionary<SkinPart, (int, int)>();
        var (left, top, row) = (GAP, GAP, 0);
        foreach (var part in m_parts.OrderByDescending(part => part.Picture.Height).ThenBy(part => part.Name, StringComparer.Ordinal))
        {
            if (left + part.Picture.Width + GAP > width) (left, top, row) = (GAP, top + row + GAP * 2, 0);
            places[part] = (left, top);
            left += part.Picture.Width + GAP * 2;
            row = Math.Max(row, part.Picture.Height);
        }
        height = top + row + GAP;
        return places;
    }

    static void Copy(SKBitmap from, SKBitmap to, int left, int top)
    {
        var source = from.GetPixelSpan();
        var target = to.GetPixelSpan();
        for (var y = -GAP; y < from.Height + GAP; y++)
            for (var x = -GAP; x < from.Width + GAP; x++)
            {
                var pixel = Math.Clamp(y, 0, from.Height - 1) * from.RowBytes + Math.Clamp(x, 0, from.Width - 1) * from.BytesPerPixel;
                source.Slice(pixel, from.BytesPerPixel).CopyTo(target[((top + y) * to.RowBytes + (left + x) * to.BytesPerPixel)..]);
            }
    }
}
