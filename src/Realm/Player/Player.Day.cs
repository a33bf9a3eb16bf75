namespace Quarnel.Realm;

/// <summary>The player's day. It ends at the midnight of his time zone and doesn't run backwards, so no day comes twice.</summary>
sealed partial class Player
{
    /// <summary>By so many days a journey to the west can set him back, with a clock that was a little ahead.</summary>
    const int MOST_DAYS_BACK = 3;

    /// <summary>Of what is past, besides the last one. Only a clock that was wrong leads back there.</summary>
    const int MOST_LAID_ASIDE = 3;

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

    /// <summary>What begins anew by a number of the calendar's, such as the fortnight's.</summary>
    public T Current<T>(int number, Func<T, int> numberOf, Func<T> begin) where T : class, new()
    {
        var last = Find<T>();
        if (last is not null && numberOf(last) == number) return last;
        var current = (last is null ? null : Exchange(last, numberOf, number)) ?? begin();
        Keep(current);
        return current;
    }

    /// <summary>Lays aside what belongs to one number, and answers what was laid aside under another: it goes on if only the clock was wrong for a while.</summary>
    public T? Exchange<T>(T last, Func<T, int> numberOf, int number) where T : class, new()
    {
        var former = Find<T>($"{number}");
        Drop<T>($"{number}");
        var past = All<T>().ConvertAll(thing => numberOf(thing)).Where(other => other < number).Order();
        foreach (var old in past.SkipLast(MOST_LAID_ASIDE)) Drop<T>($"{old}");
        Keep(last, $"{numberOf(last)}");        // only now, so that others which were ahead of it never push it out
        return former;
    }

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
