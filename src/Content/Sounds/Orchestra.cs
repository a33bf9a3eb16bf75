namespace Quarnel.Content.Sounds;

/// <summary>Plays a score into a recording that closes on itself.</summary>
public static class Orchestra
{
    public static Recording Play(Score score)
    {
        float beat = 60 / score.Tempo;
        var dry = Recording.Empty(score.Seconds + (score.Once ? 2.4f : 0));
        var dice = new Noise(7);
        var gains = Gains(score);
        var known = new Dictionary<(string, int, int), float[]>();
        foreach (var note in score.Notes)
        {
            bool drum = note.Line == "drum";
            float late = drum ? 0 : dice.Between(0, .012f), touch = dice.Between(.92f, 1.08f);
            int length = (int)(note.Length * beat * 1000);
            int take = drum ? (int)(note.Beat * 4) % 3 : 0; // a drum is never struck twice in quite the same way
            if (!known.TryGetValue((note.Instrument, note.Key * 4 + take, length), out var sound))
            {
                sound = Instruments.Play(note.Instrument, new(Pitch.Hz(note.Key), length / 1000f, 1, note.Key * 3 + take));
                known.Add((note.Instrument, note.Key * 4 + take, length), sound);
            }
            Studio.Add(dry, sound, (float)note.Beat * beat + late, note.Loud * gains[note.Instrument] * touch, note.Pan, !score.Once);
        }
        return Studio.Master(Studio.Hall(dry, .5f, .84f, !score.Once), score.Loudness, score.Once ? 1 : 0);
    }

    /// <summary>Makes all instruments equally loud, so that the numbers in the score alone decide.</summary>
    public static Dictionary<string, float> Gains(Score score) =>
        score.Notes.GroupBy(n => n.Instrument).ToDictionary(voice => voice.Key, voice =>
        {
            int middle = voice.OrderBy(n => n.Key).ElementAt(voice.Count() / 2).Key;
            var sound = Instruments.Play(voice.Key, new(Pitch.Hz(middle), 1, 1, 1));
            return MathF.Pow(10, (-12 - Ear.Loudest(new(sound, sound), .1f)) / 20);
        });
}
