using System.Numerics;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>A war by hand, from the call to the letter about it.</summary>
public sealed class WarJourneys : SideBattleTest
{
    const string HOME = "Weir Folk";

    static AllianceWarMgr War => AllianceWarMgr.Instance;

    List<UIAllianceWarNode> Places => World.Root.GetAllDown<UIAllianceWarNode>();

    [Fact]
    public void He_calls_a_house_takes_a_place_defends_it_and_leaves_it_while_a_friend_looks_on()
    {
        var rival = Call();
        var friend = Friend();
        var me = Player.m_userId;
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        Assert.Equal(rival, The<GameScreenAllianceWar>().oppAllianceName!.Text);
        Game.Pass(TimeSpan.FromMinutes(2));
        Game.Until(() => War.GetWarInfo()!.WarInProgress == AllianceWarStatus.InProgress);
        Game.Step(60);

        var place = Places.First(place => War.GetNodeData(place.slotType)!.ownerId == 0).slotType;
        Touch(place);
        Press(The<UIAllianceWarNodeTeamView>().btnAttack);
        ToDeploy();
        Game.StartBattle();
        var report = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Victory, report.result);
        Settle();
        Game.Click("buttonConfirm");
        Game.Until(() => GameUI.CurrentScreen == "DefenderDeploy" && CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle);
        Game.Step(120);
        Game.Click("buttonStart");
        Game.UntilAnswered();
        Assert.Equal(place, Game.Line.Last<MsgAllianceWarSaveDefenseTeamReq>(MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_REQ).node);
        UntilHeath();
        friend.Do(() => friend.Until(() => War.GetNodeData(place)!.defenderId == me));

        Touch(place);
        Assert.True(The<UIAllianceWarNodeTeamView>().btnGreyRetreat!.Node.ActiveInScene);
        Game.Pass(TimeSpan.FromMinutes(3));
        Touch(place);
        Press(The<UIAllianceWarNodeTeamView>().btnRetreat);
        Game.Step(30);
        Game.Hand.Click(The<GameDialogPrompt>().Node.Find("buttonConfirm")!);
        Game.UntilAnswered();
        Assert.Equal("", War.GetNodeData(place)!.defenderId);

        Game.Pass(TimeSpan.FromMinutes(28));
        War.RequestWarDetails();
        Game.UntilAnswered();
        Game.Step(60);
        var result = War.GetWarInfo()!.WarInProgress;
        Assert.Contains(result, (AllianceWarStatus[])[AllianceWarStatus.Victory, AllianceWarStatus.FAIL]);
        Press(The<GameScreenAllianceWar>().btnLeave);
        UntilScreen("Alliance");
        Game.UntilAnswered();
        Settle();
        Press(The<UIAllianceMainView>().btnWar);
        Game.UntilAnswered();
        Settle();
        var won = result == AllianceWarStatus.Victory;
        Assert.Equal(UIUtility.GetLocal(won ? "BATTLE_RESULT_VICTORY" : "BATTLE_RESULT_DEFEAT"), The<UIAllianceWarView>().reslutTitle!.Text);
    }

    /// <summary>Somebody of the same house who watches the Heath.</summary>
    Game Friend()
    {
        Game.Realm.Change(Game.Realm.Admit("bert").Account, static turn => turn.Player.AtLevel(20).InHouse(HOME));
        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            bert.Until(() => ChatMgr.Instance.IsWorking);
            ClientContext.Instance.SwitchIn(ContextNodeType.AllianceWarMap);
            bert.Until(() => GameUI.CurrentScreen == "AllianceWarMap" && GameUI.IsIdle);
            bert.UntilAnswered();
            bert.Step(60);
        });
        return bert;
    }

    /// <summary>From the town into the war tab, and out of it with a call. Answers who was called.</summary>
    string Call()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_AllianceWar).InHouse(HOME, AlliancePosition.AlliancePosOfficer));
        Home();
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_ALLIANCE, true, "tap_building");
        UntilScreen("Alliance");
        Game.UntilAnswered();
        Settle();
        Press(The<UIAllianceMainView>().btnWar);
        Game.UntilAnswered();
        Settle();
        var rival = The<UIAllianceWarOpponentItem>();
        var name = rival.allianceName!.Text;
        Press(rival.iconBtn);
        Game.Step(30);
        Game.Hand.Click(The<GameDialogPrompt>().Node.Find("buttonConfirm")!);
        Game.UntilAnswered();
        Settle();
        return name;
    }

    void UntilHeath()
    {
        UntilScreen("AllianceWarMap");
        Game.UntilAnswered();
        Game.Until(() => The<UIAllianceWarNode>() is not null);
        Game.Step(60);
    }

    void Touch(string place)
    {
        var at = Camera.Main!.ToScreen(Places.First(node => node.slotType == place).Node.Position);
        Game.Hand.Click(new Vector2(at.X, at.Y));
        Game.UntilAnswered();
        Settle();
    }
}
