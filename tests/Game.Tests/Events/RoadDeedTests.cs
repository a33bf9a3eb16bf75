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
        foreach (var battles in (int[])[1, 2, 3])
        {
            ToSetUp("C1_E1");
            Fight();
            Assert.Equal($"({battles}/3)", Progress);
        }
        Assert.Equal((40, true), (SeasonEventMgr.Instance.GetCurrentActiveness, SeasonEventMgr.Instance.InRecord("Road1")));

        Press(The<GameScreenRegionSelect>().btnBack);
        UntilScreen("Manor");
        Game.Until(() => Sees("notificationMenu"));
        Game.AssertSameAfterLogin();
    }
}
