/*
 * Accepts reports on service requests and drops them; all bodies are empty, so a call changes
 * nothing and Update has nothing to send.
 */
namespace Quarnel;

public static partial class QSm
{
    public static void Update() { }

    public static void TraceServiceMonitoring(string serviceName, string httpStatus, float httpLatencySec, int requestSize, int responseSize) { }

    public static void TraceServiceMonitoring(string serviceName, float timeSec) { }

    public static void Reset() { }

    public static void TraceServiceMonitoring(string serviceName, string httpUrl, string httpStatus, float httpLatencySec, int requestSize, int responseSize) { }
}
