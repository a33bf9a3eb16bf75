/*
 * Records a World's mixer frame by frame and works out what was heard. Record first calls
 * NoteStarts, which looks through the running sounds and notes the group of each voice; it then
 * mixes the voices group by group, sums them and lets SoundMixer.Finish shape the sum. Samples are
 * kept as left and right in turn, in one list for the whole and one for each group. The properties
 * work their results out of these lists anew whenever they are read.
 */
using System.Runtime.InteropServices;
using Quarnel.Content.Sounds;

namespace Quarnel.Bench;

/// <summary>Listens to a World's mixer, a frame at a time: to the whole and to each of its groups, and to which recordings begin.</summary>
sealed class SoundTake
{
    const string MUSIC = "Music", FIGHT = "Battle", INTERFACE = "UI";
    const float TENTH = .1f, LOOK = 3, SILENCE = -60;

    /// <summary>How often a recording began, and how loud it mostly was at the ear.</summary>
    public sealed record Start(string Name, int Count, float Loudness);

    readonly Dictionary<string, List<float>> m_parts = [];
    readonly Dictionary<MixerVoice, string> m_partOf = [];
    readonly Dictionary<Sound, List<float>> m_starts = [];
    /// <summary>
    /// Counts frames for each piece of music, which is how the longest is found.
    /// </summary>
    readonly Dictionary<string, int> m_music = [];
    readonly Dictionary<Sound, float> m_loops = [];
    readonly List<float> m_whole = [];
    readonly HashSet<int> m_bentTenths = [];
    /// <summary>
    /// The runs of the frame before; a run that is not among them has just begun.
    /// </summary>
    HashSet<SoundRun> m_known = [];

    public int Twins { get; private set; }
    public int Unheard { get; private set; }

    /// <summary>The piece that played longest.</summary>
    public string Music => m_music.Count > 0 ? m_music.MaxBy(piece => piece.Value).Key : "no music";

    public Recording Whole => RecordingOf(m_whole);
    public IEnumerable<KeyValuePair<string, Recording>> Parts => m_parts.Select(part => KeyValuePair.Create(part.Key, RecordingOf(part.Value)));
    /// <summary>
    /// Adds the recording's own loudness to the median of its levels at the start, both in
    /// decibels. A clip of -20 with levels -12, -6 and -3 comes to -26. An even count takes the
    /// upper of the two in the middle.
    /// </summary>
    public IEnumerable<Start> Starts => m_starts.Select(start => new Start(start.Key.Name, start.Value.Count, LoudnessOf(start.Key, TENTH) + start.Value.Order().ElementAt(start.Value.Count / 2)));

    /// <summary>What goes on under it all, as loud as it came to be at the ear.</summary>
    public IEnumerable<Start> Loops => m_loops.Select(loop => new Start(loop.Key.Name, 1, LoudnessOf(loop.Key, window: 0) + loop.Value));

    /// <summary>Of tenths of a second: too loud to pass the mixer as they are.</summary>
    public float BentShare => m_bentTenths.Count / (Whole.Seconds / TENTH);

    public void Record(float seconds)
    {
        // Has to come before the mixing, as it fills m_partOf; a voice without an entry there
        // counts to the interface.
        var sounds = World.State<Sounds>();
        NoteStarts(sounds);

        var before = m_whole.Count;
        var mix = new float[(int)MathF.Round(seconds * SoundMixer.RATE) * 2];
        // Only groups with a voice in this frame are visited. One that was silent, or is new, is
        // filled up with zeros to the length of the whole when it next sounds, so that all parts
        // stay aligned in time. A part that fell silent for good ends earlier than the whole.
        foreach (var group in sounds.Mixer.Voices.GroupBy(voice => m_partOf.GetValueOrDefault(voice, INTERFACE)))
        {
            var part = new float[mix.Length];
            foreach (var voice in group) voice.Mix(part);
            if (!m_parts.TryGetValue(group.Key, out var recorded)) m_parts.Add(group.Key, recorded = [.. new float[before]]);
            if (recorded.Count < before) recorded.AddRange(new float[before - recorded.Count]);
            recorded.AddRange(part.Select(sample => sample / short.MaxValue));
            for (var i = 0; i < mix.Length; i++) mix[i] += part[i];
        }
        // The plain sum, scaled to 1, is copied before Finish changes the mix in place; the
        // comparison below needs both.
        var straight = mix.Select(sample => sample / short.MaxValue).ToList();
        SoundMixer.Finish(mix);
        m_whole.AddRange(mix);
        // Index to tenth of a second: half of it is the stereo frame, divided by the frames in a
        // tenth. The set counts a tenth once, however many of its samples were bent.
        for (var i = 0; i < mix.Length; i++)
            if (MathF.Abs(mix[i] - straight[i]) > .001f) m_bentTenths.Add((int)((before + i) / 2 / (TENTH * SoundMixer.RATE)));
    }

    /// <summary>Over the whole, and the most in any few seconds of the fight.</summary>
    public (float Whole, float Most) MusicBelowFight()
    {
        // Without either music or fight there is nothing to compare, and both numbers are 0.
        if (!m_parts.TryGetValue(MUSIC, out var music) || !m_parts.TryGetValue(FIGHT, out var fight)) return default;
        var length = (int)(LOOK * SoundMixer.RATE) * 2;
        // Looks at stretches of 3 s that don't overlap, over the length both parts have; a shorter
        // rest is dropped. Stretches with hardly any fight are left out, and if none remains the
        // most is 0.
        var most = Enumerable.Range(0, Math.Min(music.Count, fight.Count) / length)
            .Select(look => (Music: Loudness(music.GetRange(look * length, length)), Fight: Loudness(fight.GetRange(look * length, length))))
            .Where(look => look.Fight > SILENCE).Select(look => look.Fight - look.Music).DefaultIfEmpty().Max();
        return (Ear.Whole(RecordingOf(fight)) - Ear.Whole(RecordingOf(music)), most);

        static float Loudness(List<float> stereo) => Ear.Loudest(RecordingOf(stereo), 0);
    }

    void NoteStarts(Sounds sounds)
    {
        var now = new HashSet<Sound>();
        foreach (var run in sounds.Running)
        {
            var group = run.Source?.Output;
            while (group?.Parent?.Parent is { } above) group = above;
            if (run.Voice is { } voice) m_partOf[voice] = group?.Name ?? INTERFACE;
            var (left, right) = sounds.Loudness(run);
            // Silence on both sides gives minus infinity, which falls below SILENCE and is passed
            // over.
            var loudness = 20 * MathF.Log10(MathF.Max(left, right));
            if (group?.Name == MUSIC) CollectionsMarshal.GetValueRefOrAddDefault(m_music, $"{run.Clip.Name} of {run.Clip.Length:N0} s", out _)++;
            else if (run.Loops && run.Voice is not null) m_loops[run.Clip] = MathF.Max(loudness, m_loops.GetValueOrDefault(run.Clip, SILENCE));
            // Only a run's first frame can count as a start. One that begins masked or too quiet
            // is skipped here, yet joins m_known below, so it is not counted later when it becomes
            // audible.
            if (run.Loops || run.IsMasked || loudness < SILENCE || m_known.Contains(run)) continue;
            if (run.Voice is null) Unheard++;
            // Each further start of a clip in one frame is a twin: three at once make two.
            if (!now.Add(run.Clip)) Twins++;
            if (!m_starts.TryGetValue(run.Clip, out var starts)) m_starts.Add(run.Clip, starts = []);
            starts.Add(loudness);
        }
        m_known = [.. sounds.Running];
    }

    static float LoudnessOf(Sound clip, float window)
    {
        var samples = clip.Samples;
        // A packed recording is decoded in full into a new array, at each call.
        if (clip.Packed is { } packed) new SoundReader(packed, clip.Channels, clip.Frames).Read(samples = new short[clip.Frames * clip.Channels]);
        float[] Side(int side) => [.. Enumerable.Range(0, clip.Frames).Select(i => samples[i * clip.Channels + side] / (float)short.MaxValue)];
        // With one channel both sides read channel 0; with two, the right side reads channel 1.
        return Ear.Loudest(new(Side(0), Side(clip.Channels - 1)), window);
    }

    static Recording RecordingOf(List<float> stereo)
    {
        float[] Side(int side) => [.. Enumerable.Range(0, stereo.Count / 2).Select(i => stereo[i * 2 + side])];
        return new(Side(0), Side(1));
    }
}
