namespace Quarnel.Tests;

public sealed class BroadcastTests : TownTest
{
    const int WHOLE_MATCH = 9000;

    [Fact]
    public void Whoever_comes_late_is_led_to_where_the_others_are()
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        Watch();
        Assert.False(TVMgr.Instance.TvIsSyncing);
        var match = TVMgr.Instance.TVStatusResponse!;
        var hud = GameUI.Objects!.Node.GetDown<UITvHUD>()!;
        Game.Until(() => hud.IsShown);
        Assert.Equal((match.PlayerInfo!.name, match.EnemyInfo!.name), (hud.m_player1!.m_name!.Text, hud.m_player2!.m_name!.Text));
        Game.Step(300);
        Assert.NotEmpty(CombatObjMgr.Instance.GetAllArmies());

        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            GameUICommon.BtnTv();       // he is too young to have the button
            bert.Until(() => TVMgr.Instance.TvIsSyncing);
            Assert.Equal(match.BattleInfo!.BattleId, TVMgr.Instance.TVStatusResponse!.BattleInfo!.BattleId);
            bert.Until(() => !TVMgr.Instance.TvIsSyncing);
            Assert.Equal(1, Clock.Scale);
            Assert.False(SoundMgr.StopPlay);
            Leave(bert);
        });
        Leave(Game);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void After_a_match_the_result_is_shown_and_the_next_one_follows()
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        Watch();
        var first = TVMgr.Instance.TVStatusResponse!;
        var result = GameUI.Objects!.Node.GetDown<UITvMatchResult>(inactiveToo: true)!;
        Game.Until(() => result.IsShown, WHOLE_MATCH);
        Assert.Equal(first.WinnerId == first.PlayerInfo!.userId, result.m_winnerObjP1!.Active);
        Game.Until(() => TVMgr.Instance.TvReadyForPlay, WHOLE_MATCH);
        Assert.Equal((first.MatchSeqNum + 1, first.NextBattleInfo!.BattleId), (TVMgr.Instance.TVStatusResponse!.MatchSeqNum, TVMgr.Instance.TVStatusResponse.BattleInfo!.BattleId));

        Game.Click("btnChannel");
        Game.Until(() => GameUI.IsPrompting && GameUI.IsIdle);
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
        Game.Until(() => TVMgr.Instance.TvReadyForPlay, WHOLE_MATCH);
        Assert.Equal("The Road", TVChannelRes.GetChannelName(Player.tvChannel));
        Leave(Game);
    }

    [Fact]
    public void A_battle_that_its_winner_shows_comes_up_on_the_channel()
    {
        Game.Given(player => player.AtStop("C1_E1").AtLevel(20));
        Home();
        Game.ToDeploy("C1_E1");
        Game.StartBattle();
        Game.FinishBattle();
        var battle = CombatMgr.Instance.BattleId;
        Game.Realm.Change(Player.m_userId, turn => Quarnel.Realm.Broadcasts.Offer(turn.Player, Quarnel.Realm.Broadcasts.ROAD, battle, 30,
            new() { playerInfo = new() { userId = Player.m_userId, name = "anna" }, campaignName = "CAMPAIGN/C1_E1_NAME" }));
        HeroMessage.SendGetUnitOnUseInfoReq();
        Game.Until(() =>
        {
            if (GameUI.IsIdle && GameUI.GetCurDialogName() is { Length: > 0 } found and not "StreamerPerspective") GameUI.CloseDialog(found);
            return GameUI.IsIdle && GameUI.IsDialogOpened("StreamerPerspective");
        });
        Game.Step(10);
        Game.Click("btnConfirm");
        Game.UntilAnswered();
        Assert.Equal(battle, Game.Line.Last<MsgTVStreamerPerspectiveReq>(MessageId.MSG_TV_STREAMER_PERSPECTIVE_REQ).battleId);
    }

    void Watch()
    {
        Game.Click("btnTv");
        Game.Until(() => TVMgr.Instance.TvReadyForPlay, WHOLE_MATCH);
    }

    static void Leave(Game game)
    {
        game.Until(() => GameUI.IsIdle);
        game.Click("btnClose");
        game.Until(() => GameUI.IsPrompting && GameUI.IsIdle);
        game.Click("buttonConfirm");
        game.UntilCity();
        Assert.Empty(CombatObjMgr.Instance.GetAllArmies());
        Assert.Equal(1, Clock.Scale);
    }
}
