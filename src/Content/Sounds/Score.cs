namespace Quarnel.Content.Sounds;

/// <summary>A piece as written in music.txt, worked out into single notes.</summary>
sealed class Score(string name, float tempo, float loudness, bool isOnce)
{
    public const int BEATS = 4;     // of a bar

    public string Name => name;
    public float Tempo => tempo;            // beats a minute
    public float Loudness => loudness;      // LUFS
    public bool IsOnce => isOnce;           // all others are loops

    /// <summary>The chords of each bar, which share it evenly.</summary>
    public List<Chord[]> Bars { get; } = [];
    public List<ScoreNote> Notes { get; } = [];

    public float Seconds => Bars.Count * BEATS * 60 / tempo;

    public Chord ChordAt(double beat)
    {
        var bar = Bars[(int)(beat / BEATS) % Bars.Count];
        return bar[Math.Min(bar.Length - 1, (int)(beat % BEATS / BEATS * bar.Length))];
    }
}

/// <summary>Times in beats from the piece's start; keys as on a piano, 69 = A4.</summary>
readonly record struct ScoreNote(string Instrument, int Key, double Beat, double Length, float Loudness, float Pan, bool IsStroke = false);
