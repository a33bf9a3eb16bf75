/*
 * Plays one sound on a source of its own and fades it in and out. The constructor finds the row
 * and works out the rates; Start plays at volume 0 and Stop marks the sound as fading, while
 * Update, called once per fixed step, moves the volume and halts the source at the end. A Start
 * during the fade-out begins the sound anew.
 */
namespace Quarnel;

/// <summary>One loop in the noise of many soldiers; it swells and dies away at the pace of its row.</summary>
public sealed class TroopSound
{
    public enum SoundState { Silent, FadingIn, FadingOut, Playing }

    readonly SoundSource m_source;
    readonly string m_soundName;
    readonly string m_voriationType;
    readonly float m_clipVolume = 1, m_fadeInRate, m_fadeOutRate;
    SoundState m_soundState;

    public TroopSound(Node obj, string soundName, string sourceType)
    {
        m_source = obj.Add<SoundSource>();
        SoundMgr.SetupAudioSource(m_source, sourceType);
        (m_source.Loop, m_source.Volume) = (true, 0);
        m_soundName = soundName;

        // Not every size of a fight has a loop of its own.
        var info = SoundMgr.IsExist(soundName) ? SoundMgr.Get(soundName, load: true) : null;
        // A name without a usable sound may be a type of variations; then the first variation's
        // row gives volume and fades for all of them.
        m_voriationType = info is null && SoundMgr.IsExistVariations(soundName) ? soundName : "";
        if (m_voriationType != "") info = SoundMgr.Get(SoundMgr.GetVariationSound(soundName, 1), load: true);
        IsExist = info is not null;
        if (info is null) return;
        m_clipVolume = info.volume;
        // Volume per second: 0.8 over a fade of 0.5 seconds gives 1.6. A rate of 0 stands for no
        // fade, and Lead then jumps.
        m_fadeInRate = info.fadein > 0 ? info.volume / info.fadein : 0;
        m_fadeOutRate = info.fadeout > 0 ? info.volume / info.fadeout : 0;
    }

    public string SoundName => m_soundName;
    public bool IsExist { get; }
    public bool IsPlaying => m_soundState is SoundState.FadingIn or SoundState.Playing;

    public void Start()
    {
        // Calls may be repeated while the sound is on. Variations are played once and not looped,
        // so when the source has fallen silent the next call draws another.
        if (!IsExist || m_soundState == SoundState.FadingIn || m_soundState == SoundState.Playing && m_source.IsPlaying) return;
        m_soundState = SoundState.FadingIn;
        SoundMgr.Play(m_soundName, m_voriationType, m_source, loop: m_voriationType == "");
        // Play sets a looping source to the row's volume, so this must come after it for the fade
        // to start from silence.
        m_source.Volume = 0;
    }

    public void Stop()
    {
        if (IsPlaying) m_soundState = SoundState.FadingOut;
    }

    public void Update()
    {
        if (m_soundState == SoundState.FadingIn) Lead(m_clipVolume, m_fadeInRate, SoundState.Playing);
        else if (m_soundState == SoundState.FadingOut) Lead(0, m_fadeOutRate, SoundState.Silent);
        else return;
        if (m_soundState == SoundState.Silent) m_source.Stop();
    }

    /// <summary>Without a rate it is there at once.</summary>
    void Lead(float volume, float rate, SoundState then)
    {
        // The clamp stops at the target: from 0.75 towards 0.8 with a step of 0.1 the result is
        // 0.8 itself, not 0.85. The comparison for equality below relies on that.
        var step = rate > 0 ? rate * Time.FIXED_STEP : float.PositiveInfinity;
        m_source.Volume = Math.Clamp(volume, m_source.Volume - step, m_source.Volume + step);
        if (m_source.Volume == volume) m_soundState = then;
    }
}
