/*
 * Follows players for whom lessons are switched off, already done, or opened late by a victory.
 * Each test sets the player up with Game.Given, enters the town, and compares the current lesson
 * and the locks with what he should find. The daily hint is a lesson too, completed by opening the
 * tasks through ToTasks.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>Players whom the lessons leave alone, or who come to them late.</summary>
public sealed class NoLessonTests : LessonTest
{
    const string DAILY = "MorningTasks";

    void ToTasks()
    {
        // The quest button is inside this menu, which needs its 30 frames to open.
        Game.Click("buttonTopRightMenu");
        Game.Step(30);
        Game.Click("buttonQuest");
    }

    [Fact]
    public void Without_lessons_only_the_daily_hint_comes_and_what_lessons_open_is_open()
    {
        // Has to be decided before the town is entered, where lessons would begin.
        BuiltinConfig.Decide("TutorialEnabled", "false");
        Game.Given(player => player.AtStop("C3_E2"));
        Game.ToCity();
        Game.Step(60);
        Assert.Equal("none", Current);
        Assert.True(DungeonMgr.IsDungeonListEnable());
        // He has not played this lesson; with lessons off it must count as done, or what it opens
        // would stay shut.
        Assert.True(Knows("RuneLessonB"));

        ToTasks();
        Game.Until(() => Knows(DAILY));
        Game.Hand.Back();
        Game.Until(() => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle);
        Game.Step(30);
        Game.Hand.Back();       // closes the menu, which was left open
        // Holds both when the button is gone and when it is merely inactive.
        Game.Until(() => GameUI.Objects!.Node.Find("buttonQuest") is not { ActiveInScene: true });
        Game.Click("buttonBattle");
        Game.Until(() => GameUI.CurrentScreen == "RegionSelect" && GameUI.IsIdle);
        Game.Step(60);
        Game.Click("btnWholeRoad");
        Game.Until(() => GameUI.CurrentScreen == "Campaign" && GameUI.IsIdle);
        Game.Step(30);
        Game.Click("buttonOptions");
        Game.Until(() => GameUI.IsDialogOpened("Options"));
    }

    [Fact]
    public void The_daily_hint_returns_with_the_players_next_day()
    {
        Game.Given(player => player.AtStop("C3_E2"));
        Game.ToCity();
        ToTasks();
        Game.Until(() => Knows(DAILY));
        // The realm must have answered before the restart, or the completed hint might be lost
        // with the client.
        Game.UntilAnswered();
        Game.Restart();
        // A restart on the same day keeps the hint done, which shows that the day below is what
        // brings it back.
        Assert.True(Knows(DAILY));
        Game.Pass(TimeSpan.FromDays(1));
        Game.Restart();
        Assert.False(Knows(DAILY));
    }

    [Fact]
    public void A_town_from_before_the_lessons_is_not_sent_back_to_the_opening()
    {
        // Only the end is reported, none of the lessons before it.
        Game.Given(player => Lessons.Report(player, "TutorialComplete"));
        Game.ToCity();
        Game.Step(60);
        Assert.Equal(("none", false), (Current, GameUI.IsOpMasked));
    }

    [Fact]
    public void Runes_are_open_from_the_victory_at_the_Lock_Gates_on()
    {
        Game.Given(player =>
        {
            player.AtStop("C2_E7").AtLevel(12).With("Rune_Edge1");
            // Strong enough that the battle at C2_E7 is surely won and only the lock is tested.
            foreach (var unit in player.Company) (unit.level, unit.star) = (40, 5);
        });
        Game.ToCity();
        // He owns a rune already, yet must not be advised to use it while runes are locked.
        Assert.Equal((true, false), (PlayerMgr.GetLocalPlayer()!.IsRuneLocked, IsAdvised()));
        Travel(() => CampaignMgr.IsCampaignFinished("C2_E7_Tier1", false));
        Game.UntilAnswered();
        // The victory turns both answers round.
        Assert.Equal((false, true), (PlayerMgr.GetLocalPlayer()!.IsRuneLocked, IsAdvised()));
        Travel(() => Knows("RuneLessonB"));

        static bool IsAdvised() => PlayerMgr.GetLocalPlayer()!.HeroMgr.CanEmployDifferentRunes("Hero_Brann");
    }
}
