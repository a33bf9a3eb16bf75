/*
 * Lets two players run side by side and checks what one of them learns of the other's doings
 * through requests and through the chat. Meet admits the second player to the realm, starts a
 * program for him and seats him at the chat. Inside bert.Do the shared statics such as Player,
 * GameUI and AllianceMgr.Instance speak for bert, outside it for the first player, so values of
 * one that the other needs are fetched beforehand or by Game.Read. The steps of a test build on
 * each other, as membership, the kind of house and its crest carry over from one to the next.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>Two players and one house.</summary>
public sealed class NeighbourJourneys : HouseTest
{
    const string HOUSE = "OddHouse";
    const int CREST = 7;
    const string HOUSEMATE = "900004";

    /// <summary>
    /// Looked up anew at each use, so within bert.Do it gives his chat panel.
    /// </summary>
    static GamePanelChat Chat => GameUI.Common!.panelChat!;

    /// <summary>
    /// Follows one membership from the application through acceptance, a new level, expulsion, a
    /// second joining and promotion to his own departure. Beside the numbers it checks who finds
    /// out by asking and who is told by the chat.
    /// </summary>
    [Fact]
    public void One_applies_the_other_lets_him_in_and_sends_him_away_again()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse(HOUSE));
        Home();
        // A house of this kind takes nobody in at once: bert's press on the join button makes an
        // application, which the leader then finds in her list.
        InRealm(HOUSE, static (turn, house) => house.Type = AllianceType.AT_APPLICATION);
        EnterHouse(Game);
        var bert = Meet("bert");
        bert.Do(() =>
        {
            EnterHouse(bert.Game);
            Fill(bert.Game, The<UIAllianceSearchView>().inputValue, HOUSE);
            Press(The<UIAllianceSearchView>().btnSearch, bert.Game);
            Press<UIAllianceListItem>(HOUSE, static line => line.btnJoin, bert.Game);
            Assert.Equal(HOUSE, AllianceMgr.Instance.GetJoinList().Single(static house => house.applied).nameValue);
        });

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnApplications");
        UntilShown(Game);
        // A look at the applicant leads to another screen, and Back returns to the open list.
        // Leaving for the town must forget the list, so that the next visit starts without it.
        Press(The<UIAllianceApplicationItem>().btnPeek, Game);
        UntilScreen("Hero");
        Game.Hand.Back();
        UntilScreen("Alliance");
        UntilShown(Game);
        Game.Hand.Back();       // from the list at the door
        Game.Step(30);
        Game.Hand.Back();
        UntilScreen("Manor");
        EnterHouse(Game);
        Assert.Null(The<UIAllianceApplicationsPanel>());
        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnApplications");
        UntilShown(Game);
        // The node is taken before the first click and clicked twice with no step between. The
        // second click must not send a second request.
        var accept = The<UIAllianceApplicationItem>().btnOn!.Node;
        Game.Hand.Click(accept);
        Game.Hand.Click(accept);
        UntilShown(Game);
        Assert.Equal(1, Game.Line.Count(MessageId.MSG_ALLIANCE_APPLICATION_OP_REQ));
        Assert.Equal("2/30", The<UIAllianceMainView>().memberValue!.Text);

        bert.Do(() =>
        {
            PlayerMessage.SendUpdateRealTimeReq();
            UntilShown(bert.Game);
            Assert.Equal(HOUSE, Player.allianceName);
            // Bert still has the list of houses open. Asking for it as a member brings him to his
            // own house.
            AllianceMessage.SendAllianceListReq();
            UntilShown(bert.Game);
            Assert.Equal("Alliance", GameUI.CurrentScreen);
        });
        ChatMgr.Instance.SendAllianceMsg("<P>The soup is on");
        Game.Step(10);
        Assert.Equal(MessageSource.Alliance, bert.Hear("The soup is on").source);

        // With 500 experience the 20,000 gold complete the level, as long as they come after this
        // change.
        InRealm(HOUSE, static (turn, house) => house.Exp = 500);
        Game.Given(static player => player.With(GameThing.GameGoldCurrency, 20_000));
        AllianceMessage.SendAllianceLevelUpReq(20_000);
        // Sent right behind the gold without waiting. One update must later give bert both, level
        // 2 and the new crest. It also opens the house, which his second joining relies on.
        AllianceMessage.SendAllianceChangeSettingReq(AllianceType.AT_OPEN, CREST, "KILN", 0, "", null);
        UntilDialog("PlayerLevelUp");
        GameUI.CloseDialog("PlayerLevelUp");
        UntilShown(Game);
        bert.Do(() =>
        {
            PlayerMessage.SendUpdateRealTimeReq();
            UntilShown(bert.Game);
            Assert.Equal((2, CREST), (Player.allianceLevel, Player.allianceLogo));
            Assert.True(GameUI.IsDialogOpened("PlayerLevelUp"));
        });

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnMembers");
        Game.Step(30);
        Press<UIAllianceManageMemberItem>("bert", static row => row.btnTarget);
        Press(The<UIAllianceMemberMenu>().btnKick, Game);
        bert.Do(() =>
        {
            bert.Game.Until(() => GameUI.CurrentScreen == "Manor");      // he has asked nothing: the chat has told him
            Assert.False(GameUI.IsAnyDialogOpened);
            PlayerMessage.SendUpdateRealTimeReq();
            UntilShown(bert.Game);
            Assert.Equal("Manor", GameUI.CurrentScreen);
            Assert.Equal((0, ""), (Player.allianceId, Player.allianceName));
            bert.Game.Click("chatToggle");
            bert.Game.Step(30);
            // He has read nothing in the house's room since he was in it, yet no mark of unread
            // messages may stay once he is out.
            Assert.False(ChatMessageMonitor.Instance.HasUnread(ChatMessageMonitor.CONTAINER_ALLIANCE));
            GameUI.Common!.SetChatPanel(false);
            bert.Game.AssertSameAfterLogin();
        });
        ChatMgr.Instance.SendAllianceMsg("<P>He has left his spoon");
        Game.Step(10);
        // His program gets ample steps to receive the message, so a count of zero means that it
        // did not come.
        bert.Do(() => bert.Game.Step(120));
        Assert.Equal(0, bert.Count("He has left his spoon"));

        // Read out here because inside bert.Do Player is bert, whose allianceId is 0 by now.
        var house = Player.allianceId;
        bert.Do(() =>
        {
            // This needs no application any more, as the house was opened together with its new
            // crest.
            AllianceMessage.SendAllianceJoinReq(house);
            UntilShown(bert.Game);
        });
        Game.Until(static () => The<UIAllianceManageMemberPanel>().memberCount!.Text == "2/30");     // she has asked nothing
        AllianceMessage.SendAllianceRepositionReq(bert.Id, promote: true);
        Game.UntilAnswered();
        bert.Do(() =>
        {
            PlayerMessage.SendUpdateRealTimeReq();
            UntilShown(bert.Game);
            Assert.True(AllianceMgr.Instance.IsOwnPositionLeaderOrOfficer());
        });
        // Bert has not yet heard of this crest when he leaves. The news must not put him back into
        // the house.
        AllianceMessage.SendAllianceChangeSettingReq(AllianceType.AT_OPEN, CREST + 1, "KILN", 0, "", null);
        Game.UntilAnswered();
        // Opens the menu for bert and leaves it standing, to see that it closes by itself when he
        // goes.
        Press<UIAllianceManageMemberItem>("bert", static row => row.btnTarget);
        var heard = new List<string>();
        // Hooked to the first player's chat just before the departure, so earlier messages are not
        // among those heard.
        ChatMgr.Instance.onMessageReceived += message => heard.Add(message.msg);
        bert.Do(() =>
        {
            AllianceMessage.SendAllianceQuitReq();
            UntilShown(bert.Game);
            Assert.Equal(0, Player.allianceId);      // the new crest concerns him no more
        });
        Game.Until(() => heard.Count > 0);
        // More steps after the first message, so that a repeated one would fail Assert.Single.
        Game.Step(60);
        // The level's text follows the name without a space, filled in with 15.
        Assert.Equal($"bert{UIUtility.Format(UIUtility.GetLocal("MSG_SYSTEM_LV"), LEVEL)} has moved out.", UIChatMessage.ParseSpecialMsg(Assert.Single(heard)));
        Assert.Equal(("1/30", "1/30"), (The<UIAllianceManageMemberPanel>().memberCount!.Text, The<UIAllianceMainView>().memberValue!.Text));
        Assert.Null(The<UIAllianceMemberMenu>());
    }

    [Fact]
    public void A_member_invites_somebody_whom_the_link_leads_to_the_house()
    {
        Game.Given(static player => Houses.Admit(player.Turn, Houses.Of(player.AtLevel(LEVEL).InHouse(HOUSE))!, HOUSEMATE));
        Home();
        // The chat has to be working before an invitation can go out through it.
        Game.Until(() => ChatMgr.Instance.IsWorking);
        var bert = Meet("bert");
        EnterHouse(Game);
        Game.Click("btnBack");
        UntilScreen("Manor");
        // The plain information about the house comes after the visit that listed its members. The
        // menu must still know that the housemate lives there and say so instead of inviting.
        AllianceMessage.SendAllianceInfoReq();
        Game.UntilAnswered();
        GameDialogRemoteUserMenu.Open(new() { UserId = HOUSEMATE, UserName = "Wenna" }, true);
        UntilDialog("RemoteUserMenu");
        Game.Click("buttonInvite");
        Game.Until(() => Shows(UIUtility.GetLocal("INVITE/NEIGHBOUR_CONTENT")));
        Game.Hand.Back();
        Game.Step(30);
        GameDialogRemoteUserMenu.Open(new() { UserId = bert.Id, UserName = "bert" }, true);
        UntilDialog("RemoteUserMenu");
        Game.Click("buttonInvite");
        Game.Until(() => Shows(UIUtility.GetLocal("INVITE/INVITE_SUCCESS_CONTENT")));
        Game.Step(20);

        bert.Do(() =>
        {
            bert.Game.Until(() => bert.Heard.Exists(static message => message.source == MessageSource.Player));
            bert.Game.Click("chatToggle");
            bert.Game.Step(10);
            Game.Click("privateTabOff");
            bert.Game.Step(10);
            // The conversation is filed under the other one's id. Player is bert in here, so the
            // inviter's id is read from his own program.
            Chat.SwitchToSession(Chat.GetPrivateSession(Game.Read(() => Player.m_userId!))!);
            bert.Game.Step(10);
            var invitation = Chat.GetWindow(ChatWindowType.Session)!.messageRoot!.Node.GetAllDown<UIChatMessage>().Find(static row => row.MsgType == ChatMessageType.AllianceInvite)!;
            Assert.Contains(HOUSE, invitation.labelMsg!.Text);
            // The row holds the sender's portrait as a button too, and that one would not lead to
            // the house.
            Game.Hand.Click(invitation.Node.GetAllDown<Button>().Find(static button => button.Node.Name != "playerPortrait")!.Node);
            bert.Game.Until(() => GameUI.CurrentScreen == "AllianceJoin" && GameUI.IsIdle);
            UntilShown(bert.Game);
            // The link searches for the house, so it stands alone in the list.
            Assert.Equal(HOUSE, AllianceMgr.Instance.GetJoinList().Single().nameValue);
        });

        // It also stands in the inviter's own conversation, though he had not opened the chat.
        Game.Hand.Back();
        Game.Step(30);
        GameDialogRemoteUserMenu.Close();
        UntilScreen("Manor");
        Game.Click("chatToggle");
        Game.Step(10);
        Chat.SwitchToSession(Chat.GetPrivateSession(bert.Id)!);
        Game.Step(10);
        Assert.Equal(ChatMessageType.AllianceInvite, Assert.Single(Chat.GetWindow(ChatWindowType.Session)!.messageRoot!.Node.GetAllDown<UIChatMessage>()).MsgType);
    }

    /// <summary>Somebody else in the town, who sits at the chat.</summary>
    ChatHearing Meet(string name)
    {
        // Set up before he logs in, so that his program starts with the level already reached.
        Game.Realm.Change(Game.Realm.Admit(name).Account, static turn =>
        {
            turn.Player.AtLevel(LEVEL);
            // Dropped after the level is set, so nothing that is waiting for him gets in the way
            // of his first screen.
            turn.Player.DropAllNews();
        });
        var hearing = new ChatHearing(Game.Meet(name));
        // Without the wait a message sent right after the meeting could miss him.
        hearing.UntilSeated();
        return hearing;
    }
}
