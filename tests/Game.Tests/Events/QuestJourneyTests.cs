/*
 * Claims quests, follows them to their screens and sends heroes on errands, after the player has
 * been prepared through Game.Given. Deeds are mostly entered with Quests.Note instead of being
 * done; then ToQuests opens a list, and TapIn or Choose presses a button in one row. Claim also
 * clears the dialogs that follow a reward. Some tests refuse, hold or lose a message on the line,
 * to see that rewards and errands still come out right. Forge goes round the screen and sends its
 * orders directly.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The quest screen by hand, against the realm.</summary>
public sealed class QuestJourneyTests : QuestScreenTest
{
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
        // No battle is fought here, so the client and the realm are each told of the same third
        // victory: 2 + 1 reaches the 3 that D_ROAD asks for, and the notice has to light up before
        // the quest screen is opened again.
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_CAMPAIGN, new("C1_E1_Tier1", 100));
        Game.Given(player => Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3));
        Assert.True(QuestMgr.Instance.GetCommonNotice());

        ToQuests("daily");
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        Game.Line.Refuse(MSG_QUEST_COMMIT_REQ, ErrorCode.QUEST_NOT_COMPLETE);
        TapIn("D_ROAD", row => row.btnClaim);
        Game.UntilAnswered();
        Assert.False(GameUI.IsDialogOpened("GameThingGains"));
        Game.Line.LoseReplyTo(MSG_QUEST_COMMIT_REQ);
        TapIn("D_ROAD", row => row.btnClaim);
        CloseGains();
        Game.UntilAnswered();
        // One payment of 400 after a refused claim and one whose reply was lost: the first must
        // pay nothing, the second must not pay twice.
        Assert.Equal(gold + 400, Player.GetResource(ResourceType.ResGoldCurrency));
        Assert.Equal("", Row("D_ROAD"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_last_claim_of_the_day_completes_the_day_itself()
    {
        Game.Given(player =>
        {
            player.AtRoadsEnd();
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3, count: 10);
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_USEITEM, "Minor_XP_Hero", count: 2);
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_USEITEM, "ChestBronzeKey");
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_UPGRADERUNE, level: 2, count: 2);
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_PVPMATCH, "attack", count: 2);
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_FORTUNETELLER);
        });
        Home();
        ToQuests("daily");
        // Eight tasks are claimed first. The deed for D_TEACH is then done but not yet claimed,
        // and D_ALL still offers no button: it waits for the claims, not for the deeds.
        foreach (var quest in (string[])["D_ROAD", "D_LONGROAD", "D_CLEAN", "D_OIL", "D_KEY", "D_RUNE", "D_ARENA", "D_WISH"]) Claim(quest);
        Game.Given(player => Quests.Note(player, GameEventType.GAME_EVENT_TYPE_HEROSKILL));
        Assert.False(RowOf("D_ALL")!.btnClaim.Node.Active);
        Claim("D_TEACH");
        var gems = Player.gemCurrency;
        Claim("D_ALL");
        Assert.Equal(gems + 25, Player.gemCurrency);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_tasks_of_the_day_are_no_news_before_the_road_has_opened_them()
    {
        Game.Given(player => Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3, count: 3));
        Home();
        // The three victories are on record in both checks; what changes the answer is the
        // player's stop on the road.
        Assert.False(QuestMgr.Instance.IsNotice(QuestType.QUEST_TYPE_DAILY));
        Game.Given(player => player.AtStop("C2_E1"));
        Assert.True(QuestMgr.Instance.IsNotice(QuestType.QUEST_TYPE_DAILY));
    }

    [Theory]
    [InlineData("D_ROAD", "Manor", "")]
    [InlineData("D_KEY", "LuckTree", "")]
    [InlineData("D_WISH", "LuckTree", "")]
    [InlineData("D_TEACH", "Hero", "main")]
    [InlineData("D_RUNE", "Hero", "runes")]
    public void A_quest_leads_to_where_it_is_done(string quest, string screen, string tab)
    {
        Game.Given(player => player.AtRoadsEnd());
        Home();
        ToQuests("daily");
        TapIn(quest, row => row.btnShow);
        UntilScreen(screen);
        // The arrow belongs to the case that leads to the manor and must be missing in the others.
        // It also has to vanish once the player turns to another screen.
        Assert.Equal(screen == "Manor", World.Root.GetDown<RoadArrow>() is not null);
        if (screen == "Manor")
        {
            Game.Click("buttonSettings");
            UntilScreen("PlayerCenter");
            Game.Step(2);
            Assert.Null(World.Root.GetDown<RoadArrow>());
        }
        if (tab == "") return;
        Game.Step(40);
        var page = The<GameScreenHero>();
        Assert.Equal(tab, page.tabMgr.currentTabFilter);
        // Both sides must agree: for the runes tab the panel is open and filled, for the main tab
        // it is not. The menu items are counted only when the panel is in the scene.
        Assert.Equal(tab == "runes", page.runesPanel!.Node.ActiveInScene && page.runesPanel.gridMenus.Node.GetAllDown<UIRuneMenuItem>().Count > 0);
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
    public void What_the_realm_gives_counts_here_as_there()
    {
        Home();
        Game.Realm.Change(Player.m_userId, turn => turn.Player.With("Acorn", 3).With("Stone_Troop_Boar", 5).With("Hero_Tibb").GiveRune("Rune_Edge5"));
        // The gifts were made on the realm, so progress is read here after the client has asked
        // for news and been answered.
        PlayerMessage.SendUpdateRealTimeReq();
        Game.UntilAnswered();
        Assert.Equal((3, 5, 1), (Progress("A_Acorns"), Progress("A_Beams"), Progress("A_RuneBag")));
        Game.AssertSameAfterLogin();

        static int Progress(string quest) => QuestMgr.Instance.GetQuestNode(quest)!.progress;
    }

    [Fact]
    public void Two_heroes_go_on_an_errand_and_come_home_wiser()
    {
        Game.Given(player =>
        {
            player.AtStop("C2_E1").With(GameThing.GameGemCurrency, 100);
            foreach (var hero in (string[])["Hero_Brann", "Hero_Pell"])
                if (player.FindUnit(hero) is null) player.AddUnit(hero);
            player.Data.missions.Clear();
            foreach (var errand in (string[])["Ember_Walk", "Tide_Errand"]) player.Data.missions.Add(new() { id = errand, state = MissionStateType.MISSION_STATE_TYPE_OPEN });
        });
        Home();
        ToQuests("missions");
        Choose("Ember_Walk", item => item.btnStart);
        // The count of 2/2 below shows that the second click of a double click does not send the
        // hero back.
        foreach (var hero in (string[])["Hero_Brann", "Hero_Pell"]) Game.Hand.DoubleClick(Traveller(hero));
        Assert.Equal(("[00ff00]2/2", "+20%"), (The<UIMissionSelectHeroView>().labelSelectInfo.Text, The<UIMissionSelectHeroView>().labelBonus.Text));
        // The first order is held on the line while the second errand is filled. Hero_Pell is
        // already named in the held order, so tapping him must not put him in the second one as
        // well: the realm refuses a hero who is away, as the forged orders below show.
        Game.Line.Hold(MSG_MISSION_OPERATION_REQ);
        Game.Hand.Click(The<UIMissionSelectHeroView>().btnOkay.Node);
        Game.Step(3);
        Game.Hand.Click(RowOfErrand("Tide_Errand").btnStart.Node);
        Game.Step(3);
        foreach (var hero in (string[])["Hero_Pell", "Hero_Maren"]) Game.Hand.Click(Traveller(hero));
        Game.Hand.Click(The<UIMissionSelectHeroView>().btnOkay.Node);
        Game.Step(3);
        Game.Line.Release();
        Game.UntilAnswered();
        Assert.True(RowOfErrand("Ember_Walk").progressRoot.Active && RowOfErrand("Tide_Errand").progressRoot.Active);
        Game.AssertSameAfterLogin();

        Game.Restart();
        ToQuests("missions");
        Choose(QuestMgr.Instance.GetQuestItems(QuestType.QUEST_TYPE_MISSION)[^1].questID, item => item.btnStart);
        Game.Hand.Click(Traveller("Hero_Pell"));
        Assert.StartsWith("0/", The<UIMissionSelectHeroView>().labelSelectInfo.Text);
        Game.Hand.Click(The<UIMissionSelectHeroView>().btnClose.Node);
        Game.Step(10);
        Assert.StartsWith("59 min", RowOfErrand("Ember_Walk").timeValue.Text);

        Choose("Ember_Walk", item => item.btnProgress);
        // Finishing early costs 70 of the 100 gems given above, which leaves the 30 checked once
        // the errand is complete.
        Assert.Equal("70", The<UIMissionProgressView>().labelCost.Text);
        SayNoFirst(() => Game.Hand.Click(The<UIMissionProgressView>().btnClaim.Node));
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        UntilDialog("MissionComplete");
        Assert.Equal((2, 30), (The<GameDialogMissionComplete>().heroItemRoot.Node.Children.Count, Player.gemCurrency));
        Assert.True(HeroMgr.GetMemHero("Hero_Brann")!.exp > 0);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Forged_orders_are_refused_in_words_and_leave_the_screen_usable()
    {
        Game.Given(player =>
        {
            // The first two places in the list are overwritten: one errand is open, the other
            // under way with Hero_Maren for 3,600,000 milliseconds, which is one hour.
            player.AtStop("C2_E1").Data.missions[0] = new() { id = "Ember_Walk", state = MissionStateType.MISSION_STATE_TYPE_OPEN };
            Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3, count: 3);
            player.Data.missions[1] = new()
            {
                id = "Tide_Walk", state = MissionStateType.MISSION_STATE_TYPE_INPROGRESS, endTime = player.Turn.Millisecond + 3_600_000, heroIds = { "Hero_Maren" },
            };
        });
        Home();
        // The four orders in turn: one hero named twice, a hero who is not found, a hero who is
        // away on Tide_Walk, and a claim before the hour is over.
        Forge(ErrorCode.HERO_LOCKED, "Ember_Walk", MissionOperationType.Mission_Operation_Start, "Hero_Brann", "Hero_Brann");
        Forge(ErrorCode.HERO_NOT_FOUND, "Ember_Walk", MissionOperationType.Mission_Operation_Start, "Hero_Brann", "Hero_Kesh");
        Forge(ErrorCode.HERO_LOCKED, "Ember_Walk", MissionOperationType.Mission_Operation_Start, "Hero_Brann", "Hero_Maren");
        Forge(ErrorCode.MISSION_NOT_COMPLETE, "Tide_Walk", MissionOperationType.Mission_Operation_Claim);

        ToQuests("missions");
        Assert.False(The<GameScreenQuest>().updatingRoot.Active);
        Assert.Equal(4, World.Root.GetAllDown<UIMissionItem>().Count(item => item.Node.ActiveInScene));
        Assert.True(RowOfErrand("Ember_Walk").startRoot.Active && RowOfErrand("Tide_Walk").progressRoot.Active);
        QuestMgr.Instance.SendQuestUpdateReq();     // as after a refusal or at midnight
        Game.UntilAnswered();
        // The three victories noted above are enough for D_ROAD, yet the update must not pull the
        // player from the errands to another list.
        Assert.Equal("missions", The<GameScreenQuest>().tabMgr.currentTabFilter);
        Choose("Ember_Walk", item => item.btnStart);
        // Tide_Walk ends while the heroes for Ember_Walk are being chosen; its row has to change
        // without closing that choice.
        Game.Pass(TimeSpan.FromHours(1));
        Game.Step(60);
        Assert.True(The<UIMissionSelectHeroView>().Node.ActiveInScene && RowOfErrand("Tide_Walk").btnClaim.Node.ActiveInScene);
    }

    void Claim(string quest)
    {
        TapIn(quest, row => row.btnClaim);
        CloseGains();
        Game.UntilAnswered();
        for (Game.Step(30); GameUI.IsAnyDialogOpened; Game.Step(30)) Game.Hand.Back();       // a new level is celebrated too
    }

    /// <summary>
    /// Sends the order past the screen and expects the refusal as a localized message. The pause at
    /// the end gives it time to go before the next order is checked.
    /// </summary>
    void Forge(ErrorCode refusal, string mission, MissionOperationType order, params string[] heroes)
    {
        QuestMessage.SendMissionOperationReq(mission, order, heroes);
        Game.UntilAnswered();
        Assert.Contains(GameUI.Common!.panelMessage!.Node.GetAllDown<Label>(), label => label.Text == UIUtility.GetLocal($"ERROR/{refusal}"));
        Game.Step(200);
    }

    static Node Traveller(string hero) => World.Current.Root.GetAllDown<UIMissionHeroItem>().Find(item => item.Node.ActiveInScene && item.heroID == hero)!.Node;

    /// <summary>
    /// Finds the row by the name it shows, which is taken from the errand's entry in the list. An
    /// errand without an entry fails on null here; one whose row is hidden comes back as null and
    /// fails in the caller.
    /// </summary>
    static UIMissionItem RowOfErrand(string mission)
    {
        var name = UIQuestBaseItem.NameOf(QuestMgr.Instance.GetQuestItems(QuestType.QUEST_TYPE_MISSION).Find(item => item.questID == mission)!);
        return World.Current.Root.GetAllDown<UIMissionItem>().Find(item => item.Node.ActiveInScene && item.nameValue.Text == name)!;
    }

    void Choose(string mission, Func<UIMissionItem, Button> button)
    {
        Game.Hand.Click(button(RowOfErrand(mission)).Node);
        Game.Step(30);
    }
}
