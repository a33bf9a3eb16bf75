namespace Quarnel.Realm;

/// <summary>The player's day. It ends at the midnight of his time zone and doesn't run backwards, so no day comes twice.</summary>
sealed partial class Player
{
    /// <summary>By so many days a journey to the west can set him back, with a clock that was a little ahead.</summary>
    const int MOST_DAYS_BACK = 3;

    sealed class PlayersDay
    {
        public int? Zone;
        public DateOnly Date;
        public Dictionary<string, int> Counts = [];
    }

    public DateOnly Today => Day.Date;

    /// <summary>Seconds east of Greenwich.</summary>
    public int Zone
    {
        get => Day.Zone ?? 0;
        set
        {
            var day = Day;
            if (day.Zone is null) day.Date = Calendar.DayOf(Turn.Now, value);       // until now the date was a guess
            day.Zone = value;
        }
    }

    /// <summary>The realm's time as the player's clock shows it.</summary>
    public DateTime LocalTime => Turn.Now.UtcDateTime.AddSeconds(Zone);

    public DateTimeOffset NextMidnight => StartOf(Today.AddDays(1));

    public DateTimeOffset StartOf(DateOnly day) => new DateTimeOffset(day, TimeOnly.MinValue, TimeSpan.Zero).AddSeconds(-Zone);

    /// <summary>How often something has been counted since the day began.</summary>
    public int TimesToday(string what) => Day.Counts.GetValueOrDefault(what);

    public void CountToday(string what, int times = 1) => Day.Counts[what] = TimesToday(what) + times;

    /// <summary>True for the first who asks on each day.</summary>
    public bool OnceToday(string what) => Day.Counts.TryAdd(what, 1);

    PlayersDay Day
    {
        get
        {
            var day = Thing<PlayersDay>();
            var date = Calendar.DayOf(Turn.Now, day.Zone ?? 0);
            if (date > day.Date) day.Counts.Clear();
            else if (day.Date.DayNumber - date.DayNumber <= MOST_DAYS_BACK) return day;        // else the clock was once far ahead, and nobody waits for that day
            day.Date = date;
            return day;
        }
    }
}
