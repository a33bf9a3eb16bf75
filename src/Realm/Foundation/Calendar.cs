namespace Quarnel.Realm;

/// <summary>Weeks and fortnights count from one fixed Monday. All of it follows from the date: no timer runs.</summary>
static class Calendar
{
    public const int WEEK = 7, FORTNIGHT = 14;

    static readonly DateOnly FIRST_MONDAY = new(2001, 1, 1);

    public static int WeekOf(DateOnly day) => DaysUntil(day) / WEEK;

    public static int FortnightOf(DateOnly day) => DaysUntil(day) / FORTNIGHT;

    /// <summary>From 0, a Monday, to 13.</summary>
    public static int DayInFortnight(DateOnly day) => DaysUntil(day) % FORTNIGHT;

    /// <param name="zone">Seconds east of Greenwich.</param>
    public static DateOnly DayOf(DateTimeOffset time, int zone = 0) => DateOnly.FromDateTime(time.UtcDateTime.AddSeconds(zone));

    static int DaysUntil(DateOnly day) => day.DayNumber - FIRST_MONDAY.DayNumber;
}
