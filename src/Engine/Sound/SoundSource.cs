namespace Quarnel.Engine;

/// <summary>How sounds grow quieter with their distance.</summary>
public enum Rolloff : byte { Logarithmic, Linear, Custom }

/// <summary>
/// Plays recordings where its node stands. Those with one channel have a place in the world, those with two are heard as they are.
/// They end on time, with or without a device.
/// </summary>
public sealed class SoundSource : Component
{
    public float Volume = 1;
    public float Pitch = 1;
    public float MinDistance = 30;          // up to here it is as loud as can be
    public float MaxDistance = 500;
    public Rolloff Rolloff;
    public int Priority = 128;              // 0 is heard above all others
    public bool Loop;
    public bool Mute;
    public bool IgnoreListener;             // its volume, not its place
    public bool PlaysOnEnable;
    public MixerGroup? Output;

    [Authored] Sound? m_clip;
    float m_time;

    internal SoundRun? Playing { get; set; }

    public Sound? Clip
    {
        get => m_clip.OrNone();
        set
        {
            if (value == m_clip) return;
            Sounds.End(Playing);
            m_time = 0;
            m_clip = value;
        }
    }

    /// <summary>Seconds of the clip that are over; setting it goes there.</summary>
    public float Time
    {
        get => Playing?.Time ?? m_time;
        set
        {
            m_time = value;
            if (Playing is not null) Play();
        }
    }

    /// <summary>Its neighbours on the node may want to hear it while they are being switched on, a moment before itself.</summary>
    bool CanPlay => Enabled && Node.ActiveInScene;

    public bool IsPlaying => World.State<Sounds>().IsPlaying(this);

    /// <summary>Plays the clip from <see cref="Time"/>.</summary>
    public void Play()
    {
        var start = m_time;
        Sounds.End(Playing);
        m_time = 0;
        if (CanPlay && Clip is { } clip) Playing = World.State<Sounds>().Play(this, clip, 1, 1, Loop, start);
    }

    /// <summary>Ends the clip and everything played once.</summary>
    public void Stop()
    {
        m_time = 0;
        World.State<Sounds>().End(this);
    }

    /// <summary>Plays over whatever it plays already.</summary>
    public void PlayOnce(Sound clip, float volume = 1)
    {
        if (CanPlay) World.State<Sounds>().PlayOnce(this, clip, volume, 1);
    }

    protected internal override void OnEnabled()
    {
        if (PlaysOnEnable) Play();
    }

    protected internal override void OnDisabled() => Stop();
}
