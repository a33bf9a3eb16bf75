using System.Globalization;

namespace Quarnel;

public static partial class QUtility
{
    public const int VERSION_PARTS = 3;

    /// <summary>The process's one reader and writer of protocol records.</summary>
    public static QuarnelSerializer Serializer => World.State<QuarnelSerializer>();

    /// <summary>Three numbers parted by ".", "_" or "-"; missing ones are 0. Null for any other text.</summary>
    public static int[]? ParseVersion(string? version)
    {
        if (string.IsNullOrEmpty(version)) return null;
        var numbers = new int[VERSION_PARTS];
        foreach (var (i, part) in version.Split('.', '_', '-').Take(VERSION_PARTS).Index())
        {
            if (part == "") continue;
            if (Numbers.Int(part) is not { } number) return null;
            numbers[i] = number;
        }
        return numbers;
    }

    /// <summary>1 when the first is newer, -1 when it is older, 0 when they are the same.</summary>
    public static int CompareVersion(string version1, string version2)
    {
        var first = ParseVersion(version1) ?? throw new FormatException($"Invalid version1 format! \"{version1}\"");
        var second = ParseVersion(version2) ?? throw new FormatException($"Invalid version2 format! \"{version2}\"");
        for (var i = 0; i < VERSION_PARTS; i++)
            if (first[i] != second[i]) return first[i] > second[i] ? 1 : -1;
        return 0;
    }

    public static string ColorToString(float channel) => ((int)MathF.Round(channel * 255)).ToString("X2");

    /// <summary>RRGGBB.</summary>
    public static string ColorToString(Vector4 color) => ColorToString(color.X) + ColorToString(color.Y) + ColorToString(color.Z);

    /// <summary>From RRGGBBAA.</summary>
    public static Vector4 ToColor(uint colorVal) => new Vector4(colorVal >> 24, colorVal >> 16 & 255, colorVal >> 8 & 255, colorVal & 255) / 255;

    /// <summary>RRGGBB or RRGGBBAA, with or without "#"; white for an empty text. Throws for what is no number.</summary>
    public static Vector4 ToColor(string? colorStr)
    {
        if (string.IsNullOrEmpty(colorStr)) return Vector4.One;
        var digits = colorStr.StartsWith('#') ? colorStr[1..] : colorStr;
        var value = uint.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
        return ToColor(digits.Length == 6 ? value << 8 | 255 : value);
    }
}
