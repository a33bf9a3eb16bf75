namespace Quarnel;

public sealed class UITimeZoneIteminfo
{
    public string locTagName = "";

    /// <summary>Seconds east of Greenwich, in winter.</summary>
    public int timeZoneOffset;
}
