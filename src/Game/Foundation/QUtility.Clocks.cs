namespace Quarnel;

/// <summary>The clocks that follow the server's, and small helpers that everybody uses.</summary>
public static partial class QUtility
{
    public const int ONE_DAY_SECOND = 86400, ONE_HOUR_SECOND = 3600, HALF_HOUR_SECOND = 1800, QUARTER_HOUR_SECOND = 900, ONE_MINUTE_SECOND = 60;
    public const int MISC_PER_SECOND = 1000, MISC_PER_MINUTE = 60000, MISC_PER_HOUR = 3600000;

    public static readonly DateTime ORIGIN_TIME = DateTime.UnixEpoch;

    sealed class Clocks
    {
        public DateTime m_utcNow = DeviceNow, m_now = DeviceNow.ToLocalTime();
        public long m_nowTimestamp = ToTimestamp(DeviceNow);
        public DateTime m_serverLocalTime = DeviceNow;
        public TimeSpan m_csTimeDiff, m_svTimeDiff;
        public int s_userTimeZoneOffset, s_serverTimeZoneOffset, s_timeZoneOffsetClientToServer;
        public long s_gmPassTime;
        public bool m_inRealTimeUpdateProgress;
        public Action? OnRealTimeUpdate;
    }

    /// <summary>The real time goes on through a restart.</summary>
    sealed class SinceFirstLogin : IOutlivesRestart
    {
        public int s_clientStarServerTime;
        public float s_clientStarRealTime, s_realTimeDiff;
    }

    static Clocks C => World.State<Clocks>();
    static SinceFirstLogin F => World.State<SinceFirstLogin>();

    /// <summary>In Greenwich: a sum of local times is an hour off where summer time begins or ends.</summary>
    static DateTime DeviceNow => Clock.Date.UtcDateTime;

    /// <summary>Tells that the real time has been set right.</summary>
    public static event Action? OnRealTimeUpdate
    {
        add => C.OnRealTimeUpdate += value;
        remove => C.OnRealTimeUpdate -= value;
    }

    /// <summary>The server's time in the device's own zone, as all within one frame see it. Players read <see cref="UserNow"/>.</summary>
    public static DateTime Now => C.m_now;

    /// <summary>What the clocks on the server's walls show.</summary>
    public static DateTime ServerNow => C.m_serverLocalTime;

    public static long NowTimestamp => C.m_nowTimestamp;

    /// <summary>In the time zone that the player has chosen.</summary>
    public static DateTime UserNow => C.m_now.AddSeconds(C.s_userTimeZoneOffset + C.s_gmPassTime);

    /// <summary>Rounded up, so a countdown does not end before the day.</summary>
    public static int SecondsToMidnight => (int)Math.Ceiling((UserNow.Date.AddDays(1) - UserNow).TotalSeconds);

    public static long NowMilliSec => C.s_gmPassTime * MISC_PER_SECOND + (long)(C.m_utcNow - ORIGIN_TIME).TotalMilliseconds;

    /// <summary>Turns to the next second a little early, as the server's countdowns do.</summary>
    public static int NowSecond => (int)(C.s_gmPassTime + (C.m_utcNow - ORIGIN_TIME).TotalSeconds + 0.9);

    /// <summary>Until a moment of the server's clock; below 0 once it is over.</summary>
    public static int SecondsUntil(long ms) => (int)Math.Clamp((ms - NowMilliSec) / MISC_PER_SECOND, -int.MaxValue, int.MaxValue);

    /// <summary>Of a pause that has begun then. What lies more than a minute ahead was noted while the clock was wrong, and holds nobody up.</summary>
    public static int SecondsLeft(int begin, int length) => begin - NowSecond > 60 ? 0 : Math.Max(0, begin + length - NowSecond);

    /// <summary>Real time that does not stand still while the device sleeps, once the server has told how long that was.</summary>
    public static float realtimeSinceStartup => Clock.RealNow + (UsesCorrectedTime ? F.s_realTimeDiff : 0);

    /// <summary>The server has been asked for the time; countdowns wait with their display.</summary>
    public static bool InRealtimeUpdateProgress => C.m_inRealTimeUpdateProgress;

    public static int s_userTimeZoneOffset { get => C.s_userTimeZoneOffset; set => C.s_userTimeZoneOffset = value; }
    public static long s_gmPassTime { get => C.s_gmPassTime; set => C.s_gmPassTime = value; }
    public static int s_serverTimeZoneOffset => C.s_serverTimeZoneOffset;
    public static int s_timeZoneOffsetClientToServer => C.s_timeZoneOffsetClientToServer;

    static bool UsesCorrectedTime => GameCore.Instance.OrNone() is { IsReady: true } && GameCore.Configuration.GetBool("UseQuarnelRealTime", false);

    public static long ToTimestamp(DateTime time) => (long)(time.ToUniversalTime() - ORIGIN_TIME).TotalSeconds;

    public static DateTime MsToLocalTime(long ms) => ORIGIN_TIME.AddMilliseconds(ms).ToLocalTime();

    public static DateTime MsToUserLocalTime(long ms) => MsToLocalTime(ms).AddSeconds(C.s_userTimeZoneOffset);

    /// <summary>Whether a moment of the server's clock lies in the player's present day.</summary>
    public static bool IsToday(long ms) => MsToUserLocalTime(ms).Date == UserNow.Date;

    public static bool IsUseDST() => TimeZoneInfo.Local.IsDaylightSavingTime(DeviceNow);

    /// <summary>The seconds by which clocks are ahead now where this computer is, and where the player says that he lives.</summary>
    public static int SummerTime => IsUseDST() ? ONE_HOUR_SECOND : 0;

    /// <summary>Once a frame.</summary>
    public static void UpdateTime()
    {
        var c = C;
        var device = DeviceNow;
        c.m_utcNow = device + c.m_csTimeDiff;
        c.m_now = c.m_utcNow.ToLocalTime();
        c.m_nowTimestamp = ToTimestamp(c.m_utcNow);
        c.m_serverLocalTime = device + c.m_svTimeDiff;
    }

    /// <summary>Sets the clocks by the server's.</summary>
    /// <param name="second">Its time, counted from 1970.</param>
    public static void UpdateCSTimeDiff(int second, int serverTimeZoneOffset = 0, int timeZoneOffsetClientToServer = 0)
    {
        var c = C;
        Log.Info($"ServerTime offset: {second} s");
        Log.Info($"Client-ServerTime TimeZone offset: {timeZoneOffsetClientToServer} s");
        (c.s_serverTimeZoneOffset, c.s_timeZoneOffsetClientToServer) = (serverTimeZoneOffset, timeZoneOffsetClientToServer);
        c.m_svTimeDiff = Difference("Server LocalTime", "SVTimeDiff", ORIGIN_TIME.AddSeconds((long)second + serverTimeZoneOffset));
        c.m_csTimeDiff = Difference("Client time", "CSTimeDiff", ORIGIN_TIME.AddSeconds(second));
        UpdateTime();
        var first = F;
        if (first.s_clientStarServerTime != 0)
        {
            UpdateRealTimeDiff(second);
            return;
        }
        first.s_clientStarServerTime = second;
        first.s_clientStarRealTime = Clock.RealNow;
    }

    /// <summary>The device may have slept: asks the server how late it is.</summary>
    public static void UpdateAfterAppFocusOn(bool focus)
    {
        if (!focus || GameCore.Instance.OrNone() is not { IsReady: true } || QNetworkClient.Instance.OrNone()?.IsLogin() != true) return;
        C.m_inRealTimeUpdateProgress = true;
        PlayerMessage.SendUpdateRealTimeReq();
    }

    static void UpdateRealTimeDiff(int serverTime)
    {
        var (c, first) = (C, F);
        var clientElapsed = Clock.RealNow - first.s_clientStarRealTime;
        var serverElapsed = serverTime - first.s_clientStarServerTime;
        first.s_realTimeDiff = serverElapsed - clientElapsed;
        Log.Info($"ClientRealTime diff: {clientElapsed}");
        Log.Info($"ServerRealTime diff: {serverElapsed}");
        Log.Info($"s_realTimeDiff:{first.s_realTimeDiff}");
        c.OnRealTimeUpdate?.Invoke();
        c.m_inRealTimeUpdateProgress = false;
    }

    static TimeSpan Difference(string clock, string name, DateTime time)
    {
        var difference = time - DeviceNow;
        Log.Info($"{clock}: {time:yyyy-MM-dd HH:mm:ss}");
        Log.Info($"{name}: {difference}");
        return difference;
    }
}
