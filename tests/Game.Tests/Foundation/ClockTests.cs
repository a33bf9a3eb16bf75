/*
 * Checks the game's clocks, its midnight and the way times are written and read. The device's time
 * is fixed at BEGIN and moves only by Step, while UpdateCSTimeDiff tells the game the server's
 * time, which it then follows. Much of this is static state in QUtility, so the order of steps,
 * updates and checks within a test matters.
 */
namespace Quarnel.Tests;

public sealed class ClockTests : WorldTest
{
    static readonly DateTimeOffset BEGIN = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    public ClockTests() => World.Time.Begin = BEGIN;

    [Fact]
    public void The_clocks_follow_the_server()
    {
        var server = (int)BEGIN.ToUnixTimeSeconds() + 120;
        QUtility.UpdateCSTimeDiff(server, serverTimeZoneOffset: 3600);
        Assert.Equal(server, QUtility.NowTimestamp);
        // The server is 120 seconds ahead of 12:00 and its zone adds 3600, which makes 13:02:00.
        Assert.Equal(new(2026, 3, 1, 13, 2, 0), QUtility.ServerNow);

        QUtility.s_gmPassTime = 3600;
        // The long factor matters: the same seconds times a plain 1000 would overflow an int.
        Assert.Equal((server + 3600) * 1000L, QUtility.NowMilliSec);
        Assert.Equal(server + 3600, QUtility.NowSecond);
        Assert.Equal(QUtility.Now.AddHours(1), QUtility.UserNow);

        Step(1, 0.15f);
        QUtility.UpdateTime();
        Assert.Equal(server + 3600 + 1, QUtility.NowSecond);
    }

    [Fact]
    public void Real_time_catches_up_with_what_the_device_has_slept()
    {
        var told = 0;
        QUtility.OnRealTimeUpdate += () => told++;
        new Node("GameCore").Add<GameCore>().IsReady = true;
        GameCore.Configuration.Load("UseQuarnelRealTime=true", "test");
        QUtility.UpdateCSTimeDiff(1000);
        Step(1, 40);
        // The device has counted only 40, but the server's stamps are 100 apart. The missing 60
        // are added to the real time, and the listener is told once, not for the first stamp.
        QUtility.UpdateCSTimeDiff(1100);
        Assert.Equal(100, QUtility.realtimeSinceStartup, 0.01f);
        Assert.Equal(1, told);
    }

    [Fact]
    public void Midnight_comes_in_the_days_first_frame_and_again_after_a_clock_that_was_early()
    {
        var days = 0;
        var midnight = DailyTimerMgr.Instance;
        midnight.onLocalDayChanged += () => days++;
        midnight.Begin();
        Assert.Equal(0, DaysAfter(QUtility.SecondsToMidnight - 1));
        Assert.Equal(1, DaysAfter(1));
        // The clock stood just at midnight and is set back two seconds. One second later the day
        // has not come yet; after another it comes again and is counted a second time.
        QUtility.UpdateCSTimeDiff((int)QUtility.NowTimestamp - 2);
        Assert.Equal(1, DaysAfter(1));
        Assert.Equal(2, DaysAfter(1));
        // Three days passed in one step are told as a single change.
        Assert.Equal(3, DaysAfter(3 * QUtility.ONE_DAY_SECOND));
        // Set back by a whole day, the clock then runs to one second before the midnight already
        // reached, so nothing is added.
        QUtility.UpdateCSTimeDiff((int)QUtility.NowTimestamp - QUtility.ONE_DAY_SECOND);
        Assert.Equal(3, DaysAfter(QUtility.ONE_DAY_SECOND - 1));

        // Gives the running total, not the days of this step. The frame of length zero lets the
        // midnight timer see the time that UpdateTime has just set.
        int DaysAfter(int seconds)
        {
            World.Step(seconds);
            QUtility.UpdateTime();
            World.Step(0);
            return days;
        }
    }

    /// <summary>
    /// Seconds are rounded before the unit is chosen, so 59.6 becomes 60 and reads "1m". With a
    /// single unit the rest is rounded in: 90 is one and a half minutes and reads "2m", 129600 is
    /// one and a half days and reads "2d".
    /// </summary>
    [Theory]
    [InlineData(59.4f, false, "59s")]
    [InlineData(59.6f, false, "1m")]
    [InlineData(90, false, "1m 30s")]
    [InlineData(90, true, "2m")]
    [InlineData(3599, false, "59m 59s")]
    [InlineData(86400, false, "1d")]
    [InlineData(129600, false, "1d 12h")]
    [InlineData(129600, true, "2d")]
    [InlineData(-5, false, "0s")]
    public void Lengths_of_time_are_told_in_two_units_or_rounded_to_one(float seconds, bool singleNum, string expected)
    {
        // The test brings its own short texts, so the expected words do not hang on the game's
        // translations; they must be added before the language is selected.
        new Node("texts").Add<LocaleSource>().languages.Add(new()
        {
            language = "English",
            texts = new("Key,Text\nTIME_SECOND,{0}s\nTIME_MINUTE,{0}m\nTIME_MINUTE_SECOND,{0}m {1}s\nTIME_HOUR,{0}h\nTIME_HOUR_MINUTE,{0}h {1}m\nTIME_DAY,{0}d\nTIME_DAY_HOUR,{0}d {1}h"),
        });
        Locale.SelectAtStart();
        Assert.Equal(expected, QUtility.GetFriendlyTimeString(seconds, singleNum));
    }

    [Fact]
    public void Times_of_day_and_dates_are_read_and_written()
    {
        Assert.Equal("59:59", QUtility.DayTimeToString(3599));
        Assert.Equal("01:00:00", QUtility.DayTimeToString(3600));
        // The flag keeps the hours even when they are zero; without it they appear only from 3600
        // on.
        Assert.Equal("00:00:59", QUtility.DayTimeToString(59, true));
        var today = QUtility.UserNow.Date;
        // The number of parts decides the meaning: two are hour and minute of today, four begin
        // with the month in this year, five with the year. A lone number is no time and gives
        // today's midnight.
        Assert.Equal(today.AddHours(16).AddMinutes(30), QUtility.GetDateTimeFromStr("16/30"));
        Assert.Equal(new(today.Year, 2, 14, 9, 0, 0), QUtility.GetDateTimeFromStr("2/14/9/0"));
        Assert.Equal(new(2017, 2, 14, 9, 0, 0), QUtility.GetDateTimeFromStr("2017/2/14/9/0"));
        Assert.Equal(today, QUtility.GetDateTimeFromStr("5"));
        Assert.Equal("3 Feb 2017 09:00:00", QUtility.DateTimeToString(new(2017, 2, 3, 9, 0, 0)));
    }
}
