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
        if (IsFree) canvas.Concat(Fit());
        Carving.Draw(canvas, Plate, Groups);
        canvas.Restore();
    }

    /// <summary>Frames go to the edge on purpose, and what lies on a plate is cut by it.</summary>
    bool IsFree => Plate is null && !Name.StartsWith("frame_", StringComparison.Ordinal) && !PictureJobs.IsFrame(Name);

    /// <summary>Moves and shrinks a thing that would lose its outline at the edge.</summary>
    SKMatrix Fit()
    {
        var ink = SKRect.Empty;
        foreach (var piece in Groups.SelectMany(static group => group).Where(static piece => piece.IsSolid))
            ink = ink.IsEmpty ? piece.Path.TightBounds : SKRect.Union(ink, piece.Path.TightBounds);
        ink.Inflate(Carving.OUTLINE / 2, Carving.OUTLINE / 2);
        var scale = Math.Min(1, FIELD / Math.Max(ink.Width, ink.Height));
        return new(scale, 0, Shift(ink.Left * scale, ink.Right * scale), 0, scale, Shift(ink.Top * scale, ink.Bottom * scale), 0, 0, 1);
    }

    static float Shift(float low, float high) => low < 0 ? -low : Math.Min(0, FIELD - high);

    public SKBitmap Render(int size)
    {
        var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        Draw(canvas, 0, 0, size);
        return bitmap;
    }
}
