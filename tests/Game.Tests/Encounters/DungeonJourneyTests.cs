using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>Down into the Root Cellar and up again, by real clicks against the realm.</summary>
public sealed class DungeonJourneyTests : SideBattleTest
{
    const int FOOD = 100;

    Dungeon SackRun => DungeonMgr.Instance["goblins"]!;

    [Fact]
    public void A_won_tier_pays_its_stages_and_opens_the_next()
    {
        Game.Given(player => Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins"));
        Home();
        ToList();
        Assert.Equal("LRLLL".Count(letter => letter == 'R'), The<GameScreenRolCityEntrances>().Node.GetAllDown<UIRolListItem>().Count(item => item.unlockInfo!.ActiveInScene));
        ToSetUp();
        Assert.True(Sees("freeTran") || The<GameScreenRolSetup>().freeTran!.ActiveInScene);      // the only open door is free once a day
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);

        Fight();
        Assert.Equal((2, 0), (SackRun.tier, SackRun.stage));
        Assert.True(Player.GetResource(ResourceType.ResGoldCurrency) > gold);
        Assert.Equal(FOOD, Player.GetFood());
        Game.Click("btnRolNext");
        UntilScreen("RolSetup");
        Settle();
        Assert.EndsWith(" 2", The<GameScreenRolSetup>().labelCampainName!.Text);
        Assert.Equal("6", The<GameScreenRolSetup>().labelFoodCost!.Text);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_free_try_returns_at_midnight_with_the_set_up_open()
    {
        Game.Given(player =>
        {
            Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins");
            Dungeons.Demand(player, "goblins").freeUpdateTime = player.Turn.Millisecond;
        });
        Home();
        ToList();
        ToSetUp();
        var screen = The<GameScreenRolSetup>();
        Assert.Equal(("6", true), (screen.labelFoodCost!.Text, screen.labelFoodCost.Node.Active));
        Game.Pass(TimeSpan.FromHours(24));
        Game.Until(() => screen.freeTran!.Active, frames: 600);
    }

    [Fact]
    public void A_refused_request_leaves_no_one_waiting()
    {
        Game.Given(player => Company(player.AtStop("C2_E8"), 24, BattleTeamType.BattleTeam_Dungeon, "goblins"));
        Home();
        Game.Line.Refuse(MessageId.MSG_DUNGEON_QUERY_REQ, ErrorCode.DUNGEON_NOT_UNLOCKED);
        Enter();
        Game.Until(() => The<GameScreenRolCityEntrances>().panelRoot.Active);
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
        Press(Page.Node.GetAllDown<UIRegionEntranceItem>().Single().btn);
        UntilScreen("BattlePveSetup");
        Settle();
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        Press(new[] { SetUp.btnEnterBattle, SetUp.btnBossBattle, SetUp.btnNewBossBattle }.First(button => button!.Node.ActiveInScene));
        ToDeploy();
        Game.StartBattle();
        Assert.NotNull(Game.FinishBattle().randomDungeonResult);
        UntilScreen("CombatReport");
        LeaveReport("RegionSelect");
        Assert.True(Player.GetResource(ResourceType.ResGoldCurrency) > gold);
        Assert.Equal("", RandomDungeonMgr.Instance.ID);
        Game.AssertSameAfterLogin();
    }

    void Enter()
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.RolList);
        Game.Until(() => GameUI.CurrentScreen == "RolCityEntrances");
    }

    void ToList()
    {
        Enter();
        UntilScreen("RolCityEntrances");
        Game.Until(() => The<GameScreenRolCityEntrances>().panelRoot.Active);
        Settle();
    }

    void ToSetUp()
    {
        Press(The<GameScreenRolCityEntrances>().Node.Find("rol_goblins")!.Get<UIRolListItem>()!.btnPlay);
        UntilScreen("RolSetup");
        Game.Until(() => The<GameScreenRolSetup>().rolInfoRoot.Active);
        Settle();
    }

    new MsgCombatEndRsp Fight()
    {
        Press(The<GameScreenRolSetup>().btnEnterBattle);
        ToDeploy();
        Game.StartBattle();
        var verdict = Game.FinishBattle();
        UntilScreen("RolReport");
        return verdict;
    }
}
