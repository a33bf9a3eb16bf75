/*
 * Reduces timings given in seconds or milliseconds to the six-argument TraceServiceMonitoringMS,
 * whose empty body lets them go. The shorter overloads fill in a default URL, a default status and
 * zero sizes on the way. The ThreadSafe overloads do not go down that path themselves: they put a
 * record into a queue, and Update empties it on its own thread through the same chain. The queue
 * and the enabled flag belong to the World's state, not to static fields.
 */
namespace Quarnel;

/// <summary>How long services take to answer. Nobody watches the game's servers, so every trace ends in <see cref="TraceServiceMonitoringMS(string, int)"/>.</summary>
public static class QSm
{
    const string DEFAULT_HTTP_URL = "brandmere", DEFAULT_HTTP_STATUS = "200";

    /// <summary>
    /// Keeps the latency in seconds, as the caller gave it; it is rounded to milliseconds only when
    /// Update passes the trace on.
    /// </summary>
    sealed record TraceServiceInfo(string serviceName, string httpUrl, string httpStatus, float httpLatencySec, int requestSize, int responseSize);

    sealed class Shared
    {
        /// <summary>
        /// The queue is also its own lock. It must stay the same object, or two threads could hold
        /// different locks and change it together.
        /// </summary>
        public readonly Queue<TraceServiceInfo> s_traceServices = [];
        public bool s_serviceMonitoringEnabled;
    }

    static Shared S => World.State<Shared>();

    public static void Init(bool enabled) => S.s_serviceMonitoringEnabled = enabled;

    public static void TraceServiceMonitoringMS(string serviceName, string httpUrl, string httpStatus, int httpLatencyMS, int requestSize, int responseSize) { }

    public static void TraceServiceMonitoringMS(string serviceName, int timeMS) =>
        TraceServiceMonitoringMS(serviceName, DEFAULT_HTTP_URL, DEFAULT_HTTP_STATUS, timeMS, 0, 0);

    /// <summary>
    /// Rounds to the nearest millisecond, so 0.0126 s becomes 13 and 0.0004 s becomes 0.
    /// </summary>
    public static void TraceServiceMonitoring(string serviceName, string httpUrl, string httpStatus, float httpLatencySec, int requestSize, int responseSize) =>
        TraceServiceMonitoringMS(serviceName, httpUrl, httpStatus, (int)MathF.Round(httpLatencySec * 1000), requestSize, responseSize);

    public static void TraceServiceMonitoring(string serviceName, string httpStatus, float httpLatencySec, int requestSize, int responseSize) =>
        TraceServiceMonitoring(serviceName, DEFAULT_HTTP_URL, httpStatus, httpLatencySec, requestSize, responseSize);

    public static void TraceServiceMonitoring(string serviceName, float timeSec) => TraceServiceMonitoring(serviceName, DEFAULT_HTTP_STATUS, timeSec, 0, 0);

    /// <summary>For any thread that works for this World; the next frame takes it.</summary>
    public static void TraceServiceMonitoringThreadSafe(string serviceName, string httpUrl, string httpStatus, float httpLatencySec, int requestSize, int responseSize)
    {
        // Built before the lock is taken, so threads hold each other up only for the enqueue.
        var trace = new TraceServiceInfo(serviceName, httpUrl, httpStatus, httpLatencySec, requestSize, responseSize);
        var queue = S.s_traceServices;
        lock (queue) queue.Enqueue(trace);
    }

    public static void TraceServiceMonitoringThreadSafe(string serviceName, string httpStatus, float httpLatencySec, int requestSize, int responseSize) =>
        TraceServiceMonitoringThreadSafe(serviceName, DEFAULT_HTTP_URL, httpStatus, httpLatencySec, requestSize, responseSize);

    public static void TraceServiceMonitoringThreadSafe(string serviceName, float timeSec) =>
        TraceServiceMonitoringThreadSafe(serviceName, DEFAULT_HTTP_STATUS, timeSec, 0, 0);

    public static void Update()
    {
        var queue = S.s_traceServices;
        lock (queue)
        {
            // Empties the queue in the order of arrival while holding the lock; a thread that
            // wants to add a trace meanwhile waits until the loop ends.
            while (queue.TryDequeue(out var trace))
                TraceServiceMonitoring(trace.serviceName, trace.httpUrl, trace.httpStatus, trace.httpLatencySec, trace.requestSize, trace.responseSize);
        }
    }
}
