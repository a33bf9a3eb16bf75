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
