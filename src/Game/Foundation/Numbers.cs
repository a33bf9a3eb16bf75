using System.Globalization;

namespace Quarnel;

/// <summary>Numbers as sheets and configurations write them, the same in every country.</summary>
public static class Numbers
{
    /// <summary>A whole number within 32 bits, blanks around it allowed; null for any other text.</summary>
    public static int? Int(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static uint? UInt(string text) => uint.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static float? Float(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;

    /// <summary>Only the words true and false count, in any letter case.</summary>
    public static bool? Bool(string text) => bool.TryParse(text, out var truth) ? truth : null;
}
