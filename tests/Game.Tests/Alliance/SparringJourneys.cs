/*
 * Plays a friendly fight between two members of a house through the game's own screens. ToTeam
 * walks from the Alliance screen to the team editor, and ToFight goes on from there to the
 * deployment. The test takes this road three times: it turns back at the editor, then at the
 * deployment, and then fights to the end and looks at the replay. Each walk has to begin on the
 * Alliance screen.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Members try their strength against each other.</summary>
public sealed class SparringJourneys : SideBattleTest
{
    [Fact]
    public void A_friendly_fight_takes_and_brings_nothing_and_ends_at_home()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_Pvp).InHouse());
        Home();
        AllianceMgr.OpenAllianceMain("test");
        UntilScreen("Alliance");
        Game.UntilAnswered();
        ToTeam();
        Game.Hand.Back();
        UntilScreen("Alliance");
        Game.UntilAnswered();
        ToFight();
        Game.Click("buttonBack");
        UntilScreen("Alliance");
        Game.UntilAnswered();

        // Read after the two broken-off tries, so the later comparison speaks for the fought
        // battle alone.
        var food = Food;
        ToFight();
        // ToFight has run twice with two taps each: four taps, but two requests.
        Assert.Equal(2, Game.Line.Count(MSG_COMBAT_INIT_REQ));
        Game.StartBattle();
        var verdict = Game.FinishBattle();
        Assert.Equal((true, 0), (verdict.isPvpTestAll, verdict.rewards.Count));
        UntilScreen("CombatReportPvp");
        Settle();
        Game.Click("btnContinue");
        UntilScreen("Alliance");
        Assert.Equal(food, Food);

        ClientContext.Instance.SwitchTo(ContextNodeType.RegionSelect);
        UntilScreen("RegionSelect");
        Settle();
        // BattleId is still that of the fight just ended, which is why the replay's opponent can
        // be held against the verdict.
        BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, CombatMgr.Instance.BattleId);
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_replayState);
        Assert.Equal(verdict.pvpOpponent!.userName, CombatMgr.Instance.GetReportStats().opponentName);
        Game.Click("CombatPause");
        Game.Click("btnLeave");
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();
    }

    void ToTeam()
    {
        Settle();
        // The own house's owner is passed over; without another visible member First throws.
        Press(The<UIAllianceMainView>().Node.GetAllDown<UIAllianceMemberItem>().First(static row => row.Node.ActiveInScene && row.memberInfo is { isOwner: false }).btnTarget);
        Settle();
        Game.Click("buttonChallenge");
        Game.UntilAnswered();
        Settle();
        Press(The<UIAllianceMainView>().btnPvpTestChallenge);
        UntilScreen("BattlePvpTestAllEditTeam");
        Settle();
    }

    /// <summary>The button is tapped twice.</summary>
    void ToFight()
    {
        ToTeam();
        Game.Click("btnFight");
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
    }
}
