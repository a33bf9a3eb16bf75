/*
 * Checks how the battle rules of several modes settle result, score, progress and duration. Most
 * tests begin a battle between OWN and FOES, fell chosen units with Kill and then ask the rules or
 * finish the fight. Others hand HandleLoadBattle a message built here, to check how a battle is
 * set up from it. Kill works on the armies on the field, so the battle must have begun before it
 * is called.
 */
using static net.quarnel.proto.BattleMode;
using static net.quarnel.proto.CombatResult;

namespace Quarnel.Tests;

public sealed class RulesTests : BattleTest
{
    const string OWN = "Hero_Brann Hero_Sorrel Troop_Boar", FOES = "Boss_0001 Troop_Blank Troop_BlankSlinger";

    /// <summary>
    /// Unknown means that the fight goes on. The boss's fall alone ends a world boss battle but not
    /// a campaign one, and a lesson is not decided even with all foes down. If both sides fall in a
    /// campaign, it is still a victory, with the score at 40.
    /// </summary>
    [Fact]
    public void The_fallen_decide_the_result_and_the_score()
    {
        (BattleMode Mode, string Fallen, CombatResult Result, int Score)[] cases =
        [
            (BATTLE_MODE_CAMPAIGN, $"{FOES} Troop_Boar", CombatResult_Victory, 90),
            (BATTLE_MODE_CAMPAIGN, $"{FOES} Hero_Brann", CombatResult_Victory, 70),
            (BATTLE_MODE_CAMPAIGN, $"{FOES} {OWN}", CombatResult_Victory, 40),
            (BATTLE_MODE_CAMPAIGN, OWN, CombatResult_Defeat, 0),
            (BATTLE_MODE_CAMPAIGN, "Boss_0001", CombatResult_Unknown, 0),
            (BATTLE_MODE_WORLDBOSS, "Boss_0001", CombatResult_Victory, 90),
            (BATTLE_MODE_AWAKENING, "Troop_Blank Troop_BlankSlinger", CombatResult_Unknown, 0),
            (BATTLE_MODE_ALLIANCE_CAMPAIGN, OWN, CombatResult_Defeat, 0),
            (BATTLE_MODE_TUTORIAL, FOES, CombatResult_Unknown, 0),
        ];
        foreach (var expected in cases)
        {
            // The tutorial case begins as a campaign battle; SetBattleMode then puts the rules of
            // the case in place before anyone falls.
            Ground.Begin(new(Fighters.Of(OWN), Fighters.Of(FOES)) { Mode = expected.Mode == BATTLE_MODE_TUTORIAL ? BATTLE_MODE_CAMPAIGN : expected.Mode });
            BattleMgr.SetBattleMode(expected.Mode);
            Ground.Step();
            Kill(expected.Fallen);
            BattleMgr.Instance.GetFinalResults(out var result, out var score, out _);
            // The whole case is compared, so a failure also shows the mode and the fallen.
            Assert.Equal(expected, expected with { Result = result, Score = score });
        }
    }

    [Theory]
    [InlineData("Troop_Blank", CombatResult_Victory)]
    [InlineData("", CombatResult_Defeat)]
    public void When_the_arenas_time_is_up_more_armies_win_and_a_tie_is_lost(string fallen, CombatResult result)
    {
        // The timer has to be configured before Init and Begin, so that this battle runs for two
        // seconds.
        GameCore.Configuration.Load("PvpTimer=2", "test");
        CombatMgr.Init();
        Ground.Begin(new(Fighters.Of(OWN), Fighters.Of(FOES)) { Mode = BATTLE_MODE_PVP });
        // Felling Troop_Blank leaves three armies against two when the time runs out.
        Kill(fallen);
        var battle = Ground.Finish();
        Assert.Equal(result, battle.Result);
        Assert.Equal(2, battle.Seconds, 0.1);
    }

    [Fact]
    public void A_timed_dungeon_reports_how_much_was_destroyed_and_a_retreat_as_a_defeat()
    {
        Ground.Begin(new(Fighters.Of(OWN), Fighters.Of("Troop_Blank Troop_Blank")));
        var shown = (Progress: 0f, Seconds: 0f);
        Battle.onProgressUpdate += (progress, seconds) => shown = (progress, seconds);
        var rules = new BattleMgrRandomDungeon(duration: 30);
        // One of two equal foes falls, which makes the progress 0.5. The single UpdateBattle then
        // takes one frame of 1/30 s from the 30 seconds.
        Battleground.ArmyOf("Troop_Blank", Team.TEAM_ENEMY).Die();
        Ground.Step();
        rules.UpdateBattle();
        Assert.Equal((0.5f, 30 - 1 / 30f), shown);

        rules.SetRetreat();
        rules.GetFinalResults(out var result, out _, out var progress);
        // Progress survives the retreat although the result is a defeat. The thirtieth of a second
        // that was fought is reported as a duration of 1, not 0.
        Assert.Equal((CombatResult_Defeat, 0.5f, 1), (result, progress, rules.BattleDuration));
    }

    [Fact]
    public void A_retreat_that_is_confirmed_after_the_last_blow_does_not_undo_the_win()
    {
        Ground.Begin(new(Fighters.Of(OWN), Fighters.Of(FOES)));
        Kill(FOES);
        // Kill has already stepped a frame, so the win stands before the retreat arrives.
        Battle.Retreat();
        Assert.True(Ground.Finish().IsWon);
    }

    [Fact]
    public void A_lesson_goes_from_the_flight_straight_into_a_fight_that_only_the_lesson_ends()
    {
        var lesson = new MsgCombatInitRsp { mode = BATTLE_MODE_TUTORIAL, scene = "field_meadow" };
        lesson.playerHeroes.AddRange(Fighters.Of(OWN));
        lesson.configuredHeros.AddRange(Fighters.Of(FOES));
        Battleground.Number(lesson);
        Battle.HandleLoadBattle(lesson);
        // Nothing here finishes a deployment; the lesson has to reach combat by itself, and the
        // start request count below must stay at zero.
        Ground.Until(() => Battle.IsInCombat);
        Kill(FOES);
        Battle.Retreat();
        Ground.Step(30);
        Assert.Equal((true, 0), (Battle.IsInCombat, Game.Line.Count(MessageId.MSG_COMBAT_START_REQ)));
    }

    [Fact]
    public void A_later_round_begins_with_the_wounds_and_without_the_fallen_of_the_one_before()
    {
        var round = new MsgCombatInitRsp { mode = BATTLE_MODE_PVP, scene = "field_arena" };
        round.playerHeroes.AddRange(Fighters.Of(OWN));
        // Row 9 lies outside the field and comes out as row 3 below, while the valid column 2 is
        // kept.
        round.configuredHeros.AddRange([Fighters.One("Hero_Brann", row: 9), Fighters.One("Hero_Sorrel", column: 2)]);
        // Both sides have a Hero_Brann and a Hero_Sorrel, so state must be matched by side as well
        // as id: the player's Brann stays unhurt, and only the player's Sorrel is left out.
        round.state.Add(new() { ownedBy = Team.TEAM_ENEMY, heroId = "Hero_Brann", maxHp = 900, casualty = 300 });
        round.state.Add(new() { ownedBy = Team.TEAM_FRIEND, heroId = "Hero_Sorrel", defeat = true });
        Battleground.Number(round);
        Battle.HandleLoadBattle(round);
        Ground.Until(() => Battle.IsInDeploy);

        var header = Battle.CreateBattleData();
        Assert.Equal([("Hero_Brann", 0), ("Troop_Boar", 0)], header.playerHeroes.Select(hero => (hero.memHero!.id, hero.casualty)));
        Assert.Equal((900, 300, 3), (header.enemyHeroes[0].maxHp, header.enemyHeroes[0].casualty, header.enemyHeroes[0].row));
        Assert.Equal((2, false), (header.enemyHeroes[1].column, header.opponentUserIdSpecified));
    }

    /// <summary>
    /// Takes ids separated by spaces and fells matching armies on either side. Ids are compared
    /// whole, so Troop_Blank does not also fell Troop_BlankSlinger.
    /// </summary>
    void Kill(string units)
    {
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
            if (units.Split(' ').Contains(army.MyHero.info.id)) army.Die();
        // One frame lets the deaths take effect before the caller asks for a result.
        Ground.Step();
    }
}
