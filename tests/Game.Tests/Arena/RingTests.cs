/*
 * Goes through the arena by way of the fortress in the town, where three opponents are offered on
 * one screen. ToRing opens that screen, and UntilRing waits until it can be used again after each
 * detour to the rankings, the history, the team or a fight. The tests check that those detours
 * lead back there, that prices are taken once and only when the realm agrees, and that a refused
 * request does not leave a waiting mask behind.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RingTests : ArenaTest
{
    [Fact]
    public void In_the_town_he_chooses_among_three_and_every_way_leads_back_to_them()
    {
        GivenNewcomer();
        Game.Given(player => Quarnel.Realm.Arenas.TakeGround(player, Quarnel.Realm.Arenas.Of(player, CHAPTER)));
        Home();
        ToRing();
        // Kept for the whole test: the same three items are used again after the detours, without
        // being looked up anew.
        var opponents = The<GameScreenBattlePvpSetup>().opponentList;
        Assert.Equal(3, opponents.Select(item => item.playerName!.Text).Distinct().Count());
        Assert.Equal(("100", true), (Game.Text("fireValue"), Game.Hand.Find("fireValue").ActiveInScene));
        // Nobody has been chosen yet, so the button only brings a hint and the screen stays.
        Game.Click("btnFight");
        Game.Step(10);
        Assert.True(Shows(UIUtility.GetLocal("PVP/CHOOSE_FIRST")));

        Game.Click("btnRankings");
        UntilScreen("PvpRanking");
        Game.UntilAnswered();
        Assert.Contains(The<GameScreenPvpRanking>().Node.GetAllDown<UIPvpRankListItem>(), row => row.nameValue!.Text != "");
        Game.Hand.Back();
        UntilRing();
        Game.Click("btnHistory");
        UntilScreen("PvpHistory");
        Game.UntilAnswered();
        Game.Hand.Back();
        UntilRing();

        Game.Hand.Click(opponents[1].btnFight!.Node);
        Settle();
        // Going back from a chosen opponent closes only his team. Choosing him again has to bring
        // up the same name.
        Game.Hand.Back();
        Settle();
        Assert.False(The<GameScreenBattlePvpSetup>().oppTeam!.Node.ActiveInScene);
        Game.Hand.Click(opponents[1].btnFight!.Node);
        Settle();
        Assert.Equal(opponents[1].playerName!.Text, The<GameScreenBattlePvpSetup>().oppTeam!.nameValue!.Text);
        Game.Click("btnFight");
        UntilScreen("BattlePveEditTeam");
        Settle();
        var chosen = Company();
        // A click on a selected hero takes him out of the team. That choice has to survive the way
        // back and a different opponent, so the company later equals the old one without its first
        // hero.
        Game.Hand.Click(The<GameScreenBasicEditTeam>().grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>()[0].Node);
        Game.Hand.Back();       // another look at the opponents
        UntilRing();
        Game.Hand.Click(opponents[0].btnFight!.Node);
        Game.Click("btnFight");
        UntilScreen("BattlePveEditTeam");
        Settle();
        Assert.Equal(chosen.Skip(1), Company());
        FightOn();
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilRing();
        // The defence view comes back gradually, so the test waits for full opacity before it
        // leaves, for at most 300 frames.
        Game.Until(() => The<GameScreenBattlePvpSetup>().defenseTeamView is { IsLive: true, Alpha: 1 }, frames: 300);
        Game.Hand.Back();
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();

        // Empty slots carry an empty id and are left out, so only heroes who really stand in the
        // team are compared.
        List<string> Company() => [.. The<GameScreenBasicEditTeam>().grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>().Select(static slot => slot.heroID).Where(static id => id != "")];
    }

    [Fact]
    public void A_double_click_pays_for_other_opponents_once()
    {
        GivenNewcomer();
        Game.Given(player => Quarnel.Realm.Arenas.TakeGround(player, Quarnel.Realm.Arenas.Of(player, CHAPTER)));
        Home();
        ToRing();
        Game.Hand.DoubleClick(Game.Hand.Find("btnRefresh"));
        UntilRing();
        Game.UntilAnswered();
        // One change of opponents costs 30 of the 100 marks. Paying for both clicks would leave
        // 40.
        Assert.Equal(70, Marks);
    }

    [Fact]
    public void After_a_loss_without_tickets_he_buys_some_and_tries_again()
    {
        GivenNewcomer();
        Game.Given(player =>
        {
            // One ticket is just enough for the first fight, and units of level 1 with one star
            // are there to lose it. The opponents are fixed, so that the first can be recognised
            // by his id in the retry.
            player.With(GameThing.GamePvpTicket, 1).With(GameThing.GameGemCurrency, 100);
            foreach (var unit in player.Company) (unit.level, unit.star) = (1, 1);
            var arena = Quarnel.Realm.Arenas.Of(player, 1);
            arena.opponents.Clear();
            arena.opponents.AddRange(["900200", "900199", "900198"]);
        });
        Home();
        ToRing();
        Game.Hand.Click(The<GameScreenBattlePvpSetup>().opponentList[0].btnFight!.Node);
        Game.Click("btnFight");
        Assert.Equal(CombatResult.CombatResult_Defeat, FightOn().result);
        Assert.Equal(0, Tickets);

        var report = The<GameScreenCombatReportPVP>();
        // With no ticket left, the first press on retry brings the offer instead of a fight. After
        // the purchase, 100 less 20 gems and 10 tickets, it has to be pressed again.
        Press(report.btnRetry);
        Game.UntilAnswered();
        Settle();
        Assert.Equal("20", report.refillView!.refillCount!.Text);
        Press(report.refillView.confirmBtn);
        Game.UntilAnswered();
        Settle();
        Assert.Equal((80, 10), (Player.gemCurrency, Tickets));
        Press(report.btnRetry);
        FightOn();
        // The retry must name the opponent who won before, not another one from the list.
        Assert.Equal("900200", Game.Line.Last<MsgCombatInitReq>(MSG_COMBAT_INIT_REQ).retryChallengeId);
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilRing();
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_challenge_and_a_revenge_from_the_Ring_lead_back_to_it()
    {
        GivenNewcomer();
        Game.Given(player =>
        {
            player.With(GameThing.GameGemCurrency, 50);
            Quarnel.Realm.Arenas.Of(player, CHAPTER).rating = 2300;     // high enough to be on the board
            Guard(player);
        });
        Home();
        // The days pass one by one, each followed by an update that is waited for, so that several
        // attacks gather in the history. The order checked below needs more than one.
        for (var day = 0; day < 3; day++)
        {
            Game.Pass(TimeSpan.FromDays(1));
            PvpMgr.RequestUpdate();
            Game.UntilAnswered();
        }
        ToRing();
        Game.Click("btnRankings");
        UntilScreen("PvpRanking");
        Game.UntilAnswered();
        Settle();
        var board = The<GameScreenPvpRanking>();
        Press(board.Node.GetAllDown<UIPvpRankListItem>().First(static row => row.btnChallenge is { Node.ActiveInScene: true }).btnChallenge);
        Game.UntilAnswered();
        Settle();
        Assert.True(board.btnFight!.Node.ActiveInScene);
        Assert.Equal(("20", "1"), (board.costTicketValue!.Text, board.challengeTickets!.Text));
        // The first step back closes only the challenge, and the board stays. The row is then
        // pressed again to open it once more.
        Game.Hand.Back();
        Settle();
        Assert.Equal((false, "PvpRanking"), (board.btnFight.Node.ActiveInScene, GameUI.CurrentScreen));
        Press(board.Node.GetAllDown<UIPvpRankListItem>().First(static row => row.btnChallenge is { Node.ActiveInScene: true }).btnChallenge);
        Game.UntilAnswered();
        Settle();
        Press(board.btnFight);
        UntilScreen("BattlePveEditTeam");
        Settle();
        Game.Hand.Back();
        Settle();
        // Leaving the team may lead to the board or straight to the Ring. Either is accepted, as
        // long as the way ends in the Ring.
        if (GameUI.CurrentScreen == "PvpRanking") Game.Hand.Back();
        UntilRing();

        Game.Click("btnHistory");
        UntilScreen("PvpHistory");
        Game.UntilAnswered();
        Assert.NotEqual("0", The<GameScreenHistory>().rankValue!.Text);
        Game.Click("defendOff");
        Settle();
        var attacks = BattleHistoryMgr.Instance.GetDefendHistoryList().Select(static fight => fight.battleEndTime).ToList();
        // The newest attack has to come first. With a single entry that would hold by itself,
        // hence the count.
        Assert.Equal((true, attacks.Max()), (attacks.Count > 1, attacks[0]));
        Press(The<GameScreenHistory>().Node.GetAllDown<UIPvpHistroyItem>().First(static row => row.btnRevenge is { Enabled: true }).btnRevenge);
        FightOn();
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        Settle();
        if (GameUI.CurrentScreen == "PvpHistory") Game.Hand.Back();
        UntilRing();
        Game.Hand.Back();
        UntilScreen("Manor");
    }

    [Fact]
    public void Whoever_has_no_ticket_is_offered_some_on_the_board_and_in_the_Ring()
    {
        GivenNewcomer();
        Game.Given(player =>
        {
            player.With(GameThing.GamePvpTicket, 0).With(GameThing.GameGemCurrency, 50);
            Quarnel.Realm.Arenas.Of(player, CHAPTER).rating = 2300;
            Guard(player);
        });
        Home();
        ToRing();
        Game.Click("btnRankings");
        UntilScreen("PvpRanking");
        Game.UntilAnswered();
        Settle();
        var board = The<GameScreenPvpRanking>();
        Press(board.Node.GetAllDown<UIPvpRankListItem>().First(static row => row.btnChallenge is { Node.ActiveInScene: true }).btnChallenge);
        Game.UntilAnswered();
        Settle();
        Press(board.btnFight);
        Settle();
        Assert.Equal("20", The<UIPVPRefillView>().refillCount!.Text);
        Game.Hand.Back();
        Settle();
        // Going back closes the offer but keeps the chosen opponent open behind it.
        Assert.Equal((false, true), (board.refillView!.Node.Active, board.challengeTeam!.Node.Active));
        // The ticket is added in the client only, to see the label follow within two steps. It is
        // taken away again below, since the rest of the test needs a purse without tickets.
        Player.AddResource(ResourceType.ResPvpTicket, 1, overLimit: false);
        Game.Step(2);
        Assert.Equal("1", board.challengeTickets!.Text);        // no longer red
        Player.AddResource(ResourceType.ResPvpTicket, -1, overLimit: false);
        Game.Hand.Back();
        Game.Hand.Back();
        UntilRing();

        Game.Hand.Click(The<GameScreenBattlePvpSetup>().opponentList[0].btnFight!.Node);
        Settle();
        // The price is already on the screen, so this refusal meets the purchase itself. The purse
        // must be as before, and a second attempt must go through.
        Game.Line.Refuse(MSG_PVP_REFILL_REQ, ErrorCode.PVP_LEVEL_TOO_LOW);
        Press(The<UIPVPRefillView>().confirmBtn);
        Game.UntilAnswered();
        Settle();
        Assert.Equal((50, 0), (Player.gemCurrency, Tickets));
        Game.Hand.Click(The<GameScreenBattlePvpSetup>().opponentList[0].btnFight!.Node);
        Settle();
        Press(The<UIPVPRefillView>().confirmBtn);
        Game.UntilAnswered();
        Settle();
        Assert.Equal((30, 10), (Player.gemCurrency, Tickets));
        Game.Pass(TimeSpan.FromDays(1));
        Game.UntilAnswered();
        Assert.Equal(20, PVPNodeSnapShot.Instance!.refillCost);      // as on any morning
        // With tickets in the purse the same click leads to the opponent's team and no longer to
        // the offer.
        Game.Hand.Click(The<GameScreenBattlePvpSetup>().opponentList[0].btnFight!.Node);
        Settle();
        Assert.True(The<GameScreenBattlePvpSetup>().oppTeam!.Node.ActiveInScene);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refusal_ends_every_wait()
    {
        GivenNewcomer();
        Home();
        Game.Line.Refuse(MSG_COMBAT_OPPONENT_LIST_REQ, ErrorCode.PVP_LEVEL_TOO_LOW);
        // ToRing is not used here, because it waits for an opponent to be shown, and a refused
        // list brings none. Waiting for the screen alone is enough.
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_FORTRESS, true, "tap_building");
        UntilScreen("BattlePvpSetup");
        Refused(The<GameScreenBattlePvpSetup>().updatingRoot);

        Game.Line.Refuse(MSG_PVP_LEADER_BOARD_REQ, ErrorCode.PVP_LEVEL_TOO_LOW);
        Game.Click("btnRankings");
        UntilScreen("PvpRanking");
        Refused(The<GameScreenPvpRanking>().updatingRoot);
        Game.Hand.Back();
        UntilRing();

        Game.Line.Refuse(MSG_COMBAT_BATTLE_LIST_REQ, ErrorCode.PVP_LEVEL_TOO_LOW);
        Game.Click("btnHistory");
        UntilScreen("PvpHistory");
        Refused(The<GameScreenHistory>().updatingRoot);
        Game.Hand.Back();
        UntilRing();

        // Two requests overlap here. The refusal of the price question is held back, then the
        // history is opened while the reply to its own request gets lost.
        Game.Line.Refuse(MSG_PVP_REFILL_REQ, ErrorCode.PVP_LEVEL_TOO_LOW);
        Game.Line.Hold(MSG_PVP_REFILL_REQ);
        PlayerMessage.SendPvpRefillReq(query: true);
        Game.Step();
        Game.Line.LoseReplyTo(MSG_COMBAT_BATTLE_LIST_REQ);
        Game.Click("btnHistory");
        UntilScreen("PvpHistory");
        Game.Line.Release();
        Game.Step(5);
        Assert.True(The<GameScreenHistory>().updatingRoot!.Active);     // that was somebody else's refusal
        // The mask goes only when the history's own request has come to its end, even though no
        // reply to it arrives.
        Game.UntilAnswered();
        Assert.False(The<GameScreenHistory>().updatingRoot!.Active);

        // Call it once the screen is open and its request has been refused. The mask that covers
        // the screen during the wait must then be gone.
        void Refused(Node? mask)
        {
            Game.UntilAnswered();
            Settle();
            Assert.False(mask!.Active);
        }
    }

    void ToRing()
    {
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_FORTRESS, true, "tap_building");
        UntilRing();
    }

    /// <summary>
    /// The screen alone is not enough: the opponents arrive with an answer, and callers reach for
    /// the first of them at once. So it also waits for an active first item and for the mask to go.
    /// </summary>
    void UntilRing()
    {
        UntilScreen("BattlePvpSetup");
        Game.Until(() => The<GameScreenBattlePvpSetup>().opponentList[0].Node.Active && !The<GameScreenBattlePvpSetup>().updatingRoot!.Active);
        Settle();
    }
}
