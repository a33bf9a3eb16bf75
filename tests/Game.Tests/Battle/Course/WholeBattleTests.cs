/*
 * Fights the first campaign encounter with Auto off, then replays its recorded stream to check
 * that both run alike.
 */
namespace Quarnel.Tests;

public sealed class WholeBattleTests : BattleTest
{
    const string FIRST_COMPANY = "Hero_Brann Hero_Sorrel Hero_Maren Troop_Spearman Troop_HedgeArcher Troop_Boar";

    [Fact]
    public void Basic_attacks_alone_win_the_first_battle_and_its_replay_is_the_same()
    {
        var battle = Ground.Fight(new(Fighters.Of(FIRST_COMPANY), Fighters.OfEncounter("C1_E1")) { Auto = false });

        Assert.Equal(CombatResult.CombatResult_Victory, battle.Result);
        Assert.InRange(battle.Seconds, 15, 120);
        // Replay gets only the stream, so the stream must hold whatever decides the battle.
        Assert.Null(battle.DifferenceTo(Ground.Replay(battle.Stream)));
    }
}
