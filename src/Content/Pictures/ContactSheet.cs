/*
 * Writes one PNG with a block of cells for each section of the icon book: DrawIcons measures the
 * blocks with HeightOf, then DrawCell paints each icon large, small and grey, with its name below.
 */
using Quarnel.Content.Lettering;
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>Pictures to judge the pictures by: every icon large, at the size of a button, and without its colours.</summary>
public static class ContactSheet
{
    const int CELL_WIDTH = 118, CELL_HEIGHT = 178, COLUMNS = 16, HEAD = 40;
    const int LARGE = 96, SMALL = 40;
    static readonly SKColor GROUND = SKColor.Parse("#3A3042"), TITLE = SKColor.Parse("#F6E3B8"), NAME = SKColor.Parse("#CDBFD2");

    /// <summary>
    /// The first three rows are alike, so red, green and blue come out equal; their shares add up
    /// to 1, which keeps white white, and the last row keeps alpha.
    /// </summary>
    static readonly SKColorFilter GREY = SKColorFilter.CreateColorMatrix([.30f, .59f, .11f, 0, 0, .30f, .59f, .11f, 0, 0, .30f, .59f, .11f, 0, 0, 0, 0, 0, 1, 0]);

    /// <summary>Writes a picture of all icons by their groups.</summary>
    public static void DrawIcons(string file)
    {
        using var font = new SKFont(SKTypeface.FromData(SKData.CreateCopy(TrueType.Write(new(ContentFiles.Text("Lettering/letters.txt"), Pen.SemiBold)))));
        // An icon written with "=" shares the very list of groups with the one it repeats, and
        // lists compare by reference, so such a picture is shown once.
        var groups = new IconBook().All.DistinctBy(icon => icon.Groups).GroupBy(icon => icon.Section).Select(group => group.ToList()).ToList();
        using var sheet = new SKBitmap(COLUMNS * CELL_WIDTH + 20, groups.Sum(HeightOf) + 20);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(GROUND);
        var y = 10;
        foreach (var group in groups)
        {
            Write(canvas, font, group[0].Section, 16, y + 28, 24, TITLE);
            foreach (var (index, icon) in group.Index())
                DrawCell(canvas, font, icon, 10 + index % COLUMNS * CELL_WIDTH, y + HEAD + index / COLUMNS * CELL_HEIGHT);
            y += HeightOf(group);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
    }

    /// <summary>
    /// Rounds up to whole rows: 17 icons take (17 + 15) / 16 = 2, so 40 + 2 * 178 = 396. The
    /// sheet's height and the step to the next group both rest on this.
    /// </summary>
    static int HeightOf(List<Icon> group) => HEAD + (group.Count + COLUMNS - 1) / COLUMNS * CELL_HEIGHT;

    static void DrawCell(SKCanvas canvas, SKFont font, Icon icon, float x, float y)
    {
        icon.Draw(canvas, x + 11, y, LARGE);
        using var small = icon.Render(SMALL);
        canvas.DrawBitmap(small, x + 14, y + 104, SKSamplingOptions.Default);
        using var grey = new SKPaint { ColorFilter = GREY };
        canvas.DrawBitmap(small, x + 24 + small.Width, y + 104, SKSamplingOptions.Default, grey);
        var name = icon.Name.Replace("icon_", "");
        // Long names shrink to fit: 20 letters get size 10, while up to 13 keep 15.
        Write(canvas, font, name, x + 8, y + 162, Math.Min(15, 200f / name.Length), NAME);
    }

    static void Write(SKCanvas canvas, SKFont font, string text, float x, float y, float size, SKColor colour)
    {
        font.Size = size;
        using var paint = Ink.Fill(colour);
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, paint);
    }
}
