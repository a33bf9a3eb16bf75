namespace Quarnel;

/// <summary>Lets a new sound rise on a source of its own while the old one dies away.</summary>
public sealed class CrossfadeSound : Component
{
    FadeoutSound? m_fadeout;
    FadeinSound? m_fadein;
    SoundSource? m_fadeoutSource, m_fadeinSource;
    Action? m_finishCallback;

    /// <summary>Plays the new sound; from now on it is the caller's source.</summary>
    public SoundSource? FadeinSource => m_fadeinSource.OrNone();

    /// <summary>Null when there is nothing to fade to.</summary>
    public static CrossfadeSound? Begin(SoundSource? source, string newSound, float targetVolume, float duration, Action? finishCallback)
    {
        if (source == null || SoundMgr.Get(newSound, load: false) is null) return null;
        var crossfade = source!.Node.Add<CrossfadeSound>();
        crossfade.m_finishCallback = finishCallback;
        crossfade.Begin(source, newSound, targetVolume, duration);
        return crossfade;
    }

    /// <summary>Nobody is called back. The new sound stays at the volume that it has reached.</summary>
    public void Cancel()
    {
        Tween.Stop(Node);
        m_fadeout.OrNone()?.Cancel();
        m_fadein.OrNone()?.Cancel(setToTargetVolume: false);
        DropOldSource();
        Node.Destroy(this);
    }

    void Begin(SoundSource source, string newSound, float targetVolume, float duration)
    {
        m_fadeoutSource = m_fadeinSource = source;
        if (source.IsPlaying)
        {
            m_fadeinSource = SecondSource(source);
            m_fadeout = FadeoutSound.Begin(source, duration, restoreVolume: false, OnFadeoutFinished);
        }
        SoundMgr.Play(newSound, m_fadeinSource, loop: true, volume: 0);
        m_fadein = FadeinSound.Begin(m_fadeinSource, targetVolume, duration, OnFadeinFinished);
    }

    static SoundSource SecondSource(SoundSource like)
    {
        var second = like.Node.Add<SoundSource>();
        second.Priority = like.Priority;
        second.Rolloff = like.Rolloff;
        second.MaxDistance = like.MaxDistance;
        second.Output = like.Output;
        second.Loop = like.Loop;
        second.Volume = like.Volume;
        second.Pitch = like.Pitch;
        second.Mute = like.Mute;
        return second;
    }

    void OnFadeoutFinished()
    {
        m_fadeout = null;
        DropOldSource();
        CheckFinished();
    }

    void OnFadeinFinished()
    {
        m_fadein = null;
        CheckFinished();
    }

    void DropOldSource()
    {
        if (m_fadeoutSource != m_fadeinSource) Node.Destroy(m_fadeoutSource);
        m_fadeoutSource = null;
    }

    void CheckFinished()
    {
        if (m_fadeout is null && m_fadein is null) Call(nameof(OnFinished));
    }

    void OnFinished()
    {
        m_finishCallback?.Invoke();
        Node.Destroy(this);
    }
}
