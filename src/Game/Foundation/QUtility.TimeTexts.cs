using System.Globalization;

namespace Quarnel;

public static partial class QUtility
{
    /// <summary>Reads "hour/minute" up to "year/month/day/hour/minute"; what is left out is today's. Throws for what is no date.</summary>
    public static DateTime GetDateTimeFromStr(string timeStr)
    {
        var now = UserNow;
        Span<int> date = [now.Year, now.Month, now.Day, 0, 0];
        Span<Range> parts = stackalloc Range[date.Length + 1];
        var count = timeStr.AsSpan().Split(parts, '/');
        if (count < 2) count = 0;
        for (var i = 1; i <= count; i++) date[^i] = int.Parse(timeStr.AsSpan()[parts[count - i]], CultureInfo.InvariantCulture);
        return new(date[0], date[1], date[2], date[3], date[4], 0);
    }

    public static string GetFriendlyTimeString(float seconds, bool singleNum = false) =>
        GetFriendlyTimeString(TimeSpan.FromSeconds(MathF.Round(seconds)), singleNum);

    /// <summary>A length of time in its two greatest units, or rounded to the greatest one.</summary>
    public static string GetFriendlyTimeString(TimeSpan time, bool singleNum = false)
    {
        var seconds = (float)time.TotalSeconds;
        if (seconds < 60) return Timed("TIME_SECOND", seconds < 0.1f ? 0 : (int)MathF.Round(seconds));
        if (time.TotalMinutes < 60) return InTwo("TIME_MINUTE", "TIME_MINUTE_SECOND", time.Minutes, time.Seconds, 29, singleNum);
        if (time.TotalHours < 24) return InTwo("TIME_HOUR", "TIME_HOUR_MINUTE", time.Hours, time.Minutes, 29, singleNum);
        return InTwo("TIME_DAY", "TIME_DAY_HOUR", time.Days, time.Hours, 11, singleNum);
    }

    /// <summary>"hh:mm:ss", or "mm:ss" below an hour.</summary>
    public static string DayTimeToString(double timeOfDay, bool alwaysKeepHour = false)
    {
        var seconds = (int)timeOfDay;
        var format = (seconds > 3599 || alwaysKeepHour ? "{0:d2}:" : "") + "{1:d2}:{2:d2}";
        return UIUtility.Format(format, seconds / 3600, seconds % 3600 / 60, seconds % 60);
    }

    /// <summary>The time with today, tomorrow or yesterday before it, else with the date.</summary>
    /// <param name="dt">By the player's clock.</param>
    public static string DateTimeToString(DateTime dt)
    {
        var time = DayTimeToString(dt.TimeOfDay.TotalSeconds, true);
        var term = (dt.Date - UserNow.Date).Days switch
        {
            0 => "DATETIME_TODAY",
            1 => "DATETIME_TOMORROW",
            -1 => "DATETIME_YESTERDAY",
            _ => null,
        };
        return term is null ? $"{dt:d MMM yyyy} {time}" : UIUtility.Format(UIUtility.GetLocal(term), time);
    }

    static string InTwo(string oneTerm, string twoTerm, int great, int small, int mostToDrop, bool singleNum)
    {
        if (small != 0 && !singleNum) return Timed(twoTerm, great, small);
        return Timed(oneTerm, small > mostToDrop ? great + 1 : great);
    }

    static string Timed(string term, params object[] numbers) => UIUtility.Format(UIUtility.GetLocal(term), numbers);
}
