/*
 * Plays looping music on one source. The static calls reach the instance that OnCreated registers,
 * and have no player to act on before Initialize. A crossfade runs in sequence: the present piece
 * fades out, the clip is changed at silence, and the next one fades in. The source's volume is the
 * product of the fade's share, the player's setting and the piece's own volume.
 */
namespace Quarnel;

/// <summary>Plays the one piece of music, and leads from one to the next.</summary>
public sealed class BackgroundMusicMgr : SecondaryAudioSource
{
    sealed class Shared
    {
        public BackgroundMusicMgr? s_instance;
        public bool s_enabled = true;
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// A null m_crossfadingMusic may mean a fade to silence, so m_crossfading is needed to tell
    /// whether a crossfade is running.
    /// </summary>
    string? m_currentMusic, m_crossfadingMusic;
    bool m_crossfading;
    float m_controlVolume = 1, m_clipVolume = 1, m_fade = 1;

    static BackgroundMusicMgr? Instance => S.s_instance.OrNone();

    /// <summary>
    /// The wish is kept in Shared, so it can be set before there is a player; OnCreated then
    /// applies it.
    /// </summary>
    public static bool MusicEnabled
    {
        get => S.s_enabled;
        set
        {
            S.s_enabled = value;
            if (Instance is { } player) player.Mute = !value;
        }
    }

    /// <summary>As the player has set it; the piece's own volume comes on top.</summary>
    public static float Volume
    {
        get => Instance?.m_controlVolume ?? 1;
        set
        {
            // Without a player the value is dropped, and the getter answers 1.
            if (Instance is not { } player) return;
            player.m_controlVolume = value;
            player.UpdateVolume();
        }
    }

    public static bool IsPlaying => Instance?.source.OrNone()?.IsPlaying ?? false;

    /// <summary>Taking it back leaves the source mute while there is music from elsewhere.</summary>
    public bool Mute { get => source!.Mute; set => source!.Mute = value || m_muteByExternalMusic; }

    public float RealVolume => m_controlVolume * m_clipVolume;

    public static void Initialize()
    {
        if (Instance is null) Create<BackgroundMusicMgr>("BackgroundMusicMgr");
    }

    /// <summary>Starts a piece at once, without a fade.</summary>
    public static bool Play(string music, float startTime = 0) => Instance?._Play(music, startTime) ?? false;

    /// <summary>Fades the present piece out and another in; without a name it ends in silence.</summary>
    public static void Crossfade(string? music) => Instance?._Crossfade(music);

    public static void Fadeout() => Crossfade(null);

    public bool _Play(string music, float startTime)
    {
        if (SoundMgr.Get(music, load: true) is not { } info) return false;
        Begin(info, startTime);
        Fade(1);
        return true;
    }

    public bool _Crossfade(string? music)
    {
        // During a crossfade the target counts, not the piece that is dying away, so asking twice
        // for the same one does not restart the fade. Null is let through: a second Fadeout begins
        // again from the share reached.
        if (music is not null && music == (m_crossfading ? m_crossfadingMusic : m_currentMusic)) return false;
        // Otherwise the old tween would go on setting the share alongside the new one.
        if (m_crossfading) Tween.Stop(Node);
        (m_crossfadingMusic, m_crossfading) = (music, true);
        var present = SoundMgr.Get(m_currentMusic, load: false);
        // Both ways start from the present share, so there is no jump. If A has sunk to 0.4 on the
        // way to B and A is asked for again, it rises from 0.4 to 1 without a new start of the
        // clip.
        if (music is not null && music == m_currentMusic) Fade(m_fade, 1, present?.fadein ?? 0, OnCrossfadeFinished);       // the player is back before it has died away
        else Fade(m_fade, 0, present?.fadeout ?? SoundMgr.DEFAULT_FADE_TIME, OnFadeoutFinished);
        return true;
    }

    protected override void OnCreated()
    {
        // Registered before base.OnCreated, which checks for external music and reaches the player
        // through Instance. The source has to be set up before that too, since Mute and
        // UpdateVolume use it unchecked.
        S.s_instance = this;
        SetupSource("Music").IgnoreListener = true;
        UpdateVolume();
        Mute = !MusicEnabled;
        base.OnCreated();
    }

    protected override void CheckForExternalMusic()
    {
        if (!HasExternalMusicChanged()) return;
        // Not idle: the setter runs again and works out Mute with the new m_muteByExternalMusic.
        // Music that the player has switched off thus stays mute when the external music ends.
        MusicEnabled = MusicEnabled;
        Log.Info($"BackgroundMusicMgr MuteByExternalMusic={m_muteByExternalMusic}");
    }

    void OnFadeoutFinished()
    {
        m_currentMusic = m_crossfadingMusic;
        // A null target and a sound that can't be had both end here in silence, with the crossfade
        // closed so that the next one starts afresh.
        if (SoundMgr.Get(m_currentMusic, load: true) is not { } info)
        {
            source!.Clip = null;
            source.Stop();
            OnCrossfadeFinished();
            return;
        }
        Begin(info, startTime: 0);
        Fade(0, 1, info.fadein, OnCrossfadeFinished);
    }

    void OnCrossfadeFinished() => (m_crossfadingMusic, m_crossfading) = (null, false);

    void Begin(SoundInfo info, float startTime)
    {
        // Only stored here. The source gets the new volume when a Fade calls UpdateVolume, so a
        // Fade has to follow each Begin.
        m_clipVolume = info.volume;
        source!.Clip = info.clip;
        source.Time = startTime;
        source.Play();
    }

    void Fade(float from, float to, float seconds, Action end)
    {
        // Sets the first share at once instead of waiting for the tween's first step.
        Fade(from);
        Tween.Value(Node, from, to, seconds, Fade).Eased(Ease.Linear).Then(end);
    }

    void Fade(float share)
    {
        m_fade = share;
        UpdateVolume();
    }

    /// <summary>
    /// A share of 0.5, a setting of 0.5 and a piece at 0.8 give 0.2.
    /// </summary>
    void UpdateVolume() => source!.Volume = m_fade * RealVolume;
}
