/*
 * Checks sound sources, mixer groups, snapshots and the mixing of voices without any sound
 * hardware. Time runs on two paths: Step moves the game side, where clips end and fades of groups
 * advance, while Hear plays the device by asking SoundMixer for samples. Most tests use steady
 * sounds, so a volume can be read off one sample as a multiple of s_loud. Where a voice is stopped
 * or replaced, a first Hear takes up its fade and the next one is measured.
 */
namespace Quarnel.Tests;

public sealed class SoundTests : WorldTest
{
    readonly SoundSource m_source;

    public SoundTests() => m_source = new Node("Source").Add<SoundSource>();

    /// <summary>A steady value, easy to find again in what is rendered.</summary>
    static Sound Flat(float seconds, short value = 10000, int channels = 1)
    {
        var samples = new short[(int)(seconds * Sound.RATE) * channels];
        samples.AsSpan().Fill(value);
        return new(samples, channels);
    }

    /// <summary>
    /// Returns the last frame rendered, not the first, so that a change of volume has the whole
    /// stretch to settle.
    /// </summary>
    static (float Left, float Right) Hear(float seconds = 0.01f)
    {
        var stereo = new float[(int)(seconds * Sound.RATE) * 2];
        SoundMixer.Current.Mix(stereo);
        return (stereo[^2], stereo[^1]);
    }

    static readonly float s_loud = 10000f / short.MaxValue;

    [Fact]
    public void A_clip_ends_on_time_without_a_device_and_while_the_game_stands_still()
    {
        // Sources must run on unscaled time, or a paused game would never finish its sounds.
        Clock.Scale = 0;
        m_source.Clip = new(0.55f);
        m_source.Play();
        Step(5);
        Assert.True(m_source.IsPlaying);
        Assert.Equal(0.5f, m_source.Time, 0.001f);
        Step();
        Assert.False(m_source.IsPlaying);
        m_source.Pitch = 2;
        // At double pitch 0.55 s last 0.275 s, so three steps are enough.
        m_source.PlayOnce(new(0.55f));
        Step(3);
        Assert.False(m_source.IsPlaying);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_or_switched_off()
    {
        m_source.Clip = new(0.5f);
        m_source.Loop = true;
        m_source.Time = 0.3f;
        m_source.Play();
        Step(13);
        // 0.3 s plus 1.3 s is 1.6 s, which leaves 0.1 s after three full rounds of 0.5 s.
        Assert.Equal(0.1f, m_source.Time, 0.001f);
        m_source.Node.Active = false;
        Assert.False(m_source.IsPlaying);
        m_source.Play();
        Assert.False(m_source.IsPlaying);
    }

    [Fact]
    public void All_voices_are_mixed_and_a_new_sound_is_heard_from_its_first_sample()
    {
        m_source.Clip = Flat(1);
        m_source.Play();
        m_source.PlayOnce(Flat(1), 0.5f);
        // Full and half volume add up to 1.5. The stretch is a mere millisecond, so a voice that
        // faded in would be too quiet here.
        Assert.Equal(s_loud * 1.5f, Hear(0.001f).Left, 0.001f);
        m_source.Stop();
        Hear();                                             // fades within a stretch
        Assert.Equal((0, 0), Hear());
    }

    [Fact]
    public void Volumes_of_source_listener_and_groups_multiply_and_music_can_ignore_the_listener()
    {
        var master = new MixerGroup("Master") { Volume = 0.5f };
        m_source.Output = new("Music", master) { Volume = 0.5f };
        m_source.Volume = 0.8f;
        SoundListener.Volume = 0.5f;
        m_source.Clip = Flat(9);
        m_source.Play();
        // 0.5 master * 0.5 music * 0.8 source * 0.5 listener = 0.1. Without the listener it is
        // 0.2.
        Assert.Equal(s_loud * 0.1f, Hear().Left, 0.0005f);
        m_source.IgnoreListener = true;
        // The source is already playing, and the step comes between the change and the next
        // rendering.
        Step();
        Assert.Equal(s_loud * 0.2f, Hear().Left, 0.0005f);
        m_source.Mute = true;
        Step();
        Hear();
        Assert.Equal(0, Hear().Left);
    }

    [Fact]
    public void A_snapshot_is_reached_within_its_time()
    {
        var music = new MixerGroup("Music");
        var mixer = new MixerAsset([music, new("Battle")], new MixerSnapshot("City", new() { ["Music"] = 0.2f }));
        mixer.Reach(mixer.FindSnapshot("City")!, 0.25f);
        Step();
        // The way from 1 to 0.2 is linear: 0.1 s of 0.25 s is 40%, and 1 - 0.4 * 0.8 = 0.68. Two
        // steps later the time has run out, and the volume must be exactly the target without
        // overshooting.
        Assert.Equal(0.68f, music.Volume, 0.001f);
        Step(2);
        Assert.Equal(0.2f, music.Volume);
    }

    [Fact]
    public void A_mono_sound_has_its_place_and_a_stereo_one_has_none()
    {
        new Node("Ear").Add<SoundListener>();
        m_source.Node.Position = new(60, 0, 0);             // to the right, at twice the near distance
        m_source.Clip = Flat(9);
        m_source.Play();
        var (left, right) = Hear();
        Assert.True(right > left && right < s_loud && left > 0, $"{left} {right}");
        m_source.Clip = Flat(9, channels: 2);
        m_source.Play();
        // Play replaces the mono voice, whose fade would otherwise be mixed into the result.
        Hear();
        (left, right) = Hear();
        Assert.Equal((s_loud, s_loud), (left, right));
    }

    [Fact]
    public void The_device_plays_a_packed_loop_without_a_gap_at_double_pitch_and_to_its_last_sample()
    {
        // 4410 samples hold ten whole waves of 441, so the end runs smoothly into the start and
        // any gap comes from the player.
        var wave = Enumerable.Range(0, 4410).Select(i => (short)(8000 * MathF.Sin(i * MathF.Tau / 441))).ToArray();
        m_source.Clip = new(SoundCodec.Pack(wave, 1), 1, wave.Length);
        m_source.Loop = true;
        m_source.Pitch = 2;
        m_source.Play();
        var stereo = new float[2 * 10000];
        SoundMixer.Current.Mix(stereo);
        // At double pitch a wave takes 220.5 frames and a round 2205, so 10,000 frames cross the
        // seam four times. A lost or doubled sample would shift the phase from there on.
        for (var i = 0; i < 10000; i += 7)
            Assert.Equal(8000 * MathF.Sin(i * MathF.Tau / 220.5f) / short.MaxValue, stereo[i * 2], 0.02f);
    }

    [Fact]
    public void An_important_sound_takes_the_voice_of_the_least_important()
    {
        m_source.Priority = 200;
        // These fill the voices but are silent, so whatever is heard later is the hero. Each call
        // makes a new Sound, which keeps them from counting as twins. A lower Priority number is
        // the more important one.
        for (var i = 0; i < 60; i++) m_source.PlayOnce(Flat(9, 0));
        Hear();
        var hero = new Node("Hero").Add<SoundSource>();
        hero.Priority = 1;
        hero.PlayOnce(Flat(9));
        Hear();                                             // the old one fades
        Assert.Equal(s_loud, Hear().Left, 0.001f);
        // 9.5 s are longer than the 9 s of the clips.
        Step(95);
        Assert.False(m_source.IsPlaying);                   // also those that had no voice end on time
    }

    [Fact]
    public void Twins_that_start_together_sound_as_one_and_a_later_one_is_heard_again()
    {
        var blow = Flat(9);
        // The same Sound object nine times at one moment is heard once, not nine times as loud.
        // Half a second later it is no twin any more and adds its full volume.
        for (var i = 0; i < 9; i++) m_source.PlayOnce(blow);
        Assert.Equal(s_loud, Hear(0.001f).Left, 0.001f);
        Step(5);
        m_source.PlayOnce(blow);
        Assert.Equal(s_loud * 2, Hear(0.001f).Left, 0.001f);
    }

    [Fact]
    public void The_device_renders_while_the_game_starts_and_stops_sounds_and_makes_no_garbage()
    {
        var mixer = SoundMixer.Current;
        var stop = false;
        // Starts at the largest value, so the test fails if the thread never gets to measure.
        var garbage = long.MaxValue;
        var clip = Flat(0.05f);
        for (var i = 0; i < 100; i++)       // the first run of any code makes some
        {
            m_source.PlayOnce(clip);
            if (i % 10 == 0) m_source.Stop();
            Step(1, 0.01f);
            mixer.Mix(new float[1024]);
        }
        var device = new Thread(() =>
        {
            var stereo = new float[1024];
            mixer.Mix(stereo);
            // The least of many measurements counts, since a single one may catch allocations that
            // are not the mixer's. The loop tests its condition last and so measures at least
            // once.
            do garbage = Math.Min(garbage, Garbage(() => { for (var i = 0; i < 100; i++) mixer.Mix(stereo); }));
            while (!Volatile.Read(ref stop));       // on a busy machine the game may be over before the device's thread begins
        });
        device.Start();
        // Starting, stopping and stepping here race with Mix on the other thread; the test needs
        // both sides to overlap.
        for (var i = 0; i < 3000; i++)
        {
            m_source.PlayOnce(clip);
            if (i % 50 == 0) m_source.Stop();
            Step(1, 0.01f);
        }
        Volatile.Write(ref stop, true);
        // Join comes before the read of garbage, so the thread has written its last value.
        device.Join();
        Assert.Equal(0, garbage);
    }
}
