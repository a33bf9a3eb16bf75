/*
 * Fights one even match at several frame rates, at double speed and with the components in reverse
 * order, and compares streams, lengths and win rates. Measure fights a match over a list of seeds
 * and returns the averages. Standing condenses a running battle into one string, so that a pause
 * can be checked by comparing two of them. Trials.AreFull decides how strict the comparison of
 * averages is.
 */
namespace Quarnel.Tests;

/// <summary>How fast the frames come, and in which order they reach the components, decides no battle.</summary>
[Trait(Trials.TRAIT, "yes")]
public sealed class PaceTests : BattleTest
{
    const string COMPANY = "Hero_Brann Hero_Sorrel Hero_Maren Troop_Spearman Troop_HedgeArcher";
    const float TIME_SLACK = 0.15f, WIN_SLACK = 0.15f;

    static Match Even => new(Fighters.Of(COMPANY, level: 10), Fighters.Of(COMPANY, level: 10)) { FrameTime = 1 / 60f };

    [Fact]
    public void One_seed_and_frame_time_give_one_stream_whatever_was_fought_between()
    {
        var first = Ground.Fight(Even with { Seed = 5 });
        // The fight with seed 6 does double duty: it shows that DifferenceTo notices a difference,
        // and it is the battle fought in between that must leave no trace.
        Assert.NotNull(first.DifferenceTo(Ground.Fight(Even with { Seed = 6 })));
        Assert.Null(first.DifferenceTo(Ground.Fight(Even with { Seed = 5 })));
    }

    [Fact]
    public void An_even_match_lasts_as_long_and_is_won_as_often_at_every_pace()
    {
        var usual = Measure("60 frames", Even);
        List<(float Seconds, float Won)> others =
        [
            Measure("20 frames", Even with { FrameTime = 1 / 20f }),
            Measure("144 frames", Even with { FrameTime = 1 / 144f }),
            Measure("double speed", Even with { DoubleSpeed = true }),
        ];
        // Set after the other measurements, because it acts on the shared World and would reverse
        // the order for them too.
        World.ReverseOrder = true;
        others.Add(Measure("reverse order", Even));

        // A few seeds say nothing of a win rate, and little of the time.
        var timeSlack = Trials.AreFull ? TIME_SLACK : 3 * TIME_SLACK;
        // The slack is a share of the usual time. For 40 s a full trial allows 34 to 46 s, a short
        // one 22 to 58 s.
        Assert.All(others, other => Assert.Equal(usual.Seconds, other.Seconds, usual.Seconds * timeSlack));
        if (Trials.AreFull) Assert.All(others, other => Assert.Equal(usual.Won, other.Won, WIN_SLACK));
    }

    [Fact]
    public void A_pause_of_a_minute_costs_no_hit_points_cooldown_buff_or_energy()
    {
        Ground.Begin(Even with { FrameTime = 0.1f });
        // Waits for a moment with a buff running and cooldowns under way, and outside any pause of
        // the battle's own, so that the pause has something to disturb.
        Ground.Until(() => BuffManager.Instance.AllBuffs.Count > 0 && Battle.Tracker!.CombatTime > 15 && !CombatTimebase.Instance.CombatPaused);
        GameCore.Pause();
        // Two frames let the pause take hold before the state is noted. The 600 frames of 0.1 s
        // after it make the minute.
        Ground.Step(2);
        var before = Standing();
        Ground.Step(600);
        Assert.Equal(before, Standing());

        GameCore.Resume();
        Ground.Step(30);
        // Shows that Standing does change while time runs, without which the equality above would
        // prove nothing.
        Assert.NotEqual(before, Standing());
    }

    static string Standing() =>
        $"{Battleground.Describe()} {BuffManager.Instance.AllBuffs.Count} {Battle.GetCurrentEnergy(Team.TEAM_FRIEND)} {Battle.Tracker!.CombatTime} "
        + string.Join(' ', Battle.GetArmies(isPlayer: true).Select(army => army.status!.currentAbilityCooldownElapsed));

    (float Seconds, float Won) Measure(string pace, Match match)
    {
        var ground = new Battleground(World) { KeepsChronicle = false };
        // The list is built at once, as it is read twice below and a lazy query would fight each
        // battle again.
        var battles = Trials.Seeds(few: 1, full: 200).Select(seed => ground.Fight(match with { Seed = seed })).ToList();
        var seconds = battles.Average(battle => battle.Seconds);
        var won = battles.Count(battle => battle.IsWon) / (float)battles.Count;
        TestContext.Current.TestOutputHelper!.WriteLine($"{pace}: {seconds:0.0} s, {won:P0} won");
        return (seconds, won);
    }
}
