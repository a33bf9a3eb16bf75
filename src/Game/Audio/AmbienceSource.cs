namespace Quarnel;

/// <summary>A loop under the music that gives way to another one softly.</summary>
public abstract class AmbienceSource : SecondaryAudioSource
{
    CrossfadeSound? m_crossfade;

    protected override void OnCreated()
    {
        SetupSource("Ambience");
        base.OnCreated();
    }

    protected override void OnDisabled()
    {
        CleanupCrossfade();
        source.OrNone()?.Stop();
    }

    /// <summary>From then on the source is the one that carries the new loop.</summary>
    protected void CrossfadeTo(SoundInfo loop)
    {
        CleanupCrossfade();
        m_crossfade = CrossfadeSound.Begin(source, loop.name, loop.volume, loop.fadein, OnCrossfadeFinished);
        source = m_crossfade?.FadeinSource ?? source;
    }

    protected void CleanupCrossfade()
    {
        m_crossfade.OrNone()?.Cancel();
        m_crossfade = null;
    }

    void OnCrossfadeFinished() => m_crossfade = null;
}
