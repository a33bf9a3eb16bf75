using System.Numerics;
using Quarnel.Content.Pictures;
using Quarnel.Engine;
using SkiaSharp;

namespace Quarnel.Content.Effects;

/// <summary>The small pictures that effects are made of: pale carved splinters, dyed when they are drawn, and soft ones for light and smoke.</summary>
static class Pieces
{
    public const int COLUMNS = 4, ROWS = 4;
    const int CELL = 256;
    const float ROOM = .92f;        // share of a cell that a picture fills, so that none shows in its neighbour

    static readonly SKColor PALE = SKColor.Parse("#DCD8D0");

    /// <param name="Outline">On the field of 64 by 64 that icons use, pointing up; null for a soft one.</param>
    /// <param name="Width">Metres at size 1.</param>
    sealed record Piece(string Name, string? Outline, float Width, ParticleStance Stance = ParticleStance.Facing, float Chamfer = 5);

    static readonly Piece[] ALL =
    [
        new("shard", "poly 32 1 41 40 32 63 23 40", 1, ParticleStance.Flying),
        new("flame", "soft 32 2! 42 20 48 36 43 54 32 62 21 54 16 36 27 24", 1.1f, ParticleStance.Flying, 7),
        new("gem", "poly 32 4 54 16 60 34 46 56 32 60 14 54 4 34 12 14", 1, Chamfer: 14),
        new("leaf", "leaf 32 62 32 3 28", 1.05f, ParticleStance.Flying),
        new("moon", "moon 32 32 30 11 180", 2),
        new("star", "star 32 32 4 31 10", 1),
        new("ring", "ring 32 32 31 27.5", 2, ParticleStance.Lying, 1.5f),
        new("drop", "soft 32 3 47 12 49 26 39 42 32 62! 25 42 15 26 17 12", 1, ParticleStance.Flying, 7),
        new("puff", null, 1.5f),
        new("spike", "soft 30 2! 38 20 43 42 46 62! 18 62! 22 40 26 20", 1.2f, ParticleStance.Flying),
        new("disc", "o 32 32 31", 2, ParticleStance.Lying, 3),
        new("heart", "heart 32 31 29", 1, ParticleStance.Flying, 7),
        new("shield", "softsym 32 4 58 8 56 36 32 61!", 1, ParticleStance.Flying),
        new("arch", "d M2 62 C2 -18 62 -18 62 62 Z", 2, ParticleStance.Flying, 3),
        new("arrow", "sym 32 1 38 14 34 14 34 55 38 63 32 59", 1.25f, ParticleStance.Flying, 2),
        new("halo", null, 1),
    ];

    public static bool Has(string name) => ALL.Any(piece => piece.Name == name);

    public static Vector2 CellOf(string name) => new(IndexOf(name) % COLUMNS, IndexOf(name) / COLUMNS);
    public static ParticleStance StanceOf(string name) => ALL[IndexOf(name)].Stance;

    /// <summary>How wide the whole cell is at size 1.</summary>
    public static float WidthOf(string name) => ALL[IndexOf(name)].Width / ROOM;

    /// <summary>How high the middle of what grows from the ground stands at size 1.</summary>
    public static float RootOf(string name) => name is "spike" or "arch" ? ALL[IndexOf(name)].Width * .3f : 0;

    public static SKBitmap Paint()
    {
        var sheet = new SKBitmap(COLUMNS * CELL, ROWS * CELL, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        foreach (var piece in ALL)
        {
            var cell = CellOf(piece.Name) * CELL + new Vector2(CELL * (1 - ROOM) / 2);
            canvas.Save();
            canvas.Translate(cell.X, cell.Y);
            canvas.Scale(CELL * ROOM / Icon.FIELD);
            if (piece.Outline is { } outline) Carve(canvas, outline, piece.Chamfer);
            else if (piece.Name == "halo") Glow(canvas, 32, 32, 32, [255, 120, 36, 0]);
            else Cloud(canvas);
            canvas.Restore();
        }
        return sheet;
    }

    static int IndexOf(string name) => Array.FindIndex(ALL, piece => piece.Name == name);

    static void Carve(SKCanvas canvas, string outline, float chamfer)
    {
        using var path = Shapes.Make(TextBook.Split(outline));
        Pictures.Chamfer.Carve(canvas, path, PALE, chamfer);
    }

    /// <summary>Smoke and dust: soft lumps, lighter where the light comes from.</summary>
    static void Cloud(SKCanvas canvas)
    {
        foreach (var (x, y, radius) in new[] { (24f, 38f, 21f), (41f, 38f, 20f), (33f, 26f, 22f), (30f, 34f, 24f) }) Glow(canvas, x, y, radius, [150, 96, 30, 0]);
    }

    static void Glow(SKCanvas canvas, float x, float y, float radius, byte[] strengths)
    {
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateRadialGradient(new(x, y), radius, [.. strengths.Select(SKColors.White.WithAlpha)], SKShaderTileMode.Clamp);
        canvas.DrawCircle(x, y, radius, paint);
    }
}
