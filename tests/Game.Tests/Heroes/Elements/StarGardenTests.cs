/*
 * Plays the talent garden through the interface: talents are planted and raised with points, and
 * replanting gives the points back. ToGarden hands out points and 100 gems in the realm and opens
 * the screen; Plant and Confirm then do one whole errand each and wait for the realm's answer. The
 * tests vary how fast the player clicks and how much time passes, and compare points, levels and
 * gems, twice also with a fresh login.
 */
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class StarGardenTests : LongTableTest
{
    static int Points => Player.GetResource(ResourceType.ResTalentPoint);

    GameScreenPlayerHeroElement Garden => The<GameScreenPlayerHeroElement>();

    [Fact]
    public void Talents_are_planted_in_order_while_the_points_last_and_count_in_battle()
    {
        ToGarden(points: 4);
        Click("Tree_Ember2", "btnUpgrade");
        Assert.True(Shows("Kindling has to grow first."));
        Assert.False(Garden.upgradeAbilityDialog!.Node.Active);

        Plant("Tree_Ember1");
        Click("Tree_Ember2", "btnUpgrade", "btnConfirm");
        Game.UntilAnswered();
        // The two talents have taken three of the four points, and the one left does not pay for
        // the next level.
        Assert.Equal(1, Points);
        Assert.False(Garden.btnConfirm!.Node.Active);
        Assert.True(Says("ELEMENT/LACK_TALENT_POINT"));
        Click("btnCloseSkill");
        Assert.Equal("1/5", Garden.selectArchetypeAbilityInfo!.abilityLevel!.Text);

        Game.AssertSameAfterLogin();
        Game.ToDeploy("C1_E1");
        // The first set is the larger one: the hero may have other abilities, but must have these
        // two.
        Assert.Subset(AbilitiesInBattle(BRANN), new HashSet<string> { "Tree_Ember1", "Tree_Ember2" });
    }

    [Fact]
    public void The_last_point_can_be_spent_straight_after_the_one_before()
    {
        ToGarden(points: 2);
        Click("Tree_Tide1", "btnUpgrade");
        Game.Line.Hold(MessageId.MSG_UPGRADE_PLAYER_ARCHETYPE_TREE_REQ);
        Click("btnConfirm");
        // Comes while the first request is unanswered and must not spend a point: of two points,
        // one is left.
        Click("btnConfirm");
        Game.Line.Release();
        Game.UntilAnswered();
        Assert.Equal(1, Points);
        Click("btnConfirm");
        Game.UntilAnswered();
        Assert.Equal((2, 0), (PlayerHeroElementMgr.GetElementInfo("Tree_Tide1")!.level, Points));
    }

    [Fact]
    public void A_double_click_plants_only_but_whoever_clicks_on_waters_on()
    {
        ToGarden(points: 20);
        Click("Tree_Tide1", "btnUpgrade");
        Game.Hand.DoubleClick(Garden.btnConfirm!.Node);
        Game.UntilAnswered();
        Assert.Equal(1, PlayerHeroElementMgr.GetElementInfo("Tree_Tide1")!.level);
        // The double click above made level 1, its second click being ignored. Here all three
        // clicks count, which makes 1 + 3 = 4.
        Game.Hand.QuickClicks(UiHost.CentreOf(Garden.btnConfirm.Node), 3);
        Game.UntilAnswered();
        Assert.Equal(4, PlayerHeroElementMgr.GetElementInfo("Tree_Tide1")!.level);
    }

    [Fact]
    public void Replanting_is_free_once_a_week_and_costs_gems_in_between()
    {
        ToGarden(points: 3);
        Plant("Tree_Ember1");
        SayNoFirst(() => Click("btnReset"));
        Confirm(GameUI.DIALOG_PROMPT);
        Assert.Equal((3, 100), (Points, Player.gemCurrency));
        // With nothing planted there is nothing to reset, so the button is gone.
        Assert.False(Garden.btnReset!.Node.Active);

        Plant("Tree_Dusk1");
        Assert.Equal("50", Garden.cost!.Text);
        Click("btnReset");
        // The paid reset asks in a dialog of its own, unlike the free one, and takes 50 of the 100
        // gems.
        Confirm("StoreRefreshConfirmation");
        Assert.Equal((3, 50), (Points, Player.gemCurrency));

        // Planted once more, so that there is something to reset when the week is over.
        Plant("Tree_Dusk1");
        Game.Pass(TimeSpan.FromDays(7));
        Game.Until(() => Says("ELEMENT/RESET_IS_FREE"));
        Assert.Equal("0", Garden.cost.Text);
        Click("btnReturn");
        Game.Until(() => GameUI.CurrentScreen != "PlayerElement");
        Game.AssertSameAfterLogin();
    }

    static HashSet<string> AbilitiesInBattle(string unit) =>
        [.. CombatMgr.Instance.PlayerHeroes.Single(fighter => fighter.memHero!.id == unit).abilities.Select(ability => ability.ability)];

    void ToGarden(int points)
    {
        Game.Given(player => player.AtStop("C2_E1").AtLevel(10).With(GameThing.GameTalentPoint, points).With(GameThing.GameGemCurrency, 100));
        Home();
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_ABILITYTREE, true, "tap_building");
        UntilScreen("PlayerElement");
        Settle();
    }

    void Plant(string talent)
    {
        Click(talent, "btnUpgrade");
        // On a talent not yet planted a double click makes one level only, so this plants exactly
        // once.
        Game.Hand.DoubleClick(Garden.btnConfirm!.Node);
        Game.UntilAnswered();
        Click("btnCloseSkill");
    }

    void Confirm(string dialog)
    {
        UntilDialog(dialog);
        Click("buttonConfirm");
        // The points and gems are right only after the realm's answer, so callers may read them at
        // once.
        Game.UntilAnswered();
        Settle();
    }
}
