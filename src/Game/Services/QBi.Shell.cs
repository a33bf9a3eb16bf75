namespace Quarnel;

public static partial class QBi
{
    public static BIEventHelper CreatBIEvent() => new();
    public static void TraceEvent(string eventName, BIEventHelper biEvent) { }
    public static void TraceEvent(string eventName, Dictionary<string, string> eventValues) { }
}
