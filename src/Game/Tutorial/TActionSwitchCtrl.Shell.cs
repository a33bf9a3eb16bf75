/*
 * Reads every switch as off, whatever its tag.
 */
namespace Quarnel;

public static partial class TActionSwitchCtrl
{
    public static bool Get(string tag) => false;

    public static void Reset() { }
}
