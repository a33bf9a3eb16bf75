/*
 * Tests that an answer which comes late does not move the player or open a dialog where he no
 * longer expects it. The line holds a request back, the player goes on to the quest screen or
 * restarts, and then the line lets the answer through. Ask starts each request as the game itself
 * would, through its managers and message classes.
 */
namespace Quarnel.Tests;

/// <summary>Whoever has gone on before the answer came stays where he is.</summary>
public sealed class LateReplyTests : GameTest
{
    [Theory]
    [InlineData(MessageId.MSG_MAIL_LIST_REQ)]
    [InlineData(MessageId.MSG_PEEK_PLAYER_REQ)]
    [InlineData(MessageId.MSG_DAILY_REWARD_REQ)]
    [InlineData(MessageId.MSG_COMBAT_INIT_REQ)]
    [InlineData(MessageId.MSG_HERO_AWAKENING_UPDATE_REQ)]
    public void A_late_answer_fetches_nobody_back(MessageId request)
    {
        Game.Given(static player => player.AtRoadsEnd());
        Game.ToCity();
        GoOnBeforeTheAnswer(request);

        Assert.Equal(("Quest", GameMode.GAMEMODE_MANOR), (GameUI.CurrentScreen, ClientControl.Instance!.GameMode));
        // The counter-check: asked again with nothing in between, the same request does take him
        // away. Without it the test would also pass if the answer had no effect at all.
        Ask(request);
        Game.Until(() => GameUI.CurrentScreen != "Quest");
    }

    [Theory]
    [InlineData(MessageId.MSG_PVP_REFILL_REQ, "StoreRefreshConfirmation")]
    [InlineData(MessageId.MSG_MINI_EVENT_POINT_REQ, "MiniEventRank")]
    public void A_late_answer_opens_no_dialog_of_the_place_that_he_has_left(MessageId request, string dialog)
    {
        // He has no tickets, and the dialog expected below is the one for refilling them.
        Game.Given(static player => player.AtRoadsEnd().InHouse().With(GameThing.GamePvpTicket, 0));
        Game.ToCity();
        GoOnBeforeTheAnswer(request);

        Assert.False(GameUI.IsDialogOpened(dialog));
        Ask(request);
        Game.Until(() => GameUI.IsDialogOpened(dialog));
    }

    [Fact]
    public void On_the_way_into_the_city_nobody_goes_elsewhere()
    {
        Game.ToCity();
        Game.ToDeploy("C1_E1");
        Game.Line.Hold(MessageId.MSG_MANOR_ENTER_REQ);
        CombatMgr.Instance.AbortDeploy();
        // The first entry was made by ToCity, the second comes from the aborted deployment and is
        // now held on the line.
        Game.Until(() => Game.Line.Count(MessageId.MSG_MANOR_ENTER_REQ) == 2);

        // Three attempts to go elsewhere while the entry is under way; the city must still be on
        // top of the stack at the end.
        ClientContext.Instance.SwitchOut(ContextNodeType.RegionSelect);
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor, new() { IgnoreOnce = true });
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect);
        Game.Line.Release();
        Game.UntilCity();
        Assert.Equal(ContextNodeType.Manor, ClientContext.Instance.GetStackTopType());
    }

    [Fact]
    public void After_a_restart_nobody_hears_what_the_old_game_has_asked()
    {
        Game.ToCity();
        Game.Line.Hold(MessageId.MSG_MAIL_LIST_REQ);
        QNetworkClient.Ask(MessageId.MSG_MAIL_LIST_REQ, null, MessageId.MSG_MAIL_LIST_RSP, error => Assert.Fail($"{error}"));
        Game.Until(() => Game.Line.Count(MessageId.MSG_MAIL_LIST_REQ) == 1);
        Game.Restart();
        Game.Line.Release();
        Game.UntilAnswered();
        // The same question is taken again, so the one left over from the old game no longer
        // counts as pending.
        Assert.True(QNetworkClient.Ask(MessageId.MSG_MAIL_LIST_REQ, null, MessageId.MSG_MAIL_LIST_RSP));
    }

    void GoOnBeforeTheAnswer(MessageId request)
    {
        Game.Line.Hold(request);
        Ask(request);
        // The request has to be on the line before he moves on, or nothing would be late. This
        // needs a request that the game has not sent before in this test.
        Game.Until(() => Game.Line.Count(request) == 1);
        ClientContext.Instance.SwitchIn(ContextNodeType.Quest, new() { Snapshot = QuestMgr.Instance });
        Game.Until(() => GameUI.CurrentScreen == "Quest" && GameUI.IsIdle);
        Game.Line.Release();
        Game.UntilAnswered();
        // Leaves time for a screen or dialog that the answer might still open.
        Game.Step(60);
    }

    /// <summary>
    /// A request new to the tests needs its own case: the default sends the campaign fight, and
    /// GoOnBeforeTheAnswer would then wait for a request that does not come.
    /// </summary>
    static void Ask(MessageId request)
    {
        switch (request)
        {
            case MessageId.MSG_MAIL_LIST_REQ: PlayerMessage.SendMailListReq(); break;
            case MessageId.MSG_PEEK_PLAYER_REQ: PeekMgr.Peek(QNetworkClient.Instance!.UserId, "", "", null, null, 1); break;
            case MessageId.MSG_DAILY_REWARD_REQ: ManorMgr.Instance.DailyLogin(); break;
            case MessageId.MSG_PVP_REFILL_REQ: BattleHistoryMgr.Instance.RequestPvPCombatRevenge(new()); break;
            case MessageId.MSG_MINI_EVENT_POINT_REQ: PlayerMessage.SendMiniEventAllianceMemberPointReq(); break;
            case MessageId.MSG_HERO_AWAKENING_UPDATE_REQ: AwakeningMgr.ResumeAwakeningBossFight("Hero_Brann"); break;      // his trial is over
            default: CombatMessage.SendCampaignCombatInitReq("C1_E1", 1); break;
        }
    }
}
