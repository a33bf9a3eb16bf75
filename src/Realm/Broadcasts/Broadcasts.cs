namespace Quarnel.Realm;

/// <summary>
/// Two channels on which the town watches battles: one of the arenas, one of the road. All who watch a channel see the same at the same
/// moment: what runs since when is kept, and the next match is always named, so that programs can load it ahead.
/// </summary>
static class Broadcasts
{
    public const int RING = 1, ROAD = 2;

    /// <summary>A player is asked once a day.</summary>
    public const string OFFERED = "offered broadcast";

    const int MOST_FEATURED = 20, LONGEST_BATTLE = 400;

    /// <summary>Round a battle: its announcement, the line-ups, the result.</summary>
    const int PAUSES = 25_000;

    /// <summary>Milliseconds for which nobody may have watched before a channel begins anew instead of catching up.</summary>
    const int LONGEST_GAP = 600_000;

    public sealed class Channel
    {
        public int Number;
        public long Start, Current, Next;
        public List<long> Featured = [], Awaited = [];
    }

    /// <summary>Battles that players have offered to the town, without their recordings.</summary>
    sealed class Gallery
    {
        public Dictionary<long, MsgTVMatchRsp> Matches = [];
    }

    /// <summary>The battle that a winner may show. His program is told only the channel, and names whatever it fought last.</summary>
    sealed class Offered
    {
        public long Battle;
        public MsgTVMatchRsp? Match;
    }

    /// <summary>Asks the winner whether others may see it.</summary>
    /// <param name="match">Both sides, and the stop if it was fought for one.</param>
    public static void Offer(Player winner, long battle, int seconds, MsgTVMatchRsp match)
    {
        if (seconds > LONGEST_BATTLE || !winner.OnceToday(OFFERED)) return;
        match.winnerId = winner.Id;
        match.combatMatchTime = seconds * 1000;
        var offer = winner.Thing<Offered>();
        offer.Battle = battle;
        offer.Match = match;
        var channel = ChannelOf(match);
        var now = Now(winner.Turn, channel);
        var wait = now.Start + TurnOf(winner.Turn, now.Current) + TurnOf(winner.Turn, now.Next) - winner.Turn.Millisecond;
        winner.Push(MSG_TV_STREAMER_PERSPECTIVE_RSP, new MsgTVStreamerPerspectiveRsp { state = true, channel = channel, time = wait / 1000 });
    }

    /// <summary>Battles for a stop of the road have a channel of their own.</summary>
    public static int ChannelOf(MsgTVMatchRsp match) => string.IsNullOrEmpty(match.campaignName) ? RING : ROAD;

    /// <summary>Where the viewers of one of the channels talk.</summary>
    public static bool IsRoom(string room) => Design.Rows("TVChannel").Any(channel => room == Rooms.Broadcast(channel.Int("ID")));

    /// <summary>What runs on a channel now.</summary>
    public static Channel Now(Turn turn, int number)
    {
        var channel = turn.Shared.Thing<Channel>($"channel {number}");
        if (channel.Number == 0 || turn.Since(channel.Start).TotalMilliseconds > LONGEST_GAP)
        {
            channel.Start = turn.Millisecond;
            Advance(turn, channel, number);
            if (channel.Number == 1) Advance(turn, channel, number);
        }
        while (TurnOf(turn, channel.Current) is var length && turn.Millisecond >= channel.Start + length)
        {
            channel.Start += length;
            Advance(turn, channel, number);
        }
        return channel;
    }

    /// <summary>Null for a battle whose recording is gone.</summary>
    public static MsgTVMatchRsp? Match(Turn turn, long battle)
    {
        if (StockBattles.Find(battle) is { } stock) return Packing.Copy(stock);
        if (!turn.Shared.Thing<Gallery>().Matches.TryGetValue(battle, out var match)) return null;
        match = Packing.Copy(match);
        match.replayData = Recordings.Find(turn, battle)?.replayData;
        return match.replayData is null ? null : match;
    }

    /// <summary>Milliseconds that a match has on its channel.</summary>
    public static int TurnOf(Turn turn, long battle) =>
        PAUSES + (StockBattles.Find(battle) ?? turn.Shared.Thing<Gallery>().Matches.GetValueOrDefault(battle))?.combatMatchTime ?? PAUSES;

    [Answers(MSG_TV_STREAMER_PERSPECTIVE_REQ, MSG_TV_STREAMER_PERSPECTIVE_RSP)]
    static MsgTVStreamerPerspectiveRsp Show(Turn turn, MsgTVStreamerPerspectiveReq request)
    {
        var offer = turn.Player.Thing<Offered>();
        if (offer.Match is not { } match) throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);
        offer.Match = null;
        if (!request.value) return new();
        if (!Recordings.Hold(turn, offer.Battle)) throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);
        var channel = turn.Shared.Thing<Channel>($"channel {ChannelOf(match)}");
        var matches = turn.Shared.Thing<Gallery>().Matches;
        matches[offer.Battle] = match;
        channel.Awaited.Add(offer.Battle);
        channel.Featured.Insert(0, offer.Battle);
        while (channel.Featured.Count > MOST_FEATURED) Drop(turn, channel, matches);
        return new();
    }

    /// <summary>One that runs or is named keeps its place until it is over.</summary>
    static void Drop(Turn turn, Channel channel, Dictionary<long, MsgTVMatchRsp> matches)
    {
        var oldest = channel.Featured.FindLast(battle => battle != channel.Current && battle != channel.Next);
        channel.Featured.Remove(oldest);
        channel.Awaited.Remove(oldest);
        matches.Remove(oldest);
        Recordings.Release(turn, oldest);
    }

    /// <summary>The next match runs, and another one is named: what somebody waits for, or whatever follows in the round.</summary>
    static void Advance(Turn turn, Channel channel, int number)
    {
        channel.Number++;
        channel.Current = channel.Next;
        var round = channel.Featured.Concat(StockBattles.On(number)).ToList();
        if (channel.Awaited.Count == 0) channel.Next = round[(round.IndexOf(channel.Current) + 1) % round.Count];
        else
        {
            channel.Next = channel.Awaited[0];
            channel.Awaited.RemoveAt(0);
        }
    }
}
