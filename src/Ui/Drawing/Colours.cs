using System.Globalization;

namespace Quarnel.Ui;

/// <summary>Colours are four numbers from 0 to 1: red, green, blue, alpha.</summary>
public static class Colours
{
    public static Vector4 White => Vector4.One;

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Vector4 colour)
    {
        colour = White;
        if (text.StartsWith("#")) text = text[1..];
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        if (text.Length == 6) value = value << 8 | 0xff;
        colour = new Vector4(value >> 24, value >> 16 & 0xff, value >> 8 & 0xff, value & 0xff) / 255;
        return true;
    }

    public static Vector4 Parse(string text) => TryParse(text, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour.");

    /// <summary>RGBA from the lowest byte, as the quads carry it.</summary>
    public static uint Packed(this Vector4 colour)
    {
        var c = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)c.W << 24;
    }

    public static Vector4 Unpacked(uint colour) => new Vector4(colour & 0xff, colour >> 8 & 0xff, colour >> 16 & 0xff, colour >> 24) / 255;

    /// <summary>The packed colour with so much of its alpha.</summary>
    internal static uint Faded(uint colour, uint share256) => colour & 0xffffff | (colour >> 24) * share256 >> 8 << 24;
}

/// <summary>Two colours that run into each other from top to bottom; the widget's own colour tints both.</summary>
public readonly record struct Gradient(Vector4 Top, Vector4 Bottom);
