/*
 * Reads and writes the player's options by key, with a fallback value for each. A setter stores
 * the value first, and where something running depends on it, such as music, sound, building
 * names, the console or the clocks, passes the change on at once. The others just store, so their
 * users have to read them again.
 */
namespace Quarnel;

public sealed partial class UserMgr
{
    public bool MusicEnabled
    {
        get => GetBool("MusicEnabled", true);
        // The music manager gets the new value directly and need not read the option back.
        set { SetBool("MusicEnabled", value); BackgroundMusicMgr.MusicEnabled = value; }
    }

    public float MusicVolume
    {
        get => GetFloat("MusicVolume", 1);
        set { SetFloat("MusicVolume", value); BackgroundMusicMgr.Volume = value; }
    }

    public bool SoundsEffect
    {
        get => GetBool("SoundsEffect", true);
        // UpdateSoundVolume is not handed the value, so the option has to be stored before the
        // call. The same holds for SoundEffectVolume.
        set { SetBool("SoundsEffect", value); UpdateSoundVolume(); }
    }

    public float SoundEffectVolume
    {
        get => GetFloat("SoundEffectVolume", 1);
        set { SetFloat("SoundEffectVolume", value); UpdateSoundVolume(); }
    }

    /// <summary>Names hang over the city's buildings.</summary>
    public bool BuildingName
    {
        get => GetBool("BuildingName", true);
        set { SetBool("BuildingName", value); ManorMgr.Instance.ToggleBuildingGuides(false, value); }
    }

    public int GameMode { get => GetInt("GameMode", 0); set => SetInt("GameMode", value); }
    public bool EnemyDeployTargetLines { get => GetBool("EnemyDeployTargetLines", true); set => SetBool("EnemyDeployTargetLines", value); }
    public bool Notification { get => GetBool("Notification", true); set => SetBool("Notification", value); }
    public bool UseGyro { get => GetBool("UseGyro", false); set => SetBool("UseGyro", value); }
    public int GraphicQuality { get => GetInt("GraphicQuality", 1); set => SetInt("GraphicQuality", value); }
    public int TocNewTierNotice { get => GetInt("TocNewTierNotice", 1); set => SetInt("TocNewTierNotice", value); }
    public bool HideHeroStatsFromPublic { get => GetBool("HideHeroStatsFromPublic", false); set => SetBool("HideHeroStatsFromPublic", value); }
    public bool FirstTimeScaleNotice { get => GetBool("FirstTimeScaleNotice", true); set => SetBool("FirstTimeScaleNotice", value); }

    public bool ConsoleLog
    {
        // The key differs from the property's name; changing it would lose the choice already
        // stored.
        get => GetBool("ConsoleLogEnabled", true);
        // Before there is a game core the choice is stored and no console is told.
        set { SetBool("ConsoleLogEnabled", value); GameCore.Instance?.ConsoleMgr.SetLogOption(value); }
    }

    /// <summary>Seconds east of Greenwich. Moves every clock that the player sees.</summary>
    public int TimeZone
    {
        // Until the player chooses, the device's own offset counts.
        get => GetInt("TimeZone", LocalTimeZone);
        set
        {
            SetInt("TimeZone", value);
            // Clocks need the difference from local time, not the offset itself: 7200 chosen where
            // local is 3600 gives 3600, and choosing the local zone gives 0.
            QUtility.s_userTimeZoneOffset = value - LocalTimeZone;
            Log.Info($"TimeZoneOffset changed to {value} LocalTimeZoneOffset={LocalTimeZone}");
        }
    }

    /// <summary>
    /// Worked out at each read, with daylight saving as it stands on that date.
    /// </summary>
    static int LocalTimeZone => (int)Clock.Date.ToLocalTime().Offset.TotalSeconds;
}
