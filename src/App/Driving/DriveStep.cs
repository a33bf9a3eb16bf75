/*
 * Reads a file of steps, one to a line, and hands out each step's words as text or numbers.
 * ReadAll cuts the lines through Split and leaves out those without words; Text and Number check
 * an argument only when it is asked for. One that is missing without a substitute, or is no
 * number, throws a DriveException that names file, line and step.
 */
namespace Quarnel.Cli;

/// <summary>One line of a list of steps: a word and what it needs.</summary>
sealed record DriveStep(string File, int Line, string Word, string[] Args)
{
    public static List<DriveStep> ReadAll(string file) =>
    [
        .. System.IO.File.ReadLines(file)
            .Select((text, index) => (Words: Split(text), Line: index + 1))
            .Where(static line => line.Words.Length > 0)
            .Select(line => new DriveStep(Path.GetFileName(file), line.Line, line.Words[0], line.Words[1..])),
    ];

    public string Text(int at) => at < Args.Length ? Args[at] : throw Fault("something is missing");
    public string Text(int at, string other) => at < Args.Length ? Args[at] : other;
    public float Number(int at) => float.TryParse(Text(at), out var number) ? number : throw Fault($"\"{Text(at)}\" is no number");
    /// <summary>
    /// The other value serves only for a missing argument; one that is no number still throws.
    /// </summary>
    public float Number(int at, float other) => at < Args.Length ? Number(at) : other;

    public DriveException Fault(string why) => new($"{File}, line {Line}: {string.Join(' ', [Word, .. Args])}: {why}.");

    /// <summary>Words stand apart by blanks, names with blanks in quotes; # begins a remark.</summary>
    static string[] Split(string line)
    {
        // Pieces at odd places stood in quotes: click "Big Sign" 5 # now gives click, Big Sign and
        // 5.
        var parts = line.Split('"');
        var words = new List<string>();
        for (var i = 0; i < parts.Length; i++)
        {
            var isQuoted = i % 2 == 1;
            if (isQuoted)
            {
                words.Add(parts[i]);
                continue;
            }
            var remark = parts[i].IndexOf('#');
            words.AddRange((remark < 0 ? parts[i] : parts[i][..remark]).Split(' ', StringSplitOptions.RemoveEmptyEntries));
            // Quotes within a remark no longer count.
            if (remark >= 0) break;
        }
        return [.. words];
    }
}

sealed class DriveException(string message) : Exception(message);
