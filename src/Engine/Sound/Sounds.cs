/*
 * Keeps time of a World's playing sounds and lends them mixer voices. Play and PlayOnce add a run
 * to the list; Step, called in the frame's sound phase, moves the fades, advances the runs by real
 * time and hands loudness and pitch to those with a voice. A run without a voice advances all the
 * same, so it still ends on time. Ending marks a run and gives up its voice; Step then takes it
 * off the list.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A recording that plays, as the game keeps time of it.</summary>
sealed class SoundRun(SoundSource? source, Sound clip, float volume, float pitch, bool loops, float start)
{
    public SoundSource? Source => source;
    public Sound Clip => clip;
    public float Volume => volume;
    public bool Loops => loops;
    public float Pitch => pitch * (source?.Pitch ?? 1);
    public float Time { get; private set; } = start;
    public bool IsOver { get; set; }

    /// <summary>Another start of the same recording, a moment before, is heard for both.</summary>
    public bool IsMasked { get; init; }

    public MixerVoice? Voice { get; set; }
    public int Priority => source?.Priority ?? 0;

    public void Advance(float seconds)
    {
        Time += seconds * Pitch;
        if (Time < clip.Length) return;
        // What runs past the end is kept: a looping clip of 2 s at 1.9 that moves 0.3 stands at
        // 0.2. A clip of no length ends even when it loops, as its remainder would be NaN.
        if (loops && clip.Length > 0) Time %= clip.Length;
        else IsOver = true;
    }
}

/// <summary>Everything that sounds in a World, led from the frame.</summary>
sealed class Sounds
{
    readonly record struct VolumeFade(MixerGroup Group, float From, float To, float Seconds, double Begin);

    // Seconds after which a recording may begin again. Many at once add up to one hollow roar; but each tap wants its answer.
    const float REST = 0.35f, INTERFACE_REST = 0.05f;

    readonly List<SoundRun> m_running = [];
    readonly List<VolumeFade> m_fades = [];

    public Sounds() => World.Current.Frame.On(Phase.Sound, Step);

    public SoundMixer Mixer { get; } = new();
    public float Volume { get; set; } = 1;
    public List<SoundListener> Ears { get; } = [];
    public IReadOnlyList<SoundRun> Running => m_running;

    public SoundRun Play(SoundSource? source, Sound clip, float volume, float pitch, bool loops, float start)
    {
        var run = new SoundRun(source, clip, volume, pitch, loops, start);
        m_running.Add(run);
        GiveVoice(run, start);
        return run;
    }

    /// <summary>Takes no voice where nobody could tell it from silence or from its twin.</summary>
    public void PlayOnce(SoundSource? source, Sound clip, float volume, float pitch)
    {
        // The twin is looked for before this run joins the list. Without a voice now it gets none
        // later, but it still runs its time.
        var run = new SoundRun(source, clip, volume, pitch, loops: false, start: 0) { IsMasked = HasTwin(clip, source is null ? INTERFACE_REST : REST) };
        if (!run.IsMasked && Loudness(run) is not (0, 0)) GiveVoice(run, start: 0);
        m_running.Add(run);
    }

    void GiveVoice(SoundRun run, float start)
    {
        if (FindVoice(run.Priority) is not { } voice) return;
        run.Voice = voice;
        var (left, right) = Loudness(run);
        voice.Play(new(run.Clip, run.Loops, start), left, right, run.Pitch);
    }

    /// <summary>
    /// Masked runs have no voice and so don't prolong the rest: at pitch 1 and a rest of 0.35, of
    /// starts at 0, 0.2 and 0.4 s the second is masked and the third is heard.
    /// </summary>
    bool HasTwin(Sound clip, float rest)
    {
        foreach (var run in m_running) if (run.Clip == clip && run.Voice is not null && run.Time < rest && !run.IsOver) return true;
        return false;
    }

    public bool IsPlaying(SoundSource source)
    {
        foreach (var run in m_running) if (run.Source == source && !run.IsOver) return true;
        return false;
    }

    public void End(SoundSource source)
    {
        // End leaves the list itself alone, so the loop can go on.
        foreach (var run in m_running) if (run.Source == source) End(run);
    }

    public static void End(SoundRun? run)
    {
        if (run is null) return;
        run.IsOver = true;
        run.Voice?.Stop();
        Release(run);
    }

    public void Fade(MixerGroup group, float volume, float seconds)
    {
        // A group has one fade at a time; the new one sets out from the volume reached so far.
        m_fades.RemoveAll(fade => fade.Group == group);
        m_fades.Add(new(group, group.Volume, volume, seconds, World.Current.Time.RealNow));
    }

    void Step()
    {
        Fade();
        var delta = Clock.RealDelta;
        for (var i = 0; i < m_running.Count; i++)
        {
            var run = m_running[i];
            if (!run.IsOver) run.Advance(delta);
            if (run.IsOver) Release(run);
            else if (run.Voice is { } voice)
            {
                var (left, right) = Loudness(run);
                voice.Set(left, right, run.Pitch);
            }
        }
        m_running.RemoveAll(static run => run.IsOver);
    }

    void Fade()
    {
        var now = World.Current.Time.RealNow;
        for (var i = m_fades.Count - 1; i >= 0; i--)
        {
            var fade = m_fades[i];
            // A fade of no seconds is done at once, without a division by zero. From 1 to 0 in 2
            // s, the volume after 0.5 s is 0.75.
            var share = fade.Seconds > 0 ? Math.Clamp((float)(now - fade.Begin) / fade.Seconds, 0, 1) : 1;
            fade.Group.Volume = float.Lerp(fade.From, fade.To, share);
            if (share >= 1) m_fades.RemoveAt(i);
        }
    }

    static void Release(SoundRun run)
    {
        if (run.Voice is { } voice) voice.IsLoose = true;
        run.Voice = null;
        // A sound played once has the same source, and its end must not clear the run of the clip.
        if (run.Source is { } source && source.Playing == run) source.Playing = null;
    }

    /// <summary>A free voice, else that of the least important sound, if it matters no more than the new one.</summary>
    MixerVoice? FindVoice(int priority)
    {
        foreach (var voice in Mixer.Voices) if (voice.IsFree) return voice;
        foreach (var voice in Mixer.Voices) if (voice.IsLoose) return voice;
        SoundRun? least = null;
        // A higher number matters less, and among equals the earliest gives way. For a new 128
        // beside 100 and 200, the 200 loses its voice; beside 100 alone, none does.
        foreach (var run in m_running)
            if (run.Voice is not null && run.Priority >= priority && run.Priority > (least?.Priority ?? -1)) least = run;
        if (least?.Voice is not { } taken) return null;
        // The voice goes straight to the new run, so it is not marked loose; the old run goes on
        // unheard.
        least.Voice = null;
        return taken;
    }

    public (float Left, float Right) Loudness(SoundRun run)
    {
        if (run.Source is not { } source) return (run.Volume * Volume, run.Volume * Volume);
        var loud = source.Mute ? 0 : run.Volume * source.Volume * (source.Output?.FullVolume ?? 1) * (source.IgnoreListener ? 1 : Volume);
        if (run.Clip.Channels > 1 || Ears.Count == 0) return (loud, loud);
        var ear = Ears[^1].Node;
        var way = source.Node.Position - ear.Position;
        var distance = way.Length();
        loud *= Distant(source, distance);
        // Within MinDistance the sound draws to the middle: 15 to the right of the ear, with a
        // MinDistance of 30, side is 0.5, which makes left 0.81 and right 1.16 times loud.
        var side = distance > 0 ? Vector3.Dot(way, ear.Right) / Math.Max(distance, source.MinDistance) : 0;
        return (loud * MathF.Sqrt(1 - side * 0.7f), loud * MathF.Sqrt(1 + side * 0.7f));
    }

    static float Distant(SoundSource source, float distance)
    {
        // Far stays above near, or the linear divisor could be zero. With 30 and 500, logarithmic
        // gives 0.5 at 60 and stays at 0.06 from 500 on; linear, and Custom with it, gives 0.5 at
        // 265 and 0 from 500 on.
        var (near, far) = (source.MinDistance, Math.Max(source.MinDistance + 0.01f, source.MaxDistance));
        if (distance <= near) return 1;
        return source.Rolloff == Rolloff.Logarithmic ? near / Math.Min(distance, far) : Math.Clamp((far - distance) / (far - near), 0, 1);
    }
}
