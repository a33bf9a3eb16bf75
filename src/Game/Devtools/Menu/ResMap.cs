/*
 * Reads and writes a text format in which a map looks like {'name:value',} and a list like
 * [element;]. LoadFrom splits only the outermost level with regular expressions and keeps each
 * value as text; GetMap and GetArray parse that text when called. They parse anew each time, so
 * changing their result does not change the map it came from. For writing, ToString descends
 * through the parts, whose indentation was fixed when they were added.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Quarnel;

/// <summary>What a small format of nested names and values consists of.</summary>
public abstract class AbstractResMap
{
    /// <summary>How far its lines are indented when it is written.</summary>
    public int depth = 2;
}

/// <summary>Values by name: texts, further maps and lists. A map that was read keeps them as texts until somebody asks.</summary>
public sealed partial class ResMap : AbstractResMap
{
    public sealed class ResMapArray : AbstractResMap
    {
        public readonly List<object> arrays = [];

        public override string ToString()
        {
            var indent = new string(' ', depth);
            return $"[\n{string.Concat(arrays.Select(element => $"{indent}{element};\n"))}{indent}]";
        }
    }

    const int DEPTH_GROWTH = 4;

    public readonly OrderedDictionary<string, object> content = [];

    public object? this[string key] { get => content.GetValueOrDefault(key); set => SetContent(key, value!); }

    public static ResMap createInstance() => new();

    public static ResMap LoadFrom(string text)
    {
        var map = new ResMap();
        // The pattern reaches from the first opening brace to the last closing one. Text without
        // braces gives an empty map, and of two equal names the later value wins.
        foreach (var (key, value) in RegexGetProperty(MAP_PARTTEN().Match(text).Groups[1].Value)) map.content[key] = value;
        return map;
    }

    /// <summary>
    /// Splits at the first colon only, so 'a:b:c', gives the name "a" and the value "b:c".
    /// </summary>
    public static List<(string Key, string Value)> RegexGetProperty(string inner) =>
        [.. PROPERTY_PATTERN().Matches(inner).Select(static match => match.Groups[1].Value.Split(':', 2) is [var key, var value] ? (key, value) : (match.Groups[1].Value, ""))];

    public static List<string> RegexGetArray(string text) => [.. ARRAY_PATTERN().Matches(text).Select(static match => match.Groups[1].Value)];

    public void SetContent(string key, object value)
    {
        // Depth is set on adding and not passed on to parts already inside, so build from the
        // outside in: a map at 2 puts its child at 6, and that one its own child at 10.
        if (value is AbstractResMap part) part.depth = depth + DEPTH_GROWTH;
        content[key] = value;
    }

    public void ArrayAddElement(string key, object value)
    {
        // A list that was read is still text and so does not count as one here; a new list takes
        // its place.
        if (this[key] is not ResMapArray array) SetContent(key, array = new());
        if (value is AbstractResMap part) part.depth = array.depth + DEPTH_GROWTH;
        array.arrays.Add(value);
    }

    public string GetStr(string key) => this[key]?.ToString() ?? "";
    /// <summary>
    /// A missing name gives 0, but text that is not a number throws. The invariant culture keeps
    /// numbers independent of the machine's language.
    /// </summary>
    public int GetInt(string key) => this[key] is { } value ? int.Parse(value.ToString()!, CultureInfo.InvariantCulture) : 0;
    public float GetFloat(string key) => this[key] is { } value ? float.Parse(value.ToString()!, CultureInfo.InvariantCulture) : 0;
    public ResMap? GetMap(string key) => this[key] is { } value ? LoadFrom(value.ToString()!) : null;
    public List<string>? GetArray(string key) => this[key] is { } value ? RegexGetArray(value.ToString()!) : null;

    public override string ToString()
    {
        var indent = new string(' ', depth);
        return $"{{\n{string.Concat(content.Select(pair => $"{indent}'{pair.Key}:{pair.Value}',\n"))}{indent}}}";
    }

    public void Serialize(Stream output) => output.Write(Encoding.UTF8.GetBytes(ToString()));

    [GeneratedRegex(@"\{([\s\S]*)\}")]
    private static partial Regex MAP_PARTTEN();

    /// <summary>
    /// A plain value ends at the first quote followed by a comma, so 'a:1','b:2', gives two
    /// properties.
    /// </summary>
    [GeneratedRegex(@"'([\s\S]*?:((\{[\s\S]*\})|(\[[\s\S]*\])|([^\{\[\s][\s\S]*?)))',")]
    private static partial Regex PROPERTY_PATTERN();

    /// <summary>
    /// A map in a list ends at the first closing brace followed by a semicolon, and the semicolon
    /// is not part of the result.
    /// </summary>
    [GeneratedRegex(@"(?:(\{[\s\S]*?\});)|(?:([^\{\s][\s\S]*?[^\}\s]);)")]
    private static partial Regex ARRAY_PATTERN();
}
