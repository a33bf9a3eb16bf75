/*
 * Passes on the real clock, while setting LogLevel or calling Reset changes nothing.
 */
namespace Quarnel;

public static partial class DebugUtility
{
    public static float Now => Clock.RealNow;

    public static int LogLevel { set { } }

    public static void Reset() { }
}
