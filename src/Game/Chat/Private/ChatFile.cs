namespace Quarnel;

/// <summary>A text in the player's folder that grows by lines.</summary>
static class ChatFile
{
    /// <summary>The server gives the ids, and they must not lead to other files.</summary>
    public static string NameFor(string id, string ending) =>
        string.Concat(id.Select(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_' ? $"{sign}" : $"%{(int)sign:X2}")) + ending;

    /// <summary>Those that hold something; null if there is no such file.</summary>
    public static List<string>? Lines(string? path) => path is not null && Files.ReadText(path) is { } text ? LinesOf(text) : null;

    /// <summary>What stays in the file: no empty lines, and of the others those that are chosen.</summary>
    public static List<string>? Tidy(string? path, Func<List<string>, List<string>> choose)
    {
        if (path is null || Files.ReadText(path) is not { } text) return null;
        var lines = choose(LinesOf(text));
        if (TextOf(lines) != text) Replace(path, lines);
        return lines;
    }

    /// <summary>In one step, so that a sudden end loses nothing.</summary>
    public static void Replace(string path, IReadOnlyCollection<string> lines)
    {
        if (lines.Count == 0) Files.Delete(path);
        else Files.WriteText(path, TextOf(lines));
    }

    public static void Remove(string? path, Predicate<string> what)
    {
        if (Lines(path) is { } lines && lines.RemoveAll(what) > 0) Replace(path!, lines);
    }

    /// <summary>What both hold stays, the older first. After a sudden end some of it may stand in both.</summary>
    public static void Move(string path, string newPath)
    {
        if (path == newPath || Lines(path) is not { } older) return;
        if (Lines(newPath) is not { } newer) Files.Move(path, newPath);
        else
        {
            Replace(newPath, [.. older.Except(newer), .. newer]);
            Files.Delete(path);
        }
    }

    static List<string> LinesOf(string text) => [.. text.Split('\n').Select(line => line.TrimEnd('\r')).Where(line => line != "")];

    static string TextOf(IEnumerable<string> lines) => string.Concat(lines.Select(line => line + "\n"));
}
