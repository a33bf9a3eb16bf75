/*
 * Plays long stretches of the tutorial from a new player's first start. One test goes through the
 * first battle to the end of UpgradeAbilityC, the other on to TutorialComplete. On the way they do
 * what an impatient player might: wait, click beside the target, press Back, and have a prompt
 * open behind the story's pages. The lessons must neither break off nor let such input through to
 * what lies behind them.
 */
using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class FirstEveningTests : LessonTest
{
    [Fact]
    public void A_new_player_is_led_through_his_first_battle_and_his_first_level()
    {
        Game.Start();
        Game.Until(() => Current == "OpeningB" && !GameUI.IsTextHidden());
        Game.Step(7200);            // Orrin's first words may stand for two minutes
        Follow(() => Light is not null);
        var neighbour = ButtonMgr.Instance.GetButton("CombatHero_Hero_Tibb")!.Node.Get<Widget>()!;
        // A tenth of the way from corner 0 to corner 2 is still on Tibb's button, but close to its
        // edge.
        Game.Hand.Click(Root.PixelsOf(Vector3.Lerp(neighbour.Corners[0], neighbour.Corners[2], 0.1f)));
        Game.Step(5);
        Assert.NotEqual(CombatAbilityStatus.Casting, ArmyOf("Hero_Tibb").GetCombatStatus().abilityStatus);
        Follow(() => IsInRoadBattle);
        CombatMgr.Instance.AutoBattleMode = true;
        var report = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Victory, report.result);
        Assert.True(Knows("CombatLessonsNew1C"));
        Game.LeaveReport();
        Follow(() => Knows("UpgradeAbilityC"));
        // A mask without a Light is let pass here; only both together would mean that a lesson
        // still holds the player.
        Assert.False(GameUI.IsOpMasked && Light is not null);
    }

    [Fact]
    public void The_first_hour_leads_from_the_opening_to_the_end_of_the_lessons()
    {
        Game.Start();
        Travel(() => Current == "OpeningC");
        var answers = 0;
        // Counts yes and no alike, so zero answers prove that nothing reached the prompt through
        // the pages.
        GameUI.Prompt("Who asks behind the story's pages?", null, (bool _) => answers++);
        Game.Step(60);
        for (var page = 0; page < 3; page++)
        {
            // Pages 0 and 2 are turned with Back, page 1 with a click right on the covered confirm
            // button: two inputs that the prompt might take for an answer.
            if (page == 1) Game.Hand.Click(UiHost.CentreOf(Game.Hand.Find("buttonConfirm")));
            else Game.Hand.Back();
            Game.Step(10);
        }
        Game.Until(() => GameUI.Cover is null, 150);        // both have turned the pages
        Assert.Equal(0, answers);
        Game.Step(10);
        Game.Click("buttonNo");
        Assert.Equal(1, answers);
        Travel(() => !Root.IsSeen);         // he is shown his town
        Game.Hand.Back();
        Game.Step(10);
        // The earlier prompt was answered above, so this one comes from Back, and Root must be
        // seen again for anyone to answer it.
        Assert.Equal((true, true), (GameUI.IsDialogOpened("Prompt"), Root.IsSeen));
        Game.Step(20);
        Game.Click("buttonNo");
        Travel(() => Knows("TutorialComplete"));
        foreach (var lesson in (string[])["OpeningC", "CombatLessonsNew1C", "UpgradeAbilityC", "CombatLessons2B", "PlacingB", "FirstChest"])
            Assert.True(Knows(lesson), lesson);
        Game.Step(300);
        Assert.Equal((false, false), (GameUI.IsOpMasked && Light is not null, GameUI.IsDialogOpened("StreamerPerspective")));
        Game.Click("buttonSettings");
        Game.Until(() => GameUI.CurrentScreen == "PlayerCenter");
    }
}
