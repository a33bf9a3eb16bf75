/*
 * Reports every button as not disabled, whatever its name.
 */
namespace Quarnel;

public sealed partial class TActionSetButtonEnable
{
    public static bool IsButtonDisabled(string buttonName) => false;
}
