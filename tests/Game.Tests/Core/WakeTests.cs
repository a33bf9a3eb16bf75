/*
 * Lets long spans of time pass at once and checks that neither the frame of the jump nor the 60
 * after it allocate too much, and that the chat does not fill up with lines for the time missed.
 */
namespace Quarnel.Tests;

/// <summary>The computer has slept with the game open.</summary>
public sealed class WakeTests : TownTest
{
    /// <summary>
    /// That is 16,777,216 bytes; the message shifts back by 20 to show megabytes.
    /// </summary>
    const long MOST_BYTES = 16 << 20;
    const int MOST_LINES = 5;

    [Fact]
    public void After_a_night_or_a_year_the_game_goes_on_at_once()
    {
        Game.Given(static player => player.AtRoadsEnd().InHouse("Night Watch"));
        Home();
        Game.Until(static () => ChatMgr.Instance.IsWorking);
        Game.Step(300);
        foreach (var days in (double[])[0.4, 40, 365])
        {
            // The set of old uids lets only lines added since the jump count.
            var lines = Lines().ToHashSet();
            var most = BytesOf(() => Game.Pass(TimeSpan.FromDays(days)));
            for (var frame = 0; frame < 60; frame++) most = Math.Max(most, BytesOf(() => Game.Step()));
            Assert.True(most < MOST_BYTES, $"After {days} days a frame takes {most >> 20} MB.");
            Assert.InRange(Lines().Count(line => !lines.Contains(line)), 0, MOST_LINES);
        }

        // Counts allocations of the calling thread only, so background work does not disturb the
        // figure.
        static long BytesOf(Action frame)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frame();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        static IEnumerable<string?> Lines() => ChatMgr.Instance.GetMessageLog(0)?.Select(static line => line.uid) ?? [];
    }
}
