/*
 * Follows the house's boss from his arrival to his end: on the map, in battle, on the ranking
 * board and in the chat. Each case puts the player into a house and calls UntilHisWeek before it
 * looks for him. Time is moved by Game.Pass, and the client learns of changes either through
 * ReqUpdate or by being told, which the cases keep apart on purpose. Neighbour adds further games
 * of the same house, so that the news can be checked at several members.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>In Stray Week a boss comes to the player's house.</summary>
public sealed class HouseStrayJourneys : SideBattleTest
{
    const string CALL = "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TRIGGER_TITLE";

    /// <summary>A house lives by Greenwich's clock, so far in the east the player's own week begins first.</summary>
    void UntilHisWeek()
    {
        UntilStrayWeek();
        // One day more, so that the week has begun by the house's clock as well and not just by
        // the player's.
        Game.Pass(TimeSpan.FromDays(1));
        AllianceMiniBossMgr.Instance.ReqUpdate();
        Game.UntilAnswered();
    }

    [Fact]
    public void The_houses_boss_stands_on_the_map_ranks_damage_and_leaves_in_time()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_AllianceMiniBoss).AtStop("C3_E1").InHouse("Hedge Wardens"));
        Home();
        UntilHisWeek();
        var boss = AllianceMiniBossMgr.Instance;
        // Goes on in steps of half an hour, asking each time, until he is there. The stay must be
        // longer than a step, or he could come and go between two questions.
        while (!boss.GetMiniBossActive())
        {
            Game.Pass(TimeSpan.FromMinutes(30));
            boss.ReqUpdate();
            Game.UntilAnswered();
        }
        Assert.Equal("StrayHedge", boss.CampaignId);
        Assert.NotNull(CampaignMgr.Instance.GetRegionEntranceItemInfo(UIEntranceType.AllianceMiniBoss, 1));

        boss.OpenSetup();
        UntilScreen("BattlePveSetup");
        Game.UntilAnswered();
        // Ends him while the set-up screen is open and no battle runs: the screen has to close by
        // itself.
        boss.EndBattle();       // as the chat tells
        Game.Until(() => GameUI.CurrentScreen != "BattlePveSetup");
        Settle();

        boss.ReqUpdate();
        Game.UntilAnswered();
        // The realm still has him, so after an update the set-up opens again.
        boss.OpenSetup();
        UntilScreen("BattlePveSetup");
        Game.UntilAnswered();
        Settle();
        Assert.Equal("5", SetUp.labelOtherFoodCost!.Text);
        // A dialog still on its way would take the press meant for the reward button.
        Game.Until(static () => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        Press(SetUp.btnFinalReward);
        UntilDialog("AllianceRaidsBonusReward");
        Assert.Equal(3, The<UIAllianceRaidBonusRewardPopPanel>().Node.GetAllDown<UIRewardItemDefault>().Count);
        Game.Hand.Back();
        Settle();
        Press(SetUp.btnEnterBattle);
        ToDeploy();
        Game.StartBattle();
        // Fights long enough to do some damage before the end is called. The battle then counts as
        // a retreat, but the damage must be kept for the ranking.
        Game.Step(1200);
        boss.EndBattle();
        var result = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Retreat, result.result);
        Assert.True(result.allianceMiniBossResult!.damageDealt > 0);

        boss.ReqUpdate();
        Game.UntilAnswered();
        // Opening the set-up twice has started nothing; the one battle did, and it is no longer
        // the first.
        Assert.Equal(1, Game.Line.Count(MSG_COMBAT_START_REQ));
        Assert.False(boss.IsFristBattle);
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        UntilScreen("Manor");
        boss.OpenSetup();
        UntilScreen("BattlePveSetup");
        Game.UntilAnswered();
        Settle();
        Press(SetUp.btnBossRank);
        UntilScreen("WorldBossRanking");
        Game.UntilAnswered();
        // One battle gives exactly one row of his own that can be replayed; Single throws on none
        // or on two.
        var own = boss.GetRankList(totalDamage: false).Single(static row => row is { isOwn: true, canShowReplay: true });
        boss.rankRnapshot!.ReplayBattle(own.battleId);
        Game.Until(static () => CombatMgr.Instance.State == CombatMgr.k_replayState);
        // Leaving the replay leads back to the board it was started from, and from there to the
        // set-up.
        CombatMgr.Instance.Leave();
        UntilScreen("WorldBossRanking");
        Game.UntilAnswered();
        Game.Click("btnBack");
        UntilScreen("BattlePveSetup");

        // He is gone by now, so the set-up screen gives way to the manor. The board can still be
        // opened and must not go on waiting for an update.
        Game.Pass(TimeSpan.FromHours(2));
        boss.ReqUpdate();
        Game.UntilAnswered();
        Assert.False(boss.GetMiniBossActive());
        UntilScreen("Manor");
        boss.OpenScreenRanking();
        UntilScreen("WorldBossRanking");
        Game.Step(10);
        Assert.False(The<GameScreenWorldBossRanking>().updatingRoot!.Active);
    }

    [Fact]
    public void His_board_stops_waiting_when_it_is_refused()
    {
        Game.Given(static player => player.AtStop("C3_E1").InHouse());
        Home();
        UntilHisWeek();
        // The board gets an error instead of its records. It must take its waiting sign away and
        // not ask a second time.
        Game.Line.Refuse(MSG_ALLIANCE_MINI_RECORD_REQ, ErrorCode.NOT_ENOUGH_GOLD);
        AllianceMiniBossMgr.Instance.OpenScreenRanking();
        UntilScreen("WorldBossRanking");
        Game.UntilAnswered();
        Assert.Equal(1, Game.Line.Count(MSG_ALLIANCE_MINI_RECORD_REQ));
        Assert.False(The<GameScreenWorldBossRanking>().updatingRoot!.Active);
    }

    [Fact]
    public void Members_hear_of_him_once_and_his_time_ends_a_running_battle()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_AllianceMiniBoss).AtStop("C3_E1").InHouse("Hedge Wardens"));
        Home();
        // The chat has to be connected before he comes, or the call would be missed.
        Game.Until(() => ChatMgr.Instance.IsWorking);
        UntilHisWeek();
        var boss = AllianceMiniBossMgr.Instance;
        while (boss.GetMiniBossActive()) Game.Pass(TimeSpan.FromMinutes(10));
        // A boss already there has been waited out above, so that the next arrival is seen from
        // its beginning.
        Settle();
        var bert = Neighbour("bert");
        // At most 20 steps of ten minutes, 200 minutes in all. Nothing is asked here: both games
        // have to hear of him by themselves.
        for (var tries = 0; tries < 20 && !boss.GetMiniBossActive(); tries++)
        {
            Game.Pass(TimeSpan.FromMinutes(10));
            Game.Step(60);
        }
        Game.Until(() => Shows(UIUtility.GetLocal(CALL)));
        bert.Do(() => bert.Until(() => Shows(UIUtility.GetLocal(CALL))));
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        // Once the call has gone, another update with him still there must not bring it back.
        boss.ReqUpdate();
        Game.UntilAnswered();
        Game.Step(200);
        Assert.False(Shows(UIUtility.GetLocal(CALL)));
        Game.Click("chatToggle");
        Game.Step(10);
        Game.Click("allianceTabOff");
        Game.Step(10);
        var rows = GameUI.Common!.panelChat!.GetWindow(ChatWindowType.Alliance)!.messageRoot!.Node.GetAllDown<UIChatMessage>();
        Assert.Contains(rows, static row => row.labelMsg!.Text.EndsWith(UIUtility.GetLocal("MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TRIGGER_TEXT")));
        GameUI.Common.SetChatPanel(false);
        Game.Step(30);

        ToMap();
        Press(The<UIRegionEntranceHelper>().Node.GetDown<UIRegionEntranceItem>()!.btn);
        Settle();
        Assert.StartsWith("1 h", GameUI.Objects!.Node.Find("Entrance_C1_AllianceMiniBoss")!.Get<UIRegionEntranceItem>()!.labelTime.Text);
        Game.Click("Entrance_C1_AllianceMiniBoss");
        UntilScreen("BattlePveSetup");
        Game.UntilAnswered();
        Settle();
        // Leaves one minute of his time, so that it runs out during the battle and the result is a
        // retreat.
        Game.Pass(TimeSpan.FromSeconds(boss.GetRemainingTime() - 60));
        Press(SetUp.btnEnterBattle);
        ToDeploy();
        Game.StartBattle();
        var result = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Retreat, result.result);
        Assert.False(boss.GetMiniBossActive());
        bert.Do(() => bert.Until(() => !AllianceMiniBossMgr.Instance.GetMiniBossActive()));

        // Joins after his end and must neither find him nor be shown the old call.
        Neighbour("cara").Do(() =>
        {
            Assert.False(AllianceMiniBossMgr.Instance.GetMiniBossActive());
            Assert.False(Shows(UIUtility.GetLocal(CALL)));
        });
    }

    /// <summary>Somebody of the same house, who sits at the chat.</summary>
    Game Neighbour(string name)
    {
        // The same house as the player's in the calling case; in another one the neighbour would
        // not share the boss.
        Game.Realm.Change(Game.Realm.Admit(name).Account, static turn => turn.Player.AtLevel(20).InHouse("Hedge Wardens"));
        var other = Game.Meet(name);
        other.Do(() =>
        {
            // Asked inside Do, so that it is the neighbour's chat that is waited for and not the
            // player's.
            other.Until(() => ChatMgr.Instance.IsWorking);
            other.Step(60);
        });
        return other;
    }
}
