/*
 * Builds the player's requests and sends them, mostly through the Ask of QNetworkClient. Buying
 * arena tickets, the black list and favourites go through PreCalcClient instead; while that has
 * requests pending, HandlePlayerDataRsp discards a loaded state and asks again. Where a caller can
 * pass a callback, it receives the error code, while the content of the answers is taken over by
 * the Handle methods of this class or of a manager.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

public static partial class PlayerMessage
{
    /// <summary>
    /// Without a callback the caller does not learn how it went; the name in the answer is left to
    /// HandlePlayerSetNameRsp.
    /// </summary>
    public static void SendPlayerSetNameReq(string name, Action<ErrorCode>? answered = null) =>
        Ask(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = name }, MSG_PLAYER_SET_NAME_RSP, answered);

    /// <summary>
    /// Leaves the frame unset. The overload with two texts sends icon and frame in the same kind of
    /// message.
    /// </summary>
    public static void SendPlayeUpdateIconReq(string iconStr) => Ask(MSG_PLAYER_UPDATE_ICON_REQ, new MsgPlayerUpdateIconReq { iconStr = iconStr }, MSG_PLAYER_UPDATE_ICON_RSP);

    public static void SendPlayeUpdateIconReq(string iconStr, string frameIconStr) =>
        Ask(MSG_PLAYER_UPDATE_ICON_REQ, new MsgPlayerUpdateIconReq { iconStr = iconStr, frameIconStr = frameIconStr }, MSG_PLAYER_UPDATE_ICON_RSP);

    /// <summary>
    /// Does not touch User.TimeZone, and callers must not either: HandlePlayerUpdateTimeZoneRsp
    /// tells success from refusal by comparing the answer with the old zone.
    /// </summary>
    public static void SendPlayerUpdateTimeZoneReq(int timeZone) => Ask(MSG_PLAYER_UPDATE_TIME_ZONE_REQ, new MsgPlayerUpdateTimeZoneReq { timeZone = timeZone }, MSG_PLAYER_UPDATE_TIME_ZONE_RSP);

    public static void SendPlayerUpdateInitialTimeZoneReq(int timeZone) =>
        Ask(MSG_PLAYER_UPDATE_INITIAL_TIME_ZONE_REQ, new MsgPlayerUpdateInitialTimeZoneReq { timeZone = timeZone });

    /// <summary>
    /// Also sent by HandlePlayerDataRsp after the player's whole state has been taken over.
    /// </summary>
    public static void SendPlayerBehaviourInfoReq() => Ask(MSG_PLAYER_BEHAVIOUR_INFO_REQ);

    public static void SendIdNameMappingReq(List<string> ids)
    {
        var request = new MsgIdNameMappingReq();
        // Copies the ids into the message's own list; the caller's list is not kept.
        request.userIds.AddRange(ids);
        Ask(MSG_ID_NAME_MAPPING_REQ, request);
    }

    /// <summary>
    /// The message is empty, as only the answer matters: HandleUpdateRealTimeRsp works out the
    /// clock difference from it and keeps the known zones.
    /// </summary>
    public static void SendUpdateRealTimeReq() => Ask(MSG_UPDATE_REAL_TIME_REQ, new MsgUpdateRealTimeReq());

    /// <param name="debug">Claims again what is claimed already.</param>
    public static void SendDailyClaimReq(bool debug, Action<ErrorCode>? answered = null)
    {
        var request = new MsgDailyRewardReq();
        if (debug) request.debug = 1;
        Ask(MSG_DAILY_REWARD_REQ, request, MSG_DAILY_REWARD_RSP, answered);
    }

    /// <summary>
    /// Does more than fetch: HandleMailListRsp reloads the mails and then switches to the mail
    /// screen when the client is idle, so this is no quiet refresh.
    /// </summary>
    public static void SendMailListReq() => Ask(MSG_MAIL_LIST_REQ, null, MSG_MAIL_LIST_RSP);

    public static void SendMailOpReq(int mailId, MailOp op, Action<ErrorCode>? answered = null) =>
        Ask(MSG_MAIL_OP_REQ, new MsgMailOpReq { mailId = mailId, op = op }, MSG_MAIL_OP_RSP, answered);

    public static void SendMailSendReq(string toUserId, string title, string text) =>
        Ask(MSG_MAIL_SEND_REQ, new MsgMailSendReq { toUserId = toUserId, title = title, text = text }, MSG_MAIL_SEND_RSP, static error =>
        {
            // Speaks only of success; this callback passes over an error.
            if (error == ErrorCode.NONE) GameUI.Message(UIUtility.GetLocal("ALLIANCE/MAIL_SENT_SUCCESS"));
        });

    /// <summary>
    /// Without a user id the player's own is filled in, and then neither the missing challenge id
    /// nor the start of 0 is checked.
    /// </summary>
    public static void SendMyDailyChallengeReq() => SendDailyChallengeReq(null, null, 0);

    /// <summary>Asks for the player's own challenge, or for another's with its id and start.</summary>
    public static bool SendDailyChallengeReq(string? userId, string? challengeId, int startTime, Action<ErrorCode>? answered = null)
    {
        // Needs a network client, since the player's own id comes from it.
        var ownId = Instance!.UserId;
        var request = new MsgDailyChallengeReq { userId = userId ?? ownId };
        // Compares the id after the default is filled in, so passing one's own id counts as one's
        // own challenge too, and the challenge id and start are ignored.
        if (request.userId != ownId)
        {
            // Another player's challenge needs both values: a start of 0 is refused, 1 is
            // accepted. Refusal returns false before anything is sent, and the callback is not
            // called.
            if (challengeId is null || startTime < 1)
            {
                Log.Error("[PlayerMessage.SendDailyChallengeReq] ChallengeId and start time should not be null");
                return false;
            }
            request.challengeId = challengeId;
            request.startTime = startTime;
        }
        return Ask(MSG_DAILY_CHALLENGE_REQ, request, MSG_DAILY_CHALLENGE_RSP, answered);
    }

    public static void SendPvpLeaderBoardReq(PvpLeaderboardType type, Action<ErrorCode>? answered = null) =>
        Ask(MSG_PVP_LEADER_BOARD_REQ, new MsgPvpLeaderBoardReq { type = type }, MSG_PVP_LEADER_BOARD_RSP, answered, once: false);

    public static void SendPvpNodeRetreatReq(int pvpChapter) =>
        Ask(MSG_PVP_NODE_RETREAT_REQ, new MsgPvpNodeRetreatReq { pvpChapter = pvpChapter }, MSG_PVP_NODE_RETREAT_RSP);

    /// <summary>
    /// Goes straight to the network client, without a callback; if there is no client, nothing is
    /// sent.
    /// </summary>
    public static void SendPvpUpdateReq() => Instance?.RequestServer(MSG_PVP_NTY_REQ, new());

    /// <param name="query">Only asks how often tickets were bought today. Otherwise they are booked already.</param>
    public static void SendPvpRefillReq(bool query, Action<ErrorCode>? answered = null)
    {
        var request = new MsgPvpRefillReq { isQuery = query };
        // A query changes nothing and is simply asked. A purchase takes the way of PreCalcClient,
        // because the client has booked its tickets before the server answers. The callback is
        // passed along on both ways.
        if (query) Ask(MSG_PVP_REFILL_REQ, request, MSG_PVP_REFILL_RSP, answered, once: false);
        else PreCalcClient.RequestServer(MSG_PVP_REFILL_REQ, new() { pvpRefillReq = request }, MSG_PVP_REFILL_RSP, answered);
    }

    /// <summary>
    /// The names cross over: this one sends MSG_MINI_EVENT_REQ, while the update message belongs to
    /// SendMiniEventDataReq.
    /// </summary>
    public static void SendMiniBossUpdateReq() => Ask(MSG_MINI_EVENT_REQ);

    public static void SendMiniEventDataReq() => Ask(MSG_MINI_EVENT_UPDATE_REQ);

    public static void SendMiniEventAllianceMemberPointReq() => Ask(MSG_MINI_EVENT_POINT_REQ);

    /// <summary>
    /// The callback hears only the error code; the saved team itself comes back in the answer, and
    /// HandleSavePresetTeamRsp hands it to PlayerMgr.
    /// </summary>
    public static void SendSavePresetTeamReq(PresetTeam team, Action<ErrorCode> answered) =>
        Ask(MSG_SAVE_PRESET_TEAM_REQ, new MsgSavePresetTeamReq { presetTeam = team }, MSG_SAVE_PRESET_TEAM_RSP, answered);

    /// <summary>
    /// The index travels as totalIndex, and the answer's own totalIndex is what PlayerMgr is given
    /// in the end.
    /// </summary>
    public static void SendUnlockPresetTeamReq(int index, Action<ErrorCode> answered) =>
        Ask(MSG_UNLCOK_TEAM_PRESET_REQ, new MsgUnlockPresetTeamReq { totalIndex = index }, MSG_UNLCOK_TEAM_PRESET_RSP, answered);

    public static void SendSavePresetRuneReq(RunePreset presetRune, Action<ErrorCode> answered) =>
        Ask(MSG_SAVE_PRESET_RUNE_REQ, new MsgSavePresetRuneReq { presetRune = presetRune }, MSG_SAVE_PRESET_RUNE_RSP, answered);

    public static void SendUpdatePresetRuneNameReq(string name, int index, Action<ErrorCode> answered) =>
        Ask(MSG_UPDATE_PRESET_RUNE_NAME_REQ, new MsgUpdatePresetRuneNameReq { name = name, index = index }, MSG_UPDATE_PRESET_RUNE_NAME_RSP, answered);

    /// <summary>
    /// Unlike its counterpart for teams it takes no callback, so the caller sees the result only
    /// through what PlayerMgr takes from the answer.
    /// </summary>
    public static void SendUnlockPresetRuneReq(int index) =>
        Ask(MSG_UNLCOK_RUNE_PRESET_REQ, new MsgUnlockPresetRuneReq { totalIndex = index }, MSG_UNLCOK_RUNE_PRESET_RSP);

    public static void SendLoadkPresetRuneReq(int index, int loadTwice, Action<ErrorCode> answered) =>
        Ask(MSG_LOAD_PRESET_RUNE_REQ, new MsgLoadPresetRuneReq { loadIndex = index, loadTwice = loadTwice }, MSG_LOAD_PRESET_RUNE_RSP, answered);

    /// <summary>
    /// The texts may be null. The exclamation marks only quiet the compiler and replace nothing, so
    /// a null reaches the message's property as null.
    /// </summary>
    public static void SendBindAccountReq(string? puid, string? password, string? authProvider, string? authData, string? snsId, bool forceConnect) =>
        Ask(MSG_BIND_ACCOUNT_REQ, new MsgBindAccountReq
        {
            puid = puid!, password = password!, authProvider = authProvider!, authData = authData!, snsId = snsId!, forceConnect = forceConnect,
        });

    public static void SendRebindAccountReq(string authProvider, string authData, string snsId) =>
        Ask(MSG_REBIND_ACCOUNT_REQ, new MsgRebindAccountReq { authProvider = authProvider, authData = authData, snsId = snsId });

    public static void SendUnbindAccountReq(string authProvider) => Ask(MSG_UNBIND_ACCOUNT_REQ, new MsgUnbindAccountReq { authProvider = authProvider });

    /// <summary>
    /// Liking, blocking and unblocking share MSG_LIKE_BLOCK_RSP, so the kind of answer does not
    /// tell which of them it belongs to.
    /// </summary>
    public static void SendLikeSomeOne(string userId, Action<ErrorCode> answered) =>
        Ask(MSG_LIKE_PLAYER_REQ, new MsgLikePlayerReq { likeUserId = userId }, MSG_LIKE_BLOCK_RSP, answered);

    public static void SendAddSomeOneToBlackList(string userId) =>
        PreCalcClient.RequestServer(MSG_BLACK_BLOCK_PLAYER_REQ, new() { blockUser = new() { blockUserId = userId } }, MSG_LIKE_BLOCK_RSP);

    public static void RemoveSomeOneFromBlackList(string userId) =>
        PreCalcClient.RequestServer(MSG_BLACK_REMOVE_PLAYER_REQ, new() { removeBlockUser = new() { removeBlockUserId = userId } }, MSG_LIKE_BLOCK_RSP);

    /// <summary>Does nothing once the list of friends is longer than it may be.</summary>
    public static void sendSaveFriendReq(string userId)
    {
        // Returns without a word to the caller. With a limit of 50, a list of 51 stops the request
        // and one of 50 does not; without a local player the length is not checked and the request
        // goes out.
        if (PlayerMgr.GetLocalPlayer() is { } player && player.FriendList.Count > GameCore.Configuration.GetInt("PrivateMaxCount", 50)) return;
        Ask(MSG_ADD_FRIEND_REQ, new MsgAddFriendReq { playerUserId = userId });
    }

    public static void sendRemoveFriendReq(string userId) => Ask(MSG_REMOVE_FRIEND_REQ, new MsgRemoveFriendReq { removePlayerUserId = userId });

    /// <summary>
    /// Serves both ways: favorite says whether the mark is set or taken away, and the type goes
    /// along with the id.
    /// </summary>
    public static void SendSetFavoriteUnit(string id, bool favorite, FavouriteUnitType type) =>
        PreCalcClient.RequestServer(MSG_FAVORITE_UNIT_REQ, new() { favoriteUnitReq = new() { unitId = id, favorite = favorite, favouriteType = type } }, MSG_FAVORITE_UNIT_RSP);
}
