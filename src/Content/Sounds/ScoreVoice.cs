using System.Globalization;

namespace Quarnel.Content.Sounds;

/// <summary>Writes down what one instrument plays in a piece.</summary>
sealed class ScoreVoice(Score score, string instrument, float loudness, float pan)
{
    const string REST = "-", GOES_ON = "~", SILENT = ".", SOFT_STROKE = "x", STROKE = "X";

    int[] m_held = [];

    /// <summary>Bars of "A4" or "C5:.5", a key and how many beats it lasts.</summary>
    public void Tune(string[][] bars, double beat, int shift)
    {
        foreach (var bar in bars)
        {
            var at = beat;
            foreach (var note in bar.Select(word => word.Split(':')))
            {
                var length = note.Length > 1 ? double.Parse(note[1], CultureInfo.InvariantCulture) : 1;
                if (note[0] != REST)
                {
                    var key = Pitch.Key(note[0]);
                    var emphasis = 1 + .012f * (key - 72) + (at == beat ? .08f : 0);     // higher and first notes speak up
                    score.Notes.Add(new(instrument, key + shift, at, length * .97, loudness * emphasis, pan));
                }
                at += length;
            }
            if (Math.Abs(at - beat - Score.BEATS) > .01) throw new FormatException($"a bar of {at - beat} beats: {string.Join(' ', bar)}");
            beat += Score.BEATS;
        }
    }

    /// <summary>One bar of chord tones or strokes in even steps. The chords are in the piece's key already, a drum has to be tuned to it.</summary>
    public void Pattern(string[] steps, double beat, int lowest, int shift)
    {
        var step = (double)Score.BEATS / steps.Length;
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] is SILENT or REST or GOES_ON) continue;
            var length = 1 + steps.Skip(i + 1).TakeWhile(next => next == GOES_ON).Count();
            var (at, isStroke) = (beat + i * step, steps[i] is SOFT_STROKE or STROKE);
            var key = isStroke ? lowest + shift : score.ChordAt(at).Tone(int.Parse(steps[i]), lowest);
            var emphasis = steps[i] == SOFT_STROKE ? .62f : i == 0 ? 1.1f : 1;
            score.Notes.Add(new(instrument, key, at, step * length * .95, loudness * emphasis, pan, isStroke));
        }
    }

    /// <summary>One bar of held chords; each tone goes the shortest way to the next.</summary>
    public void Hold(double beat, int register)
    {
        var count = score.Bars[(int)(beat / Score.BEATS)].Length;
        var length = (double)Score.BEATS / count;
        for (var i = 0; i < count; i++)
        {
            var chord = score.ChordAt(beat + i * length);
            if (m_held.Length == 0) m_held = Three(0);
            m_held = Enumerable.Range(-3, 9).Select(Three).MinBy(tones => tones.Zip(m_held, (a, b) => Math.Abs(a - b)).Sum() + Math.Abs(tones[1] - register - 4) / 2)!;
            foreach (var key in m_held) score.Notes.Add(new(instrument, key, beat + i * length, length * .99, loudness, pan));

            int[] Three(int lowest) => [chord.Tone(lowest, register), chord.Tone(lowest + 1, register), chord.Tone(lowest + 2, register)];
        }
    }
}
