/*
 * Serves the viewers of the channels that Broadcasts keeps running: it tells them the match, takes
 * their cheers, switches channels and hands out gems. TellMatch and TakeGem both ask
 * Broadcasts.Now, which first moves the channel on to the present moment, and both build the gem's
 * code from the channel and its match number, so no code has to be stored. What a player has
 * cheered for and found is kept in his Viewer, and the day's finds in a daily counter.
 */
namespace Quarnel.Realm;

/// <summary>What a viewer asks for.</summary>
static class BroadcastAnswers
{
    /// <summary>Every third match has a gem somewhere, for whoever finds it in time.</summary>
    const int MATCHES_TO_A_GEM = 3, GEMS = 5, GEMS_A_DAY = 3, SHOWN_AFTER = 20;
    const string FOUND = "found gems";

    sealed class Viewer
    {
        /// <summary>The battles that he has cheered for, and the gems that he has found.</summary>
        public List<long> Cheered = [];
        public List<string> Found = [];
    }

    [Answers(MSG_TV_CHANNEL_MATCH_REQ, MSG_TV_CHANNEL_MATCH_RSP)]
    static MsgTVMatchRsp TellMatch(Turn turn, MsgTVMatchReq request)
    {
        // Checked before Now is asked: a number without a channel has no battles to go round, and
        // Now would fail when it divides by their count.
        if (Design.Find("TVChannel", request.channelId.ToString(), "ID") is null) return new() { channelStatus = TVChannelStatus.TVS_ChannelEmpty };
        turn.Player.Data.tvChannel = request.channelId;
        var channel = Broadcasts.Now(turn, request.channelId);
        var length = Broadcasts.TurnOf(turn, channel.Current);
        var passed = (int)(turn.Millisecond - channel.Start);
        // A client that already has this match is told only how long to wait. A battle of 60
        // seconds has a turn of 85,000 ms, so after 30,000 ms it waits 55,000.
        if (!request.isFirstReq && request.currentSeqNum == channel.Number)
            return new() { channelStatus = TVChannelStatus.TVS_WaitForNextMatch, timeToNextMatchMs = length - passed };
        if (Broadcasts.Match(turn, channel.Current) is not { } match) return new() { channelStatus = TVChannelStatus.TVS_InvalidBattle };

        match.channelStatus = TVChannelStatus.TVS_MatchAvailable;
        match.matchSeqNum = channel.Number;
        match.currentMatchTime = passed;
        match.totalMatchTime = length;
        match.replayData!.header!.battleId = channel.Current;
        if (Broadcasts.Match(turn, channel.Next) is { } next) NameNext(match, next, channel.Next);
        // The entry goes out with each match, gem or not; canCalim tells them apart, and TakeGem
        // checks the same condition again.
        match.rewardInfos.Add(new()
        {
            userId = turn.Player.Id, displayTime = SHOWN_AFTER, code = CodeOf(request.channelId, channel.Number), canCalim = CanFind(turn.Player, request.channelId, channel.Number),
        });
        return match;
    }

    /// <summary>One for each battle.</summary>
    [Answers(MSG_TV_CHANNEL_HEART_STREAMER_REQ, MSG_TV_CHANNEL_HEART_STREAMER_RSP)]
    static MsgTVHeartStreamerRsp Cheer(Turn turn, MsgTVHeartStreamerReq request)
    {
        if (Broadcasts.Match(turn, request.battleId) is not { } match || match.winnerId != request.toUser) throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);
        var winner = turn.Other(request.toUser!);
        var cheered = turn.Player.Thing<Viewer>().Cheered;
        // A repeated cheer, or one for himself, adds no heart but is still answered with the
        // winner's hearts.
        if (winner != turn.Player && !cheered.Contains(request.battleId)) RelationAnswers.AddHeart(turn, winner);
        Remember(cheered, request.battleId);
        return new() { toUser = winner.Id, hearts = Names.Of(turn, winner.Id)!.beLikedTwice };
    }

    [Answers(MSG_CHANGE_TV_CHANNEL_REQ, MSG_CHANGE_TV_CHANNEL_RSP)]
    static MsgChangeTVChannelRsp Change(Turn turn, MsgChangeTVChannelReq request)
    {
        var channels = Design.Rows("TVChannel").Select(static row => row.Int("ID")).ToList();
        // Wraps round at the end: with the ids 1 and 2, channel 2 has index 1, and (1 + 1) % 2
        // leads back to 1. An unknown channel has index -1 and so leads to the first.
        turn.Player.Data.tvChannel = channels[(channels.IndexOf(request.channel) + 1) % channels.Count];
        return new() { channel = turn.Player.Data.tvChannel };
    }

    /// <summary>The gem of the match that runs, once.</summary>
    public static MsgUsePromoCodeRsp TakeGem(Turn turn, MsgUsePromoCodeReq request)
    {
        var isChannel = Design.Find("TVChannel", request.channelId.ToString(), "ID") is not null;
        // The code has to be that of the match running now: "GEM1-6" works only while match 6 is
        // on channel 1.
        if (!isChannel || Broadcasts.Now(turn, request.channelId) is not { } channel || request.id != CodeOf(request.channelId, channel.Number))
            throw new Refusal(ErrorCode.PROMO_CODE_NOT_EXIST);
        // Asked before the code is remembered below, since a remembered code makes CanFind false.
        // A match without a gem and a full day end here too.
        if (!CanFind(turn.Player, request.channelId, channel.Number)) throw new Refusal(ErrorCode.PROMO_CODE_USED);
        Remember(turn.Player.Thing<Viewer>().Found, request.id);
        turn.Player.CountToday(FOUND);
        var reply = new MsgUsePromoCodeRsp { source = UsePromoCodeSource.UPCS_TV };
        reply.rewards.AddRange(turn.Player.Give(GameThing.GameGemCurrency, GEMS));
        return reply;
    }

    /// <summary>
    /// Matches 3, 6 and 9 have a gem, 7 has none. The daily limit counts both channels together, so
    /// a day brings at most 3 times 5 gems.
    /// </summary>
    static bool CanFind(Player player, int channel, int match) => match % MATCHES_TO_A_GEM == 0
        && player.TimesToday(FOUND) < GEMS_A_DAY && !player.Thing<Viewer>().Found.Contains(CodeOf(channel, match));

    static string CodeOf(int channel, int match) => $"GEM{channel}-{match}";

    static void NameNext(MsgTVMatchRsp match, MsgTVMatchRsp next, long battle)
    {
        match.nextBattleInfo = next.replayData!.header;
        match.nextBattleInfo!.battleId = battle;
        match.nextPlayerInfo = next.playerInfo;
        match.nextEnemyInfo = next.enemyInfo;
        match.nextCampaignName = next.campaignName;
        match.nextCampaignTier = next.campaignTier;
    }

    static void Remember<T>(List<T> list, T what)
    {
        const int most = 50;
        // What is already known keeps its place. One call adds at most one entry, so removing the
        // oldest once is enough to stay at 50.
        if (!list.Contains(what)) list.Add(what);
        if (list.Count > most) list.RemoveAt(0);
    }
}
