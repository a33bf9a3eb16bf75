/*
 * Drives the editor for the player's defence by clicks, drags and the back key, and checks the
 * field, the view and the message that saves it. Each test first calls HomeWithCompany, then
 * Defend, which opens the editor with a given line-up and waits until it is ready. Placement is
 * read through Cells or the armies' positions, and saving through the last request on the line.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class DefenceDeployTests : DeployTest
{
    const string TRAP = "Trap_MoleHole", BARRIER = "Barrier_Brambles";

    /// <summary>
    /// Row and column are -1, which leaves the choice of cells to the editor. Called without units,
    /// it opens an empty defence.
    /// </summary>
    void Defend(params string[] units)
    {
        var lineUp = new DefenderInfo();
        lineUp.units.AddRange(units.Select(id => new DefenderUnit { id = id, row = -1, column = -1 }));
        // The region selection is entered first and given 60 frames, so that the editor opens on
        // top of it.
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Game.Step(60);
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy, new() { Override = lineUp, PVPChapter = 1 });
        UntilDeploy("DefenderDeploy");
    }

    [Fact]
    public void A_defence_is_placed_on_the_far_side_changed_in_its_editor_and_saved_with_mirrored_columns()
    {
        HomeWithCompany("C3_E1");
        Defend(WENNA, BRANN);
        Assert.Equal("Brann 3/2, Wenna 3/3", Cells);
        Assert.Equal(UIUtility.NumFormat(HeroMgr.GetMemHero(WENNA)!.power + HeroMgr.GetMemHero(BRANN)!.power), View.enemyPower!.Text);
        Assert.False(View.costValue!.IsLive || Game.Hand.Find("labelTime").Active);
        Assert.False(View.buttonAutoBattle!.IsLive || View.timeScaleControl!.IsLive);
        Drag(Own(BRANN), 0, 6);

        Game.Click("buttonEditTeam");
        Assert.False(View.deployView!.Active);
        var team = (FortressEditTeamSnapshot)Deploy.editTeamInfoProvider;
        // Sorrel joins in the team editor. On return she gets a free cell, while Brann must still
        // stand at 0/6, where he was dragged.
        team.EditTeam.Add(new(SORREL, false));
        Assert.True(team.TurnForward());
        UntilDeploy("DefenderDeploy");
        Assert.True(View.deployView.Active);
        Assert.Equal("Brann 0/6, Sorrel 2/3, Wenna 3/3", Cells);

        // The first step back raises the question whether to leave, the second declines it.
        Game.Hand.Back();
        Game.Step(30);
        Game.Hand.Back();       // no to the question
        Game.Step(30);
        Assert.True(Battle.IsInDeploy);

        // The point is worked out once, and both clicks follow without a frame between them, like
        // a hasty double tap. No dialog may be left over from the second.
        var save = UiHost.CentreOf(View.buttonStart!.Node);
        Game.Hand.Click(save);
        Game.Hand.Click(save);
        Game.UntilAnswered();
        Assert.False(GameUI.IsAnyDialogOpened);
        var saved = Game.Line.Last<MsgSaveDefenderTeamReq>(MSG_SAVE_DEFENDER_TEAM_REQ).defenders!.units;
        // Columns are saved as 3 minus the column on the field and rows unchanged: Brann at 0/6
        // becomes column 3, row 6, and Sorrel at 2/3 becomes column 1, row 3.
        Assert.Equal([(WENNA, 0, 3), (BRANN, 3, 6), (SORREL, 1, 3)], saved.Select(unit => (unit.id, unit.column, unit.row)));
        Assert.True(Battle.IsIdle);
    }

    [Fact]
    public void A_trap_is_dragged_over_the_spell_grid_and_changes_places_with_a_barrier()
    {
        Game.Given(player => player.With(TRAP).With(BARRIER));
        HomeWithCompany("C4_E1");
        // The structures are picked by the beginning of their ids, from those that the player has
        // ready.
        Defend([BRANN, .. Player.HeroMgr.ReadyStructure.Select(unit => unit.info.id).Where(id => id.StartsWith(TRAP) || id.StartsWith(BARRIER))]);
        var units = CombatObjMgr.Instance.GetAllArmies().FindAll(army => army.IsSpellUnit);
        var (first, second) = (units[0].Position, units[1].Position);
        // The trap stands outside the army grid, so the drags below can only work through the
        // spell grid.
        Assert.False(Deploy.AttackDeployArea!.WorldToGrid(first, out _, checkBoundary: true));

        Grab(units[0]);
        LetGo();        // a finger that slipped
        Grab(units[0]);
        LetGo();
        // Picking up and letting go without moving must change neither the place nor the state,
        // even when done twice.
        Assert.Equal((first, DeployMgr.State.ViewingSpell), (units[0].Position, Deploy.CurrentState));

        Game.Hand.Drag(Pixel(first), Pixel(second));
        Game.Step(5);
        Assert.Equal((second, first), (units[0].Position, units[1].Position));
        Assert.Equal(DeployMgr.State.ViewingSpell, Deploy.CurrentState);
        // Dragging must hand touch control back to the camera when it ends.
        Assert.True(CombatCameraControl.Instance!.TouchControlEnabled);
    }

    [Fact]
    public void An_empty_defence_is_neither_saved_nor_tried()
    {
        HomeWithCompany("C3_E1");
        Defend();
        // Saving and trying out must both be turned down with the same message. Back closes it, so
        // the second button is tested from the same state.
        foreach (var button in (string[])["buttonStart", "buttonTest"])
        {
            Game.Click(button);
            Game.Step(30);
            Assert.Equal("Put at least one hero on the field.", Game.Text("labelContent"));
            Game.Hand.Back();
            Game.Step(30);
        }
        Assert.True(Battle.IsInDeploy);
    }
}
