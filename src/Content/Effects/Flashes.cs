/*
 * Paints a sheet of sixteen moments for each paint and packs it with the material that plays it.
 * Paint walks the grid, PaintMoment composes one moment in units of a cell, and Stamp copies a
 * dyed piece from the sheet that Pieces paints. EffectJobs makes one job for each entry of PAINTS.
 */
using System.Numerics;
using Quarnel.Content.Pictures;
using Quarnel.Engine;
using SkiaSharp;

namespace Quarnel.Content.Effects;

/// <summary>What a blow shows on whoever it strikes: a star that bursts into the signs of its element, in sixteen pictures.</summary>
static class Flashes
{
    const int SIDE = 4, CELL = 96, SIGNS = 6;

    public static readonly string[] PAINTS = ["wheat", "ember", "tide", "dawn", "grove", "dusk"];

    public static string NameOf(string paint) => "fx_flash_" + paint;

    public static BundleEntry[] Pack(string paint)
    {
        using var picture = Paint(paint);
        var texture = PictureJobs.Texture(picture, hasLevels: true, NameOf(paint));
        var material = new Material(new Shader(Shader.FLASH) { IsTransparent = true }) { Name = NameOf(paint) };
        material.Set(Property.SHEET, new Vector4(SIDE, SIDE, 0, 0));
        material.Set(Property.BRIGHTNESS, .18f);
        material.Set(Property.PICTURE, texture);
        return [AssetFormat.Pack(texture), AssetFormat.Pack(material)];
    }

    /// <summary>
    /// The caller owns the bitmap and must dispose of it, as Pack does.
    /// </summary>
    static SKBitmap Paint(string paint)
    {
        using var painted = Pieces.Paint();
        using var pieces = SKImage.FromBitmap(painted);
        var sheet = new SKBitmap(SIDE * CELL, SIDE * CELL, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        for (var frame = 0; frame < SIDE * SIDE; frame++)
        {
            canvas.Save();
            // Moves the origin to the middle of the cell: frame 5 is column 1, row 1, centred on
            // (144, 144). Save and Restore keep the moves from adding up.
            canvas.Translate((frame % SIDE + .5f) * CELL, (frame / SIDE + .5f) * CELL);
            canvas.Scale(CELL);
            // Shares run from 1/16 to 1. At 1 nothing is left of halo or signs, so the last
            // picture is empty.
            PaintMoment(canvas, pieces, paint, (frame + 1f) / (SIDE * SIDE));
            canvas.Restore();
        }
        return sheet;
    }

    /// <summary>On a cell one unit wide, round the origin.</summary>
    static void PaintMoment(SKCanvas canvas, SKImage pieces, string paint, float share)
    {
        var colour = Ink.Colour(paint);
        var left = 1 - share;
        // Fast at first, then slowing: at half time the signs have flown .875 of their way.
        var flown = 1 - left * left * left;
        Stamp(canvas, pieces, "halo", .5f + .45f * flown, Ink.Lit(colour, .3f), left * left);
        for (var i = 0; i < SIGNS; i++)
        {
            var reach = i % 2 == 0 ? .36f : .28f;
            canvas.Save();
            // Uneven steps of 69 and 42 degrees. Turning before moving sends each sign outward
            // with its top ahead.
            canvas.RotateDegrees(17 + 360f * i / SIGNS + 9 * (i % 3));
            // Nothing clips a cell, so reach and size must stay within .5 of the middle. With .4
            // left, the far signs end at about .337 + .114 = .451.
            canvas.Translate(0, -reach * flown);
            Stamp(canvas, pieces, EffectBook.SignOf(paint), .36f * MathF.Sqrt(left), Ink.Lit(colour, .7f * left * left), 3 * left);
            canvas.Restore();
        }
        // No wider than a head: in the thick of a fight a dozen of them stand round one hero.
        if (share < .5f) Stamp(canvas, pieces, "star", .5f * MathF.Sin(MathF.Sqrt(2 * share) * MathF.PI), Ink.Lit(colour, .8f), 1);
    }

    static void Stamp(SKCanvas canvas, SKImage pieces, string piece, float size, SKColor colour, float strength)
    {
        var side = (float)pieces.Width / Pieces.COLUMNS;
        var corner = Pieces.CellOf(piece) * side;
        // Multiplies the pale piece by the colour. Signs pass strengths up to 2.8, which would
        // overflow the byte without the cap; they therefore stay at full strength until a third of
        // the time is left.
        using var dye = SKColorFilter.CreateBlendMode(colour.WithAlpha((byte)(255 * MathF.Min(strength, 1))), SKBlendMode.Modulate);
        using var brush = new SKPaint { ColorFilter = dye };
        var place = SKRect.Create(-size / 2, -size / 2, size, size);
        canvas.DrawImage(pieces, SKRect.Create(corner.X, corner.Y, side, side), place, new(SKFilterMode.Linear, SKMipmapMode.Linear), brush);
    }
}
