namespace Quarnel.Tests;

public sealed class TimeTests
{
    /// <summary>A machine that has run for a day already.</summary>
    sealed class Watch : TimeProvider
    {
        public TimeSpan Run = TimeSpan.FromDays(1);
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => Run.Ticks;
        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero) + Run;
    }

    [Fact]
    public void Real_time_moves_on_within_a_frame_and_game_time_does_not()
    {
        var watch = new Watch();
        using var visit = new Visit(new World(watch));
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
        Assert.Equal([(0, 0.25), (0, 0.5), (0.5, 0.75), (0.5, 1)], seen);
        Assert.Equal(2, Clock.Date.Day);
    }
}
