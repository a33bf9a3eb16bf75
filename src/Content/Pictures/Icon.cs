using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>A picture of the books: where it stands, what it lies on, what it is made of.</summary>
sealed record Icon(string Section, string Name, Plate? Plate, List<List<IconPiece>> Groups)
{
    public const float FIELD = 64;

    public void Draw(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / FIELD);
        Carving.Draw(canvas, Plate, Groups);
        canvas.Restore();
    }

    public SKBitmap Render(int size)
    {
        var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        Draw(canvas, 0, 0, size);
        return bitmap;
    }
}
