using System.Globalization;

namespace Quarnel.Content.Sounds;

/// <summary>Reads music.txt, whose first lines explain it, and works its pieces out.</summary>
sealed class ScoreBook
{
    const string CHORDS = " chords";

    readonly Dictionary<string, string[][]> m_patterns = [];
    readonly Dictionary<string, TextBook.Line> m_lines = [];

    public ScoreBook()
    {
        foreach (var line in TextBook.Read("Sounds/music.txt")) line.Do(Read);
    }

    public List<Score> All { get; } = [];

    void Read(TextBook.Line line)
    {
        var words = TextBook.Split(line.Text);
        if (words[0] == "pattern") m_patterns.Add(words[1], [.. Bars(words[2..]).Select(Steps)]);
        else if (words[1] == "=") All.Add(Write(m_lines[words[2]], words[0], Number(words[3]), int.Parse(words[4]), words[5..]));
        else
        {
            m_lines.Add(words[0], line);
            All.Add(Write(line, words[0], Number(words[1]), 0, []));
        }
    }

    /// <summary>Works a piece out; a relative has its own tempo, key and instruments ("horn:flute", "drum:-").</summary>
    Score Write(TextBook.Line line, string name, float tempo, int shift, string[] swaps)
    {
        var head = TextBook.Split(line.Text);
        var score = new Score(name, tempo, Number(head[2]), head.Contains("once"));
        var written = new Dictionary<string, string[][]>();
        string[] form = [];
        foreach (var words in Joined(line.Below).Select(TextBook.Split))
        {
            if (words[0] == "form")
            {
                form = words[1..];
                score.Bars.AddRange(form.SelectMany(part => written[part + CHORDS][0]).Select(bar => bar.Split(',').Select(chord => Chord.Parse(chord).Shifted(shift)).ToArray()));
            }
            else if (char.IsUpper(words[0][0])) written.Add($"{words[0]} {words[1]}", Bars(words[2..]));
            else if (InstrumentOf(words[0], swaps) is { } instrument)
                Play(new(score, instrument, MathF.Pow(10, Number(words[1]) / 20), Number(words[2])), words[3], words[4..], form, written, shift);
        }
        return score;
    }

    /// <summary>Null when a relative of the piece leaves it out.</summary>
    static string? InstrumentOf(string name, string[] swaps)
    {
        var swap = swaps.Select(swap => swap.Split(':')).FirstOrDefault(swap => swap[0] == name);
        return swap is null ? name : swap[1] == "-" ? null : swap[1];
    }

    /// <summary>What a voice plays in each part of the form: a tune, a pattern, "hold" or "-"; the last word holds for all further parts.</summary>
    void Play(ScoreVoice voice, string register, string[] plays, string[] form, Dictionary<string, string[][]> written, int shift)
    {
        var beat = 0;
        foreach (var (index, part) in form.Index())
        {
            var bars = written[part + CHORDS][0].Length;
            var play = plays[Math.Min(index, plays.Length - 1)];
            if (written.TryGetValue($"{part} {play}", out var tune))
            {
                if (tune.Length != bars) throw new FormatException($"{part} {play}: {tune.Length} bars, not {bars}");
                voice.Tune(tune, beat, int.Parse(register) + shift);
            }
            else if (play != "-")
                for (var bar = 0; bar < bars; bar++)
                {
                    if (play == "hold") voice.Hold(beat + bar * Score.BEATS, Pitch.Key(register));
                    else voice.Pattern(m_patterns[play][bar % m_patterns[play].Length], beat + bar * Score.BEATS, Pitch.Key(register), shift);
                }
            beat += bars * Score.BEATS;
        }
    }

    /// <summary>A line that begins with "/" goes on with the bars of the line above.</summary>
    static List<string> Joined(List<string> lines)
    {
        var whole = new List<string>();
        foreach (var line in lines)
        {
            if (line[0] == '/') whole[^1] += " " + line;
            else whole.Add(line);
        }
        return whole;
    }

    static string[][] Bars(string[] words) => [.. string.Join(' ', words).Split('/').Select(TextBook.Split)];

    /// <summary>Strokes are written without blanks: "X..x".</summary>
    static string[] Steps(string[] bar) => bar.Length == 1 ? [.. bar[0].Select(step => step.ToString())] : bar;

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
