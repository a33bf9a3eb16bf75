/*
 * Plays the meeting with the world boss through the game's own screens, from the set-up and the
 * fight to the choice of a drop. Game.Given prepares the realm's player before Home.
 * WorldBossMgr.Instance holds what the client knows of the boss, so tests that open the set-up
 * through it first call ReqUpdate. Game.Line refuses or holds single messages to show how the
 * screens bear a bad answer or a late one.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class WorldBossJourneyTests : SideBattleTest
{
    [Fact]
    public void The_player_goes_to_the_giant_hits_him_and_takes_one_of_three_drops()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_WorldBoss, "Thornback").AtStop("C3_E1"));
        Home();
        WorldBossMgr.Instance.ReqUpdate();
        // The set-up may be opened once this answer is in, for GetCampaignActive reads what the
        // update brought.
        Game.UntilAnswered();
        var boss = WorldBossMgr.Instance;
        Assert.True(boss.GetCampaignActive());

        boss.WorldBossCampaignSetup();
        UntilScreen("BattlePveSetup");
        Settle();
        Assert.Equal("8", SetUp.labelOtherFoodCost!.Text);
        Assert.NotEqual("0%", SetUp.labelProgress!.Text);
        Press(SetUp.btnEnterBattle);
        ToDeploy();
        // Read just before the start, so the 8 missing afterwards are taken by the start of the
        // fight and match the price on the set-up screen.
        var food = Food;
        Game.StartBattle();
        Assert.Equal("mus_boss", SceneInfo.GetBattleMusic());
        Game.UntilAnswered();
        Assert.Equal(food - 8, Food);
        var result = Game.FinishBattle().worldBossCampaignResult!;
        Assert.True(result.damageDealt > 0);
        Settle();

        // The way back is tried while the report still waits for a choice: it must bring up the
        // warning about the loot instead of leaving.
        Game.Until(() => Game.Hand.Find("buttonGrey").ActiveInScene);
        Game.Hand.Back();
        Game.Step(10);
        Assert.True(Shows(UIUtility.GetLocal("PRE_BATTLE_LOOT_WARN")));
        // Tiles that are not active in the scene are dropped, as the report may hold more of them
        // than it shows.
        var tiles = The<UICombatReportVictory>().Node.GetAllDown<UIInventoryItemAll>().Where(tile => tile.Node.ActiveInScene).ToList();
        Assert.Equal(3, result.lootDrops.Count);
        // The tile is found by the thing it shows and not by its position, so the test doesn't
        // depend on the order in which the report lays out the drops.
        Game.Hand.Click(tiles.First(tile => tile.gameThingInfo?.thing == result.lootDrops[1].thing).Node);
        Settle();
        // The place is worked out before the first click, so the second click lands on the same
        // spot even if the button has gone by then. The count of 1 below proves that two quick
        // clicks send one request.
        var place = UiHost.CentreOf(The<UICombatReportVictory>().buttonConfirm!.Node);
        Game.Line.Refuse(MSG_WORLDBOSS_LOOT_REQUEST_REQ, ErrorCode.INCOMPLETE_REQUEST);
        Game.Hand.Click(place);
        Game.Hand.Click(place);
        Game.UntilAnswered();
        Assert.Equal(1, Game.Line.Count(MSG_WORLDBOSS_LOOT_REQUEST_REQ));
        UntilScreen("BattlePveSetup");      // nobody shows him what he has not got
    }

    /// <summary>It is made only when it is given.</summary>
    [Fact]
    public void A_rune_among_his_drops_can_be_seen()
    {
        Home();
        List<GameThingInfo> offered = [];
        // Offer runs in the realm and its result is carried out through the captured list; Single
        // later demands that exactly one drop was offered.
        Game.Given(player => offered = Realm.BossDrops.Offer(player, "test", "Rune_Star3"));
        var shown = Game.Read(() => SnapshotUtility.Shown(offered.Single()));
        Assert.False(string.IsNullOrEmpty(shown.icon) || string.IsNullOrEmpty(shown.name));
        GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot { items = [shown] });
        UntilDialog("GameThingGains");
        // Pushes a press without a release: the description has to appear while the finger stays
        // down. Its text key is the name's key with _NAME turned into _DESC.
        Input.Push(new(InputKind.Down) { Place = UiHost.CentreOf(The<UIRewardItemDefault>().Node) });
        Game.Until(() => Shows(UIUtility.GetLocal(shown.name.Replace("_NAME", "_DESC"))), frames: 120);
        Game.Given(player => Realm.BossDrops.Choose(player, "test", offered[0]));
    }

    [Fact]
    public void Late_news_of_the_giant_sends_nobody_away_from_him()
    {
        Game.Given(static player => player.AtStop("C3_E1").AtLevel(20));
        Home();
        var boss = WorldBossMgr.Instance;
        boss.ReqUpdate();
        Game.UntilAnswered();
        // The first update is answered already, so the set-up can open. The second is held until
        // the screen stands idle, and its release then delivers the news to a player who is
        // already there.
        Game.Line.Hold(MSG_WORLDBOSS_UPDATE_REQ);
        boss.ReqUpdate();
        boss.WorldBossCampaignSetup();
        UntilScreen("BattlePveSetup");
        Game.Until(static () => GameUI.IsIdle);
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();
        Assert.Equal("BattlePveSetup", GameUI.CurrentScreen);
        // Nobody has hit the boss in this test, so his progress is still full.
        Assert.Equal("100%", SetUp.labelProgress!.Text);
    }

    [Fact]
    public void Whoever_has_not_reached_the_giants_chapter_finds_him_on_his_last_page()
    {
        // The stop lies in chapter 2 while the boss stands in chapter 3, so his entrance has to be
        // found on the page of chapter 2, as its node name shows.
        Game.Given(static player => player.AtStop("C2_E3").AtLevel(20));
        Home();
        Game.Pass(TimeSpan.FromHours(3));
        ToMap();
        Game.UntilAnswered();
        Settle();
        Assert.Equal(3, WorldBossMgr.Instance.GetCurrentWorldBossChapter());
        Press(Page.Node.Find("Entrance_C2_WorldBoss")!.Get<UIRegionEntranceItem>()!.btn);
        UntilScreen("BattlePveSetup");
    }

    [Fact]
    public void A_refused_board_ends_its_wait_and_the_giants_end_stops_a_battle()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_WorldBoss, "Thornback").AtStop("C3_E1"));
        Home();
        var boss = WorldBossMgr.Instance;
        boss.ReqUpdate();
        Game.UntilAnswered();
        boss.WorldBossCampaignSetup();
        UntilScreen("BattlePveSetup");
        Settle();
        // The ranking opens although its request is refused. What matters is that the sign of
        // waiting goes out after the answer, or the player would look at it for ever.
        Game.Line.Refuse(MSG_WORLDBOSS_HISTORY_REQ, ErrorCode.WORLDBOSS_NOT_DATA);
        Press(SetUp.btnBossRank);
        UntilScreen("WorldBossRanking");
        Game.UntilAnswered();
        Settle();
        Assert.False(The<GameScreenWorldBossRanking>().updatingRoot!.Active);
        Press(The<GameScreenWorldBossRanking>().btnBack);
        UntilScreen("BattlePveSetup");
        Settle();

        Press(SetUp.btnEnterBattle);
        ToDeploy();
        boss.WorldBossEnd();        // a late word: the realm still lets him fight
        Game.StartBattle();
        Game.Step(60);
        Assert.True(CombatMgr.Instance.IsInCombat);
        // The same call as before the start, now during the fight: this time it ends the battle,
        // and the result is a retreat instead of a victory or defeat.
        boss.WorldBossEnd();
        Assert.Equal(CombatResult.CombatResult_Retreat, Game.FinishBattle().result);
    }
}
