/*
 * Plays account stories through the dialogs: moving a town to another device by code, logging out
 * into a fresh town, switching between towns and recovering one by code. Further clients come from
 * Game.Meet, OpenAgain or Kill, and their steps run inside Do or Read, because statics such as
 * GameUI and QNetworkClient.Instance then speak for that client. A change of town shows first as
 * GameCore.Instance turning null, so the tests wait for that before UntilCity and only then
 * compare UserId. The helpers at the end open a dialog, wait until the UI is idle and type or
 * click; several leave their dialog open for the caller to answer.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>A town and its devices, by real clicks.</summary>
public sealed class AccountJourneys : GameTest
{
    /// <summary>
    /// Partner of the private talk in TalkInPrivate; the first test then checks that the moved
    /// device no longer has a session with this id.
    /// </summary>
    const string NEIGHBOUR = "900007";

    /// <summary>
    /// Looked up afresh on each read, so it belongs to the client that is current at that moment.
    /// Inactive nodes count too, which lets a test read the labels while the dialog is not showing.
    /// </summary>
    static GameDialogTransferShow Shown => GameUI.Objects!.Node.GetDown<GameDialogTransferShow>(inactiveToo: true)!;

    [Fact]
    public void A_code_opens_the_town_on_another_device()
    {
        Game.ToCity();
        // Taken before the code goes out, so that the other device's preview and its state after
        // the move have something to be compared with.
        var (town, name) = (QNetworkClient.Instance!.UserId, PlayerMgr.LocalPlayerName);
        var gold = PlayerMgr.GetLocalPlayer()!.GetResource(ResourceType.ResGoldCurrency);
        var code = ShowCode();
        // Three groups of four with single spaces, 14 characters in all, and neither 0 nor 1 among
        // the digits. The wrong code AAAA BBBB CCCC used further down has the same shape, so it is
        // not refused for its form alone.
        Assert.Matches("^([2-9A-Z]{4} ){2}[2-9A-Z]{4}$", code);
        Assert.StartsWith("14", Shown.timeLabel.Text, StringComparison.Ordinal);

        var other = Game.Meet("bob");
        other.Do(() =>
        {
            // The talk and the note are left in the town that bob is about to leave. After the
            // move neither may show: the session must be null and the same note must count as new.
            TalkInPrivate(other);
            Told.Note("fair", "autumn");
            // Typed in small letters although it is shown in capitals, so the case of a code must
            // not matter.
            TypeTransferCode(other, code.ToLowerInvariant());
            WaitFor(other, "ShowGamerInfo");
            // The preview names the town before anything is confirmed, so its name and gold must
            // already be those of the giver.
            Assert.Equal((name, gold.ToString()), (other.Text("gamerInfoName"), other.Text("gamerInfoGold")));
            other.Click("btnOk");
            other.Until(() => GameCore.Instance is null);
            other.UntilCity();
            other.UntilAnswered();
            Assert.Equal((town, name, true), (QNetworkClient.Instance!.UserId, PlayerMgr.LocalPlayerName, QAccount.IsSocialConnected));
            Assert.False(GameUI.IsAnyDialogOpened);
            Assert.Null(OpenChat(other).GetPrivateSession(NEIGHBOUR));
            CloseChat(other);
            Assert.True(Told.IsNew("fair", "autumn"));

            // The same code a second time, now in its shown form: it has been used and must get
            // the same answer as an unknown one.
            TypeTransferCode(other, code);
            WaitFor(other, "MessageTop");
            Assert.Equal(UIUtility.GetLocal("TRANSFER/ERROR_CODE_CONTENT"), other.Text("labelContent"));
        });
        // Nobody touches the giving device here; its open dialog has to learn by itself that the
        // code was used.
        Game.Until(static () => Shown.timeLabel.Text == UIUtility.GetLocal("TRANSFER/TRANSFER_CODE_USED"), frames: 300);

        Game.Restart();         // the device that gave the code stays linked
        Assert.Equal(town, QNetworkClient.Instance!.UserId);
    }

    [Fact]
    public void Ones_own_code_is_known_and_a_wrong_one_opens_nothing()
    {
        Game.ToCity();
        OpenAccountOptions(Game);
        Game.Click("btnLinkDevice");
        // Both questions come in the same Prompt dialog. Confirming both ends at a message, while
        // ShowCode confirms the first and answers the second with buttonNo, which leads to the
        // code.
        foreach (var question in (string[])["TRANSFER/CONTENT", "TRANSFER/EQUIPMENT_CONTENT"])
        {
            WaitForPrompt(Game, question);
            Game.Click("buttonConfirm");
        }
        WaitFor(Game, "MessageTop");
        Game.Click("buttonConfirm");
        // The message must be gone and the UI at rest before the next step, or the next wait could
        // be met by the dialog that is still closing.
        Game.Until(() => !GameUI.IsDialogOpened("MessageTop") && GameUI.IsIdle);
        Game.Step(10);

        var code = ShowCode();
        Game.Hand.Click(Shown.closeBtn.Node);
        // His own code is recognised as already linked, while a well-formed code that nobody gave
        // out gets the general error.
        foreach (var (typed, answer) in new[] { (code, "TRANSFER/ERROR_ALREADY_LINKED"), ("AAAA BBBB CCCC", "TRANSFER/ERROR_CODE_CONTENT") })
        {
            TypeTransferCode(Game, typed);
            WaitFor(Game, "MessageTop");
            Assert.Equal(UIUtility.GetLocal(answer), Game.Text("labelContent"));
            Game.Click("buttonConfirm");
            Game.Until(() => !GameUI.IsDialogOpened("MessageTop") && GameUI.IsIdle);
        }
    }

    /// <summary>The realm has moved him, but his program has not heard of it.</summary>
    [Theory]
    [InlineData("lost reply")]
    [InlineData("killed")]
    public void Whatever_befalls_the_move_both_towns_can_be_played(string mishap)
    {
        Game.ToCity();
        var town = QNetworkClient.Instance!.UserId;
        var code = ShowCode();
        var other = Game.Meet("bob");
        var left = other.Read(() => QNetworkClient.Instance!.UserId);
        other.Do(() =>
        {
            TypeTransferCode(other, code);
            WaitFor(other, "ShowGamerInfo");
            // Set while the preview is open and before btnOk, so the confirmation goes out but its
            // answer never arrives.
            other.Line.LoseReplyTo(MSG_TRANSFER_ACCOUNT_CONFIRM_REQ);
            other.Click("btnOk");
            other.Until(() => other.Line.Count(MSG_TRANSFER_ACCOUNT_CONFIRM_REQ) == 1);
            // Leaves the client as soon as the request has been counted, before it can recover.
            // The other case stays and must reach the new town by itself.
            if (mishap == "killed") return;
            other.Until(() => GameCore.Instance is null);
            other.UntilCity();
            Assert.Equal(town, QNetworkClient.Instance!.UserId);
        });
        if (mishap != "killed") return;

        // Kill gives back a new game to go on with; the old one is not used again.
        var again = other.Kill();
        again.Do(() =>
        {
            again.Start();
            UntilAsked(again);
            // The restarted program still stands in the town it knew, and the question offers the
            // one it was moved to. In this dialog buttonNo goes over to the other town and
            // buttonConfirm stays.
            Assert.Equal(left, QNetworkClient.Instance!.UserId);
            again.Click("buttonNo");
            again.Until(() => GameCore.Instance is null);
            again.UntilCity();
            Assert.Equal(town, QNetworkClient.Instance!.UserId);
        });
    }

    [Fact]
    public void A_refused_request_shows_one_error_and_changes_nothing()
    {
        Game.ToCity();
        var town = QNetworkClient.Instance!.UserId;
        // Has this one kind of request answered with the given error, so the dialog opens but gets
        // no code.
        Game.Line.Refuse(MSG_TRANSFER_ACCOUNT_CODE_REQ, ErrorCode.TRANSFER_CODE_REQ_FAIL);
        GameUI.OpenDialog("ShowTransferCode");
        UntilTold("ERROR/TRANSFER_CODE_REQ_FAIL");
        Game.Hand.Click(Shown.closeBtn.Node);

        var other = Game.Meet("bob");
        var code = other.Read(() => ShowCode(other));
        TypeTransferCode(Game, code);
        WaitFor(Game, "ShowGamerInfo");
        // Only the confirmation is refused. The check of the code has already passed, which is why
        // the preview could open.
        Game.Line.Refuse(MSG_TRANSFER_ACCOUNT_CONFIRM_REQ, ErrorCode.TRANSFER_CODE_CONFIRM_FAIL);
        Game.Click("btnOk");
        UntilTold("ERROR/TRANSFER_CODE_CONFIRM_FAIL");

        Game.Hand.Back();
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        TypeRecoveryCode(Game, "no such code");
        UntilTold("ERROR/RECOVER_CODE_INFO_NOT_FOUND");
        // The id is compared after a restart, so a change that was merely stored, and not yet
        // visible, would be found as well.
        Game.Restart();
        Assert.Equal(town, QNetworkClient.Instance!.UserId);
    }

    [Fact]
    public void After_a_logout_both_towns_are_on_offer_until_he_has_chosen()
    {
        var sealedElsewhere = Convert.ToBase64String(new byte[60]);     // the data folder comes from another computer, and may go back
        Settings.Set("ThisComputer_Secret.sealed", sealedElsewhere);
        Game.ToCity();
        Game.UntilAnswered();
        var town = QNetworkClient.Instance!.UserId;
        GameUI.OpenDialog("Options", PlayerMgr.Instance);
        WaitFor(Game, "Options");
        Game.Click("btnLogout");
        WaitForPrompt(Game, "SETTINGS/LOGOUT_PROMPT_MSG");
        Game.Click("buttonConfirm");
        Game.Until(() => GameCore.Instance is null);
        UntilAsked(Game);
        // While the question is still open the client already plays a new town, so this id must
        // differ from the one before the logout.
        var fresh = QNetworkClient.Instance!.UserId;
        Assert.NotEqual(town, fresh);

        Game.Click("buttonConfirm");
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        // Once he has chosen, a restart must not ask again; the 60 steps give a late dialog time
        // to appear.
        Game.Restart();
        Game.UntilAnswered();
        Game.Step(60);
        Assert.Equal((fresh, false), (QNetworkClient.Instance!.UserId, GameUI.IsAnyDialogOpened));

        // With the sign-in dropped, a recovery code brings the LEAVES_TOWN prompt, where the
        // recovery tests further down meet a plain Message. Declining it must leave the fresh town
        // in place, even after a restart.
        QAccount.SignOut(QAccount.Type.GooglePlay);
        TypeRecoveryCode(Game, Game.Realm.Recover(town)!);
        WaitForPrompt(Game, "RECOVER/LEAVES_TOWN");
        Game.Click("buttonNo");
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        Game.Restart();
        Assert.Equal(fresh, QNetworkClient.Instance!.UserId);

        OpenAccountOptions(Game);       // he thinks better of it
        Game.Click("btnGooglePlus");
        UntilAsked(Game);
        Game.Click("buttonNo");
        Game.Until(() => GameCore.Instance is null);
        Game.UntilCity();
        // The sealed text set at the start must still be there unchanged, after a logout, a
        // sign-out and the way back.
        Assert.Equal((town, sealedElsewhere), (QNetworkClient.Instance!.UserId, Settings.Text("ThisComputer_Secret.sealed")));
    }

    [Fact]
    public void The_computer_speaks_of_no_town_in_which_nothing_was_won_and_of_none_once_it_is_disconnected()
    {
        Game.ToCity();
        Game.UntilAnswered();
        QAccount.Logout();
        GameCore.Restart();
        Game.Until(() => GameCore.Instance is null);
        UntilAsked(Game);
        Game.Click("buttonConfirm");
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        // Right after the choice the computer still counts the first town as another one, though
        // neither has anything won in it yet.
        Assert.True(QAccount.IsSocialConnected && QAccount.KnowsOtherTown);

        // Only the new town is raised to level 3. After the restart the first one, still without
        // any gain, must no longer be known.
        Game.Given(static player => player.AtLevel(3));
        Game.Restart();
        Game.UntilAnswered();
        Assert.True(QAccount.IsSocialConnected && !QAccount.KnowsOtherTown);

        QAccount.SignOut(QAccount.Type.GooglePlay);
        Game.Restart();
        Game.UntilAnswered();
        Assert.False(QAccount.IsSocialConnected);

        // The same logout as above, but now disconnected: no question may come, so the test goes
        // straight on to the city and then gives a late dialog 60 steps to appear.
        QAccount.Logout();
        GameCore.Restart();
        Game.Until(() => GameCore.Instance is null);
        Game.UntilCity();
        Game.UntilAnswered();
        Game.Step(60);
        Assert.False(QAccount.IsSocialConnected || GameUI.IsAnyDialogOpened);
    }

    /// <summary>Two play at one computer, each in a town of his own, and go from one to the other as the settings offer it.</summary>
    [Theory]
    [InlineData(10, 6)]
    [InlineData(5, 9)]
    public void Whoever_has_two_towns_keeps_both(int first, int second)
    {
        // The second town is once below the first in level (10 and 6) and once above it (5 and 9),
        // so neither may be lost for being the smaller.
        var (anna, ben) = BeginTwoTowns(first, second);
        for (var i = 0; i < 5; i++)         // he can't make up his mind
        {
            AskForTheOther(Game);
            Game.Click("buttonConfirm");
            Game.UntilAnswered();
            Game.Step(10);
        }
        // The towns in the order of arrival, starting from ben. A restart comes before both moves
        // to anna and none before the move to ben, so switching is tried from a fresh start and
        // from a running game.
        foreach (var town in (string[])[anna, ben, anna])
        {
            if (town != ben) Game.Restart();
            AskForTheOther(Game);
            Game.Click("buttonNo");
            Game.Until(static () => GameCore.Instance is null);
            Game.UntilCity();
            Game.UntilAnswered();
            Assert.Equal((town, false), (QNetworkClient.Instance!.UserId, GameUI.IsAnyDialogOpened));
            // Asking for a code makes the town just entered answer a request of its own, which a
            // mere change of the id would not show.
            ShowCode();
            Game.Hand.Click(Shown.closeBtn.Node);
            Game.Step(30);
            // AskForTheOther does not move the list when it finds the settings open, so it is
            // dragged here, ready for a next round without a restart.
            Game.Hand.Drag("btnLinkDevice", "btnPromoCode");
            Game.Step(30);
        }
    }

    [Fact]
    public void Whoever_moves_into_a_third_town_finds_back_to_both_others()
    {
        var (anna, ben) = BeginTwoTowns(10, 6);
        var carl = Game.Meet("carl");
        carl.Do(() => carl.Given(static player => player.AtLevel(4)));
        var code = carl.Read(() => ShowCode(carl));
        TypeTransferCode(Game, code);
        WaitFor(Game, "ShowGamerInfo");
        Game.Click("btnOk");
        Game.Until(static () => GameCore.Instance is null);
        Game.UntilCity();
        Game.UntilAnswered();
        Assert.False(GameUI.IsAnyDialogOpened);
        // The town left last is offered first: from carl to ben, then to anna, and the third move
        // closes the circle at carl.
        Assert.Equal([carl.Read(static () => QNetworkClient.Instance!.UserId), ben, anna], GoRound(Game, 3));
    }

    /// <summary>Each begins a town of its own, and the older one is closed last.</summary>
    [Fact]
    public void Two_windows_on_one_folder_lose_no_town()
    {
        Game.Given(static player => player.AtLevel(5));
        Game.ToCity();
        Game.UntilAnswered();
        var anna = QNetworkClient.Instance!.UserId;
        // A second client on the same folder, running beside the first.
        var newer = Game.OpenAgain();
        newer.Do(newer.ToCity);
        var ben = newer.Read(() => BeginAnother(newer, 1));
        Game.Restart();
        Game.UntilAnswered();
        // The older window keeps playing anna, while the folder already names ben as the town for
        // the next start.
        Assert.Equal((anna, ben), (QNetworkClient.Instance!.UserId, NextToPlay()));
        newer.Do(() => newer.Given(static player => player.AtLevel(6)));
        var carl = BeginAnother(Game, 7);
        // The newer window closes first, so the older one, which began carl, has the last word on
        // the shared files and must not drop ben.
        newer.Do(static () => World.Current.Close());
        World.Close();

        var next = Game.Kill();
        next.Do(() =>
        {
            next.ToCity();
            UntilAsked(next);
        });
        // Opened while the first window's question is still unanswered, so both windows ask at
        // once.
        var third = next.OpenAgain();
        third.Do(() =>
        {
            third.ToCity();
            UntilAsked(third);
        });
        next.Do(() =>
        {
            next.Click("buttonNo");
            next.Until(static () => GameCore.Instance is null);
            next.UntilCity();
            next.UntilAnswered();
            // Answering buttonNo has brought this window to carl; from there ben and anna must
            // both still be reachable.
            Assert.Equal([carl, ben, anna], GoRound(next, 3));
        });

        string NextToPlay()
        {
            // Reads the stored account from a separate world over the same files, untouched by
            // what the running clients hold in memory.
            using var visit = new Visit(new World { Files = World.Files });
            LocalAccount.Read(out var town, out var key);
            // The stored key must really log in, otherwise the empty answer makes the comparison
            // fail. That way a right town with a wrong key is noticed too.
            return new GameClient(Game.Realm.Answer).Login(town, key) == "success" ? town : "";
        }
    }

    [Fact]
    public void A_lost_town_is_found_again_and_its_old_key_is_worth_nothing()
    {
        Game.ToCity();
        var town = QNetworkClient.Instance!.UserId;
        // Read before the recovery, since the stored key is replaced by it.
        LocalAccount.Read(out _, out var oldKey);
        var other = Game.Meet("bob");
        var code = Game.Realm.Recover(town)!;
        other.Do(() =>
        {
            TypeRecoveryCode(other, "no such code");
            other.UntilAnswered();
            // A wrong code must leave the dialog open, so that the right one can be written over
            // it.
            Assert.Equal("InputRecoverCode", GameUI.GetCurDialogName());
            Write("inputTransferCode", code);
            other.Click("okBtn");
            WaitFor(other, "Message");
            other.Click("buttonConfirm");
            other.Until(() => GameCore.Instance is null);
            other.UntilCity();
            Assert.Equal(town, QNetworkClient.Instance!.UserId);
        });
        // The town is the same but its key has changed: whoever still holds the former one must
        // not get in.
        Assert.NotEqual("success", new GameClient(Game.Realm.Answer).Login(town, oldKey));
    }

    [Fact]
    public void No_log_and_no_journal_tells_a_key_or_a_code()
    {
        var told = new System.Text.StringBuilder();
        // The level is lowered and the listener added before ToCity, so that the messages of the
        // login are gathered as well.
        Log.Least = LogKind.Info;
        Log.OnMessage += (text, stack, _) => told.Append(text).Append(stack);
        Game.ToCity();
        QNetworkClient.Instance!.LogEnabled = true;
        var (town, session) = (QNetworkClient.Instance!.UserId, QNetworkClient.Instance!.SessionId);
        LocalAccount.Read(out _, out var oldKey);
        var transfer = ShowCode();
        Game.Hand.Click(Shown.closeBtn.Node);
        // His own code is refused, but typing it sends it through the client once more, giving the
        // log another chance to tell it.
        TypeTransferCode(Game, transfer);
        WaitFor(Game, "MessageTop");
        GameUI.CloseDialog("MessageTop");

        var recovery = Game.Realm.Recover(town)!;
        TypeRecoveryCode(Game, recovery);
        WaitFor(Game, "Message");
        Game.Click("buttonConfirm");
        Game.Until(static () => GameCore.Instance is null);
        Game.UntilCity();
        LocalAccount.Read(out _, out var newKey);
        // Proves that recovery issued another key, so the search below looks for two different
        // ones.
        Assert.NotEqual(oldKey, newKey);
        var computer = Vault.Text("ThisComputer_Secret");
        Assert.NotEqual("", computer);
        told.Append(Files.ReadText("journal.txt"));
        // Codes are sought with and without their spaces, and letter case is ignored, so a
        // reformatted secret is found too. The session id is taken from before and after the
        // recovery.
        foreach (var secret in (string[])[oldKey, newKey, computer, session, QNetworkClient.Instance!.SessionId, transfer, transfer.Replace(" ", ""), recovery, recovery.Replace(" ", "")])
            Assert.DoesNotContain(secret, told.ToString(), StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void A_word_brings_its_gift_once()
    {
        Game.ToCity();
        var gems = PlayerMgr.GetLocalPlayer()!.gemCurrency;
        // Two quick taps must send one request and bring 50 gems, not 100.
        Say("lantern", taps: 2);
        WaitFor(Game, "GameThingGains");
        Assert.Equal(1, Game.Line.Count(MSG_USE_PROMO_CODE_REQ));
        Assert.Equal(gems + 50, PlayerMgr.GetLocalPlayer()!.gemCurrency);
        GameUI.CloseDialog("GameThingGains");
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        // The same word in capitals counts as used, so the gems stay at 50 above the start.
        Say("LANTERN");
        Game.UntilAnswered();
        Assert.Equal(gems + 50, PlayerMgr.GetLocalPlayer()!.gemCurrency);
        Game.AssertSameAfterLogin();
    }

    /// <summary>The computer knows the first one, and he is in the second.</summary>
    (string First, string Second) BeginTwoTowns(int first, int second)
    {
        // Given before ToCity, so the first town already has its level when the client first loads
        // it.
        Game.Given(player => player.AtLevel(first));
        Game.ToCity();
        Game.UntilAnswered();
        return (QNetworkClient.Instance!.UserId, BeginAnother(Game, second));
    }

    /// <summary>
    /// Logs out, restarts and stays in the fresh town by confirming the question, then sets its
    /// level. Uses the statics, so for any other client it must run inside that client's Do or
    /// Read.
    /// </summary>
    static string BeginAnother(Game game, int level)
    {
        QAccount.Logout();
        GameCore.Restart();
        game.Until(static () => GameCore.Instance is null);
        UntilAsked(game);
        game.Click("buttonConfirm");
        game.Until(static () => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        game.Given(player => player.AtLevel(level));
        return QNetworkClient.Instance!.UserId;
    }

    /// <summary>
    /// Ends with the question open; the caller answers with buttonNo to go over or buttonConfirm to
    /// stay. If the settings are open already they are used as they stand, without opening or
    /// dragging.
    /// </summary>
    static void AskForTheOther(Game game)
    {
        if (!GameUI.IsDialogOpened("Options"))
        {
            GameUI.OpenDialog("Options", PlayerMgr.Instance);
            WaitFor(game, "Options");
            Game.Hand.Drag("btnLogout", "btnTransAccount");
            game.Step(30);
        }
        game.Click("btnGooglePlus");
        UntilAsked(game);
    }

    /// <summary>Answers the towns that he comes through, each time by going on to the one that he is offered.</summary>
    static List<string> GoRound(Game game, int towns)
    {
        // Notes the town before each move, so three rounds give three ids, and the check after the
        // loop demands that the last move leads back to the first.
        var seen = new List<string>();
        for (var i = 0; i < towns; i++)
        {
            seen.Add(QNetworkClient.Instance!.UserId);
            AskForTheOther(game);
            game.Click("buttonNo");
            game.Until(static () => GameCore.Instance is null);
            game.UntilCity();
            game.UntilAnswered();
        }
        Assert.Equal(seen[0], QNetworkClient.Instance!.UserId);
        return seen;
    }

    void Say(string word, int taps = 1)
    {
        GameUI.OpenDialog("InputPromoCode");
        WaitFor(Game, "InputPromoCode");
        Write("input", word);
        Game.Click("btnConfirm");
        // Starts at 1 because the click above was the first tap. The further ones go straight to
        // the button, with no step written between them.
        for (var tap = 1; tap < taps; tap++) Game.Hand.Click(World.Root.Find("btnConfirm")!);
    }

    /// <summary>And is answered.</summary>
    static void TalkInPrivate(Game game)
    {
        OpenChat(game).ChatToSomeone(NEIGHBOUR, "Somebody", 5, null, null);
        Write("input", "Is the soup on?");
        game.Click("buttonSend");
        // Waits for a message whose sender is the neighbour, so his own line just sent does not
        // end the wait.
        game.Until(() => ChatMgr.Instance.GetLastMessageLog() is { source: MessageSource.Player, sender: NEIGHBOUR });
        CloseChat(game);
    }

    static GamePanelChat OpenChat(Game game)
    {
        game.Click("chatToggle");
        game.Step(10);
        return GameUI.Common!.panelChat!;
    }

    static void CloseChat(Game game)
    {
        game.Click("buttonToggle");
        game.Step(30);
    }

    string ShowCode() => ShowCode(Game);

    /// <summary>
    /// Walks from the settings through two prompts to the code and leaves its dialog open, so
    /// callers close it through Shown.closeBtn when they need the screen. Settings that are open
    /// already must show btnLinkDevice.
    /// </summary>
    static string ShowCode(Game game)
    {
        game.UntilAnswered();
        if (!GameUI.IsDialogOpened("Options")) OpenAccountOptions(game);
        game.Click("btnLinkDevice");
        WaitForPrompt(game, "TRANSFER/CONTENT");
        game.Click("buttonConfirm");
        WaitForPrompt(game, "TRANSFER/EQUIPMENT_CONTENT");
        game.Click("buttonNo");
        // The dialog can be open before the code has come, hence the wait for a label that is not
        // empty.
        game.Until(() => GameUI.IsDialogOpened("ShowTransferCode") && Shown.transferCodeLabel.Text != "" && GameUI.IsIdle);
        return Shown.transferCodeLabel.Text;
    }

    /// <summary>At the foot of the settings.</summary>
    static void OpenAccountOptions(Game game)
    {
        GameUI.OpenDialog("Options", PlayerMgr.Instance);
        WaitFor(game, "Options");
        // Drags the list along so that btnLinkDevice comes within reach, then lets it settle for
        // 30 steps.
        Game.Hand.Drag("btnLogout", "btnNotificationSetting");
        game.Step(30);
    }

    /// <summary>
    /// Sends by the Enter key, where TypeRecoveryCode uses the button. Neither waits for an answer,
    /// as that differs from test to test.
    /// </summary>
    static void TypeTransferCode(Game game, string code)
    {
        GameUI.OpenDialog("InputTransferCode");
        WaitFor(game, "InputTransferCode");
        Write("inputTransferCode", code);
        Game.Hand.Press(Key.Enter);
    }

    static void TypeRecoveryCode(Game game, string code)
    {
        GameUI.OpenDialog("InputRecoverCode");
        WaitFor(game, "InputRecoverCode");
        Write("inputTransferCode", code);
        game.Click("okBtn");
    }

    static void Write(string field, string text)
    {
        Game.Hand.Click(field);
        // Selects what stands in the field, so the typing replaces it; a second code can thus be
        // written over a refused one.
        Game.Hand.Press(Key.A, KeyMods.Control);
        Game.Hand.Type(text);
    }

    /// <summary>
    /// Compares the text as well as the dialog, because successive questions share the name Prompt
    /// and the first would otherwise satisfy the wait for the second.
    /// </summary>
    static void WaitForPrompt(Game game, string text) =>
        game.Until(() => GameUI.IsDialogOpened("Prompt") && GameUI.IsIdle && game.Text("labelContent") == UIUtility.GetLocal(text), frames: 300);

    /// <summary>Which of two towns he wants to play.</summary>
    static void UntilAsked(Game game) => game.Until(() => GameUI.IsDialogOpened("PerfectPrompt") && GameUI.IsIdle);

    /// <summary>By one message, not two.</summary>
    void UntilTold(string text)
    {
        // After the first sighting ten more steps pass, time for a second message to show itself,
        // and only then must the count be exactly one.
        Game.Until(() => Count() > 0, frames: 300);
        Game.Step(10);
        Assert.Equal(1, Count());

        int Count() => World.Current.Root.GetAllDown<Label>().Count(label => label.Text == UIUtility.GetLocal(text));
    }

    static void WaitFor(Game game, string dialog) => game.Until(() => GameUI.IsDialogOpened(dialog) && GameUI.IsIdle, frames: 300);
}
