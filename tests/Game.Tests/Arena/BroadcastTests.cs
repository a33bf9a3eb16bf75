/*
 * Follows the broadcast of matches from the town's button to the way out, for one viewer or two.
 * Watch goes in and waits until a match can be played, and Leave goes out and checks that no
 * armies are left and time runs at normal speed. Most tests note the match from TVStatusResponse
 * and hold the screen, a second program or the next match against it. The broadcasts themselves
 * belong to the realm, so some tests set its channel or move its clock first.
 */
namespace Quarnel.Tests;

public sealed class BroadcastTests : RoadTest
{
    /// <summary>
    /// The most steps a wait may take, long enough for a match to run out and the next to load.
    /// </summary>
    const int WHOLE_MATCH = 9000;

    [Fact]
    public void Whoever_comes_late_is_led_to_where_the_others_are()
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        Watch();
        // The first viewer sees the match from its start and has nothing to catch up with; Bert,
        // who comes later, has.
        Assert.False(TVMgr.Instance.TvIsSyncing);
        var match = TVMgr.Instance.TVStatusResponse!;
        var hud = GameUI.Objects!.Node.GetDown<UITvHUD>()!;
        Game.Until(() => hud.IsShown);
        Assert.Equal((match.PlayerInfo!.name, match.EnemyInfo!.name), (hud.m_player1!.m_name!.Text, hud.m_player2!.m_name!.Text));
        // These steps also put the match well under way before Bert comes in.
        Game.Step(300);
        Assert.NotEmpty(CombatObjMgr.Instance.GetAllArmies());

        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            GameUICommon.BtnTv();       // he is too young to have the button
            bert.Until(() => TVMgr.Instance.TvIsSyncing);
            Assert.Equal(match.BattleInfo!.BattleId, TVMgr.Instance.TVStatusResponse!.BattleInfo!.BattleId);
            // Catching up runs faster and without sound, so both have to be back to normal once it
            // is over.
            bert.Until(() => !TVMgr.Instance.TvIsSyncing);
            Assert.Equal(1, Clock.Scale);
            Assert.False(SoundMgr.StopPlay);
            // Called inside Do, because Leave asks static managers that must be Bert's here.
            Leave(bert);
        });
        Leave(Game);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Whoever_is_led_away_by_a_late_reply_leaves_no_broadcast_behind()
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        GameUICommon.BtnTv();
        UntilScreen("ScreenTV");
        // Goes away as soon as the screen is up, without waiting for the answer, so the reply
        // finds the viewer elsewhere.
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        UntilMap();
        Assert.False(TVMgr.Instance.TvEnabled);
    }

    [Fact]
    public void After_a_match_the_result_is_shown_and_the_next_one_follows()
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        Watch();
        var first = TVMgr.Instance.TVStatusResponse!;
        var result = GameUI.Objects!.Node.GetDown<UITvMatchResult>(inactiveToo: true)!;
        Assert.False(Sees("btnStats"));
        Game.Until(() => result.IsShown, WHOLE_MATCH);
        Game.Click("btnStats");
        Assert.Equal(first.PlayerInfo!.name, The<UITvCombatStats>().playerName!.Text);
        Press(The<UITvCombatStats>().buttonClose);
        // Checks both cases with one line: the first player's sign is on if he won and off if he
        // lost.
        Assert.Equal(first.WinnerId == first.PlayerInfo!.userId, result.m_winnerObjP1!.Active);
        Game.Until(() => TVMgr.Instance.TVStatusResponse?.MatchSeqNum == first.MatchSeqNum + 1, WHOLE_MATCH);
        Game.Step(3);
        // The next match is already known, yet the result on the screen must still belong to the
        // first one.
        Assert.Equal((false, first.PlayerInfo.name), (result.IsHidden, result.m_player1!.m_name!.Text));
        Assert.False(The<GameScreenTV>().btnHeart!.Node.Active);
        Game.Until(() => TVMgr.Instance.TvReadyForPlay, WHOLE_MATCH);
        // The match that follows has to be the one the first reply had announced as its next
        // battle.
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
    public void Whoever_changes_the_channel_while_a_battle_loads_sees_that_of_the_last_one()
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        Watch();
        foreach (var channel in new[] { Quarnel.Realm.Broadcasts.ROAD, Quarnel.Realm.Broadcasts.RING })
        {
            TVMgr.Instance.ChangeTVChannel(channel);
            // Waits until a battle is being loaded, so that the second change falls into the
            // middle of the first one's loading.
            Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_loadSceneState, WHOLE_MATCH);
        }
        Game.Until(() => TVMgr.Instance.TvReadyForPlay, WHOLE_MATCH);
        // What is played and what the last reply names must be one battle; a load begun for the
        // earlier channel must not win.
        Assert.Equal(TVMgr.Instance.TVStatusResponse!.BattleInfo!.BattleId, CombatMgr.Instance.BattleId);
        Leave(Game);
    }

    [Fact]
    public void The_end_of_a_chapter_is_shown_to_the_town_once_its_winner_agrees()
    {
        Game.Given(player =>
        {
            player.AtStop("C1_E7").AtLevel(30).With(GameThing.GameFoodCurrency, 100);
            foreach (var unit in player.Company) (unit.level, unit.star) = (30, 5);
        });
        Home();
        TVMgr.NoteVisit();
        ToMap();
        ToSetUp("C1_E7");
        Assert.Equal(CombatResult.CombatResult_Victory, Fight().result);
        // Noted straight after the fight, so the broadcast can later be recognised as this very
        // battle.
        var battle = CombatMgr.Instance.BattleId;
        Game.Hand.Back();
        UntilDialog("StreamerPerspective");
        Game.Step(10);
        Game.Click("btnConfirm");
        Game.UntilAnswered();
        // Given serves here to look into the realm: the road's board for chapter 1 must hold
        // exactly one entry.
        Game.Given(static player => Assert.Single(Quarnel.Realm.Rankings.Board(player.Turn, Quarnel.Realm.Rankings.Road(1), static _ => null)));

        // Moves the clock on by 10 seconds at a time, at most 40 times, until the channel has come
        // to his battle. Smaller leaps keep it from running past unseen.
        for (var i = 0; i < 40 && !Runs(); i++) Game.Pass(TimeSpan.FromSeconds(10));
        // Watch opens the channel the player has chosen, so it is set to the road before the
        // button is clicked.
        Player.tvChannel = Quarnel.Realm.Broadcasts.ROAD;
        UntilScreen("Manor");
        Watch();
        Assert.Equal((battle, "anna"), (TVMgr.Instance.TVStatusResponse!.BattleInfo!.BattleId, The<UITvHUD>().m_player1!.m_name!.Text));
        Assert.Equal("Rating 1000", The<UITvHUD>().m_player1!.m_stats2!.Text);
        // The second side is a stop on the road and no player, so it has a name with its
        // difficulty but no medal.
        var stop = The<UITvHUD>().m_player2!;
        Assert.EndsWith(" (Plain)", stop.m_name!.Text);
        Assert.False(stop.m_medal!.Active);
        Game.Step(300);
        Assert.NotEmpty(CombatObjMgr.Instance.GetAllArmies());
        Leave(Game);

        bool Runs()
        {
            var current = 0L;
            // The realm is asked directly, as the client is not watching yet and knows nothing of
            // the channel.
            Game.Realm.Change(Player.m_userId, turn => current = Quarnel.Realm.Broadcasts.Now(turn, Quarnel.Realm.Broadcasts.ROAD).Current);
            return current == battle;
        }
    }

    [Fact]
    public void Two_viewers_cheer_together_and_go_on_to_the_same_next_match()
    {
        Game.Given(player =>
        {
            player.AtLevel(20);
            // Counts up to the next number divisible by three: 7 becomes 9, and 6 stays. This must
            // happen before anyone watches.
            var channel = Quarnel.Realm.Broadcasts.Now(player.Turn, Quarnel.Realm.Broadcasts.RING);
            while (channel.Number % 3 != 0) channel.Number++;       // a match with a gem
        });
        var rival = Game.Realm.Admit("bert").Account;
        // Raised before his program starts, so he comes in at level 20.
        Game.Realm.Change(rival, static turn => turn.Player.AtLevel(20));
        Home();
        var bert = Game.Meet("bert");
        Game.Until(() => ChatMgr.Instance.IsWorking);
        Watch();
        bert.Do(() =>
        {
            bert.Until(() => ChatMgr.Instance.IsWorking);
            GameUICommon.BtnTv();
            // Both have to be at the same point before anything is compared, so Bert must also
            // have finished catching up.
            bert.Until(() => TVMgr.Instance.TvReadyForPlay && !TVMgr.Instance.TvIsSyncing, WHOLE_MATCH);
        });
        Game.Step(30);
        var match = TVMgr.Instance.TVStatusResponse!;
        Assert.Equal(match.BattleInfo!.BattleId, bert.Read(static () => TVMgr.Instance.TVStatusResponse!.BattleInfo!.BattleId));

        Game.Click("btnHeart");
        // The heart is clicked in one program and has to be seen in the other.
        Together(() => Effects(bert, "fx_ui_heart") > 0, 300);
        Assert.Equal(1, Game.Line.Count(MessageId.MSG_TV_CHANNEL_HEART_STREAMER_REQ));
        Assert.True(ChatMgr.Instance.SendTVMsg("Well hit!", disableSame: false, levelLimit: true));

        var gems = Player.gemCurrency;
        Together(() => GameUI.Objects!.Node.GetDown<GameScreenTV>()!.btnGem!.Node.ActiveInScene, 1500);
        Game.Click("btnGem");
        Game.UntilAnswered();
        // The gem button brings 5 gems and then goes away, so it cannot be taken twice.
        Assert.Equal(gems + 5, Player.gemCurrency);
        Assert.False(GameUI.Objects!.Node.GetDown<GameScreenTV>()!.btnGem!.Node.Active);
        Together(() => Effects(bert, "fx_ui_gem") > 0, 300);

        // Until would move only one program, and the other would fall behind; here both must reach
        // the next match within the same steps.
        Together(() => IsNext(match) && bert.Read(() => IsNext(match)), WHOLE_MATCH);
        Assert.Equal(TVMgr.Instance.TVStatusResponse!.BattleInfo!.BattleId, bert.Read(static () => TVMgr.Instance.TVStatusResponse!.BattleInfo!.BattleId));
        bert.Do(() => Leave(bert));
        Leave(Game);
        Game.AssertSameAfterLogin();

        // Reads static managers, so under bert.Read it answers for Bert and otherwise for the
        // player.
        static bool IsNext(TVMatchResponse match) => TVMgr.Instance.TvReadyForPlay && TVMgr.Instance.TVStatusResponse?.MatchSeqNum == match.MatchSeqNum + 1;

        static int Effects(Game game, string name) => game.Read(() => World.Current.Root.GetAllDown<Component>().Count(part => part.Node.Name.Contains(name)));

        // Both programs go on at the same pace.
        void Together(Func<bool> isSo, int frames)
        {
            // The condition is asked before each step and once more at the end, so it may also
            // come true on the very last frame.
            for (var i = 0; i < frames && !isSo(); i++)
            {
                Game.Step();
                bert.Do(() => bert.Step());
            }
            Assert.True(isSo());
        }
    }

    [Fact]
    public void After_a_refusal_the_broadcast_goes_on_and_a_late_channel_does_not_bring_it_back()
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        // Set before Watch, so it meets the first request for a match; Watch can then end only if
        // the client asks again.
        Game.Line.Refuse(MessageId.MSG_TV_CHANNEL_MATCH_REQ, ErrorCode.INCOMPLETE_REQUEST);
        Watch();
        // The answer to the change of channel is held back until the viewer has left, and so
        // arrives when no broadcast is open.
        Game.Line.Hold(MessageId.MSG_CHANGE_TV_CHANNEL_REQ);
        Game.Click("btnChannel");
        Game.Until(() => GameUI.IsPrompting && GameUI.IsIdle);
        Game.Click("buttonConfirm");
        Game.Step(12);
        Leave(Game);
        Game.Line.Release();
        Game.UntilAnswered();
        var asked = Game.Line.Count(MessageId.MSG_TV_CHANNEL_MATCH_REQ);
        Game.Step(300);
        // The late answer still sets the channel to 2, but it neither switches the broadcast on
        // nor makes the client ask for a match.
        Assert.Equal((false, asked, 2), (TVMgr.Instance.TvEnabled, Game.Line.Count(MessageId.MSG_TV_CHANNEL_MATCH_REQ), Player.tvChannel));
    }

    [Theory]
    [InlineData("at once")]
    [InlineData("announcement")]
    [InlineData("catching up")]
    [InlineData("battle")]
    [InlineData("result")]
    public void Whoever_leaves_or_starts_anew_has_his_speed_and_his_sound_again(string moment)
    {
        Game.Given(player => player.AtLevel(20));
        Home();
        // To have something to catch up with, he must come in while a match is running: so he
        // watches for 900 steps, leaves and enters again.
        if (moment == "catching up")
        {
            Watch();
            Game.Step(900);
            Leave(Game);
            Game.Step(60);
        }
        // Watch is not used here, because it waits until the match is ready and would miss the
        // earlier moments.
        Game.Click("btnTv");
        UntilScreen("ScreenTV");
        // Each name stands for a condition to wait for. "at once" is true immediately, and the
        // last arm serves "result".
        Game.Until(moment switch
        {
            "at once" => static () => true,
            "announcement" => () => The<UITvMatchIntro>().IsShown,
            "catching up" => static () => TVMgr.Instance.TvIsSyncing,
            "battle" => () => The<UITvHUD>().IsShown,
            _ => () => The<UITvMatchResult>().IsShown,
        }, WHOLE_MATCH);
        // This case starts the program anew in the midst of the silence; the others go out through
        // the prompt.
        if (moment == "catching up")
        {
            Assert.True(SoundMgr.StopPlay);
            Game.Restart();
        }
        else
        {
            // While a battle is being set up there is no way out for a moment.
            for (var tries = 0; tries < 20 && !GameUI.IsPrompting; tries++)
            {
                Game.Hand.Back();
                Game.Step(30);
            }
            Game.Click("buttonConfirm");
            Game.UntilCity();
        }
        Game.Step(120);
        // Asked only after 120 further steps, so that anything still under way has time to upset
        // speed or sound.
        Assert.Equal((1f, false, false), (Clock.Scale, SoundMgr.StopPlay, TVMgr.Instance.TvEnabled));
        Assert.Empty(CombatObjMgr.Instance.GetAllArmies());
    }

    void Watch()
    {
        Game.Click("btnTv");
        // Ready may still mean catching up, so tests that need the live pace wait for TvIsSyncing
        // as well.
        Game.Until(() => TVMgr.Instance.TvReadyForPlay, WHOLE_MATCH);
    }

    static void Leave(Game game)
    {
        // The interface has to be at rest before the click, and again before the prompt is
        // confirmed.
        game.Until(() => GameUI.IsIdle);
        game.Click("btnClose");
        game.Until(() => GameUI.IsPrompting && GameUI.IsIdle);
        game.Click("buttonConfirm");
        game.UntilCity();
        Assert.Empty(CombatObjMgr.Instance.GetAllArmies());
        Assert.Equal(1, Clock.Scale);
    }
}
