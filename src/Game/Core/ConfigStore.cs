namespace Quarnel;

/// <summary>Values by key, read at the place of use with the reader's own default.</summary>
public abstract class ConfigStore
{
    protected readonly OrderedDictionary<string, ConfigEntry> m_dict = [];

    /// <summary>An empty value is a value.</summary>
    public string Get(string key, string defaultVal) => m_dict.TryGetValue(key, out var entry) ? entry.val : defaultVal;

    public int GetInt(string key, int defaultVal) => Numbers.Int(Get(key, "")) ?? defaultVal;
    public float GetFloat(string key, float defaultVal) => Numbers.Float(Get(key, "")) ?? defaultVal;
    public bool GetBool(string key, bool defaultVal) => Numbers.Bool(Get(key, "")) ?? defaultVal;
}
