/*
 * Plays the town's loop and leads it through fade-outs when it changes or ends. SetEnabled creates
 * the player if needed, gives it a sound through Switch, and keeps s_enabled and the node's active
 * state in step. When a fade-out ends, continueToPlay decides between BeginPlay and switching off.
 * Crossfade and fade-out both lead the volume, so each start cleans up the other.
 */
namespace Quarnel;

/// <summary>The town's own noise, heard as long as the player is outdoors.</summary>
public sealed class CityAmbienceMgr : AmbienceSource
{
    sealed class Shared
    {
        public CityAmbienceMgr? s_instance;
        public string s_cityAmbienceStr = "";
        public bool s_enabled = true;
    }

    static Shared S => World.State<Shared>();

    public string curAmbienceStr = "";

    FadeoutSound? m_fadeout;
    SoundInfo? m_currentSoundInfo;
    /// <summary>
    /// Counts at the end of a fade-out: true plays curAmbienceStr, false switches the player off.
    /// </summary>
    bool continueToPlay;

    public static bool IsEnabled => S.s_enabled;

    static CityAmbienceMgr? Instance => S.s_instance.OrNone();

    public static void Initialize()
    {
        if (Instance is not null) return;
        // Stored before the player is created, because BeginPlay falls back on it while
        // curAmbienceStr is still empty.
        S.s_cityAmbienceStr = GameCore.Configuration.Get("AmbienceCityOutdoor", "");
        Create<CityAmbienceMgr>("CityAmbienceMgr").curAmbienceStr = S.s_cityAmbienceStr;
    }

    /// <param name="ambienceStr">Another sound than the configured one; empty for that.</param>
    public static void SetEnabled(bool value, string ambienceStr)
    {
        if (value) Initialize();
        // Has to come before s_enabled changes, since Switch reads the old value: a town that was
        // off begins at once, one that was on fades out first.
        if (Instance is { } player)
            if (value) player.Switch(ambienceStr == "" ? S.s_cityAmbienceStr : ambienceStr);
            else player.continueToPlay = false;
        if (value == S.s_enabled) return;
        S.s_enabled = value;
        if (Instance is { } now) now.Node.Active = value;
    }

    public static void Fadeout() => Instance?.BeginFadeout();

    protected override void OnCreated()
    {
        S.s_instance = this;
        base.OnCreated();
    }

    /// <summary>
    /// Switching the node on is enough to start the loop, with the sound chosen last.
    /// </summary>
    protected override void OnEnabled() => BeginPlay();

    protected override void OnDisabled()
    {
        CleanupFadeout();
        base.OnDisabled();
    }

    void Switch(string ambience)
    {
        var isSame = curAmbienceStr == ambience;
        curAmbienceStr = ambience;
        if (!S.s_enabled) BeginPlay();
        else if (m_fadeout == null)
        {
            // Makes OnFadeoutFinished play the name stored above instead of switching the player
            // off.
            continueToPlay = true;
            BeginFadeout();
        }
        else if (isSame) CleanupFadeout();
        else continueToPlay = true;
    }

    void BeginPlay()
    {
        // This also clears continueToPlay, so the next fade-out ends in silence unless Switch asks
        // for more.
        CleanupFadeout();
        if (curAmbienceStr == "") curAmbienceStr = S.s_cityAmbienceStr;
        if (SoundMgr.Get(curAmbienceStr, load: false) is not { } info) return;
        // Kept because BeginFadeout takes the fade-out time from the sound that was started last.
        m_currentSoundInfo = info;
        CrossfadeTo(info);
    }

    void BeginFadeout()
    {
        CleanupCrossfade();     // or both would lead the volume
        m_fadeout = m_currentSoundInfo is null ? null : FadeoutSound.Begin(source, m_currentSoundInfo.fadeout, restoreVolume: false, OnFadeoutFinished);
        // With no sound started yet, or no source, there is no fade and no callback will come, so
        // the player is switched off here.
        if (m_fadeout is null) SetEnabled(false, "");
    }

    void OnFadeoutFinished()
    {
        m_fadeout = null;
        if (continueToPlay) BeginPlay();
        else SetEnabled(false, "");
    }

    void CleanupFadeout()
    {
        m_fadeout.OrNone()?.Cancel();
        m_fadeout = null;
        continueToPlay = false;
    }
}
