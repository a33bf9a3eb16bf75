using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The quest screen by hand, against the realm.</summary>
public sealed class QuestJourneyTests : TownTest
{
    void ToQuests(string tab)
    {
        if (!Sees("buttonQuest")) Game.Click("buttonTopRightMenu");
        Game.Step(30);
        Game.Click("buttonQuest");
        UntilScreen("Quest");
        Game.UntilAnswered();
        if (Sees(tab + "Off")) Game.Click(tab + "Off");
        Game.Step(30);
    }

    /// <summary>What the row of a quest says; empty if it is not in sight.</summary>
    string Row(string name) => RowOf(name)?.description.Text ?? "";

    UIQuestListItem? RowOf(string name) =>
        World.Root.GetAllDown<UIQuestListItem>().Find(row => row.Node.ActiveInScene && row.nameValue.Text == UIUtility.GetLocal($"QUEST/{name}_NAME"));

    void TapIn(string name, Func<UIQuestListItem, Button> button)
    {
        Game.Hand.Click(button(RowOf(name)!).Node);
        Game.Step(5);
    }

    void CloseGains()
    {
        UntilDialog("GameThingGains");
        Game.Click("btnOkay");
        Game.Until(() => !GameUI.IsAnyDialogOpened);
    }

    [Fact]
    public void Battles_count_at_once_and_their_quest_pays_once()
    {
        Game.Given(player =>
        {
            player.AtStop("C2_E1");
            for (var i = 0; i < 2; i++) Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3);
        });
        Home();
        ToQuests("daily");
        Assert.Contains("(2/3)", Row("D_ROAD"));
        Game.Click("btnClose");
        UntilScreen("Manor");
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", 100);
        Game.Given(player => Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3));
        Assert.True(QuestMgr.Instance.GetCommonNotice());

        ToQuests("daily");
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        Game.Line.LoseReplyTo(MSG_QUEST_COMMIT_REQ);
        TapIn("D_ROAD", row => row.btnClaim);
        CloseGains();
        Game.UntilAnswered();
        Assert.Equal(gold + 400, Player.GetResource(ResourceType.ResGoldCurrency));
        Assert.Equal("", Row("D_ROAD"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_deed_that_pays_a_hero_brings_him_at_once()
    {
        Game.Given(player =>
        {
            player.AtStop("C2_E1");
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E7_Tier1", level: 3);
        });
        Home();
        ToQuests("achievements");
        TapIn("A_C1", row => row.btnClaim);
        CloseGains();
        Game.UntilAnswered();
        Assert.NotNull(HeroMgr.GetUnit("Hero_Lampling1", false));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Two_heroes_go_on_an_errand_and_come_home_wiser()
    {
        Game.Given(player =>
        {
            player.AtStop("C2_E1").With(GameThing.GameGemCurrency, 100);
            foreach (var hero in (string[])["Hero_Brann", "Hero_Pell"])
                if (player.FindUnit(hero) is null) player.AddUnit(hero);
            player.Data.missions[0] = new() { id = "Ember_Walk", state = MissionStateType.MISSION_STATE_TYPE_OPEN };
        });
        Home();
        ToQuests("missions");
        Choose("Ember_Walk", item => item.btnStart);
        foreach (var hero in (string[])["Hero_Brann", "Hero_Pell"])
            Game.Hand.Click(World.Root.GetAllDown<UIMissionHeroItem>().Find(item => item.Node.ActiveInScene && item.heroID == hero)!.Node);
        Assert.Equal(("[00ff00]2/2", "+20%"), (The<UIMissionSelectHeroView>().labelSelectInfo.Text, The<UIMissionSelectHeroView>().labelBonus.Text));
        Game.Hand.Click(The<UIMissionSelectHeroView>().btnOkay.Node);
        Game.UntilAnswered();
        Assert.True(QuestMgr.Instance.IsInMissionProgress("Hero_Pell"));
        Game.AssertSameAfterLogin();

        Choose("Ember_Walk", item => item.btnProgress);
        Assert.Equal("70", The<UIMissionProgressView>().labelCost.Text);
        Game.Hand.Click(The<UIMissionProgressView>().btnClaim.Node);
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        UntilDialog("MissionComplete");
        Assert.Equal((2, 30), (The<GameDialogMissionComplete>().heroItemRoot.Node.Children.Count, Player.gemCurrency));
        Assert.True(HeroMgr.GetMemHero("Hero_Brann")!.exp > 0);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refused_errand_leaves_the_screen_usable()
    {
        Game.Given(player => player.AtStop("C2_E1"));
        Home();
        ToQuests("missions");
        var mission = QuestMgr.Instance.GetQuestItems(QuestType.QUEST_TYPE_MISSION).OfType<UIMissionItemInfo>().First(item => item.heroSlot == 1);
        Game.Line.Refuse(MSG_MISSION_OPERATION_REQ, ErrorCode.HERO_LOCKED);
        QuestMgr.Instance.MissionStart(mission.questID, ["Hero_Brann"]);
        Game.UntilAnswered();
        Game.Click("btnClose");
        UntilScreen("Manor");
        ToQuests("missions");
        Assert.False(The<GameScreenQuest>().updatingRoot.Active);
        Assert.Equal(4, World.Root.GetAllDown<UIMissionItem>().Count(item => item.Node.ActiveInScene));
    }

    void Choose(string mission, Func<UIMissionItem, Button> button)
    {
        var name = UIQuestBaseItem.NameOf(QuestMgr.Instance.GetQuestItems(QuestType.QUEST_TYPE_MISSION).Find(item => item.questID == mission)!);
        Game.Hand.Click(button(World.Root.GetAllDown<UIMissionItem>().Find(item => item.Node.ActiveInScene && item.nameValue.Text == name)!).Node);
        Game.Step(30);
    }
}
