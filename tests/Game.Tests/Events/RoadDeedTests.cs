/*
 * Fights battles on the road's first stage and checks what they bring: progress in a daily task,
 * the season's record and the badge at the manor, or the request for a rating on the way home.
 * Inherited steps lead to the map and into battle, and the client's managers supply the values
 * compared.
 */
namespace Quarnel.Tests;

/// <summary>What victories on the road are worth, by real battles.</summary>
public sealed class RoadDeedTests : RoadTest
{
    static string Progress => QuestMgr.Instance.GetQuestItems(QuestType.QUEST_TYPE_DAILY).OfType<UIQuestItemInfo>().Single(quest => quest.questID == "D_Road").progress;

    [Fact]
    public void Three_victories_after_midnight_count_one_by_one_light_the_badge_and_end_a_task_of_the_season()
    {
        Game.Given(player =>
        {
            player.AtStop("C1_E6").AtLevel(4);
            player.Data.campaignHistory.RemoveAll(record => record.name == "C1_E1_Tier1");      // the fifth that the task wants
            foreach (var hero in player.Heroes) player.Train(hero, 5000);
        });
        Home();
        Game.Pass(TimeSpan.FromHours(15));
        Assert.False(QuestMgr.Instance.GetCommonNotice());
        ToMap();
        // Each pair holds the victories expected after the fight and whether it is given up: the
        // second fight is abandoned and leaves the count at 1, so four fights make three
        // victories.
        foreach (var (victories, givesUp) in ((int, bool)[])[(1, false), (1, true), (2, false), (3, false)])
        {
            ToSetUp("C1_E1");
            Fight(givesUp);
            Assert.Equal($"({victories}/3)", Progress);
        }
        Assert.Equal((40, true), (SeasonEventMgr.Instance.GetCurrentActiveness, SeasonEventMgr.Instance.InRecord("Road1")));

        Press(The<GameScreenRegionSelect>().btnBack);
        UntilScreen("Manor");
        Game.Until(() => Sees("notificationMenu"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void On_the_way_home_a_kind_word_is_asked_for_once()
    {
        Home();
        ToMap();
        ToSetUp("C1_E1");
        ToEditor();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Game.StartBattle();
        Game.FinishBattle();
        Game.Line.Push(MessageId.MSG_RATE_APP_RSP, new MsgRateAppRsp { id = "RateGame1" });
        Game.UntilAnswered();
        // Walks home a step at a time, closing dialogs, the battle report and the map as they
        // come. Prompt is looked for before Back is pressed, so that the walk does not close the
        // very dialog it waits for. After 60 tries the loop ends and the check below decides.
        for (var tries = 0; tries < 60 && !GameUI.IsDialogOpened("Prompt"); tries++)
        {
            Game.Step(40);
            if (!GameUI.IsIdle || GameUI.IsDialogOpened("Prompt")) continue;
            if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
            else if (GameUI.CurrentScreen == "CombatReport" && Game.Hand.Find("buttonConfirm").ActiveInScene) Game.Click("buttonConfirm");
            else if (GameUI.CurrentScreen == "RegionSelect") Press(The<GameScreenRegionSelect>().btnBack);
        }
        Game.Step(30);
        Assert.True(Shows(UIUtility.GetLocal("RATEGAME/TITLE")));
        Game.Click("buttonConfirm");
        Game.Step(30);
        Assert.Equal(("http://realm/page/thanks", false), (((QuietHost)Host.Current).LastPage, PlayerMgr.RateAppRequired));
    }
}
