/*
 * Checks real time against game time with a clock set by hand. Each test enters a world of its own
 * built on a Watch, moves the Watch forward, and compares what Clock reports before and after a
 * Step.
 */
namespace Quarnel.Tests;

public sealed class TimeTests
{
    /// <summary>A machine that has run for a day already.</summary>
    sealed class Watch : TimeProvider
    {
        /// <summary>
        /// Run moves both the timer and the date, Slept the date alone, as when a computer's timer
        /// halts during sleep.
        /// </summary>
        public TimeSpan Run = TimeSpan.FromDays(1), Slept;
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => Run.Ticks;
        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero) + Run + Slept;
    }

    [Fact]
    public void Real_time_moves_on_within_a_frame_and_game_time_does_not()
    {
        var watch = new Watch();
        using var visit = new Visit(new World(watch));
        // Real time counts from the world's start, not from the machine's.
        Assert.Equal(0, Clock.RealNow);
        var seen = new List<(double Game, double Real)>();
        for (var i = 0; i < 2; i++)
            new Node("N").Add<Puppet>().Framed = _ =>
            {
                watch.Run += TimeSpan.FromSeconds(0.25);
                seen.Add((World.Current.Time.Now, World.Current.Time.RealNow));
            };
        World.Current.Step(0);
        World.Current.Step(0.5f);
        // Each of the two Puppets moves the Watch by 0.25 s, which shows at once in real time;
        // game time changes by the Step's 0.5 s alone.
        Assert.Equal([(0, 0.25), (0, 0.5), (0.5, 0.75), (0.5, 1)], seen);
        Assert.Equal(2, Clock.Date.Day);
    }

    /// <param name="byTimer">Some systems' timers run on.</param>
    [Theory]
    [InlineData(8, 8, 8)]
    [InlineData(8, 0, 8)]
    [InlineData(-8, 0, 0)]
    [InlineData(24 * 365, 24 * 365, 24)]
    [InlineData(24 * 365, 0, 24)]
    public void Real_time_goes_on_while_the_computer_sleeps_but_no_further_than_a_day(int byDate, int byTimer, int hours)
    {
        var watch = new Watch();
        using var visit = new Visit(new World(watch));
        World.Current.Step(0);
        watch.Run += TimeSpan.FromHours(byTimer);
        // Together with the line above, the date moves by byDate in total: for 8 and 0 the timer
        // stands still and the date shows the 8 hours. A date set back counts as 0, and a year is
        // cut to 24 hours.
        watch.Slept += TimeSpan.FromHours(byDate - byTimer);
        Assert.InRange(Clock.RealNow, 0, hours * 3600);
        World.Current.Step(0.1f);
        Assert.Equal(hours * 3600, Clock.RealNow, 0.2f);
        Assert.Equal(0.1f, Clock.Now);
    }
}
