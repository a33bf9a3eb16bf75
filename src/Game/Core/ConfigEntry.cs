namespace Quarnel;

public sealed class ConfigEntry
{
    public string key = "";
    public string val = "";
    /// <summary>The source that set it.</summary>
    public string tag = "";
}
