/*
 * Moves a source's volume in a straight line with a named tween. The static Begin of each kind
 * cancels an older fade of that kind on the node, adds a component and starts it. A fade ends
 * either through Finish, which leads to the callback, or through Cancel, which skips it; both
 * destroy the component. FadeinSound starts from 0, FadeoutSound from the present volume.
 */
namespace Quarnel;

/// <summary>Leads a source's volume somewhere; it is gone when that is done.</summary>
public abstract class SoundFade : Component
{
    protected SoundSource? m_source;
    protected Action? m_finishCallback;
    int m_id;

    protected abstract string Prefix { get; }

    /// <summary>
    /// The first fade-in is "fadein_1". A name of its own lets End stop this tween alone, which
    /// matters when a fade-in and a fade-out share a node, as in a crossfade.
    /// </summary>
    public string TweenName => Prefix + m_id;

    protected void Begin(int id, SoundSource on, float from, float to, float duration, Action? finishCallback)
    {
        m_id = id;
        m_source = on;
        m_finishCallback = finishCallback;
        // Set at once, so a fade-in is silent even before the tween's first step.
        on.Volume = from;
        Tween.Value(Node, from, to, duration, SetVolume).Eased(Ease.Linear).Named(TweenName).Then(Finish);
    }

    protected void End()
    {
        Tween.Stop(Node, TweenName);
        Node.Destroy(this);
    }

    protected virtual void Finish() => Call(nameof(OnFinished));

    void OnFinished()
    {
        m_finishCallback?.Invoke();
        Node.Destroy(this);
    }

    void SetVolume(float volume)
    {
        // The source is a component of its own and may be destroyed while the fade still runs.
        if (m_source != null) m_source!.Volume = volume;
    }
}

public sealed class FadeinSound : SoundFade
{
    sealed class Shared { public int s_sid; }

    float m_targetVolume;

    protected override string Prefix => "fadein_";

    public static FadeinSound? Begin(SoundSource? source, float targetVolume, float duration, Action? finishCallback)
    {
        if (source == null) return null;
        // The older fade's callback never comes, so its owner must not wait for it. The new fade
        // starts from 0 whatever volume was reached.
        source!.Node.Get<FadeinSound>()?.Cancel(setToTargetVolume: false);
        var fade = source.Node.Add<FadeinSound>();
        fade.m_targetVolume = targetVolume;
        fade.Begin(++World.State<Shared>().s_sid, source, 0, targetVolume, duration, finishCallback);
        return fade;
    }

    /// <summary>Nobody is called back.</summary>
    public void Cancel(bool setToTargetVolume)
    {
        // With false the volume stays where the tween left it.
        if (setToTargetVolume && m_source != null) m_source!.Volume = m_targetVolume;
        End();
    }
}

public sealed class FadeoutSound : SoundFade
{
    sealed class Shared { public int s_sid; }

    float m_originalVolume;
    bool m_restoreVolume;

    protected override string Prefix => "fadeout_";

    /// <summary>The source plays on without a sound; who wants it to end has to stop it.</summary>
    public static FadeoutSound? Begin(SoundSource? source, float duration, bool restoreVolume, Action? finishCallback)
    {
        if (source == null) return null;
        // Has to come before the volume is read below. If the older fade restores and has sunk
        // from 0.8 to 0.3, the new one starts from 0.8 and remembers that; if not, both are 0.3.
        source!.Node.Get<FadeoutSound>()?.Cancel();
        var fade = source.Node.Add<FadeoutSound>();
        (fade.m_originalVolume, fade.m_restoreVolume) = (source.Volume, restoreVolume);
        fade.Begin(++World.State<Shared>().s_sid, source, source.Volume, 0, duration, finishCallback);
        return fade;
    }

    /// <summary>Nobody is called back.</summary>
    public void Cancel()
    {
        Restore();
        End();
    }

    protected override void Finish()
    {
        // Restored before the base calls back, so the callback finds the original volume and not
        // 0.
        Restore();
        base.Finish();
    }

    void Restore()
    {
        if (m_restoreVolume && m_source != null) m_source!.Volume = m_originalVolume;
    }
}
