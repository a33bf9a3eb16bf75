/*
 * Runs the chat against the realm's own chat server in memory, with delegates in place of a
 * socket. Connect joins the two ends and keeps a way to break each line, which StopServer and
 * StartServer use to play an outage for the journeys in the base class. The tests here add the
 * townsfolk's talk, the ageing of old lines, separate tables and the pause between refused logins.
 */
namespace Quarnel.Tests;

/// <summary>On the realm's own chat server.</summary>
public sealed class ChatLineTests : ChatJourneys
{
    /// <summary>
    /// Holds one action per opened line. Each tells the server's end that it is closed and then
    /// hands the piece on to the client; StopServer passes null to end the line.
    /// </summary>
    readonly List<Action<byte[]?>> m_guests = [];
    bool m_isStopped;

    protected override void Connect(Game game) => World.Current.Lines = new FunctionLines(send =>
    {
        if (m_isStopped) throw new IOException("Nobody listens there.");
        var guest = Game.Realm.Chat.Answer(send);
        m_guests.Add(piece =>
        {
            guest.Closed();
            send(piece);
        });
        return guest;
    });

    protected override void Admit(string player, string session) { }

    protected override void StopServer()
    {
        // The flag goes up before the lines are cut. A client that calls again at once is then
        // refused in Connect, and no guest is added while the loop runs over the list.
        m_isStopped = true;
        foreach (var end in m_guests) end(null);
        m_guests.Clear();
    }

    protected override void StartServer() => m_isStopped = false;

    [Fact]
    public void At_the_table_the_townsfolk_have_been_talking()
    {
        var log = ChatMgr.Instance.GetMessageLog(0)!;
        Assert.InRange(log.Length, 10, 20);
        Assert.All(log, message => Assert.True(message.history && message.time < QUtility.realtimeSinceStartup));
        Assert.Contains(log, message => message.special && message.msg.StartsWith("<hero:Hero_"));
        Assert.Contains(log, message => message.senderName is { Length: > 0 } && message.msg.StartsWith("<P>"));
        var count = log.Length;
        Game.Pass(TimeSpan.FromMinutes(10));
        Game.Step(30);
        // Only lines after the first count are looked at, and special ones whose from equals their
        // sender are left out, so two or three remain after ten minutes.
        Assert.InRange(ChatMgr.Instance.GetMessageLog(0)!.Skip(count).Count(message => message.from != message.sender || !message.special), 2, 3);
    }

    [Fact]
    public void A_robot_writes_back_and_the_conversation_is_kept()
    {
        ChatMgr.Instance.SendMsg("900007", "<P>Hello");
        Game.Step(90);
        // The robot takes its time: nothing after 90 steps, one answer within the next 90.
        Assert.Null(ChatMgr.Instance.GetMessageLog(0)!.FirstOrDefault(message => message.source == MessageSource.Player));
        Game.Step(90);
        var answer = Assert.Single(ChatMgr.Instance.GetMessageLog(0)!, message => message.source == MessageSource.Player);
        Assert.Equal(("900007", false), (answer.sender, answer.history));
        // Skips the three characters of "<P>" to compare the bare words with the saved file.
        Assert.Contains(answer.msg[3..], Files.ReadText($"{QNetworkClient.Instance!.UserId}_chat_history.json"));
        Game.UntilAnswered();
        Assert.Equal(["900007"], PlayerMgr.GetLocalPlayer()!.FriendList);
    }

    [Fact]
    public void Only_what_was_said_to_all_grows_stale()
    {
        var chat = ChatMgr.Instance;
        var twoDaysAgo = new DateTimeOffset(QUtility.Now.AddDays(-2)).ToString("O");
        foreach (var (type, from, text) in new[] { ("groupchat", $"{chat.WorldRoomJid}/900007", "For all"), ("chat", "900007@localhost/x", "For you") })
            chat.OnMessageWeb(Json.Write(new ChatMessageEntry { type = type, from = from, id = text, timestamp = twoDaysAgo, body = Json.Write(new ChatBodyInfo("<P>" + text)) }));
        // The line to all was handed in first, so once the private one is heard, a count of zero
        // means it was dropped and not merely late.
        Anna.Hear("For you");
        Assert.Equal(0, Anna.Count("For all"));
    }

    [Fact]
    public void Who_has_moved_to_another_table_hears_nothing_of_the_first()
    {
        var bert = Meet("bert");
        bert.Do(() =>
        {
            SystemMessage.SendChangeWorldChannelReq(2);
            bert.Game.UntilAnswered();
            Assert.True(ChatMgr.Instance.ChangeWorldChannel(2));
            bert.Game.Step(30);
        });
        Anna.Say("Only for this table");
        Anna.Hear("Only for this table");
        bert.Do(() => bert.Game.Step(30));
        Assert.Equal(0, bert.Count("Only for this table"));
        bert.Say("And this is ours");
        bert.Hear("And this is ours");
        Assert.Equal(0, Anna.Count("And this is ours"));
    }

    /// <summary>Lets nobody in.</summary>
    sealed class Porter(Action<byte[]?> send, List<float> visits) : ILineEnd
    {
        public void Received(byte[] piece)
        {
            // A login attempt is noted with its time and refused; other pieces get a stream
            // header, which brings the client to its login.
            var isProof = System.Text.Encoding.UTF8.GetString(piece).Contains("<auth");
            if (isProof) visits.Add(Clock.RealNow);
            send(Xmpp.ToBytes(isProof ? $"<failure xmlns='{Xmpp.SASL}'/>" : "<stream:stream><stream:features/>"));
        }

        public void Closed() { }
    }

    [Fact]
    public void One_who_is_turned_away_comes_again_after_twenty_seconds()
    {
        var visits = new List<float>();
        // The porter must be in place before Close, so that the next connection already meets him.
        World.Lines = new FunctionLines(send => new Porter(send, visits));
        ChatMgr.Instance.Close();
        Game.Until(() => visits.Count == 3);
        // Three visits give two pauses, each of 20 to 20.5 seconds.
        Assert.InRange(visits[1] - visits[0], 20, 20.5f);
        Assert.InRange(visits[2] - visits[1], 20, 20.5f);
    }
}
