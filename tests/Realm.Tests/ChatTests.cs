/*
 * Checks what players do among each other and the chat that carries it. Most chat tests use Guest,
 * which hands XML straight to the chat of a realm and collects what comes back, with no network
 * between. Three tests open real connections to see when a line is closed, using SignIn and Ask,
 * which wait for each answer. Announcements reach listeners on a Beat of the chat, so tests call
 * it before they count what was heard.
 */
using System.Net.Sockets;
using System.Text;
using Quarnel.Engine;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Tables, likes, friends and blocks, and the chat server on its port.</summary>
public sealed class ChatTests : RealmTest
{
    [Fact]
    public void A_seat_is_given_where_there_is_one()
    {
        var ada = Player();
        Assert.Equal((1, 3), (ada.Load().worldChannel, ada.Load().worldChannelMax));
        var tables = ada.Ask<MsgChangeWorldChannelPlayerNumRsp>(MSG_CHANGE_WORLD_CHANNEL_PLAYERNUM_REQ, new MsgChangeWorldChannelPlayerNumReq { startChannel = 1, maxChannel = 3 });
        Assert.Equal([(1, 11), (2, 25), (3, 40)], tables.states.Select(table => (table.channelId, table.channelState)));
        // Each wish starts from the seat the last one left: 3 and 9 are not granted and leave her
        // at 1, 2 is granted, and 0 leaves her at 2.
        foreach (var (wish, seat) in new[] { (3, 1), (9, 1), (2, 2), (0, 2) })
            Assert.Equal(seat, ada.Ask<MsgChangeWorldChannelRsp>(MSG_CHANGE_WORLD_CHANNEL_REQ, new MsgChangeWorldChannelReq { channel = wish }).channel);
        Assert.Equal(2, ada.Load().worldChannel);
    }

    [Theory]
    [InlineData("bob")]
    [InlineData("a robot")]
    public void A_like_counts_once_a_day_and_never_for_oneself(string whom)
    {
        var (ada, bob) = (Player(), Player("bob"));
        // The robot has a fixed id and no client of its own, but takes likes as bob does.
        var id = whom == "bob" ? bob.Id : "900003";
        void Like(string player) => ada.Send(MsgProto.Of(MSG_LIKE_PLAYER_REQ, new MsgLikePlayerReq { likeUserId = player }));
        int LikesOf(string player) => ada.Ask<MsgIdNameMappingRsp>(MSG_ID_NAME_MAPPING_REQ, Names(player)).idnames.Single().beLikedTwice;
        Like(id);
        Like(id);
        Like(ada.Id);
        // Two likes on one day count as one, and the like for herself not at all.
        Assert.Equal((1, 0), (LikesOf(id), LikesOf(ada.Id)));
        // The restart shows that the likes are stored: the count must go on to 2 the next day and
        // not begin again at 1.
        Restart();
        Wait(TimeSpan.FromDays(1));
        Like(id);
        Assert.Equal(2, LikesOf(id));
        // Bob's own hearts grow only when he was the one liked. In the robot's case they stay at
        // 0.
        Assert.Equal(whom == "bob" ? 2 : 0, bob.Load().hearts);
    }

    [Fact]
    public void Others_know_when_somebody_was_last_here_however_long_ago()
    {
        var (ada, bob) = (Player(), Player("bob"));
        long LastSeen(GameClient reader) => reader.Ask<MsgIdNameMappingRsp>(MSG_ID_NAME_MAPPING_REQ, Names(bob.Id)).idnames.Single().activetime;
        // Loading his data is what marks bob as having been here. The later readings must not move
        // that mark.
        bob.Load();
        var left = LastSeen(ada);
        Assert.NotEqual(0, left);
        Wait(TimeSpan.FromDays(35));
        // A new player asks after 35 days, so the time must come from what the realm has kept and
        // not from what ada was told before.
        Assert.Equal(left, LastSeen(Player("cora")));
    }

    [Fact]
    public void Friends_and_blocked_players_are_known_ones_and_outlive_a_restart()
    {
        var (ada, bob) = (Player(), Player("bob"));
        List<string> Befriend(string id) => ada.Ask<MsgAddRemoveFriendRsp>(MSG_ADD_FRIEND_REQ, new MsgAddFriendReq { playerUserId = id }).userList;
        // Neither an unknown id nor her own gets into the list, as the result of the last call
        // shows.
        Befriend("77");
        Befriend(ada.Id);
        Befriend(bob.Id);
        Assert.Equal([bob.Id, "900001"], Befriend("900001"));
        ada.Send(MsgProto.Of(MSG_BLACK_BLOCK_PLAYER_REQ, new MsgBlockPlayerReq { blockUserId = bob.Id }));
        Restart();
        // The block was made before the restart and is read back after it, together with the name.
        Assert.Equal([(bob.Id, "bob")], ada.Load().blackInfoList.Select(member => (member.userId, member.userName)));
        ada.Send(MsgProto.Of(MSG_BLACK_REMOVE_PLAYER_REQ, new MsgRemoveBlockPlayerReq { removeBlockUserId = bob.Id }));
        Assert.Empty(ada.Load().blackInfoList);
        ada.Ask<MsgAddRemoveFriendRsp>(MSG_REMOVE_FRIEND_REQ, new MsgRemoveFriendReq { removePlayerUserId = bob.Id });
        Assert.Empty(ada.Ask<MsgAddRemoveFriendRsp>(MSG_REMOVE_FRIEND_REQ, new MsgRemoveFriendReq { removePlayerUserId = "900001" }).userList);
    }

    [Fact]
    public void Only_members_sit_in_a_house_and_who_leaves_it_hears_no_more()
    {
        var (ada, bob) = (Player(), Player("bob"));
        // The number 7 ties her to the room a7, which both guests ask to enter below.
        Change(ada, player => player.Data.allianceId = 7);
        var (member, stranger) = (new Guest(Realm, ada), new Guest(Realm, bob));
        member.Enter("a7");
        stranger.Enter("a7");
        Announce("for the house");
        // The stranger asked to enter as well, but nothing said in the house reaches him.
        Assert.Equal((1, 0), (member.Count("for the house"), stranger.Count("for the house")));
        // She leaves the house without leaving the room, so the chat must look at her membership
        // again each time something is said.
        Change(ada, player => player.Data.allianceId = 0);
        Announce("behind his back");
        Assert.Equal(0, member.Count("behind his back"));
        // A speaker normally hears her own words in the room. That nothing comes back shows that
        // they were not passed on.
        member.Speak("a7", "let me in");
        Assert.Equal(0, member.Count("let me in"));

        void Announce(string text)
        {
            Realm.Change(bob.Id, turn => Rooms.Announce(turn, Rooms.Alliance(7), text));
            // The announcement is only stored by the turn. The beat passes it to those in the
            // room.
            Realm.Chat.Beat();
        }
    }

    [Fact]
    public void Two_programs_on_one_file_hear_each_other_and_what_was_said_is_told_to_newcomers()
    {
        var (ada, bob) = (Player(), Player("bob"));
        // A second realm is opened on the same file, so what one of them hears has to reach the
        // other through that file.
        using var other = Open();
        var (here, there) = (new Guest(Realm, ada), new Guest(other, bob));
        here.Enter("w1");
        there.Enter("w1");
        here.Speak("w1", "hello there");
        Realm.Change(ada.Id, turn => Rooms.Announce(turn, Rooms.World(1), "a war begins"));
        // The beat belongs to the other realm, which picks up the words spoken and the
        // announcement made through the first.
        other.Chat.Beat();
        Assert.Equal((1, 1), (there.Count("hello there"), there.Count("a war begins")));
        Assert.Contains($"w1@conference.localhost/{ada.Id}", there.Heard);

        var late = new Guest(Realm, bob);
        late.Enter("w1");
        // A newcomer is told what players said before, but not the announcement, which was only
        // for those present.
        Assert.Equal((1, 0), (late.Count("hello there"), late.Count("a war begins")));
    }

    [Fact]
    public void The_chat_stands_beside_the_realm_and_drops_who_speaks_nonsense()
    {
        using var server = new RealmServer(new(time: null));
        var settings = RealmService.SettingsFor(server.Address);
        using var line = new TcpClient("127.0.0.1", int.Parse(settings["ChatPort"]));
        // A server that neither answers nor closes makes the test fail after ten seconds instead
        // of hanging.
        line.ReceiveTimeout = 10_000;
        var stream = line.GetStream();
        stream.Write("<stream:stream to='localhost'>"u8);
        var piece = new byte[4096];
        Assert.True(stream.Read(piece) > 0);
        stream.Write("<!DOCTYPE x>"u8);
        // Read gives 0 once the server has closed the line, so leaving this loop is the proof that
        // it did.
        while (stream.Read(piece) > 0) { }
    }

    /// <summary>There is room for two hundred lines.</summary>
    [Fact]
    public void A_line_on_which_nobody_signs_in_is_closed()
    {
        // Port 0 lets the system choose a free port, which is then read from the server.
        using var chat = new ChatServer(Realm.Chat, 0);
        using var signedIn = new TcpClient("127.0.0.1", chat.Port) { ReceiveTimeout = 60_000 };
        SignIn(signedIn.GetStream(), Player());
        using var silent = new TcpClient("127.0.0.1", chat.Port) { ReceiveTimeout = 60_000 };
        // The read waits until the server closes the line and then gives 0. A server that kept it
        // open would run into the timeout.
        Assert.Equal(0, silent.GetStream().Read(new byte[1]));
        // The line that signed in is older than the silent one and still gets its ping answered,
        // so age alone closes nothing.
        Ask(signedIn.GetStream(), "<iq type='get' id='2'><ping xmlns='urn:xmpp:ping'/></iq>", "id=\"2\"");
    }

    [Theory]
    [InlineData("tv1", 1)]
    [InlineData("tv77", 0)]
    public void Viewers_talk_only_where_there_is_a_channel(string room, int heard)
    {
        var viewer = new Guest(Realm, Player());
        viewer.Enter(room);
        viewer.Speak(room, "Bravo!");
        Realm.Chat.Beat();
        Assert.Equal(heard, viewer.Count("Bravo!"));
    }

    [Fact]
    public void One_who_stops_reading_is_dropped_and_the_others_are_heard()
    {
        using var server = new RealmServer(new(time: null));
        var (ada, bob) = (Login("ada"), Login("bob"));
        using var line = new TcpClient("127.0.0.1", int.Parse(RealmService.SettingsFor(server.Address)["ChatPort"])) { ReceiveTimeout = 10_000 };
        var stream = line.GetStream();
        SignIn(stream, ada);
        // After this answer the line is not read again until the end, so all that is said from now
        // on piles up.
        Ask(stream, Guest.Entrance("w1", ada.Id), "</presence>");
        var speaker = new Guest(server.Realm, bob);
        speaker.Enter("w1");
        // Sixty rounds of fifty messages with 6000 letters make 18 million letters for a line on
        // which nobody reads.
        for (var beat = 0; beat < 60; beat++)
        {
            for (var i = 0; i < 50; i++) speaker.Speak("w1", new string('x', 6000));
            server.Realm.Chat.Beat();
        }
        speaker.Speak("w1", "Is anybody still there?");
        server.Realm.Chat.Beat();
        // The speaker is still served after the flood, so the stalled reader did not hold up the
        // room.
        Assert.Equal(1, speaker.Count("Is anybody still there?"));
        var end = Record.Exception(() =>
        {
            var piece = new byte[1 << 20];
            while (stream.Read(piece) > 0) { }
        });
        // The line may end by a plain close or by a reset, as unread data was on its way. A
        // timeout is neither and fails the test.
        Assert.True(end is null or IOException { InnerException: SocketException { SocketErrorCode: SocketError.ConnectionReset } }, $"{end}");

        GameClient Login(string name)
        {
            var client = new GameClient(server.Realm.Answer);
            var key = server.Realm.Admit(name);
            client.Login(key.Account, key.Key);
            return client;
        }
    }

    /// <summary>Whoever writes on before he has the whole answer is not heard: the stream begins anew in between.</summary>
    static void SignIn(NetworkStream line, GameClient player)
    {
        // Each ending belongs to the greeting line at the same place: features, success, the
        // features of the new stream, and the answer to the bind.
        string[] ends = ["</features>", "success", "</features>", "</iq>"];
        foreach (var (words, end) in Guest.Greeting(player).Zip(ends)) Ask(line, words, end);
    }

    static void Ask(NetworkStream line, string words, string end)
    {
        line.Write(Encoding.UTF8.GetBytes(words));
        var piece = new byte[4096];
        // An answer may come in several pieces, so they are joined until the expected ending
        // appears in the whole.
        for (var heard = ""; !heard.Contains(end);)
        {
            var length = line.Read(piece);
            Assert.True(length > 0, $"The line was closed after: {heard}");
            heard += Encoding.UTF8.GetString(piece, 0, length);
        }
    }

    static MsgIdNameMappingReq Names(params string[] ids)
    {
        var request = new MsgIdNameMappingReq();
        request.userIds.AddRange(ids);
        return request;
    }

    /// <summary>A player in the chat who speaks plain XMPP.</summary>
    sealed class Guest
    {
        /// <summary>
        /// All that was heard since signing in stays here, so a count covers the whole visit and
        /// not just the last step.
        /// </summary>
        readonly StringBuilder m_heard = new();
        readonly ILineEnd m_line;
        readonly string m_id;

        public Guest(RealmService realm, GameClient player)
        {
            m_id = player.Id;
            // The chat may hand over null instead of a piece, which adds nothing to the text.
            m_line = realm.Chat.Answer(piece => m_heard.Append(Encoding.UTF8.GetString(piece ?? [])));
            foreach (var words in Greeting(player)) Send(words);
        }

        /// <summary>
        /// The sign-in is SASL PLAIN: an empty first part, the player's id and the session, parted
        /// by zero bytes and written in Base64. The player must have logged in before, as the
        /// session serves as password. The stream is opened twice because XMPP begins it anew after
        /// the sign-in.
        /// </summary>
        public static string[] Greeting(GameClient player) =>
        [
            "<stream:stream>",
            $"<auth xmlns='urn:ietf:params:xml:ns:xmpp-sasl' mechanism='PLAIN'>{Convert.ToBase64String(Encoding.UTF8.GetBytes($"\0{player.Id}\0{player.Session}"))}</auth>",
            "<stream:stream>",
            "<iq type='set' id='1'><bind xmlns='urn:ietf:params:xml:ns:xmpp-bind'/></iq>",
        ];

        public static string Entrance(string room, string id) => $"<presence to='{room}@conference.localhost/{id}'><x xmlns='http://jabber.org/protocol/muc'/></presence>";

        public string Heard => m_heard.ToString();

        /// <summary>
        /// Splitting gives one part more than there are matches: a text never heard leaves one part
        /// and counts 0.
        /// </summary>
        public int Count(string text) => Heard.Split(text).Length - 1;

        public void Enter(string room) => Send(Entrance(room, m_id));

        public void Speak(string room, string text) => Send($"<message type='groupchat' to='{room}@conference.localhost'><body>{text}</body></message>");

        /// <summary>
        /// The bytes go to the chat by a direct call, so no test with a Guest has to wait for a
        /// network.
        /// </summary>
        void Send(string xml) => m_line.Received(Encoding.UTF8.GetBytes(xml));
    }
}
