/*
 * Carries a text tag and a whole-number offset for one time zone.
 */
namespace Quarnel;

public sealed partial class UITimeZoneIteminfo
{
    public string locTagName = "";

    public int timeZoneOffset;
}
