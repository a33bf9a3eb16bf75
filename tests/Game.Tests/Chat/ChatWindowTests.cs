/*
 * Plays the chat through its window: typing, private conversations, blocking, filters, changing
 * tables and floods of lines. Most tests open the panel, act by clicks, let the game step, and
 * then compare the rows on show with what the hearings received or what was saved. Type fills the
 * input and OpenConversation leads to one partner's talk, both in whichever game is current, so a
 * second player's part runs inside bert.Do. Steps between actions matter, because quick world
 * messages are held back and answers come later.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>The chat as a player uses it.</summary>
public sealed class ChatWindowTests : ChatPanelTest
{
    [Fact]
    public void What_is_typed_shows_in_the_window_with_the_picked_face()
    {
        Open(Game);
        var before = Rows(ChatWindowType.World);
        Assert.InRange(before.Count, 8, 20);
        Type("Good evening ");
        Game.Click("btnEmoji");
        Game.Step(3);
        Game.Hand.Click(Panel.emojiGrid!.Node.Children[0]);
        // Back must close only the faces: the send button of the chat is needed right after.
        Game.Hand.Back();
        Game.Step(3);
        Assert.False(Panel.emojiRoot!.Active);
        Game.Click("buttonSend");
        Anna.Hear("Good evening [smile]");
        Game.Step(5);
        // The picked face is written as [smile] behind the typed words, and the input is empty
        // once the line has gone.
        Assert.Equal(($"Lv. {LEVEL} anna", ""), (RowSaying("Good evening [smile]").labelHeader!.Text, Panel.input!.Value));
        Assert.Equal(before.Count + 1, Rows(ChatWindowType.World).Count);
    }

    [Fact]
    public void Everybody_has_his_face_also_after_a_restart()
    {
        Open(Game);
        AssertFaces();
        Game.Restart();
        Anna.UntilSeated();
        Open(Game);
        Game.Step(30);
        AssertFaces();

        static void AssertFaces()
        {
            var rows = Rows(ChatWindowType.World).FindAll(static row => row.Msg!.ShowPortraitAndFrame);
            // A check over all rows would also pass on an empty list, so there must be at least
            // one.
            Assert.NotEmpty(rows);
            Assert.All(rows, static row => Assert.Equal(PlayerMgr.Instance.GetPortraitById(row.Msg!.sender), row.playerIcon!.MainTexture?.Name));
        }
    }

    [Fact]
    public void Words_that_come_too_fast_wait_in_the_line()
    {
        Open(Game);
        // Both are sent without a step between them. The first goes out, the second is held back
        // and must stay in the input, so that the player need not type it again.
        foreach (var text in (string[])["One thing", "and another"])
        {
            Type(text);
            Game.Click("buttonSend");
        }
        Assert.Equal("and another", Panel.input!.Value);
        // After 70 steps the same text can be sent without touching the input.
        Game.Step(70);
        Game.Click("buttonSend");
        Anna.Hear("and another");
        Assert.Equal("", Panel.input.Value);

        // A call for help is no talk: it comes through at once, and again.
        var call = ChatMgr.ContructData("daily_challenge", [Design.Rows("DailyChallenge")[0]["ID"], "1", "15", "12K"]);
        ChatMgr.Instance.SendWorldLink(call);
        ChatMgr.Instance.SendWorldLink(call);
        // Two equal calls in a row must both arrive, so neither the pause between messages nor
        // their likeness may swallow one.
        Game.Until(() => Anna.Heard.Count(message => message.msg == call) == 2);
    }

    [Fact]
    public void Other_scripts_arrive_as_they_were_typed()
    {
        var bert = Meet("bert");
        Open(Game);
        foreach (var text in new[] { "مساء الخير، هل رأى أحد الإوزة؟", "晚上好！谁看见了那只鹅？" })
        {
            Type(text);
            Game.Click("buttonSend");
            bert.Hear(text);
            Anna.Hear(text);
            RowSaying(text);
            // Leaves time before the next text, which would otherwise be held back as too fast.
            Game.Step(70);
        }
        bert.Do(() =>
        {
            // Bert opens his window only now, so the rows are built from lines he received while
            // it was closed.
            Open(bert.Game);
            RowSaying("مساء الخير، هل رأى أحد الإوزة؟");
            RowSaying("晚上好！谁看见了那只鹅？");
        });
    }

    [Fact]
    public void Both_find_their_conversation_after_a_restart_and_what_came_meanwhile_is_marked()
    {
        Game.Given(static player => player.InHouse("OddHouse"));
        var bert = Meet("bert");
        GameDialogRemoteUserMenu.Open(new() { UserId = bert.Id, UserName = "bert" }, showLike: true);
        UntilDialog("RemoteUserMenu");
        Game.Click("buttonChat");
        Game.UntilAnswered();
        Game.Step(30);
        Type("Is the soup on?");
        Game.Click("buttonSend");
        // The second click finds an empty input and must send nothing; the list after the restart
        // shows the question only once.
        Game.Click("buttonSend");
        Game.Step(5);
        var anna = Anna.Id;
        bert.Do(() =>
        {
            bert.Hear("Is the soup on?");
            OpenConversation(bert.Game, anna);
            Assert.Equal($"Lv. {LEVEL} anna (OddHouse)", RowSaying("Is the soup on?", ChatWindowType.Session).labelHeader!.Text);
            Type("It is always on.");
            bert.Game.Click("buttonSend");
            bert.Game.Step(10);
        });
        Anna.Hear("It is always on.");

        Game.Given(static player => Houses.Close(player.Turn, Houses.Of(player)!));
        // The house is gone, but Bert's window still names it after fifteen minutes. It learns of
        // the change from Anna's next line, which carries no house.
        Game.Pass(TimeSpan.FromMinutes(15));
        bert.Do(() => Assert.Equal("(OddHouse)", The<UIPrivateTalks>().sessionAllianceName!.Text));
        Anna.Say("I have no roof any more.");
        Assert.Null(bert.Hear("I have no roof any more.").senderAllianceName);
        bert.Do(() => Assert.Equal("", The<UIPrivateTalks>().sessionAllianceName!.Text));

        // Anna's chat is shut down before Bert writes, so that his question has to wait on the
        // server until she returns.
        ChatMgr.Instance.Shutdown();
        bert.Write(Anna, "Are you asleep?");
        bert.Do(() => bert.Game.Step(10));
        NextEvening(game =>
        {
            // The mark on the toggle shows before anything is opened: the waiting line has been
            // fetched and counted as unread.
            game.Until(() => The<GamePanelChatToggle>().notification!.Active);
            OpenConversation(game, bert.Id);
            // Saved and fetched lines must make one conversation in order of time, without gaps or
            // doubles.
            Assert.Equal(["Is the soup on?", "It is always on.", "Are you asleep?"],
                Rows(ChatWindowType.Session).OrderBy(static row => row.Msg!.time).Select(static row => row.labelMsg!.Text));
            // Reading the conversation clears its mark, and the new line below has to set one
            // again.
            Assert.False(The<GamePanelChat>().notificationInPrivate!.Active);

            game.Click("buttonToggle");
            bert.Do(() => ChatMgr.Instance.SendMsg(anna, "<P>Good night."));
            game.Until(() => The<GamePanelChatToggle>().notification!.Active);
        });
    }

    [Fact]
    public void A_newcomer_is_heard_once_he_has_grown()
    {
        // Level 2 is set on the server before Bert enters, so he starts as one who may not yet be
        // heard.
        Game.Realm.Change(Game.Realm.Admit("bert").Account, static turn => turn.Player.Data.level = 2);
        var bert = new ChatHearing(Game.Meet("bert"));
        bert.UntilSeated();
        // The notice goes round the window's own checks, so it is the server that has to hold it
        // back.
        bert.Do(() => ChatMgr.Instance.SendWorldNotify("<P>Hello everybody", bert.Id));     // by a changed program
        Game.Step(60);
        Game.UntilAnswered();
        Game.Step(60);
        Assert.Equal(0, Anna.Count("Hello everybody"));

        // The level is changed while he is seated: he need not come in again to be heard.
        Game.Realm.Change(bert.Id, static turn => turn.Player.Data.level = 5);
        bert.Do(() => ChatMgr.Instance.SendWorldNotify("<P>It is I", bert.Id));
        Assert.Equal(5, Anna.Hear("It is I").senderLevel);
    }

    [Fact]
    public void A_newcomer_is_told_that_players_do_not_hear_him_yet_but_townsfolk_do()
    {
        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            Open(bert);
            // The same newcomer writes to a player and to one of the townsfolk, and only the
            // second is let through.
            Assert.Equal((false, true), (IsSent(Anna.Id), IsSent("900007")));
        });

        bool IsSent(string partner)
        {
            Panel.ChatToSomeone(partner, "Somebody", 5, null, null);
            // The partner's details have to be asked for and answered before sending can be
            // judged.
            bert.Step(30);
            bert.UntilAnswered();
            return Panel.HandleInputSubmit("<P>Can you hear me?", ChatWindowType.Session);
        }
    }

    [Fact]
    public void Those_for_whom_there_is_no_room_do_not_come_back()
    {
        Open(Game);
        // With room for two, the third conversation pushes out the first: of 900007, 900008 and
        // 900009 the last two stay.
        GameCore.Configuration.Load("PrivateMaxCount=2", "test");
        string[] partners = ["900007", "900008", "900009"];
        foreach (var partner in partners)
        {
            PlayerMgr.Instance.GetNameById(partner);
            Game.Step(30);
            Game.UntilAnswered();
            Panel.ChatToSomeone(partner, "Somebody", 5, null, null);
            Type("Is the soup on?");
            Game.Click("buttonSend");
            Game.UntilAnswered();
        }
        // Long enough for the townsfolk to answer. A late answer from 900007 must not bring him
        // back into the list.
        Game.Step(240);
        Assert.Equal(partners[1..], Player.FriendList);
    }

    [Fact]
    public void A_conversation_can_be_thrown_away()
    {
        Open(Game);
        Panel.ChatToSomeone("900007", "Somebody", 5, null, null);
        Type("Is the soup on?");
        Game.Click("buttonSend");
        Game.Step(240);
        // Anna's question and his answer make two rows. The answer has to be in before the
        // conversation is removed, or it would come in afterwards and open it again.
        Assert.Equal(2, Rows(ChatWindowType.Session).Count);        // he has answered

        Game.Click("removeBtn");
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        Game.Step(30);
        Assert.Empty(Rows(ChatWindowType.Sessions));
        // A file that does not exist counts as empty, which is as good as one without the words.
        Assert.DoesNotContain("soup", Files.ReadText($"{Anna.Id}_chat_history.json") ?? "");
        Game.UntilAnswered();
        Assert.Empty(Player.FriendList);
    }

    [Fact]
    public void Whoever_blocks_his_partner_from_the_table_goes_on_talking_there()
    {
        Open(Game);
        Panel.ChatToSomeone("900007", "Somebody", 5, null, null);
        // The private talk stays open behind the world tab, so the block hits a partner who is
        // still the chosen one but not on show.
        Game.Click("worldTabOff");
        Game.Step(5);
        GameDialogRemoteUserMenu.Open(new() { UserId = "900007", UserName = "Somebody" }, showLike: true);
        UntilDialog("RemoteUserMenu");
        Game.Click("buttonBlock");
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
        Game.Step(30);
        Assert.Null(Panel.GetPrivateSession("900007"));
        Open(Game);
        // With the partner gone, typed words must go to the table and not to the conversation that
        // was removed.
        Type("Peace at last");
        Game.Click("buttonSend");
        Anna.Hear("Peace at last");
        RowSaying("Peace at last");
    }

    [Fact]
    public void Whoever_has_no_house_has_no_talk_of_its_own()
    {
        Open(Game);
        Game.Click("allianceTabOff");
        Game.Step(5);
        // The touch on the house's tab has no effect without a house.
        Assert.Equal("World", Panel.windowTab!.currentTabFilter);

        // The number is set straight on the player, and the window picks it up within a few steps.
        // When it returns to 0 the window leaves the tab by itself, without a touch.
        Player.allianceId = 7;
        Game.Step(20);
        Game.Click("allianceTabOff");
        Game.Step(5);
        Assert.Equal("Alliance", Panel.windowTab.currentTabFilter);
        Player.allianceId = 0;
        Game.Step(20);
        Assert.Equal("World", Panel.windowTab.currentTabFilter);
    }

    [Fact]
    public void The_chat_beside_a_broadcast_leaves_conversations_as_they_are()
    {
        Open(Game);
        Panel.ChatToSomeone("900007", "Somebody", 5, null, null);
        Type("Is the soup on?");
        Game.Click("buttonSend");
        Game.Step(40);
        // Making a second layout with a chat in it must not empty or rebuild the conversation in
        // the first.
        Layouts.Make("CrowdPanel", GameUI.Common!.Node);
        Game.Step(5);
        RowSaying("Is the soup on?", ChatWindowType.Session);
    }

    [Fact]
    public void Notices_that_are_not_wanted_go_at_once_and_come_back()
    {
        var bert = Meet("bert");
        Open(Game);
        bert.Do(() =>
        {
            var chat = ChatMgr.Instance;
            chat.SendWorldNotify(ChatMgr.ContructData("hero", ["Hero_Sorrel", "500000000", "bert", "MSG_HERO_EVOLVE", "5"]), null);      // by a changed program
            chat.SendWorldNotify(ChatMgr.ContructData("special_challenge", ["77", "8", "bert", "15", "2", "12000", "2", "SC_1"]), null);
            chat.SendWorldNotify(ChatMgr.ContructData("recruit", ["We sing while we march", "J", "Weir Folk"]), null);
            chat.SendWorldNotify(ChatMgr.ContructData("daily_challenge", [Design.Rows("DailyChallenge")[0]["ID"], "1", "15", "12K"]), null);
            bert.Game.Step(10);
        });
        Game.Step(60);
        // However large the number in the link, the sentence ends in exactly five stars.
        Assert.EndsWith(" to ★★★★★.", Newest(ChatMessageType.Hero)!.labelMsg!.Text);
        Game.Click("btnChatOptions");
        Game.Until(() => GameUI.IsDialogOpened("ChatOptions"));
        Game.Click("btnSetting");
        Game.Step(5);
        foreach (var (toggle, kind) in new[]
        {
            ("unlockMessage", ChatMessageType.Hero), ("victoryMessage", ChatMessageType.SpecialChallenge),
            ("allianceRecruit", ChatMessageType.Recruit), ("dailyChallenge", ChatMessageType.DailyChallenge),
        })
        {
            Assert.NotNull(Newest(kind));
            Game.Click(toggle);
            // No step lies between the click and the check, so the filter works at once. Newest
            // looks only at active rows, so a hidden row counts as none; the second click brings
            // the same notice back.
            Assert.Null(Newest(kind));
            Game.Click(toggle);
            Assert.NotNull(Newest(kind));
        }
        // The first Back leaves the settings for the menu, the second closes the menu. The chat
        // itself stays open both times.
        foreach (var isOpen in (bool[])[true, false])       // back to the menu, and out of it
        {
            Game.Hand.Back();
            Game.Step(20);
            Assert.Equal((isOpen, true), (GameUI.IsDialogOpened("ChatOptions"), GameUI.Common!.ChatPanelActive));
        }
    }

    [Fact]
    public void Another_table_empties_the_window()
    {
        Open(Game);
        Game.Click("btnChatOptions");
        Game.Until(() => GameUI.IsDialogOpened("ChatOptions"));
        Game.Click("ChatChannels");
        Game.UntilAnswered();
        Game.Step(5);
        var tables = GameDialogChatOptions.myInstance!.channelBackground!.GetAllDown<UIChatChannelItem>();
        Assert.Equal([1, 2, 3], tables.Select(table => table.ChannelVal));
        // Keeps the message itself and not the row, since a row may be used again for another
        // message.
        var first = Rows(ChatWindowType.World)[0].Msg;
        // Every row is faded out before the change, to show that none stays invisible when the new
        // table's lines fill the window.
        foreach (var row in Rows(ChatWindowType.World)) row.FadeOut(0, 0);       // as old notices do
        Game.Step(60);
        Game.Click(tables[1].Node.Name);
        Game.UntilAnswered();
        Game.Step(5);
        Assert.Equal(2, Player.worldChannel);
        Assert.DoesNotContain(Rows(ChatWindowType.World), row => row.Msg == first);
        Game.Step(60);
        // Looks at all children, not through Rows, which would leave out the very rows that stayed
        // hidden.
        Assert.All(Panel.GetWindow(ChatWindowType.World)!.messageRoot!.Node.Children, static row => Assert.True(row.Active));
    }

    [Fact]
    public void A_seat_that_comes_while_the_chat_is_away_is_none()
    {
        Open(Game);
        Game.Click("btnChatOptions");
        Game.Until(() => GameUI.IsDialogOpened("ChatOptions"));
        Game.Click("ChatChannels");
        Game.UntilAnswered();
        Game.Step(5);
        // The answer to the change is held back, the chat closed meanwhile, and the answer
        // released. It then belongs to a connection that is gone, so the player is told that the
        // change failed.
        Game.Line.Hold(MessageId.MSG_CHANGE_WORLD_CHANNEL_REQ);
        Game.Click(GameDialogChatOptions.myInstance!.channelBackground!.GetAllDown<UIChatChannelItem>()[1].Node.Name);
        Game.Step(10);
        ChatMgr.Instance.Close();
        Game.Line.Release();
        Game.UntilAnswered();
        Game.Step(3);
        Assert.True(Shows(UIUtility.GetLocal("CHAT_CHANNEL_SWITCH_SUCCESSL_FAILED")));
        // The chat has to find a seat again by itself and work as before.
        Anna.UntilSeated();
        Anna.Say("I am still here");
        Anna.Hear("I am still here");
    }

    [Fact]
    public void Only_the_chats_own_server_moves_it_elsewhere()
    {
        Open(Game);
        var chat = ChatMgr.Instance;
        // The same command comes from a private partner, from someone at the table and from the
        // server's own address. The first two leave the domain at localhost; only the third moves
        // it.
        foreach (var (type, from, domain) in new[] { ("chat", "900007@localhost/x", "localhost"), ("groupchat", $"{chat.WorldRoomJid}/900007", "localhost"), ("Normal", "localhost", "new.example") })
        {
            chat.OnMessageWeb(Json.Write(new ChatMessageEntry { type = type, from = from, id = type, body = Json.Write(new ChatBodyInfo("<chat_domain:new.example>", "100")) }));
            Game.Step(30);
            Assert.EndsWith($"@conference.{domain}", chat.WorldRoomJid);
        }
    }

    [Fact]
    public void A_thousand_lines_in_a_minute_leave_three_hundred_rows()
    {
        Open(Game);
        // 200 beats of five lines make 1000 lines, with nine steps after each beat, or 1800 steps
        // in all. The lines are written on the server, which spares them the sender's pause.
        for (var beat = 0; beat < 200; beat++)
        {
            Game.Realm.Change(Anna.Id, turn =>
            {
                for (var line = 0; line < 5; line++) Rooms.Say(turn, Rooms.World(1), "900007", TownTalk.BodyOf($"<P>{beat}-{line}"));
            });
            Game.Step(9);
        }
        // Another 930 steps let the window work off what is still waiting before the rows are
        // counted.
        Game.Step(31 * 30);
        Assert.Equal(300, Panel.GetWindow(ChatWindowType.World)!.messageRoot!.Node.Children.Count);
        // Texts are beat and line, both counted from 0, so "199-4" is the very last: the oldest
        // lines are dropped, not the newest.
        Assert.Equal("199-4", Rows(ChatWindowType.World).MaxBy(static row => row.Msg!.id)!.labelMsg!.Text);
    }

    /// <summary>
    /// Needs an existing conversation with this partner; without one there is no row to touch and
    /// it fails. It must run while the given game is the current one, as Panel belongs to that.
    /// </summary>
    static void OpenConversation(Game game, string with)
    {
        Open(game);
        game.Click("privateTabOff");
        game.Step(40);
        Game.Hand.Click(Panel.GetPrivateSession(with)!.Node);
        game.Step(10);
    }

    /// <summary>
    /// The touch gives the input the focus, without which the typed words would go nowhere. It does
    /// not send them.
    /// </summary>
    static void Type(string text)
    {
        Game.Hand.Click(Panel.input!.Node);
        Game.Hand.Type(text);
    }
}
