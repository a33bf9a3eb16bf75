/*
 * The campaign team editor is tested through clicks, drags and holds, with the slots, the power
 * label and the Company behind the screen as witnesses. Most tests start with HomeAt, which sets
 * the player's level and grants a hero, a boar and a spell, and then call Edit with the starting
 * team. The level matters because it decides how many hero slots are open: the fourth opens at
 * level 6. The last two tests cover the editors of other attacks and the two-level tabs on their
 * own.
 */
using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class EditorTests : EditorTest
{
    void HomeAt(int level)
    {
        Game.Given(player => player.AtLevel(level).With(WENNA).With(BOAR).With(SPELL));
        Home();
    }

    [Fact]
    public void A_click_adds_and_removes_and_the_power_follows()
    {
        HomeAt(8);
        Edit(BRANN);
        // The double click must add Wenna once; if both clicks counted, the second would take her
        // out again.
        Game.Hand.DoubleClick(Reserve(WENNA));
        Assert.True(Reserve(WENNA).Get<UIBattlePlayerHeroItem>()!.selectedObj!.Active);
        Tab("troops");
        foreach (var boar in AllOwned(BOAR)) Tap(Reserve(boar));
        Tap(Editor.grideSpellSelected!.Node.Find("addbtn")!);       // leads to the spells
        Tap(Reserve(Owned(SPELL)));

        Assert.Equal(("Brann Wenna", "Boar Boar"), (Heroes, Troops));
        string[] members = [BRANN, WENNA, .. AllOwned(BOAR), Owned(SPELL)];
        Assert.Equal("Power: " + UIUtility.NumFormat(members.Sum(id => HeroMgr.GetMemHero(id)!.power)), Editor.labelPower!.Text);

        Tap(Editor.grideSpellSelected.Node.Children[0]);
        // Two boars are in the team and one must stay, so the double click counts as a single
        // removal.
        Game.Hand.DoubleClick(Editor.grideTroopSelected!.Node.Children[0]);
        // The spells were open before; the click on a troop slot has turned the reserve to the
        // troops.
        Assert.Equal("troops", Editor.tabMgr.currentTabFilter);
        Tap(Slot(BRANN));
        // A tap in the reserve on a unit that is already in the team takes it out.
        Tap(Reserve(WENNA));
        Assert.Equal(("", "Boar"), (Heroes, Troops));
        Assert.Equal("Power: " + UIUtility.NumFormat(HeroMgr.GetMemHero(Owned(BOAR))!.power), Editor.labelPower.Text);
    }

    [Fact]
    public void A_double_click_takes_out_one_but_whoever_clicks_on_the_next_as_well()
    {
        HomeAt(6);
        Edit(BRANN, SORREL, WENNA, MAREN);
        // The point is kept, not the node: when Brann leaves, the others move up and the next hero
        // lies under the same spot.
        var first = UiHost.CentreOf(Slot(BRANN));
        Game.Hand.DoubleClick(first);
        Assert.Equal("Sorrel Wenna Maren", Heroes);
        // Nine quick clicks take out two of the three heroes left, Sorrel and Wenna, so not every
        // click counts.
        Game.Hand.QuickClicks(first, 9);
        Assert.Equal("Maren", Heroes);
    }

    [Fact]
    public void A_drag_swaps_and_one_that_ends_on_no_slot_removes()
    {
        HomeAt(6);
        Edit(BRANN, SORREL, WENNA, MAREN);
        Drag(Slot(BRANN), Slot(MAREN));
        Assert.Equal("Maren Sorrel Wenna Brann", Heroes);

        Drag(Slot(BRANN), Reserve(WENNA));      // over all the others
        // The drag ends near a corner of the screen, away from slots and reserve, and removes
        // Sorrel just as the drop on the reserve removed Brann.
        Drag(Slot(SORREL), new Vector2(Screen.Width - 20, 20));
        Assert.Equal("Maren Wenna", Heroes);
        // The search includes inactive nodes, so a drag picture that is merely hidden would fail
        // the test too.
        Assert.Null(World.Root.GetDown<UIDragHeroTempView>(inactiveToo: true));
    }

    [Fact]
    public void A_screen_that_goes_in_the_middle_of_a_drag_leaves_nothing_floating()
    {
        HomeAt(1);
        Edit(BRANN, SORREL);
        Touch(InputKind.Down, Slot(BRANN), frames: 2);
        // No Up follows, so the drag is still open when the screen goes.
        Touch(InputKind.Move, Slot(SORREL), frames: 2);
        Assert.NotNull(The<UIDragHeroTempView>());

        ClientContext.Instance.SwitchOutParam(new());
        UntilScreen("Manor");
        Assert.Null(World.Root.GetDown<UIDragHeroTempView>(inactiveToo: true));
        // The unfinished drag over Sorrel must not have swapped the two.
        Assert.Equal([BRANN, SORREL], Team.HeroIdList);
    }

    [Fact]
    public void Holding_shows_the_tip_and_is_no_click()
    {
        HomeAt(8);
        Edit(BRANN, Owned(BOAR), Owned(SPELL));
        var power = Team.Power;
        var tip = GameUI.Common!.popHeroPanel!;
        Node[] units = [Slot(BRANN), Reserve(WENNA), Editor.grideTroopSelected!.Node.Children[0], Editor.grideSpellSelected!.Node.Children[0]];
        foreach (var (unit, design) in units.Zip([BRANN, WENNA, BOAR, SPELL]))
        {
            // After 10 frames the hold is still too short for the tip; after 30 in all it must
            // show the name of the unit held.
            Touch(InputKind.Down, unit, frames: 10);
            Assert.False(tip.IsLive);
            Game.Step(20);
            Assert.Equal(UIUtility.GetLocal(HeroMgr.GetDef(design)!.DisplayName), The<UIPopOpponentHeroPanel>().labelName!.Text);
            Touch(InputKind.Up, unit, frames: 30);
            Assert.False(tip.IsLive);
        }
        // If any of the four holds had counted as a click, a unit would have joined or left and
        // changed the power.
        Assert.Equal(power, Team.Power);
    }

    [Fact]
    public void A_locked_slot_names_its_level_and_is_new_from_then_until_it_is_filled()
    {
        HomeAt(1);
        Edit(BRANN, SORREL, WENNA);
        // At level 1 the three open slots are full, so the tap on Maren must change nothing.
        Tap(Reserve(MAREN));
        Assert.Equal("Brann Sorrel Wenna", Heroes);
        Assert.Equal("Level 6", HeroSlots[3].labelLock!.Text);
        Tap(HeroSlots[3].btnLock!.Node);
        Assert.True(ShowsText("UNIT/SLOT_LOCK_TIP", 6));
        Assert.False(Shows("Level 0"));
        Tap(Editor.btnGuardianLock!.Node);
        Assert.True(ShowsText("MINIBOSS/NEED_ALLIANCE"));

        // The level is raised in the realm, not in the client, so the restart is needed before the
        // player sees the fourth slot open.
        Game.Realm.Change(Player.m_userId, turn => turn.Player.AtLevel(6).DropAllNews());
        Game.Restart();
        UntilScreen("Manor");
        Edit(BRANN, SORREL, WENNA);
        Assert.True(HeroSlots[3].newLabel!.ActiveInScene);
        Tap(Reserve(MAREN));
        // The second tap takes Maren out again: the slot is empty at the check, yet must no longer
        // count as new.
        Tap(Reserve(MAREN));
        Assert.False(HeroSlots[3].newLabel!.ActiveInScene || HeroSlots[3].btnLock!.IsLive);
    }

    [Fact]
    public void The_troops_tab_tells_of_a_free_troop_only_while_there_is_room_for_it()
    {
        HomeAt(1);
        var troops = HeroMgr.GetAllUnit(UnitClass.TROOP)!.ConvertAll(troop => troop.info.id);
        // Two troops leave one place free at level 1, so the tab has its notice; with three the
        // notice must go.
        Edit([BRANN, .. troops[..2]]);
        Assert.True(Editor.Node.Find("troopsNotice") is not null);
        // The new team is handed straight to the open screen, past Edit, so the Team field still
        // holds the earlier one.
        Editor.OnOpen(TeamOf([BRANN, .. troops[..3]]));
        Assert.Null(Editor.Node.Find("troopsNotice"));
    }

    [Fact]
    public void A_team_without_a_hero_or_a_troop_or_with_a_twin_does_not_set_out()
    {
        HomeAt(1);
        Edit();
        AssertRefused("ERROR/CAMPAIGN_NO_COMMANDER");
        Tap(Reserve(BRANN));
        AssertRefused("ERROR/CAMPAIGN_NO_TROOP");
        Tab("troops");
        Tap(Reserve(Owned(BOAR)));

        // The twin is put straight into the list, past the checks of a tap, so that the refusal
        // has to come from the fight button. It has another id but the same design.
        Team.EditTeam.Add(new(BRANN + "#2", false));
        Tap(Editor.btnFight!.Node);
        Assert.True(ShowsText("ERROR/EDIT_TEAM_SELECT_UNIT_UNIQUE", UIUtility.GetLocal(HeroMgr.GetProfessionLoc(HeroMgr.GetDef(BRANN)!))));
        Assert.Equal(0, Team.Confirmed);

        // The twin stands at index 1, behind Brann.
        Team.EditTeam.RemoveAt(1);
        Assert.False(Team.HeroSelected(BRANN + "#2"));
        Tap(Editor.btnFight.Node);
        Assert.Equal(1, Team.Confirmed);

        void AssertRefused(string why)
        {
            Tap(Editor.btnFight!.Node);
            Game.Until(() => GameUI.IsAnyDialogOpened && GameUI.IsIdle);
            Assert.True(ShowsText(why));
            // The dialog must be closed before the next tap can reach the editor.
            GameUI.CloseDialog(GameUI.GetCurDialogName()!);
            UntilScreen("BattlePveEditTeam");
        }
    }

    [Fact]
    public void Who_serves_elsewhere_or_has_fallen_cannot_be_taken()
    {
        HomeAt(1);
        Edit(BRANN, SORREL, "Hero_Kesh", WENNA + "@7");
        // The other two ids are dropped when the team opens; the heroes before them stay.
        Assert.Equal([BRANN, SORREL], Team.HeroIdList);

        Team.Used = [SORREL];
        // Wenna has 9000 of 10000 health left but is marked as defeated, and that alone must bar
        // her. Brann's 2500 comes back below as 0.25.
        Team.AddHeroState([new() { id = WENNA, hpRate = 9000, defeat = true }, new() { id = BRANN, hpRate = 2500 }]);
        // Opening the screen anew applies the used list, which throws Sorrel out of the team she
        // was in.
        Editor.OnOpen(Team);
        Game.Step(10);
        Tap(Reserve(SORREL));
        Tap(Reserve(WENNA));
        Assert.Equal([BRANN], Team.HeroIdList);
        Assert.Equal(0.25f, Team.GetBattleInfo(BRANN)!.hpRate);
        Assert.Equal(SORREL, Team.GetReserveUnits(UnitClass.HERO)[^1].id);
    }

    [Theory]
    [InlineData("BattleTestPvpEditTeam", "BattlePvpEditTeam")]
    [InlineData("BattleAllianceWarEditTeam", "BattleAllianceWarEditTeam")]
    public void Attacks_elsewhere_have_the_same_editor(string asked, string screen)
    {
        HomeAt(8);
        ContextUI.SwicthScreenWithDefaultSnapshot(asked, doTrans: false, forceToTab: 0);
        UntilScreen(screen);
        Game.Step(20);
        var before = Heroes;
        Tap(Reserve(WENNA));
        // Trim takes away the leading space that is left when the team was empty before.
        Assert.Equal($"{before} Wenna".Trim(), Heroes);
    }

    [Fact]
    public void Tabs_in_two_levels_open_at_the_first_toggle_that_is_not_locked()
    {
        HomeAt(1);
        var board = Layouts.Make("TeamChoices", GameUI.Objects!.Node);
        var tabs = board.GetDown<MgrEditTeamToggle>()!;
        var toggles = board.GetAllDown<UIEditTeamToggle>();
        tabs.toggleGroups[0].toggles = [.. toggles[..2]];
        tabs.toggleGroups[1].toggles = [.. toggles[2..]];
        var heard = new List<string?>();
        tabs.OnEditTeamToggleChange = heard.Add;
        tabs.OnEditTeamLockClick = id => heard.Add("locked " + id);
        // Groups, handlers and toggles are in place before Init; the locks come after it.
        tabs.Init();
        tabs.SetLock("heroes", true);
        tabs.SetLock("structures", true);

        foreach (var button in (string[])["defenceOff", "attackOff", "heroesLock"]) board.Find(button)!.Get<Button>()!.OnClick.Raise();
        // The defence group has no open toggle to offer, so null is reported. The attack group
        // passes over the locked heroes to the troops, and the lock itself reports a click without
        // changing tabs.
        Assert.Equal([null, "troops", "locked heroes"], heard);
        Assert.False(toggles[2].Node.Active);
    }
}
