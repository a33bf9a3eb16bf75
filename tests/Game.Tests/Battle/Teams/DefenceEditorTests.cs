/*
 * One defence line-up is followed through the editor, the deployment field and the save request,
 * and then back into the editor. Defend opens the deployment with a given line-up, OpenEditor goes
 * on from there to the editor, and Switches reads the ability toggles in slot order. The first
 * edit is left by the back button and must vanish; the second is confirmed and must arrive in the
 * message.
 */
namespace Quarnel.Tests;

public sealed class DefenceEditorTests : EditorTest
{
    const string TOWER = "Tower_Beacon";

    List<bool> Switches => World.Root.GetAllDown<UITeamActiveAbilityHelper>().ConvertAll(helper => helper.on!.Active);

    [Fact]
    public void A_tower_and_a_silenced_hero_reach_the_field_and_what_is_abandoned_does_not()
    {
        Game.Given(player => player.AtStop("C3_E1").AtLevel(16).With(TOWER));
        Home();
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Game.Step(60);
        Defend(new() { units = { new() { id = BRANN, row = -1, column = -1 } } });

        OpenEditor();
        Tap(Reserve(SORREL));
        Tap(The<UITeamActiveAbilityHelper>().Node);
        // The drag swaps the two heroes. Brann's ability was switched off in the first slot, so
        // the false must travel with him to the second.
        Drag(Slot(BRANN), Slot(SORREL));
        Assert.Equal([true, false], Switches);
        Tap(Editor.btnBack!.Node);

        OpenEditor();
        Assert.Equal("Brann", Heroes);
        Assert.Equal([true], Switches);
        Tap(The<UITeamActiveAbilityHelper>().Node);
        Tab("structures");
        Tap(Editor.Node.Find("tower_deploy_" + Owned(TOWER))!);
        Assert.True(The<UITowerDeployItem>().select);
        Tap(Editor.btnFight!.Node);

        UntilDeploy();
        Game.Click("buttonStart");
        Game.UntilAnswered();
        var saved = Game.Line.Last<MsgSaveDefenderTeamReq>(MessageId.MSG_SAVE_DEFENDER_TEAM_REQ).defenders!;
        // The message holds the opposite of the switch: an ability that shows false in the editor
        // is sent as activeAbilityOff true.
        Assert.Equal([(BRANN, true), (Owned(TOWER), false)], saved.units.Select(unit => (unit.id, unit.activeAbilityOff)));

        Game.Until(() => GameUI.CurrentScreen == "RegionSelect");
        Defend(saved);
        OpenEditor();
        Assert.Equal([false], Switches);
    }

    static void Defend(DefenderInfo lineUp) =>
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy, new() { Override = lineUp, PVPChapter = 1 });

    void UntilDeploy()
    {
        // The screen name alone is not enough: combat must be in its deploy phase and the deploy
        // manager idle before the edit button is clicked.
        Game.Until(() => GameUI.CurrentScreen == "DefenderDeploy" && CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle);
        Game.Step(60);
    }

    void OpenEditor()
    {
        UntilDeploy();
        Game.Click("buttonEditTeam");
        Game.Step(20);
    }
}
