/*
 * Holds the tests that a chat server has to pass, whichever it is; a derived class supplies the
 * server and the ways to reach, stop and start it. The constructor brings Anna into the chat in
 * the test's own game, and Meet brings further players, each with a game of his own. What a player
 * receives collects in his ChatHearing, and the tests compare these lists after talk, breaks and
 * forged messages. ChatMgr.Instance belongs to the game that is current, so calls made straight
 * from a test are Anna's, and those of others go through Do.
 */
using System.Xml.Linq;

namespace Quarnel.Tests;

/// <summary>What has to hold on every chat server.</summary>
public abstract class ChatJourneys : HouseTest
{
    const string HOUSE = "OddHouse";

    protected ChatJourneys()
    {
        // The methods of the derived class are called from here, before the body of its own
        // constructor has run. What Connect and StopServer need has to be set in field
        // initializers, and StopServer has to cope with a start that failed halfway.
        try
        {
            Game.Prepare(Connect);
            GrowUp("anna");
            Home();
            Anna = new(Game);
            Anna.UntilSeated();
        }
        catch
        {
            StopServer();       // nobody disposes of a test that has not come about
            throw;
        }
    }

    private protected ChatHearing Anna { get; }

    /// <summary>Brings a player's program to the server.</summary>
    protected abstract void Connect(Game game);

    /// <summary>Lets somebody in whose program is not the game.</summary>
    protected abstract void Admit(string player, string session);

    protected abstract void StopServer();

    protected abstract void StartServer();

    /// <summary>The server has noticed that a line has ended.</summary>
    protected virtual void UntilMissed() => Game.Step(200);

    [Fact]
    public void What_is_said_at_the_table_or_in_private_is_heard_once_and_by_nobody_else()
    {
        var bert = Meet("bert");
        var cora = Meet("cora", isNeighbour: false);
        Anna.Say("Good evening!");
        var heard = bert.Hear("Good evening!");
        Assert.Equal((Anna.Id, "anna", 5, MessageSource.World, false), (heard.sender, heard.senderName, heard.senderLevel, heard.source, heard.history));
        Assert.True(Anna.Hear("Good evening!").IsSelf);

        ChatMgr.Instance.SendAllianceMsg("<P>Only for the house");
        Game.Step(10);
        Assert.Equal((Anna.Id, MessageSource.Alliance), (bert.Hear("Only for the house").sender, bert.Heard[^1].source));

        bert.Write(Anna, "Between the two of us");
        Assert.Equal((bert.Id, MessageSource.Player), (Anna.Hear("Between the two of us").from, Anna.Heard[^1].source));
        // Cora's game gets sixty frames of its own first. Without them a message wrongly sent to
        // her might still be on its way, and the zeros would prove nothing.
        cora.Do(() => cora.Game.Step(60));
        Assert.Equal((1, 0, 0, 0), (cora.Count("Good evening!"), cora.Count("Only for the house"), cora.Count("Between the two of us"), bert.Count("Between the two of us")));
    }

    [Fact]
    public void A_private_line_waits_for_one_who_is_away()
    {
        var bert = Meet("bert");
        Game.Do(() => ChatMgr.Instance.Shutdown());
        // The line must not be sent before the server knows that Anna is gone, or it could be
        // delivered to a connection that has ended instead of being kept for her.
        UntilMissed();
        bert.Write(Anna, "Are you there?");
        Game.Step(30);
        Game.Do(() => ChatMgr.Instance.Initialize());
        Anna.UntilSeated();
        Assert.True(Anna.Hear("Are you there?").history);
    }

    [Fact]
    public void After_a_break_what_was_typed_meanwhile_goes_out_in_order_and_nothing_comes_twice()
    {
        var bert = Meet("bert");
        Anna.Say("before");
        bert.Hear("before");
        // Only the connection ends here, while the chat goes on and keeps what is said. Bert waits
        // for "second" because it is the last; by then the whole order can be compared. Hear asks
        // for a single copy, so lines that the room repeats to Anna on her return must not be
        // added again.
        ChatMgr.Instance.Close();
        Anna.Say("first");
        Anna.Say("second");
        Anna.UntilSeated();
        bert.Hear("second");
        Assert.Equal(["<P>before", "<P>first", "<P>second"], bert.Heard.Where(message => message.sender == Anna.Id).Select(message => message.msg));
        foreach (var text in new[] { "before", "first", "second" }) Anna.Hear(text);
    }

    [Fact]
    public void When_the_server_has_stopped_and_returned_all_sit_where_they_sat()
    {
        var bert = Meet("bert");
        Anna.Say("before");
        bert.Hear("before");
        StopServer();
        // Both have to notice the loss before they speak, so that their lines wait with them and
        // are not given to a dead connection. The question is asked inside Do, for each guest's
        // own ChatMgr.
        foreach (var guest in (ChatHearing[])[Anna, bert]) guest.Do(() => guest.Game.Until(() => !ChatMgr.Instance.IsWorking, frames: 10_000));
        Anna.Say("first");
        Anna.Say("second");
        ChatMgr.Instance.SendAllianceMsg("<P>Who has the ladder?");
        bert.Write(Anna, "It is so quiet here");
        // A long silence of 900 frames, in which the failing attempts to return must not put a
        // dialog in the player's way.
        Game.Step(30 * 30);
        Assert.False(GameUI.IsAnyDialogOpened);
        StartServer();
        Anna.UntilSeated();
        bert.UntilSeated();
        Game.Step(30);
        Anna.Hear("It is so quiet here");
        Assert.Equal(MessageSource.Alliance, bert.Hear("Who has the ladder?").source);
        // Her question to the house has the same sender, so the list is narrowed to the world room
        // before the order is compared.
        Assert.Equal(["<P>before", "<P>first", "<P>second"], bert.Heard.Where(message => message.sender == Anna.Id && message.source == MessageSource.World).Select(message => message.msg));
        foreach (var text in new[] { "before", "first", "second" }) Anna.Hear(text);
        Anna.Say("after");
        bert.Hear("after");
    }

    [Fact]
    public void A_hostile_user_is_heard_as_himself_or_not_at_all()
    {
        var room = ChatMgr.Instance.WorldRoomJid;
        var house = ChatMgr.Instance.GetAllianceRoomJid(Player.allianceId);
        AllianceMessage.SendAllianceListReq();
        // The open screen and the war flag serve as signs: a forged QuitAlliance that was obeyed
        // would lead away from the screen, and a forged AllianceWarFinished would clear the flag.
        // Both are read again at the end.
        UntilScreen("Alliance");
        UntilShown(Game);
        Player.allianceWarStart = true;
        var mallory = new GameClient(Game.Realm.Answer);
        var key = GrowUp("mallory", isNeighbour: false);
        mallory.Login(key.Account, key.Key);
        // The realm knows this player, but the chat server is told of him here, with the session
        // that the stranger then uses as his password.
        Admit(mallory.Id, mallory.Session);
        var stranger = new Stranger(mallory, room);
        var victim = $"{Anna.Id}@localhost";

        void ToRoom(string body) => stranger.Send("groupchat", room, body);
        // The sender in the body is only what the writer claims. The server knows who really sent
        // it, and that is what Anna has to be shown.
        string Body(string text, string sender) => Json.Write(new ChatBodyInfo(text, sender));
        ToRoom(Body("<P>I am Anna", Anna.Id));
        ToRoom(Body("QuitAlliance#LOC_ALLIANCE/MSG_KICK", "100"));
        ToRoom(Body("<chat_domain:evil.example>", "100"));
        var war = Body($"<alliance_war:AllianceWarFinished:{Player.allianceId}:a:2:b:3:4:1>", "100");
        ToRoom(war);
        stranger.Enter(house);
        stranger.Send("groupchat", house, war);
        stranger.Send("groupchat", house, Body("QuitAlliance#LOC_ALLIANCE/MSG_KICK", "100"));
        ToRoom(Body("[ff0000]<chat_domain:evil.example>", "100"));
        ToRoom(Body("#{0,999999}#x", "100"));
        // A body that cannot be read, and after it one of 200,000 letters. Neither may stop the
        // messages that follow, and no text may reach Anna longer than 300.
        ToRoom("{\"msg\":[[[");
        ToRoom(Body("<P>" + new string('x', 200_000), ""));
        // The same claims by other ways than the room: as a plain message, as a room message from
        // a person, through her place in the room, and as a private line that holds a command.
        stranger.Send("normal", victim, Body("<P>By order", "100"));
        stranger.Send("groupchat", victim, Body("<P>From the room", "100"));
        stranger.Send("chat", $"{room}/{Anna.Id}", Body("<P>Through the room", "100"));
        stranger.Send("chat", victim, Body("QuitAlliance#LOC_ALLIANCE/MSG_KICK", "100"));
        // Sent last and waited for, so the lines before it have had their turn when the checks
        // begin. It also keeps the list below from being empty, for which Assert.All would pass
        // without a look.
        ToRoom(Body("<P>That is all", ""));
        Game.Until(() => Anna.Count("That is all") > 0, frames: 10_000);
        Game.Step(30);

        var heard = Anna.Heard.Where(message => message.from == mallory.Id).ToList();
        Assert.All(heard, message => Assert.Equal((mallory.Id, false, "mallory"), (message.sender, message.special, message.senderName)));
        // A text that begins with "<" is allowed only as "<P>", the mark of ordinary speech; any
        // other would be a command that got through to the list.
        Assert.All(heard, message => Assert.False(message.msg.StartsWith('<') && !message.msg.StartsWith("<P>")));
        Assert.All(heard, message => Assert.True(message.msg.Length <= 300));
        Assert.DoesNotContain(Anna.Heard, message => message.msg is "<P>By order" or "<P>From the room" or "<P>Through the room");
        Assert.Equal(("Alliance", true), (GameUI.CurrentScreen, Player.allianceWarStart));
        Assert.Equal(room, ChatMgr.Instance.WorldRoomJid);
    }

    private protected ChatHearing Meet(string player, bool isNeighbour = true)
    {
        // Level and house are set before the player's game starts, so that he has them when he
        // first comes to the chat.
        GrowUp(player, isNeighbour);
        var hearing = new ChatHearing(Game.Meet(player));
        hearing.UntilSeated();
        return hearing;
    }

    /// <summary>Nobody listens to the very young.</summary>
    /// <param name="isNeighbour">Lives in Anna's house.</param>
    Realm.AccountKey GrowUp(string player, bool isNeighbour = true)
    {
        var key = Game.Realm.Admit(player);
        Game.Realm.Change(key.Account, turn =>
        {
            turn.Player.Data.level = 5;
            if (isNeighbour) turn.Player.InHouse(HOUSE);
        });
        return key;
    }

    /// <summary>Somebody with a program of his own.</summary>
    sealed class Stranger
    {
        /// <summary>
        /// Takes the lines of the world that is current when the stranger is made, so he reaches
        /// the same server, while his client runs in a world without the game.
        /// </summary>
        readonly World m_world = new() { Lines = World.Current.Lines };
        readonly XmppClient m_client = new();
        readonly string m_id;

        public Stranger(GameClient player, string room)
        {
            var isBound = false;
            m_client.UserName = player.Id;
            m_client.Password = player.Session;
            m_client.Domain = "localhost";
            m_client.Port = GameCore.Configuration.GetInt("ChatPort", Xmpp.USUAL_PORT);
            m_client.OnBind += () => isBound = true;
            Do(m_client.Open);
            Assert.True(SpinWait.SpinUntil(IsBound, TimeSpan.FromSeconds(20)), "The chat does not let him in.");
            // Set before Enter, which gives it to the room as his name there.
            m_id = player.Id;
            Enter(room);

            // Nothing else moves this world on, so each look steps it by a hundredth and then
            // rests a millisecond for the server. After twenty seconds without a bind the test
            // fails.
            bool IsBound()
            {
                m_world.Step(0.01f);
                Thread.Sleep(1);
                return isBound;
            }
        }

        public void Enter(string room) => Do(() => new XmppRooms(m_client).Enter(room, m_id));

        public void Send(string type, string to, string body) => Do(() => m_client.Send(new XElement(Xmpp.CLIENT + "message",
            new XAttribute("type", type), new XAttribute("to", to), new XElement(Xmpp.CLIENT + "body", body))));

        void Do(Action what)
        {
            // The client has to work in the stranger's world; leaving the method brings back the
            // one that was current, so the test goes on as Anna.
            using var visit = new Visit(m_world);
            what();
        }
    }
}
