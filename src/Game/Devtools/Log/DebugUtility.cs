/*
 * Sets which messages the log lets through, tells the time between named events, and collects
 * durations and frame rates for a report. The state is one Shared object, reached through S.
 * Durations come in through AddSample. A frame rate measurement runs from BeginFPS through
 * UpdateFPS in each frame to EndFPS, which stores the result; an s_FpsBeginTime of 0 means that
 * none is running.
 */
namespace Quarnel;

/// <summary>The log's level, a clock for durations, and a small profiler whose report a server can collect.</summary>
public static partial class DebugUtility
{
    public sealed class SampleInfo { public string name = ""; public float time; public bool testin; }
    public sealed class ProfileInfo { public string name = ""; public float totalTime; public int count; public float latestTime; }
    public sealed class FPSInfo { public string name = ""; public float min, max, average; }

    public const int LOG_LEVEL_INFO = 0, LOG_LEVEL_WARNING = 1, LOG_LEVEL_ERROR = 2, LOG_LEVEL_EXCEPTION = 3;

    /// <summary>What the window draws with.</summary>
    public const string GRAPHICS_TYPE = "OpenGL";

    const string TIME_FORMAT = "F3";
    /// <summary>
    /// LEVEL_UNSET lies outside the real levels, so that even setting LOG_LEVEL_INFO for the first
    /// time counts as a change and reaches UpdateLogger.
    /// </summary>
    const int PROFILE_REPORT_GROUP_SIZE = 5, LEVEL_UNSET = -1;
    const float HIGHEST_RATE = 999, FPS_INTERVAL = 0.5f;

    sealed class Shared
    {
        public float s_lastTime;
        public string s_lastEvent = "";
        public readonly Stack<SampleInfo> s_sampleStack = [];
        public readonly OrderedDictionary<string, ProfileInfo> s_profileInfo = [];
        public readonly List<FPSInfo> s_fpsInfo = [];
        public string s_FpsName = "";
        public float s_FpsBeginTime, s_FpsCurrentTime, s_FpsCurrent, s_FpsMin, s_FpsMax, s_FpsInterval;
        public int s_FpsTotalFrames, s_FpsCurrentFrames;
        public bool s_profilerInfoReadyForUpload, s_profilerInfoUpload;
        public int s_logLevel = LEVEL_UNSET;
    }

    sealed class Holder { public Shared Now = new(); }
    static Shared S => World.State<Holder>().Now;

    public static float Now => QUtility.realtimeSinceStartup;

    public static int LogLevel
    {
        get => S.s_logLevel;
        set
        {
            if (S.s_logLevel == value) return;
            S.s_logLevel = value;
            UpdateLogger();
        }
    }

    /// <summary>Tells how long the last event took. An empty name only ends it.</summary>
    public static void LogEvent(string e)
    {
        // LogEvent("Load") at 10 seconds logs "Load"; LogEvent("Spawn") at 12.5 logs "Spawn (Load
        // cost 2.500)"; an empty name at 13 logs "Spawn cost 0.500" and leaves no event open.
        var s = S;
        var now = Now;
        var cost = $"{s.s_lastEvent} cost {(now - s.s_lastTime).ToString(TIME_FORMAT)}";
        if (s.s_lastEvent != "") Log.Info(e == "" ? cost : $"{e} ({cost})");
        else if (e != "") Log.Info(e);
        s.s_lastTime = now;
        s.s_lastEvent = e;
    }

    /// <summary>
    /// Begin and end must pair up: EndSample pops this stack, which throws when it is empty.
    /// </summary>
    public static void BeginSample(string name, bool testin) => S.s_sampleStack.Push(new() { name = name, time = Now, testin = testin });

    /// <summary>Only closes what was begun: durations are recorded by <see cref="AddSample"/>.</summary>
    public static void EndSample() => S.s_sampleStack.Pop();

    public static void AddSample(string name, float cost, bool testin)
    {
        // The first sample of a name makes its entry, and the count rises at once, so the averages
        // elsewhere divide by at least 1. The dictionary keeps the order of first use, in which
        // ReportProfileInfo lists the entries.
        if (!S.s_profileInfo.TryGetValue(name, out var info)) S.s_profileInfo[name] = info = new() { name = name };
        info.count++;
        info.totalTime += cost;
        info.latestTime = cost;
    }

    public static void BeginFPS(string name)
    {
        var s = S;
        // A measurement already running goes on under its own name, and the second call is
        // ignored.
        if (s.s_FpsBeginTime != 0) return;
        s.s_FpsName = name;
        s.s_FpsBeginTime = s.s_FpsCurrentTime = Now;
        s.s_FpsTotalFrames = s.s_FpsCurrentFrames = 0;
        s.s_FpsCurrent = s.s_FpsMax = 0;
        // Starts high so that the first rate can lower it. A measurement that ends before its
        // first full interval keeps this 999 as minimum and 0 as maximum.
        s.s_FpsMin = HIGHEST_RATE;
    }

    /// <summary>Once a frame while a measurement runs.</summary>
    public static void UpdateFPS()
    {
        var s = S;
        if (s.s_FpsBeginTime == 0) return;
        s.s_FpsTotalFrames++;
        s.s_FpsCurrentFrames++;
        // Zero means not read yet; the configured interval is then kept for later measurements.
        if (s.s_FpsInterval == 0) s.s_FpsInterval = GameCore.Configuration.GetFloat("FpsInterval", FPS_INTERVAL);
        var passed = Now - s.s_FpsCurrentTime;
        if (passed < s.s_FpsInterval) return;
        // Divides by the time that really passed, which may exceed the interval: 33 frames in 0.55
        // seconds give 60.
        s.s_FpsCurrent = s.s_FpsCurrentFrames / passed;
        s.s_FpsMax = Math.Max(s.s_FpsMax, s.s_FpsCurrent);
        s.s_FpsMin = Math.Min(s.s_FpsMin, s.s_FpsCurrent);
        s.s_FpsCurrentFrames = 0;
        s.s_FpsCurrentTime = Now;
    }

    public static void EndFPS()
    {
        var s = S;
        var passed = Now - s.s_FpsBeginTime;
        // Without a running measurement, or before any time has passed, nothing is stored; the
        // second test also prevents a division by zero.
        if (s.s_FpsBeginTime == 0 || passed <= 0) return;
        // The average is taken over the whole run and not from the interval rates: 300 frames in 6
        // seconds give 50.
        s.s_fpsInfo.Add(new() { name = s.s_FpsName, min = s.s_FpsMin, max = s.s_FpsMax, average = s.s_FpsTotalFrames / passed });
        s.s_FpsBeginTime = 0;
    }

    public static void ReportProfileInfo(bool clear)
    {
        // Five entries share one log message, so 12 entries make messages of 5, 5 and 2.
        foreach (var group in S.s_profileInfo.Values.Chunk(PROFILE_REPORT_GROUP_SIZE))
            Log.Info("ProfileInfo:" + string.Concat(group.Select(static info => string.Format("\n  # {0,-40} (Count={1}, Total={2:f6}, Average={3:f6}, Latest={4:f6})",
                info.name, info.count, info.totalTime, info.totalTime / info.count, info.latestTime))));
    }

    public static void ClearProfileInfo()
    {
        S.s_profileInfo.Clear();
        S.s_fpsInfo.Clear();
    }

    static void UpdateLogger()
    {
        var level = S.s_logLevel;
        // Levels from -1 to 3 keep the log on, and any other number turns it off. At -1 the least
        // kind stays as it was, since the next test leaves that level out.
        Log.IsOn = level is >= LEVEL_UNSET and <= LOG_LEVEL_EXCEPTION;
        if (level is >= LOG_LEVEL_INFO and <= LOG_LEVEL_EXCEPTION)
            Log.Least = level switch { LOG_LEVEL_INFO => LogKind.Info, LOG_LEVEL_WARNING => LogKind.Warning, LOG_LEVEL_ERROR => LogKind.Error, _ => LogKind.Exception };
    }
}
