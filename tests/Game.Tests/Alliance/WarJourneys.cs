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
    public void He_calls_a_house_takes_a_place_defends_it_and_leaves_it()
    {
        var rival = Call();
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        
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

        Touch(place);
        Assert.True(The<UIAllianceWarNodeTeamView>().btnGreyRetreat!.Node.ActiveInScene);
        Game.Pass(TimeSpan.FromMinutes(3));
        Touch(place);
        Press(The<UIAllianceWarNodeTeamView>().btnRetreat);
        Game.Step(30);
        Game.Hand.Click(The<GameDialogPrompt>().Node.Find("buttonConfirm")!);
        Game.UntilAnswered();
        Assert.Equal("", War.GetNodeData(place)!.defenderId);

        Game.Pass(TimeSpan.FromMinutes(40));
        War.RequestWarDetails();
        Game.UntilAnswered();
        Game.Step(60);
        Assert.Contains(War.GetWarInfo()!.WarInProgress, (AllianceWarStatus[])[AllianceWarStatus.Victory, AllianceWarStatus.FAIL]);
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
