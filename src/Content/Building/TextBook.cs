namespace Quarnel.Content;

/// <summary>
/// The plain text files of the content: "#" begins a comment, "== Name" a section,
/// and indented lines belong to the line above them.
/// </summary>
public static class TextBook
{
    public sealed record Line(string File, int Number, string Section, string Text, List<string> Below)
    {
        /// <summary>All words, those of the indented lines included.</summary>
        public string[] Words { get; } = Split(string.Join(' ', Below.Prepend(Text)));

        public void Do(Action<Line> read)
        {
            try { read(this); }
            catch (Exception e) { throw new FormatException($"{File}:{Number}: {e.Message}\n  {Text}", e); }
        }
    }

    public static string[] Split(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The lines of a content file such as "Pictures/icons.txt".</summary>
    public static List<Line> Read(string path)
    {
        var lines = new List<Line>();
        var section = "";
        var number = 0;
        foreach (var raw in ContentFiles.Text(path).Split('\n'))
        {
            number++;
            var note = raw.StartsWith('#') ? 0 : raw.IndexOf(" # ", StringComparison.Ordinal);
            var text = (note < 0 ? raw : raw[..note]).TrimEnd();
            if (text == "") continue;
            if (text.StartsWith("== ")) section = text[3..];
            else if (text[0] == ' ') lines[^1].Below.Add(text.Trim());
            else lines.Add(new(path, number, section, text, []));
        }
        return lines;
    }
}
