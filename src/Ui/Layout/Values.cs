/*
 * Parses a text by the type of the member that is to receive it. Read picks the parser and calls
 * itself for the words of an array; gradients and effects are put together from Colour and
 * Numbers. Text that does not fit comes back as null instead of an exception, so the caller has to
 * report it. Only colour names need the index, which is why Numbers is static and Seat can use it
 * alone.
 */
using System.Globalization;

namespace Quarnel.Ui;

/// <summary>Turns a layout's texts into values.</summary>
sealed class Values(LayoutIndex index)
{
    /// <summary>Answers null if the text is no such value.</summary>
    public object? Read(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        // Has to stand before the primitives: bool is one of them, and Convert would reject "1"
        // and "0".
        if (type == typeof(bool)) return text switch { "1" or "true" => true, "0" or "false" => false, _ => null };
        // Dropping the hyphens lets "top-left" match TopLeft.
        if (type.IsEnum) return Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out var named) ? named : null;
        if (type == typeof(Vector4)) return Colour(text) ?? (Numbers(text) is [var r, var g, var b, var a] ? new Vector4(r, g, b, a) : null);
        if (type == typeof(Gradient)) return Gradient(text);
        if (type == typeof(Effect)) return Effect(text);
        // Each word becomes one element, so "1 2" for a Vector2 array gives (1, 1) and (2, 2).
        if (type.IsArray) return Words(type.GetElementType()!, text);
        if (type.IsPrimitive) return Number(type, text);
        return Numbers(text) switch
        {
            [var both] when type == typeof(Vector2) => new Vector2(both),
            [var x, var y] when type == typeof(Vector2) => new Vector2(x, y),
            [var all] when type == typeof(Vector3) => new Vector3(all),
            [var x, var y, var z] when type == typeof(Vector3) => new Vector3(x, y, z),
            [var x, var y, var z] when type == typeof(Quaternion) => Turn.By(new(x, y, z)),
            [var left, var bottom, var width, var height] when type == typeof(Rect) => new Rect(left, bottom, width, height),
            _ => null,
        };
    }

    /// <summary>
    /// Answers null as soon as one word is no number, but an empty array for blank text; Seat.Pair
    /// takes the empty array as "not given".
    /// </summary>
    public static float[]? Numbers(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    /// <summary>One value a word.</summary>
    Array? Words(Type type, string text)
    {
        var values = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), word => Read(type, word));
        if (values.Contains(null)) return null;
        // The field needs an array of its exact element type; an object array could not be
        // assigned to it.
        var array = Array.CreateInstance(type, values.Length);
        values.CopyTo(array, 0);
        return array;
    }

    static object? Number(Type type, string text)
    {
        // "300" for a byte overflows and "1.5" for an int is malformed; both end as null.
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException) { return null; }
    }

    /// <summary>A name from the styles, or "#RRGGBB"; either may be followed by its alpha: "gold 0.5".</summary>
    Vector4? Colour(string text)
    {
        var (name, alpha) = text.IndexOf(' ') is var gap and > 0 ? (text[..gap], text[(gap + 1)..]) : (text, "1");
        // Styles are asked first; only a name they lack is parsed as "#RRGGBB", into the same
        // variable.
        if (index.Colour(name) is not { } colour && (!name.StartsWith('#') || !Colours.TryParse(name, out colour))) return null;
        // The share scales the colour's own alpha: 0.8 with "0.5" gives 0.4.
        return float.TryParse(alpha, CultureInfo.InvariantCulture, out var share) ? colour with { W = colour.W * share } : null;
    }

    /// <summary>"top-colour bottom-colour".</summary>
    Gradient? Gradient(string text) =>
        text.Split(' ') is [var top, var bottom] && Colour(top) is { } upper && Colour(bottom) is { } lower ? new Gradient(upper, lower) : null;

    /// <summary>"none", "outline colour width", "raised colour width" (outline and shadow) or "shadow colour right down".</summary>
    Effect? Effect(string text) => text.Split(' ') switch
    {
        ["none"] => new Effect(),
        ["outline", var name, var width] when Colour(name) is { } colour && Numbers(width) is [var w] => Ui.Effect.Outline(colour, w),
        ["raised", var name, var width] when Colour(name) is { } colour && Numbers(width) is [var w] => Ui.Effect.Raised(colour, w),
        ["shadow", var name, var right, var down] when Colour(name) is { } colour && Numbers($"{right} {down}") is [var x, var y] =>
            Ui.Effect.Shadow(colour, x, y),
        _ => null,
    };
}
