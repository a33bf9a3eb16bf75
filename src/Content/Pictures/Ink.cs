using System.Collections.Frozen;
using Quarnel.Engine;
using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>Colours and paints of all flat pictures. Light comes from the top left, as on the models.</summary>
static class Ink
{
    public static readonly SKColor OUTLINE = SKColor.Parse("#1B1322");
    static readonly SKColor WARM = new(255, 244, 214), PLUM = new(44, 16, 56);

    static readonly string BASE = """
        ink #1B1322    lacquer #2C2232  steel #9DA9BC  iron #667085   gold #E0A93F  brass #C98F3A  silver #C6CFDB  wood #9A6238
        leather #7C4A30  cream #EFE1C3  vellum #E8D9B8  stone #9B94A6  bone #E6D8BC  skin #DDA581  white #FBF4E4  wheat #E3B85A
        ember #DB5A33  tide #3E93C4  grove #6FA043  dawn #F0C24B  dusk #8A5CC2
        red #C8433F  blue #4577C2  green #5FA04E  teal #3FA79A  pink #E58BA0  orange #EE8A2F
        """;

    /// <summary>The colours above and those that parts.txt and skin.txt name.</summary>
    [ProcessWide("read from the program itself")]
    static readonly FrozenDictionary<string, SKColor> s_colours = ReadColours();

    public static SKColor Colour(string name) => name[0] == '#' ? SKColor.Parse(name) : s_colours[name];

    /// <summary>Lightness moves the hue too: up to warm cream, down to plum.</summary>
    public static SKColor Lit(SKColor colour, float light)
    {
        var (to, share) = (light > 0 ? WARM : PLUM, Math.Min(1, Math.Abs(light)));
        byte Mix(byte from, byte goal) => (byte)(from + (goal - from) * share);
        return new(Mix(colour.Red, to.Red), Mix(colour.Green, to.Green), Mix(colour.Blue, to.Blue), colour.Alpha);
    }

    public static SKPaint Fill(SKColor colour) => new() { Color = colour, IsAntialias = true };

    public static SKPaint Line(SKColor colour, float width) => new()
    {
        Color = colour, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width,
        StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
    };

    /// <summary>Runs from the upper to the lower edge; slant moves both ends towards the middle.</summary>
    public static SKPaint Ramp(SKRect box, SKColor top, SKColor foot, float slant = .25f) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(
            new(box.Left + box.Width * slant, box.Top), new(box.Right - box.Width * slant, box.Bottom), [top, foot], SKShaderTileMode.Clamp),
    };

    static FrozenDictionary<string, SKColor> ReadColours()
    {
        var colours = new Dictionary<string, SKColor>();
        foreach (var pair in TextBook.Split(BASE.ReplaceLineEndings(" ")).Chunk(2)) colours[pair[0]] = SKColor.Parse(pair[1]);
        foreach (var file in new[] { "Pictures/parts.txt", "Pictures/skin.txt" })
            foreach (var line in ContentFiles.Lines(file).Where(line => line.StartsWith("colour ")).Select(TextBook.Split)) colours[line[1]] = SKColor.Parse(line[2]);
        return colours.ToFrozenDictionary();
    }
}
