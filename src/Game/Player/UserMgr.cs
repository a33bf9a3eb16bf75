using System.Globalization;

namespace Quarnel;

/// <summary>The player's options. They live with his account on the server; setting one takes effect at once, saving sends all of them.</summary>
public sealed partial class UserMgr
{
    readonly OrderedDictionary<string, string> m_settings = [];

    public string Get(string key, string defaultVal) => m_settings.GetValueOrDefault(key, defaultVal);
    public void Set(string key, string val) => m_settings[key] = val;

    public bool GetBool(string key, bool defaultVal) => bool.TryParse(Get(key, ""), out var value) ? value : defaultVal;
    public int GetInt(string key, int defaultVal) => int.TryParse(Get(key, ""), CultureInfo.InvariantCulture, out var value) ? value : defaultVal;
    public float GetFloat(string key, float defaultVal) => float.TryParse(Get(key, ""), CultureInfo.InvariantCulture, out var value) ? value : defaultVal;

    public void SetBool(string key, bool val) => Set(key, val.ToString());
    public void SetInt(string key, int val) => Set(key, val.ToString(CultureInfo.InvariantCulture));
    public void SetFloat(string key, float val) => Set(key, val.ToString(CultureInfo.InvariantCulture));

    /// <summary>All options as they are now, for <see cref="Restore"/>.</summary>
    public IReadOnlyDictionary<string, string> Copy() => new OrderedDictionary<string, string>(m_settings);

    /// <summary>The time zone stays: it changes when the server grants it, which may have been meanwhile.</summary>
    public void Restore(IReadOnlyDictionary<string, string> copy)
    {
        var timeZone = Get("TimeZone", "");
        m_settings.Clear();
        foreach (var (key, value) in copy) m_settings[key] = value;
        if (timeZone != "") Set("TimeZone", timeZone);
        UpdateUserSettings();
    }

    /// <summary>As they are for whoever has never changed any.</summary>
    public void Init()
    {
        m_settings.Clear();
        MusicEnabled = GameCore.Configuration.GetBool("MusicEnabled", true);
        MusicVolume = 1;
        UpdateUserSettings();
    }

    /// <summary>Brings music, sounds, the names in the city and the log's console in line with the options.</summary>
    public void UpdateUserSettings()
    {
        BackgroundMusicMgr.MusicEnabled = MusicEnabled;
        BackgroundMusicMgr.Volume = MusicVolume;
        UpdateSoundVolume();
        ManorMgr.Instance.ToggleBuildingGuides(false, BuildingName);
        GameCore.Instance?.ConsoleMgr.SetLogOption(ConsoleLog);
    }

    public void UpdateSoundVolume() => SoundListener.Volume = SoundsEffect ? SoundEffectVolume : 0;
}
