namespace Quarnel;

public static partial class TimelyTriggerMgr
{
    public static void Init() => Unbuilt.Note("TimelyTriggerMgr.Init");

    public static void Reset() { }
}
