/*
 * Replays are checked here on two sides: a second player who owns none of the units must see the
 * same battle, and a replay opened in the town must lead back to the town. The first test records
 * the live fight in a Chronicle, takes the replay data out of the message that ended it, and
 * compares that record with what bert watches. ChooseCompany writes the campaign team beforehand,
 * so it runs after the city is reached and before the deployment that uses the team.
 */
namespace Quarnel.Tests;

public sealed class SharedReplayTests : GameTest
{
    static readonly string[] COMPANY = ["Hero_Wenna", "Hero_Pell", "Troop_KilnHand", "Spell_0001"];

    [Fact]
    public void A_player_who_owns_none_of_its_units_sees_the_same_battle()
    {
        Game.Given(player =>
        {
            player.AtStop("C1_E7").AtLevel(30).With(GameThing.GameFoodCurrency, 50);
            foreach (var unit in COMPANY) player.With(unit);
        });
        Game.ToCity();
        ChooseCompany();
        Game.ToDeploy("C1_E7");
        var battle = new Chronicle();
        // The chronicle has to listen before StartBattle, or the opening commands would be missing
        // from the comparison.
        CommandRunner.Instance.onCommandProcessed += battle.Note;
        Game.StartBattle();
        Game.Step(150);
        Battleground.CastSpell(0);
        Game.FinishBattle();
        battle.Close();
        var sent = Game.Line.Last<MsgCombatEndReq>(MessageId.MSG_COMBAT_END_REQ);
        var spell = sent.replayData!.header!.playerHeroes.Single(fighter => fighter.memHero!.id.StartsWith("Spell"));
        // A damage command that names the spell as attacker proves that the cast hit something;
        // otherwise the comparison could pass without testing the spell.
        Assert.Contains(sent.replayData.commands, command => command.body?.cmdArmyTakeDamage?.attackerId == spell.heroId);
        Game.Restart();

        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            // This is the precondition of the test: with no such unit on bert's side, the replay
            // has to live on the battle's own data.
            Assert.All(sent.replayData.header.playerHeroes, fighter => Assert.Null(HeroMgr.GetUnit(fighter.memHero!.id, false)));
            bert.Until(() => CombatMgr.Instance.IsIdle);
            BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, sent.battleId);
            var replay = new Battleground(World.Current).Watch();

            Assert.Null(battle.DifferenceTo(replay));
            Assert.Empty(Replays.FailedChecks(sent.replayData, replay));
            Assert.Equal("anna", CombatMgr.Instance.GetCombatReplayInfo().attackerName);
            Assert.Equal("mus_boss", SceneInfo.GetBattleMusic());
            CombatMgr.Instance.Leave();
            bert.UntilCity();
        });
    }

    [Fact]
    public void Whoever_watches_a_battle_from_the_town_comes_back_to_it()
    {
        Game.ToCity();
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Game.Until(static () => GameUI.CurrentScreen == "RegionSelect" && GameUI.IsIdle);
        Game.ToDeploy("C1_E1");
        Game.StartBattle();
        Game.FinishBattle();
        var battle = CombatMgr.Instance.BattleId;
        // The battle was started from the region screen, so the town is put on top of the stack
        // before the replay is asked for.
        ClientContext.Instance.SwitchIn(ContextNodeType.Manor);
        Game.UntilCity();

        BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, battle);
        Game.Until(static () => CombatMgr.Instance.State == CombatMgr.k_replayState);
        CombatMgr.Instance.Leave();
        Game.UntilCity();
        Assert.Equal(ContextNodeType.Manor, ClientContext.Instance.GetStackTopType());
    }

    static void ChooseCompany()
    {
        var player = PlayerMgr.GetLocalPlayer()!;
        var heroes = player.HeroMgr;
        var team = new TeamBaseInfo();
        foreach (var unit in heroes.ReadyHeroes.Concat(heroes.ReadyTroops).Concat(heroes.ReadySpell))
            if (COMPANY.Contains(unit.Def!.id)) team.AddUnit(new(unit.info.id, false));
        player.Teams.UpdateBattleTeams(BattleTeamType.BattleTeam_Campaign, team, true, null);
    }
}
