/*
 * Follows a call for help on the daily challenge from the screen of the player who sends it,
 * through the world chat, to those who tap it. The constructor prepares the players' teams and
 * brings the first one home, and Meet adds others. GameUI and Player are static and speak for the
 * town at work, so what concerns another player runs inside that game's Do. FollowCall is the step
 * both tests share: it waits for a manor without dialogs, opens the chat and taps the newest call.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>A call for help goes through the chat, from one player's town to the others'.</summary>
public sealed class HelpJourneyTests : SideBattleTest
{
    readonly ChatHearing m_anna;

    public HelpJourneyTests()
    {
        // The same preparation tells the players apart by name: anna's company is built with 14,
        // anybody else's with 22. The helper has to win his battle, so his number must stay high
        // enough for that.
        Game.Prepare(static game => game.Given(static player =>
            Company(player, player.Data.name == "anna" ? 14 : 22, BattleTeamType.BattleTeam_DailyChallenge).AtStop("C2_E1")));
        Home();
        m_anna = new(Game);
        m_anna.UntilSeated();
    }

    [Fact]
    public void A_neighbour_pays_and_gets_half_and_a_third_is_told_that_it_is_done()
    {
        const string who = "CONFIRM";       // also the key of a text
        var bert = Meet(who);
        var cora = Meet("cora");
        DailyChallengeMgr.OpenMyDailyChallenge();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        var offer = The<GameScreenBattleDailyChallengeSetup>();
        // Read from the caller's own challenge before the call goes out. The helper must later
        // gain gold / 2, which rounds down (101 would give 50), while the caller's letter must pay
        // the whole amount.
        var gold = new DailyChallengeProvider(Player.dailyChallengeMgr!.DailyChallenge, null, 0).GetGuarteedRewards()[^1].count;
        Press(offer.btnRequestHelp);
        UntilDialog("DailyChallengeHelp");
        Settle();
        Game.Click("btnSend");
        Game.UntilAnswered();
        Settle();
        Assert.Equal(("btn_common_gray", "btn_common_gray"), (offer.btnRequestHelp!.NormalSprite, offer.btnEnterBattle!.NormalSprite));

        bert.Do(() =>
        {
            FollowCall(bert);
            bert.Until(() => GameUI.CurrentScreen == "ScreenDailyChallenge" && GameUI.IsIdle);
            bert.Step(40);
            Assert.Equal("20", bert.Text("labelCost"));
            Assert.False(Game.Hand.Find("btnRequestHelp").ActiveInScene);
            // The tiles belong to the set-up screen, which is left for the battle, so their things
            // are collected first. The verdict must then hold each of them with the same count.
            var promised = The<GameScreenBattleDailyChallengeSetup>().uiGuaranteeWrapListHelper!.Node.GetAllDown<UIRewardItemBase>().ConvertAll(static tile => tile.gameThingInfo!);
            // Taken before he enters, so that the difference covers both the price of 20 on the
            // label and the half share of the gold.
            var (food, purse) = (Player.GetFood(), Player.GetResource(ResourceType.ResGoldCurrency));
            bert.Click("btnEnterBattle");
            bert.Until(() => GameUI.CurrentScreen == "BattlePveEditTeam" && GameUI.IsIdle);
            bert.Step(40);
            bert.Click("btnFight");
            bert.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
            bert.StartBattle();
            var verdict = bert.FinishBattle();
            Assert.Equal(CombatResult.CombatResult_Victory, verdict.result);
            Assert.All(promised, sure => Assert.Contains(verdict.rewards, reward => reward.thing == sure.thing && reward.count == sure.count));
            Assert.Equal((food - 20, purse + gold / 2), (Player.GetFood(), Player.GetResource(ResourceType.ResGoldCurrency)));
        });

        // Read outside Do, because inside it Player would be cora and not the one who called.
        var (owner, visit) = (Player.m_userId, Player.dailyChallengeMgr.DailyChallenge!);
        cora.Do(() =>
        {
            DailyChallengeMgr.OpenDailyChallenge(owner, visit.challengeId, visit.startTime, MessageSource.World);
            cora.UntilAnswered();
            cora.Step(5);
            Assert.Contains(GameUI.Common!.panelMessage!.Node.GetAllDown<Label>(), label => label.Text.Contains(UIUtility.GetLocal("ERROR/DAILY_CHALLENGE_IS_DONE")));

            // The call tells her too, and shows how it went.
            FollowCall(cora);
            cora.Until(() => GameUI.IsDialogOpened("Prompt"));
            cora.Step(40);
            cora.Click("buttonConfirm");
            cora.Until(static () => CombatMgr.Instance.State == CombatMgr.k_replayState);
        });

        Game.Pass(TimeSpan.FromSeconds(2));
        Game.Hand.Back();
        UntilScreen("Manor");
        OpenLetterFrom(who);
        Game.Click("btnReplay");
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        Game.Until(static () => CombatMgr.Instance.State == CombatMgr.k_replayState);
        Game.Restart();
        UntilScreen("Manor");
        // The claim comes after a replay and a restart, so the letter and its full gold must have
        // outlasted both.
        Assert.Equal(gold, ClaimGoldFrom(who));
        // Following the call, watching the replay and logging in again must not send a second
        // request.
        Assert.Equal(1, Game.Line.Count(MSG_DAILY_CHALLENGE_HELP_REQ));
        Assert.Equal(DailyChallengeMgr.DailyChallengeState.Done, Player.dailyChallengeMgr.CurrentState);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_townsmans_call_can_be_followed_too()
    {
        Game.Click("chatToggle");
        Settle();
        // Calls turn up as time goes by: up to 12 waits of 6 minutes, 72 minutes in all, ending
        // early once one is in sight. If none came, FollowCall would fail on the missing row.
        for (var tries = 0; tries < 12 && !IsInSight(CallIn(Game)); tries++)
        {
            Game.Pass(TimeSpan.FromMinutes(6));
            Settle();
        }
        DailyChallengeMgr.OpenDailyChallenge("900007", "DC_1", 0, MessageSource.World);        // a forged call must not keep him waiting
        Assert.True(Shows(UIUtility.GetLocal("ERROR/DAILY_CHALLENGE_NOT_EXIST")));
        FollowCall(Game);
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Assert.Equal("20", Game.Text("labelCost"));
        Assert.False(The<GameScreenBattleDailyChallengeSetup>().btnRequestHelp!.Node.ActiveInScene);
    }

    /// <summary>
    /// Waits for the newcomer's chat before returning, so a call sent afterwards finds him
    /// listening. Whoever is to hear it must be met first.
    /// </summary>
    Game Meet(string player)
    {
        var other = Game.Meet(player);
        new ChatHearing(other).UntilSeated();
        return other;
    }

    /// <summary>
    /// The last matching child is taken as the newest call. Other kinds of message are passed over,
    /// and the answer is null when no call is there.
    /// </summary>
    static UIChatMessage? CallIn(Game game) => game.Read(static () => GameUI.Common!.panelChat!.GetWindow(ChatWindowType.World)!.messageRoot!.Node.Children
        .Select(static row => row.Get<UIChatMessage>()!).LastOrDefault(static row => row.MsgType == ChatMessageType.DailyChallenge));

    /// <summary>
    /// The row's centre must lie strictly between 200 and 100 less than the screen's height. On a
    /// screen 720 high, 201 and 619 are in sight, 200 and 620 are not.
    /// </summary>
    static bool IsInSight(UIChatMessage? row) => row != null && UiHost.CentreOf(row.background!.Node).Y is > 200 and var height && height < Screen.Height - 100;

    /// <summary>A tap on the newest one in the window.</summary>
    static void FollowCall(Game game)
    {
        game.Until(() => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
        game.Step(10);
        // The button is a toggle, so it is pressed only while the panel is shut.
        if (!GameUI.Common!.ChatPanelActive) game.Click("chatToggle");
        game.Step(20);
        // Hand is not taken from the game argument: the tap lands in the town at work. For another
        // player this method must therefore be called inside his Do.
        Game.Hand.Click(CallIn(game)!.background!.Node);
        game.Step(20);
    }
}
