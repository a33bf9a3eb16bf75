using System.Numerics;

namespace Quarnel.Content;

/// <summary>A surface: colours from the foot of a part to its top, and how it takes light.</summary>
public readonly record struct Paint(Vector3 Top, Vector3 Low, float Metal = 0, float Gloss = .25f, float Glow = 0, float Team = 0)
{
    /// <summary>One colour gives the ramp: lit above and a little warmer, below darker and turned to plum.</summary>
    public static implicit operator Paint(string hex)
    {
        var colour = Hex(hex);
        var top = Vector3.Lerp(colour, new(1, .93f, .78f), .10f);
        var low = Vector3.Lerp(colour * .62f, new(.22f, .10f, .26f), .18f);
        return new(top, low);
    }

    public static Paint Of(string hex, float metal = 0, float gloss = .25f, float glow = 0, float team = 0)
    {
        Paint paint = hex;
        return paint with { Metal = metal, Gloss = gloss, Glow = glow, Team = team };
    }

    /// <summary>The same paint rubbed light all over, as it is on edges.</summary>
    public Paint Worn => this with { Top = Weather(Top, 1), Low = Weather(Low, 1) };

    /// <summary>A colour at a place that is worn (above 0) or lies in a groove (below 0).</summary>
    public static Vector3 Weather(Vector3 colour, float worn) => worn > 0
        ? Vector3.Lerp(colour, Vector3.Min(colour * 1.25f + new Vector3(.10f, .09f, .07f), Vector3.One), MathF.Min(worn, 1) * .75f)
        : colour * (1 + MathF.Max(worn, -1) * .45f);

    /// <summary>The colour of "#RRGGBB", each part 0 to 1.</summary>
    public static Vector3 Hex(string hex)
    {
        int number = Convert.ToInt32(hex.TrimStart('#'), 16);
        return new Vector3(number >> 16 & 255, number >> 8 & 255, number & 255) / 255f;
    }
}
