/*
 * Renders a score's notes into one dry stereo buffer, then adds the hall and sets the final
 * loudness. Gains measures the instruments first, so the note loop finds a factor for each
 * instrument and key in the score. In a loop, tails and echoes wrap round to the start; a piece
 * played once gets extra seconds for them instead.
 */
namespace Quarnel.Content.Sounds;

/// <summary>Plays a score into a recording that closes on itself.</summary>
static class Orchestra
{
    const float LAST_ECHO = 2.4f;

    public static Recording Play(Score score)
    {
        var beat = 60 / score.Tempo;
        var dry = Recording.Empty(score.Seconds + (score.IsOnce ? LAST_ECHO : 0));
        var dice = new Noise(7);
        var gains = Gains(score);
        // The key covers all that shapes a sound, its seed included, so equal notes share one
        // array; take stays below 3, so Key * 4 + take cannot collide.
        var known = new Dictionary<(string, int, int), float[]>();
        foreach (var note in score.Notes)
        {
            var late = note.IsStroke ? 0 : dice.Between(0, .012f);
            var touch = dice.Between(.92f, 1.08f);
            // Quarter beats cycle through three seeds: beat 2.75 is quarter 11, which gives take
            // 2.
            var take = note.IsStroke ? (int)(note.Beat * 4) % 3 : 0;    // a drum is never struck twice in quite the same way
            var milliseconds = (int)(note.Length * beat * 1000);
            if (!known.TryGetValue((note.Instrument, note.Key * 4 + take, milliseconds), out var sound))
            {
                sound = Instruments.Play(note.Instrument, new(Pitch.Hz(note.Key), milliseconds / 1000f, 1, note.Key * 3 + take));
                known.Add((note.Instrument, note.Key * 4 + take, milliseconds), sound);
            }
            Studio.Add(dry, sound, (float)note.Beat * beat + late, note.Loudness * gains[(note.Instrument, note.Key)] * touch, note.Pan, !score.IsOnce);
        }
        return Studio.Master(Studio.Hall(dry, .5f, .84f, !score.IsOnce), score.Loudness, score.IsOnce ? 1 : 0);
    }

    /// <summary>Makes all instruments equally loud, so that the numbers in the score alone decide.</summary>
    static Dictionary<(string, int), float> Gains(Score score) => score.Notes.GroupBy(note => note.Instrument).SelectMany(voice =>
    {
        // Repeated keys stay in, so frequent ones pull the middle: 60, 60, 67 gives 60.
        var keys = voice.Select(note => note.Key).Order().ToList();
        var middle = keys[keys.Count / 2];
        var ofMiddle = GainOf(voice.Key, middle);
        return keys.Distinct().Select(key => ((voice.Key, key), Instruments.HasBody(voice.Key) ? GainOf(voice.Key, key) : ofMiddle));
    }).ToDictionary();

    static float GainOf(string instrument, int key)
    {
        var sound = Instruments.Play(instrument, new(Pitch.Hz(key), 1, 1, 1));
        // A test note measured at -18 needs 6 dB to reach -12, a factor of about 2.
        return MathF.Pow(10, (-12 - Ear.Loudest(new(sound, sound), .1f)) / 20);
    }
}
