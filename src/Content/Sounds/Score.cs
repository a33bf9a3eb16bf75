using System.Globalization;

namespace Quarnel.Content.Sounds;

/// <summary>A chord: its root (0 = C) and the steps above it.</summary>
public sealed record Chord(string Name, int Root, int[] Steps)
{
    static readonly Dictionary<string, int[]> KINDS = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["sus"] = [0, 5, 7],
    };

    public static Chord Parse(string name)
    {
        int letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return new(name, (Pitch.Key(name[..letters] + "4") + 12) % 12, KINDS[name[letters..]]);
    }

    public bool Has(int key) => Steps.Any(s => (key - Root - s) % 12 == 0);

    /// <summary>The tones upwards: 0 root, 1 third, 2 fifth, 3 root again; the first lies near "register".</summary>
    public int Tone(int number, int register)
    {
        int low = register - 5 + (Root - register + 5 + 120) % 12;
        int octave = (int)MathF.Floor(number / 3f);
        return low + octave * 12 + Steps[number - octave * 3];
    }
}

/// <summary>One note of a score: times in beats from the start.</summary>
public readonly record struct Played(string Instrument, int Key, double Beat, double Length, float Loud, float Pan, string Line);

/// <summary>A piece as written in music.txt, worked out into single notes.</summary>
public sealed class Score
{
    public required string Name { get; init; }
    public required string Section { get; init; }
    public required float Tempo { get; init; }
    public required float Loudness { get; init; }
    public required bool Once { get; init; }
    public required int[] Scale { get; init; }
    public List<Chord[]> Bars { get; } = [];
    public List<Played> Notes { get; } = [];

    public float Seconds => Bars.Count * 4 * 60 / Tempo;
    public Chord ChordAt(double beat)
    {
        var bar = Bars[(int)(beat / 4) % Bars.Count];
        return bar[Math.Min(bar.Length - 1, (int)(beat % 4 / 4 * bar.Length))];
    }
}

/// <summary>Reads music.txt; its first lines explain how it is written.</summary>
public sealed class ScoreBook
{
    static readonly Dictionary<string, int[]> SCALES = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11], ["minor"] = [0, 2, 3, 5, 7, 8, 10], ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
    };

    readonly Dictionary<string, string[][]> m_patterns = [];
    readonly Dictionary<string, TextBook.Line> m_lines = [];

    public List<Score> All { get; } = [];

    public ScoreBook()
    {
        foreach (var line in TextBook.Read("Sounds/music.txt")) line.Do(Read);
    }

    void Read(TextBook.Line line)
    {
        var w = Words(line.Text);
        if (w[0] == "pattern") m_patterns.Add(w[1], Bars(string.Join(' ', w[2..])));
        else if (w[1] == "=") All.Add(Write(m_lines[w[2]], w[0], line.Section, F(w[3]), int.Parse(w[4]), w[5..]));
        else
        {
            m_lines.Add(w[0], line);
            All.Add(Write(line, w[0], line.Section, F(w[1]), 0, []));
        }
    }

    /// <summary>Works a piece out; a relative has its own tempo, key and instruments ("horn:flute", "drum:-").</summary>
    Score Write(TextBook.Line line, string name, string section, float tempo, int shift, string[] swaps)
    {
        var head = Words(line.Text);
        int root = Pitch.Key(head[3] + "4") + shift;
        var score = new Score
        {
            Name = name, Section = section, Tempo = tempo, Loudness = F(head[2]), Once = head.Contains("once"),
            Scale = SCALES[head[4]].Select(s => (s + root) % 12).ToArray(),
        };
        var written = new Dictionary<string, string[][]>();
        string[] form = [];
        foreach (string text in Joined(line.Below))
        {
            var w = Words(text);
            if (w[0] == "form")
            {
                form = w[1..];
                foreach (string part in form)
                    foreach (string bar in written[part + " chords"][0])
                        score.Bars.Add(bar.Split(',').Select(c => Shifted(Chord.Parse(c), shift)).ToArray());
            }
            else if (char.IsUpper(w[0][0])) written.Add(w[0] + " " + w[1], Bars(string.Join(' ', w[2..])));
            else Voice(score, written, form, w, shift, swaps);
        }
        return score;
    }

    /// <summary>A line that begins with "/" goes on with the bars of the line above.</summary>
    static List<string> Joined(List<string> lines)
    {
        var whole = new List<string>();
        foreach (string line in lines)
            if (line[0] == '/') whole[^1] += " " + line;
            else whole.Add(line);
        return whole;
    }

    static Chord Shifted(Chord c, int by) => c with { Root = (c.Root + by + 12) % 12 };

    /// <summary>"horn -3 -.2 0 tune - tune": decibels, pan, register, then what is played in each part of the form.</summary>
    void Voice(Score score, Dictionary<string, string[][]> written, string[] form, string[] w, int shift, string[] swaps)
    {
        string instrument = w[0], swap = swaps.FirstOrDefault(s => s.StartsWith(w[0] + ":")) ?? "";
        if (swap != "") instrument = swap.Split(':')[1];
        if (instrument == "-") return;
        float loud = MathF.Pow(10, F(w[1]) / 20), pan = F(w[2]);
        double beat = 0;
        int[] chord = [];
        for (int part = 0; part < form.Length; part++)
        {
            int bars = written[form[part] + " chords"][0].Length;
            string plays = w[Math.Min(4 + part, w.Length - 1)];
            if (written.TryGetValue(form[part] + " " + plays, out var tune))
            {
                if (tune.Length != bars) throw new FormatException($"{plays} {form[part]}: {tune.Length} bars, not {bars}");
                Tune(score, tune, beat, int.Parse(w[3]) + shift, instrument, loud, pan, form[part] + " " + plays);
            }
            else if (plays != "-")
                for (int bar = 0; bar < bars; bar++)
                    if (plays == "hold") chord = Hold(score, beat + bar * 4, Pitch.Key(w[3]), chord, instrument, loud, pan);
                    else Pattern(score, m_patterns[plays], bar, beat + bar * 4, w[3], instrument, loud, pan);
            beat += bars * 4;
        }
    }

    static void Tune(Score score, string[][] bars, double beat, int shift, string instrument, float loud, float pan, string line)
    {
        foreach (var bar in bars)
        {
            double at = beat;
            foreach (string word in bar)
            {
                var note = word.Split(':');
                double length = note.Length > 1 ? F(note[1]) : 1;
                if (note[0] != "-")
                {
                    int key = Pitch.Key(note[0]) + shift;
                    float shape = 1 + .012f * (key - shift - 72) + (at == beat ? .08f : 0); // higher and first notes speak up
                    score.Notes.Add(new(instrument, key, at, length * .97, loud * shape, pan, line));
                }
                at += length;
            }
            if (Math.Abs(at - beat - 4) > .01) throw new FormatException($"{line}: a bar of {at - beat} beats: {string.Join(' ', bar)}");
            beat += 4;
        }
    }

    /// <summary>Chord tones or strokes in even steps; a bar of the pattern follows the other.</summary>
    static void Pattern(Score score, string[][] pattern, int bar, double beat, string register, string instrument, float loud, float pan)
    {
        var steps = pattern[bar % pattern.Length];
        if (steps.Length == 1) steps = steps[0].Select(c => c.ToString()).ToArray();
        double step = 4.0 / steps.Length;
        for (int i = 0; i < steps.Length; i++)
        {
            if (steps[i] is "." or "-" or "~") continue;
            int rest = 1;
            while (i + rest < steps.Length && steps[i + rest] == "~") rest++;
            bool stroke = steps[i] is "x" or "X";
            int low = Pitch.Key(register);
            int key = stroke ? low : score.ChordAt(beat + i * step).Tone(int.Parse(steps[i]), low);
            float accent = steps[i] == "x" ? .62f : i == 0 ? 1.1f : 1;
            string line = stroke ? "drum" : "pattern";
            score.Notes.Add(new(instrument, key, beat + i * step, step * rest * .95, loud * accent, pan, line));
        }
    }

    /// <summary>Holds the chord; each voice goes the shortest way to the next.</summary>
    static int[] Hold(Score score, double beat, int register, int[] before, string instrument, float loud, float pan)
    {
        int count = score.Bars[(int)(beat / 4)].Length;
        for (int i = 0; i < count; i++)
        {
            double at = beat + i * 4.0 / count;
            var chord = score.ChordAt(at);
            if (before.Length == 0) before = Three(chord, 0);
            int[] best = before;
            int way = int.MaxValue;
            for (int turn = -3; turn < 6; turn++)
            {
                int[] next = Three(chord, turn);
                int move = next.Zip(before, (a, b) => Math.Abs(a - b)).Sum() + Math.Abs(next[1] - register - 4) / 2;
                if (move < way) (way, best) = (move, next);
            }
            before = best;
            foreach (int key in best) score.Notes.Add(new(instrument, key, at, 4.0 / count * .99, loud, pan, "hold"));
        }
        return before;
        int[] Three(Chord c, int lowest) => [c.Tone(lowest, register), c.Tone(lowest + 1, register), c.Tone(lowest + 2, register)];
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    static string[][] Bars(string text) => text.Split('/').Select(Words).ToArray();
    static float F(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
