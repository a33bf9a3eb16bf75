/*
 * Sends the requests around battles: their start and end, opponents, raids, replays and the TV
 * channel. Most go straight through Ask, with the id of the expected reply and a callback where
 * the caller wants to hear of it. Raids and the search for new opponents go through PreCalcClient
 * instead, which takes the request wrapped in a larger message. Replays are the case where the
 * reply itself is handled here, by passing it to BattleHistoryMgr.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>Asks the server for battles, and hands it their outcome.</summary>
public static partial class CombatMessage
{
    /// <summary>
    /// No reply is named, so the caller isn't told here how the request went.
    /// </summary>
    public static void SendCombatStartReq(long battleId, bool uploadDeployInfo) => Ask(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battleId });

    /// <param name="replayData">Everything that happened, command by command.</param>
    public static void SendCombatEnd(long battleId, CombatResult result, int score, float progress, int duration, IList<CombatHeroStatus> heroStatus, int energy,
        MsgCombatCommandSet replayData, MsgBattleTrack battleTrack)
    {
        var request = new MsgCombatEndReq
        {
            battleId = battleId, result = result, score = score, progress = progress, duration = duration, teamEnergy = energy, replayData = replayData,
            battleTrack = battleTrack,
        };
        // The hero states are added to the list that the request already has, so the caller's own
        // list isn't handed over.
        request.heroStatus.AddRange(heroStatus);
        Ask(MSG_COMBAT_END_REQ, request);
    }

    /// <param name="getCurrent">False for others, whose price has been taken already.</param>
    public static void SendCombatOpponentListReq(bool getCurrent, int chapter, Action<ErrorCode>? answered = null)
    {
        // Both ways send this same message; the flag inside tells the server which kind of list is
        // wanted.
        var request = new MsgCombatOpponentListReq { isGetCurrent = getCurrent, pvpChapter = chapter };
        // Looking at the current opponents is a plain question. Asking for others goes through
        // PreCalcClient, with the same reply id and callback.
        if (getCurrent) Ask(MSG_COMBAT_OPPONENT_LIST_REQ, request, MSG_COMBAT_OPPONENT_LIST_RSP, answered, once: false);
        else PreCalcClient.RequestServer(MSG_COMBAT_OPPONENT_LIST_REQ, new() { combatOpponentListReq = request }, MSG_COMBAT_OPPONENT_LIST_RSP, answered);
    }

    /// <summary>
    /// The callback may be left out; it gets the error code, not the reply.
    /// </summary>
    public static void SendCombatPvpChallengeReq(string playerId, int pvpChapter, Action<ErrorCode>? answered = null) =>
        Ask(MSG_COMBAT_PVP_CHALLENGE_OPPONENT_REQ, new MsgCombatPvpChallengeOpponentReq { userId = playerId, pvpChapter = pvpChapter },
            MSG_COMBAT_PVP_CHALLENGE_OPPONENT_RSP, answered);

    public static void SendCombatPvpTestAllReq(string playerId, Action<ErrorCode> answered) =>
        Ask(MSG_COMBAT_PVP_TEST_REQ, new MsgCombatPvpTestReq { userId = playerId }, MSG_COMBAT_PVP_TEST_RSP, answered);

    /// <summary>
    /// Names campaign, tier and number of raids in one request. It takes no callback, so callers
    /// can't wait for the result here.
    /// </summary>
    public static void SendCampaignRaidReq(string campaign, int tier, int count) => PreCalcClient.RequestServer(
        MSG_CAMPAIGN_RAID_REQ, new() { campaignRaidReq = new() { raidCampaign = campaign, raidCampaignTier = tier, raidCount = count } }, MSG_CAMPAIGN_RAID_RSP);

    /// <summary>
    /// Asks for the battles of one PvP chapter; the callback hears only the error code.
    /// </summary>
    public static void SendCombatBattleListReq(int pvpChapter, Action<ErrorCode>? answered = null) =>
        Ask(MSG_COMBAT_BATTLE_LIST_REQ, new MsgCombatBattleListReq { pvpChapter = pvpChapter }, MSG_COMBAT_BATTLE_LIST_RSP, answered, once: false);

    /// <param name="entry">Of the history, if the replay belongs to one.</param>
    public static void SendCombatReplayReq(ReplayMode mode, long battleId, UIReplayInfo? entry = null) => Ask<MsgCombatReplayRsp>(
        MSG_COMBAT_REPLAY_REQ, new MsgCombatReplayReq { battleId = battleId, replayMode = mode }, MSG_COMBAT_REPLAY_RSP, (error, reply) =>
        {
            // After an error the reply is left alone. Otherwise the history entry goes along with
            // it, or null if the replay was not opened from there.
            if (error == ErrorCode.NONE) BattleHistoryMgr.HandleCombatReplayRsp(reply, entry);
        });

    /// <summary>
    /// Needs the user as well as the battle, unlike the full replay, which is asked for by battle
    /// and mode.
    /// </summary>
    public static void SendCombatReplaySummaryReq(string userId, long battleId) =>
        Ask(MSG_COMBAT_REPLAY_SUMMARY_REQ, new MsgCombatReplaySummaryReq { userId = userId, battleId = battleId }, MSG_COMBAT_REPLAY_SUMMARY_RSP);

    public static void SendTVChannelMatchReq(int channelId, bool firstReq, int currentSeqNum) =>
        Ask(MSG_TV_CHANNEL_MATCH_REQ, new MsgTVMatchReq { channelId = channelId, isFirstReq = firstReq, currentSeqNum = currentSeqNum });

    public static void SendTVChannelHeartStreamerReq(string? toUser, long battleId)
    {
        // Without a streamer to receive the heart nothing is sent.
        if (!string.IsNullOrEmpty(toUser)) Ask(MSG_TV_CHANNEL_HEART_STREAMER_REQ, new MsgTVHeartStreamerReq { toUser = toUser, battleId = battleId });
    }

    /// <summary>The player lets others watch a battle of his.</summary>
    public static void SendTVStreamerPerspectiveReq(long battleId, int channelId) =>
        Ask(MSG_TV_STREAMER_PERSPECTIVE_REQ, new MsgTVStreamerPerspectiveReq { battleId = battleId, value = true, channelId = channelId });
}
