/*
 * Starts the node's sound and then moves it to aheadTime, at creation or on request; without a
 * SoundSource it does nothing.
 */
namespace Quarnel;

/// <summary>Starts a sound some way into it.</summary>
public sealed class UIAudioPlayAhead : Component
{
    public bool playWhenAwake;
    public float aheadTime;

    SoundSource? m_audio;

    public void Play()
    {
        m_audio = m_audio.OrNone() ?? Node.Get<SoundSource>();
        if (m_audio is null) return;
        m_audio.Play();
        m_audio.Time = aheadTime;
    }

    protected override void OnCreated()
    {
        if (playWhenAwake) Play();
    }
}
