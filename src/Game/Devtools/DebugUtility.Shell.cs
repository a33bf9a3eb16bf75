namespace Quarnel;

public static partial class DebugUtility
{
    public static float Now => Clock.RealNow;

    public static int LogLevel { get; set; }

    public static void Reset() { }
}
