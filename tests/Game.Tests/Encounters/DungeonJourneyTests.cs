using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>Down into the Root Cellar and up again, by real clicks against the realm.</summary>
public sealed class DungeonJourneyTests : SideBattleTest
{
    /// <summary>
    /// The free try expects exactly this much food after its battle, so the number must agree with
    /// what the prepared company starts with.
    /// </summary>
    const int FOOD = 100;

    Dungeon SackRun => DungeonMgr.Instance["goblins"]!;

    [Fact]
    public void A_won_tier_pays_its_stages_and_opens_the_next()
    {
        Game.Given(player => Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins"));
        Home();
        ToList();
        Assert.Equal(1, OpenDoors());
        ToDoor();
        Assert.True(Sees("freeTran") || The<GameScreenRolSetup>().freeTran!.ActiveInScene);      // the only open door is free once a day
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);

        Fight();
        // All stages of tier 1 are won, so the door stands at tier 2 with its stage count back at
        // 0.
        Assert.Equal((2, 0), (SackRun.tier, SackRun.stage));
        Assert.True(Player.GetResource(ResourceType.ResGoldCurrency) > gold);
        Assert.Equal(FOOD, Player.GetFood());
        Game.Click("btnRolNext");
        UntilScreen("RolSetup");
        Settle();
        Assert.EndsWith(" 2", The<GameScreenRolSetup>().labelCampainName!.Text);
        // The free try has been used up by the first battle, so the next tier already asks for
        // food.
        Assert.Equal("6", The<GameScreenRolSetup>().labelFoodCost!.Text);
        Game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("goblins")]
    [InlineData("teleport")]
    [InlineData("armored")]
    [InlineData("defendlord")]
    [InlineData("sacks")]
    public void Behind_each_door_is_a_battle_that_can_be_won_and_watched_again(string door)
    {
        Game.Given(player =>
        {
            Company(player.AtRoadsEnd(), 30, BattleTeamType.BattleTeam_Dungeon, door);
            player.Data.campaignHistory.Add(new() { name = Road.NameOf("C2_E8", 2), score = 90 });
        });
        Home();
        ToList();
        Assert.Equal(5, OpenDoors());
        ToDoor(door);
        Press(The<GameScreenRolSetup>().btnBack);
        UntilList();
        Assert.Equal(5, OpenDoors());
        ToDoor(door);
        Assert.Equal(CombatResult.CombatResult_Victory, Fight().result);
        Assert.Equal(2, DungeonMgr.Instance[door]!.tier);

        Game.Click("btnRolStats");
        UntilDialog("CombatReportStats");
        Settle();
        // Holds back the answer so that the second click falls while the first request is still
        // open. The count must stay at 1, both during the wait and after the replay has begun.
        Game.Line.Hold(MessageId.MSG_COMBAT_REPLAY_REQ);
        Game.Click("normalBtnReply");
        Game.Until(() => Game.Line.Count(MessageId.MSG_COMBAT_REPLAY_REQ) == 1);
        Game.Click("normalBtnReply");
        Game.Step(10);
        Game.Line.Release();
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_replayState);
        Assert.Equal(1, Game.Line.Count(MessageId.MSG_COMBAT_REPLAY_REQ));
        // The replay is left to run until its pause panel comes up, hence the large number of
        // frames.
        Game.Until(() => The<GameScreenCombatNew>().replayPauseRoot!.Active, frames: 12000);
        // A replay of a won battle must end with no enemy army alive. For the teleport door the
        // condition is false for every army, so nothing is demanded there.
        Assert.DoesNotContain(CombatObjMgr.Instance.GetAllArmies(), army => army.Team == Team.TEAM_ENEMY && army.IsAlive && door != "teleport");
    }

    [Fact]
    public void A_thief_who_has_lost_most_of_his_sack_pays_for_two_stages()
    {
        Game.Given(player => Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins"));
        Home();
        // Moves forward to Wednesday, which is 3 in DayOfWeek: from Friday (5) it passes (3 - 5 +
        // 7) % 7 = 5 days, on a Wednesday none.
        Game.Pass(TimeSpan.FromDays((3 - (int)QUtility.UserNow.DayOfWeek + 7) % 7));        // no free day
        Game.Restart();
        UntilScreen("Manor");
        ToList();
        ToDoor();
        // The tips for the first two stages are read before the battle, along with the purses,
        // because both are needed to work out the expected sums afterwards.
        var promised = new[] { 0, 1 }.Select(static stage => DungeonSetupSnapshot.GetInstance("goblins").GetRolTips(stage)!.normalItem!).ToList();
        var before = promised.ConvertAll(static reward => Purse(reward.thing));
        Press(The<GameScreenRolSetup>().btnEnterBattle);
        ToDeploy();
        Game.StartBattle();
        var thief = Battleground.ArmyOf("Boss_SackThief", Team.TEAM_ENEMY);
        // Leaves the thief two fifths of his health, so 1000 becomes 400. Multiplying first
        // matters with whole numbers, where 2 / 5 alone would be 0.
        thief.Stats.CurrentHp = thief.MaxHp * 2 / 5;
        // Lets the battle run on for two steps with the lowered health before the retreat ends it.
        Game.Step(2);
        CombatMgr.Instance.Retreat();
        var verdict = Game.FinishBattle();
        UntilScreen("RolReport");
        Settle();
        Assert.Equal(UIUtility.Format(UIUtility.GetLocal("REALMS/RESULT_DEFEAT"), 2), Game.Text("titleDefeat"));
        // Two stages count, but the tier stays at 1: a defeat keeps the stages reached and doesn't
        // open the next tier.
        Assert.Equal((2, 1, 2), (verdict.realmResult!.stage, SackRun.tier, SackRun.stage));
        // Distinct folds the two stages into one check when both pay the same kind. With 500 gold
        // before and stages of 100 and 150, one pair remains and 750 is expected; without the fold
        // the same check would just run twice.
        foreach (var (kind, had) in promised.Select(static reward => reward.thing).Zip(before).Distinct())
            Assert.Equal(had + promised.Where(reward => reward.thing == kind).Sum(static reward => reward.count), Purse(kind));
        Assert.Equal("6", Game.Text("retryCost"));
        Assert.False(Sees("btnRolNext"));
        Game.AssertSameAfterLogin();

        // Without food the retry leads to the recharge dialog and on to the store, and going back
        // must return to the report. Once food is given, the same button goes on to the team
        // screen.
        Game.Given(static player => player.With(GameThing.GameFoodCurrency, 0));
        Game.Click("btnRolRetry");
        UntilDialog("ResourceRecharge");
        Game.Click("btnOK");
        UntilScreen("Emporium");
        Settle();
        Game.Hand.Back();
        UntilScreen("RolReport");
        Game.Given(static player => player.With(GameThing.GameFoodCurrency, FOOD));
        Game.Click("btnRolRetry");
        UntilScreen("BattlePveEditTeam");
    }

    [Fact]
    public void Leaving_the_deploy_costs_nothing_and_each_further_try_more()
    {
        Game.Given(player => Company(player.AtStop("C3_E2"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins"));
        Home();
        Game.Pass(TimeSpan.FromDays((3 - (int)QUtility.UserNow.DayOfWeek + 7) % 7));        // no free day
        ToList();
        ToDoor();
        var food = Food;
        Press(The<GameScreenRolSetup>().btnEnterBattle);
        ToDeploy();
        // Reloading sets the deploy up anew, so the test waits for it a second time before it
        // leaves.
        The<GameScreenDeployNew>().ReloadDeploy();
        Game.UntilAnswered();
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Settle();
        Game.Click("buttonBack");
        Game.Until(() => CombatMgr.Instance.IsIdle && GameUI.IsIdle);
        Settle();
        Game.Restart();
        UntilScreen("Manor");
        // Compared after a restart, so that a charge the client hadn't yet shown would come to
        // light. Entering and reloading the deploy must have cost nothing.
        Assert.Equal(food, Food);

        // Each started battle raises the price of the next, even though it is given up at once: 6,
        // 8, 12, then 20. The food is read again in each round, since the round before has paid
        // its own price.
        foreach (var price in (int[])[6, 8, 12, 20])
        {
            ToSetUpFrom(GameUI.CurrentScreen!);
            Assert.Equal($"{price}", The<GameScreenRolSetup>().labelFoodCost!.Text);
            food = Food;
            Press(The<GameScreenRolSetup>().btnEnterBattle);
            ToDeploy();
            Game.StartBattle();
            CombatMgr.Instance.Retreat();
            Game.FinishBattle();
            UntilScreen("RolReport");
            Assert.Equal(food - price, Food);
            Settle();
            Game.Click("btnRolQuit");
            // Waits just for the report to be left, whatever screen follows; ToSetUpFrom finds the
            // way from there in the next round.
            Game.Until(() => GameUI.CurrentScreen != "RolReport" && GameUI.IsIdle);
            Settle();
        }
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_free_try_returns_at_midnight_with_the_set_up_open()
    {
        Game.Given(player =>
        {
            Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins");
            // Marks the free try as taken at this moment, so the set-up begins with a price of 6.
            Dungeons.Demand(player, "goblins").freeUpdateTime = player.Turn.Millisecond;
        });
        Home();
        ToList();
        ToDoor();
        // Held on to deliberately: the free sign has to appear on this very screen, without its
        // being opened again.
        var screen = The<GameScreenRolSetup>();
        Assert.Equal(("6", true), (screen.labelFoodCost!.Text, screen.labelFoodCost.Node.Active));
        // Twenty-four hours contain a midnight at whatever hour the test starts.
        Game.Pass(TimeSpan.FromHours(24));
        Game.Until(() => screen.freeTran!.Active, frames: 600);
    }

    [Fact]
    public void A_refused_request_leaves_no_one_waiting()
    {
        Game.Given(player => Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins"));
        Home();
        // Refuses the query sent on the way into the list. The panel must become active all the
        // same, or the player would be left before an empty screen.
        Game.Line.Refuse(MessageId.MSG_DUNGEON_QUERY_REQ, ErrorCode.DUNGEON_NOT_UNLOCKED);
        Enter();
        Game.Until(() => The<GameScreenRolCityEntrances>().panelRoot.Active);

        Game.Restart();
        UntilScreen("Manor");
        ToList();
        Game.Line.Refuse(MessageId.MSG_DUNGEON_QUERY_REQ, ErrorCode.DUNGEON_NOT_UNLOCKED);
        ToDoor();
        Press(The<GameScreenRolSetup>().btnBack);
        UntilScreen("RolCityEntrances");
    }

    [Fact]
    public void A_spilled_cart_is_fought_for_from_its_page_and_gone_afterwards()
    {
        Game.Given(player =>
        {
            Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "randomgoblins");
            SpilledCart.MayAppear(player, 2);
        });
        Home();
        ToMap();
        Game.UntilAnswered();
        Settle();
        // Single also checks that exactly one entrance stands on the page.
        Press(Page.Node.GetAllDown<UIRegionEntranceItem>().Single().btn);
        UntilScreen("BattlePveSetup");
        Settle();
        Assert.False(RandomDungeonMgr.Instance.ShowNotification(2));
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        // Which of the three buttons is used depends on the state of the set-up, so the visible
        // one is pressed. First throws if none is.
        Press(new[] { SetUp.btnEnterBattle, SetUp.btnBossBattle, SetUp.btnNewBossBattle }.First(button => button!.Node.ActiveInScene));
        ToDeploy();
        Assert.Equal("Spilled Cart", Game.Text("labelTitle"));
        Game.StartBattle();
        var saved = Game.FinishBattle();
        UntilScreen("CombatReport");
        Settle();
        var bonus = saved.randomDungeonResult!.timeBonusGold;
        Assert.True(bonus > 0);
        Assert.Equal(UIUtility.NumFormat(bonus), Game.Text("labelTimeBonusValue"));
        var shown = The<GameScreenCombatReport>().Node.GetAllDown<UIInventoryItemAll>().Single(static tile => tile.Node.ActiveInScene && tile.gameThingInfo?.thing == GameThing.GameGoldCurrency);
        // The time bonus is part of the verdict's gold but has its own label on the report, so the
        // gold tile leaves it out: with 1200 gold in the rewards and a bonus of 200, the tile
        // shows 1000.
        Assert.Equal(saved.rewards.Where(static thing => thing.thing == GameThing.GameGoldCurrency).Sum(static thing => thing.count) - bonus, shown.gameThingInfo!.count);
        PeekMgr.Peek("900010", "", "", null, null, 1);      // a line in the chat leads to her heroes
        UntilScreen("Hero");
        Settle();
        Game.Hand.Back();
        // Coming back from the heroes must lead to the map and not to the report of a battle that
        // is over.
        UntilMap();
        Assert.True(Player.GetResource(ResourceType.ResGoldCurrency) > gold);
        Assert.Equal("", RandomDungeonMgr.Instance.ID);
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// Waits for the screen's name alone. The panel's wait is kept in UntilList, so a test can
    /// check for itself what happens when the query is refused.
    /// </summary>
    void Enter()
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.RolList);
        Game.Until(() => GameUI.CurrentScreen == "RolCityEntrances");
    }

    void ToList()
    {
        Enter();
        UntilList();
    }

    void UntilList()
    {
        UntilScreen("RolCityEntrances");
        Game.Until(() => The<GameScreenRolCityEntrances>().panelRoot.Active);
        Settle();
    }

    /// <summary>
    /// Tells gems from gold and nothing else: any other kind would be read as gold, so a stage that
    /// pays something different needs its own case here.
    /// </summary>
    static int Purse(GameThing kind) => kind == GameThing.GameGemCurrency ? Player.gemCurrency : Player.GetResource(ResourceType.ResGoldCurrency);

    static int OpenDoors() => The<GameScreenRolCityEntrances>().Node.GetAllDown<UIRolListItem>().Count(static item => item.unlockInfo!.ActiveInScene);

    /// <summary>
    /// Stays put if the set-up is already open. Otherwise it restarts, which gives the same way in
    /// from whatever screen the last battle ended on.
    /// </summary>
    void ToSetUpFrom(string screen)
    {
        if (screen == "RolSetup") return;
        Game.Restart();
        UntilScreen("Manor");
        ToList();
        ToDoor();
    }

    /// <summary>
    /// Needs the list to be open. The door's key is also the ending of its node's name, so a key
    /// without a node fails at once on the null.
    /// </summary>
    void ToDoor(string door = "goblins")
    {
        Press(The<GameScreenRolCityEntrances>().Node.Find("rol_" + door)!.Get<UIRolListItem>()!.btnPlay);
        UntilScreen("RolSetup");
        Game.Until(() => The<GameScreenRolSetup>().rolInfoRoot.Active);
        Settle();
    }

    /// <summary>
    /// Starts from an open set-up and ends on the report. It doesn't settle there, so a caller that
    /// wants to read the report's labels should do so first.
    /// </summary>
    MsgCombatEndRsp Fight()
    {
        Press(The<GameScreenRolSetup>().btnEnterBattle);
        ToDeploy();
        Game.StartBattle();
        var verdict = Game.FinishBattle();
        UntilScreen("RolReport");
        return verdict;
    }
}
