/*
 * Begins at single later lessons instead of playing all the way to them. GoTo prepares the player
 * for a lesson and is called before the game starts; Travel or Follow then leads on until a
 * condition holds. Other tests set the stop and level themselves or start anew. Several let the
 * player stray, by changing the screen or going ahead alone, and check that the lessons find him
 * again.
 */
namespace Quarnel.Tests;

public sealed class LaterLessonTests : LessonTest
{
    [Fact]
    public void A_spell_is_taken_along_and_dragged_onto_the_field()
    {
        GoTo("SpellLessonA");
        Game.ToCity();
        Travel(() => Knows("SpellLessonA"));
        Travel(() => TActionDrag.IsWorking);
        var spell = CombatMgr.Instance.spellBots[0];
        // The drag is asked for but not yet made, so a spell that had fired by now would owe
        // nothing to it.
        Assert.False(spell.HasFireAbility);
        Travel(() => spell.HasFireAbility);
        Game.Step(10);
        Assert.False(TActionDrag.IsWorking);
        Game.FinishBattle();
        Assert.True(Knows("SpellLessonB"));
    }

    [Fact]
    public void The_first_rune_finds_its_hero()
    {
        GoTo("RuneLessonA");
        Game.Given(player =>
        {
            for (var i = 0; i < 20; i++) player.GiveRune("Rune_Hearth5");       // better ones come first in the list
        });
        Game.Start();
        Travel(() => Knows("RuneLessonB"));
        // The rune's change must be answered by the realm before it is counted here and compared
        // with the state after a new login.
        Game.UntilAnswered();
        Assert.Single(HeroMgr.GetUnit("Hero_Brann", false)!.info.runes);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_first_tower_is_introduced_when_its_level_is_reached()
    {
        GoTo("TowerUnlock");
        Game.Start();
        Travel(() => Knows("TowerUnlock"));
        Assert.Equal(16, PlayerMgr.LocalPlayerLevel);
    }

    [Fact]
    public void Whoever_holds_the_ground_by_the_road_is_met_and_followed()
    {
        GoTo("PvpLessonB");
        Game.Start();
        Game.Until(() => GameUI.CurrentScreen == "Manor");
        GameUI.OpenDialog("Options", PlayerMgr.Instance);       // opened before the screen grew dark
        Game.Step(60);
        GameUI.CloseDialog("Options");
        Follow(() => GameUI.CurrentScreen == "RegionSelect" && Light is not null);
        // Moves the map to region 3 while a lesson is pointing at something, so the lesson has to
        // cope with a view it did not choose.
        World.Root.GetDown<GameScreenRegionSelect>()!.ForceMoveToRegion(3);
        Game.Step(60);
        Travel(() => Knows("PvpLessonB"));
        Travel(() => Knows("PvpLessonDefenseB"));
    }

    [Fact]
    public void Whoever_gets_away_from_a_lesson_hears_the_next_all_the_same_and_that_one_again()
    {
        GoTo("FirstChest");
        Game.Start();
        Follow(() => GameUI.CurrentScreen == "LuckTree");
        // Leaves the Luck Tree in the middle of its lesson. TutorialComplete is reached all the
        // same, but FirstChest stays unknown and therefore comes round again.
        ClientContext.Instance.SwitchTo(ContextNodeType.RegionSelect);
        Travel(() => Knows("TutorialComplete"));
        Assert.False(Knows("FirstChest"));
        Travel(() => Current == "FirstChest");
    }

    [Fact]
    public void Whoever_wins_the_first_stop_before_he_is_led_there_goes_on_with_what_comes_after_it()
    {
        Game.Start();
        Follow(() => Current == "CombatLessonsNew1A" && Light is not null);
        // The player opens the map himself before the lesson has led him there.
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        Travel(() => Current == "UpgradeAbilityA");
        Assert.Equal("C1_E2", NextStop);
        // One start request in all shows that the stop was not fought a second time for the
        // lesson's sake.
        Assert.Equal(1, Game.Line.Count(MessageId.MSG_COMBAT_START_REQ));
    }

    [Fact]
    public void The_Luck_Tree_is_shown_as_soon_as_it_is_open()
    {
        Game.Given(player => player.AtStop("C1_E6").With(ItemMgr.CHEST_SILVER_KEY));
        Game.Start();
        Game.UntilCity();
        Game.Step(60);
        // The stop and the silver key alone start no lesson. Only the level is added before the
        // restart, so it is the level that was missing.
        Assert.Equal(("none", false), (Current, Knows("FirstChest")));

        Game.Given(player => player.AtLevel(5));
        Game.Restart();
        Follow(() => GameUI.CurrentScreen == "LuckTree");
    }
}
