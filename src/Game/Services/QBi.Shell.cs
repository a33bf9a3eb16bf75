namespace Quarnel;

public static partial class QBi
{
    public static BIEventHelper CreatBIEvent() => new();
    public static void TraceEvent(string eventName, BIEventHelper biEvent) { }
    public static void TraceEvent(string eventName, Dictionary<string, string> eventValues) { }
    public abstract class ServiceProvider;

    public static bool Enabled { set { } }

    public static void Register(ServiceProvider provider) { }

    public static void SetInfo(string puid) => Unbuilt.Note("QBi.SetInfo");

    public static void Reset() { }
}
