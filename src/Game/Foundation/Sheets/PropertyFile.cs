/*
 * Turns key=value text into a dictionary and back, for strings and for files. Read and Save only
 * add the file access around ReadString and SaveString. Nothing is escaped, so pairs survive a
 * round trip only if keys hold no "=" and neither keys nor values hold line breaks.
 */
using System.Text;

namespace Quarnel;

/// <summary>Texts of key=value lines. Nothing is trimmed; a line without "=" is passed over.</summary>
public static class PropertyFile
{
    const string DEFAULT_LINE_BREAK = "\r\n";

    /// <summary>Throws when a key comes twice.</summary>
    public static Dictionary<string, string> ReadString(string content)
    {
        var pairs = new Dictionary<string, string>();
        // The first "=" parts the pair: "a=b=c" gives the key "a" and the value "b=c".
        foreach (var line in ReadLines(content))
            if (line.IndexOf('=') is var at and >= 0) pairs.Add(line[..at], line[(at + 1)..]);
        return pairs;
    }

    public static string[] ReadLines(string content) => content.Replace(DEFAULT_LINE_BREAK, "\n").Split('\n', StringSplitOptions.RemoveEmptyEntries);

    public static string SaveString(IReadOnlyDictionary<string, string> dict)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in dict) text.Append(key).Append('=').Append(value).Append(DEFAULT_LINE_BREAK);
        return text.ToString();
    }

    /// <summary>
    /// A leading byte order mark would otherwise become part of the first key.
    /// </summary>
    public static Dictionary<string, string> Read(string file) =>
        ReadString(Files.ReadText(file)?.TrimStart('\uFEFF') ?? throw new FileNotFoundException($"There is no file \"{file}\"."));

    public static void Save(string file, IReadOnlyDictionary<string, string> dict) => Files.WriteText(file, SaveString(dict));
}
