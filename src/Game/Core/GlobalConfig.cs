using System.Collections.Concurrent;
using System.Globalization;

namespace Quarnel;

/// <summary>Reads the names of enumeration values and rewards out of texts, and knows which element, thing and resource belong together.</summary>
public static class GlobalConfig
{
    /// <summary>The smallest value whose name contains the text, in any letter case; the zero value when none does.</summary>
    public static T ParseContainEnum<T>(string? val) where T : struct, Enum => string.IsNullOrEmpty(val) ? default : EnumInfo<T>.Find(val);

    /// <summary>A value by its exact name, its number, or several names with commas; the zero value for other texts.</summary>
    public static T ParseEnum<T>(string? val) where T : struct, Enum => ParseEnum(val, default(T));

    public static T ParseEnum<T>(string? val, T def) where T : struct, Enum => Enum.TryParse<T>(val, out var value) ? value : def;

    /// <summary>Reads "Gold:100;HeroExp:id:5". A count that is no number throws.</summary>
    public static List<GameThingInfo> ParseGameThing(string? value) =>
        [.. (value ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(item => ParseItem(item.Split(':')))];

    public static GameThing TransGameThing(Element element) => Currency.Of(element)?.Thing ?? GameThing.GameNone;

    public static ResourceType TransResourceType(Element element) => Currency.Of(element)?.Place ?? ResourceType.ResNone;

    public static ResourceType TransResourceType(GameThing thing) => Currency.Of(thing)?.Place ?? ResourceType.ResNone;

    public static Element TransElementTypeFromResource(ResourceType resType) => Currency.Of(resType)?.Element ?? Element.NULL;

    public static string GetMarkLocByElement(Element element) => Currency.Of(element)?.Name ?? "";

    static GameThingInfo ParseItem(string[] parts)
    {
        var info = new GameThingInfo();
        if (parts.Length is not (2 or 3)) return info;
        info.thing = ParseContainEnum<GameThing>(parts[0]);
        if (parts.Length == 3) info.key = parts[1];
        info.count = int.Parse(parts[^1], CultureInfo.InvariantCulture);
        return info;
    }

    static class EnumInfo<T> where T : struct, Enum
    {
        [ProcessWide("names never change")]
        static readonly (string Name, T Value)[] s_values = [.. Enum.GetValues<T>().Select(value => (value.ToString().ToUpperInvariant(), value))];

        [ProcessWide("answers that are the same for every World")]
        static readonly ConcurrentDictionary<string, T> s_cache = new();

        public static T Find(string text)
        {
            if (s_cache.TryGetValue(text, out var known)) return known;
            var upper = text.ToUpperInvariant();
            foreach (var (name, value) in s_values)
                if (name.Contains(upper, StringComparison.Ordinal)) return s_cache[text] = value;
            return default;
        }
    }
}
