using System.Reflection;

namespace Quarnel;

/// <summary>Offers an option as a switch in the options' window.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SwitchAttribute(string icon, string text) : Attribute
{
    public string Icon => icon;
    public string Text => text;
}

/// <summary>All options, with their kinds and defaults. What one changes at once stands in its setter.</summary>
public sealed partial class UserMgr
{
    /// <summary>The options that the player can switch, in the order in which they stand here.</summary>
    public static IEnumerable<PropertyInfo> Switches => typeof(UserMgr).GetProperties().Where(static option => option.IsDefined(typeof(SwitchAttribute)));

    public bool MusicEnabled
    {
        get => GetBool("MusicEnabled", true);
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
        set { SetBool("SoundsEffect", value); UpdateSoundVolume(); }
    }

    public float SoundEffectVolume
    {
        get => GetFloat("SoundEffectVolume", 1);
        set { SetFloat("SoundEffectVolume", value); UpdateSoundVolume(); }
    }

    /// <summary>Names hang over the city's buildings.</summary>
    [Switch("icon_menu_city", "SETTINGS/NAMES")]
    public bool BuildingName
    {
        get => GetBool("BuildingName", true);
        set { SetBool("BuildingName", value); ManorMgr.Instance.ToggleBuildingGuides(false, value); }
    }

    /// <summary>On the field, an enemy who is pressed shows his way.</summary>
    [Switch("icon_menu_battle", "SETTINGS/LINES")]
    public bool EnemyDeployTargetLines { get => GetBool("EnemyDeployTargetLines", true); set => SetBool("EnemyDeployTargetLines", value); }

    [Switch("icon_menu_heroes", "SETTINGS/STATS")]
    public bool HideHeroStatsFromPublic { get => GetBool("HideHeroStatsFromPublic", false); set => SetBool("HideHeroStatsFromPublic", value); }

    public int GameMode { get => GetInt("GameMode", 0); set => SetInt("GameMode", value); }
    public bool Notification { get => GetBool("Notification", true); set => SetBool("Notification", value); }
    public bool UseGyro { get => GetBool("UseGyro", false); set => SetBool("UseGyro", value); }
    public int GraphicQuality { get => GetInt("GraphicQuality", 1); set => SetInt("GraphicQuality", value); }
    public int TocNewTierNotice { get => GetInt("TocNewTierNotice", 1); set => SetInt("TocNewTierNotice", value); }
    public bool FirstTimeScaleNotice { get => GetBool("FirstTimeScaleNotice", true); set => SetBool("FirstTimeScaleNotice", value); }

    public bool ConsoleLog
    {
        get => GetBool("ConsoleLogEnabled", true);
        set { SetBool("ConsoleLogEnabled", value); GameCore.Instance?.ConsoleMgr.SetLogOption(value); }
    }

    /// <summary>Seconds east of Greenwich. Moves every clock that the player sees.</summary>
    public int TimeZone
    {
        get => GetInt("TimeZone", LocalTimeZone);
        set
        {
            SetInt("TimeZone", value);
            SetInt("SummerTime", QUtility.SummerTime);
            QUtility.s_userTimeZoneOffset = value - LocalTimeZone;
            Log.Info($"TimeZoneOffset changed to {value} LocalTimeZoneOffset={LocalTimeZone}");
        }
    }

    /// <summary>A zone that he has chosen is kept as seconds. Since then, summer time may have begun or ended.</summary>
    public void FollowSummerTime()
    {
        var summerTime = QUtility.SummerTime;
        if (Get("TimeZone", "") == "" || GetInt("SummerTime", -1) == summerTime) return;
        TimeZone += summerTime - GetInt("SummerTime", summerTime);
        SaveUserSettings();
    }

    static int LocalTimeZone => (int)Clock.Date.ToLocalTime().Offset.TotalSeconds;
}
