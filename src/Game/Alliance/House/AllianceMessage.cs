/*
 * Builds the requests about alliances and gives them to Ask, together with the id of the reply
 * that belongs to them. What a reply brings is worked in by the Handle methods of this class,
 * which pass it on to AllianceMgr. The callbacks here receive an ErrorCode and no data, so they
 * serve to end a wait or to put right a list that has gone stale. The one piece of state is the
 * set of community listeners, held in Shared.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>What the client asks of the realm about alliances, and what it does with the answers.</summary>
public static partial class AllianceMessage
{
    /// <summary>
    /// Holds the listeners in an object obtained from World.State instead of in a static field of
    /// this class.
    /// </summary>
    sealed class Shared { public Action? onAllianceCommunityChange; }

    /// <summary>
    /// Looked up at each use and not cached, so that adding, removing and raising all go to
    /// whatever World.State gives at that moment.
    /// </summary>
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Hands subscriptions on to the shared object. HandleAllianceCommunityRsp raises that object's
    /// field directly.
    /// </summary>
    public static event Action? onAllianceCommunityChange { add => S.onAllianceCommunityChange += value; remove => S.onAllianceCommunityChange -= value; }

    public static void SendAllianceListReq(Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_LIST_REQ, null, MSG_ALLIANCE_LIST_RSP, answered, once: false);

    /// <summary>
    /// With exact set, the whole name is asked for, as a link does. The search box passes false.
    /// </summary>
    public static void SendAllianceFindReq(string name, bool exact, Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_FIND_REQ, new MsgAllianceFindReq { name = name, exact = exact }, MSG_ALLIANCE_FIND_RSP, answered, once: false);

    public static void SendAllianceCreateReq(string name, int logo, string country, string declaration, AllianceType allianceType, int requireLevel) =>
        Ask(MSG_ALLIANCE_CREATE_REQ, new MsgAllianceCreateReq
        {
            name = name, logo = logo, country = country, declaration = declaration, type = allianceType, requireLevel = requireLevel,
        }, MSG_ALLIANCE_CREATE_RSP);

    /// <summary>
    /// When the house can't be found, the list on screen still shows it, so a new one is asked for.
    /// RenewList does so only while the join screen is open. Other errors leave the list as it is.
    /// </summary>
    public static void SendAllianceJoinReq(long allianceId) =>
        Ask(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = allianceId }, MSG_ALLIANCE_JOIN_RSP, static error =>
        {
            if (error == ErrorCode.ALLIANCE_CANT_FIND) RenewList();     // it has been dissolved
        });

    /// <summary>
    /// Any error means that the list's applied mark may be out of date, so the list is fetched
    /// again. On success HandleAllianceWithdrawRsp takes the mark away without a new list.
    /// </summary>
    public static void SendAllianceWithdrawReq(long allianceId) =>
        Ask(MSG_ALLIANCE_WITHDRAW_REQ, new MsgAllianceWithdrawReq { allianceId = allianceId }, MSG_ALLIANCE_WITHDRAW_RSP, static error =>
        {
            if (error != ErrorCode.NONE) RenewList();       // they have answered already
        });

    public static void SendAllianceQuitReq() => Ask(MSG_ALLIANCE_QUIT_REQ, null, MSG_ALLIANCE_QUIT_RSP);

    public static void SendAllianceDismissReq() => Ask(MSG_ALLIANCE_DISMISS_REQ, null, MSG_ALLIANCE_DISMISS_RSP);

    public static void SendAllianceDetailReq(Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_DETAIL_REQ, null, MSG_ALLIANCE_DETAIL_RSP, answered, once: false);

    /// <summary>Like the detail, but leads to no other screen.</summary>
    public static void SendAllianceInfoReq() => Ask(MSG_ALLIANCE_INFO_REQ, null, MSG_ALLIANCE_INFO_RSP);

    /// <summary>The player's own data don't tell how far his house has come.</summary>
    public static void LearnOfOwnHouse()
    {
        // An alliance id with level 0 means that the house is known but its level is not. Id 7
        // with level 0 asks, id 7 with level 3 does not, and neither does id 0 or a missing
        // player.
        if (PlayerMgr.GetLocalPlayer() is { allianceId: not 0, allianceLevel: 0 }) SendAllianceInfoReq();
    }

    public static void SendAllianceKickReq(string userId) => Ask(MSG_ALLIANCE_KICK_REQ, new MsgAllianceKickReq { userId = userId }, MSG_ALLIANCE_KICK_RSP);

    /// <summary>
    /// Moves a member up or down without naming a rank. To name one, as when the lead is handed
    /// over, use the overload with a position.
    /// </summary>
    public static void SendAllianceRepositionReq(string userId, bool promote) =>
        Ask(MSG_ALLIANCE_REPOSITION_REQ, new MsgAllianceRepositionReq { userId = userId, promote = promote }, MSG_ALLIANCE_REPOSITION_RSP);

    public static void SendAllianceRepositionReq(string userId, bool promote, AlliancePosition position) =>
        Ask(MSG_ALLIANCE_REPOSITION_REQ, new MsgAllianceRepositionReq { userId = userId, promote = promote, position = position }, MSG_ALLIANCE_REPOSITION_RSP);

    public static void SendAllianceApplicationsReq(Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_APPLICATIONS_REQ, null, MSG_ALLIANCE_APPLICATIONS_RSP, answered, once: false);

    /// <summary>
    /// If the realm no longer knows the application, it is removed here, since the reply handler
    /// has no accepted or refused application to work with. That happens before the caller's
    /// callback runs, so the callback already sees the shortened list.
    /// </summary>
    public static void SendAllianceApplicationOpReq(string userId, bool accepted, Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_APPLICATION_OP_REQ, new MsgAllianceApplicationOpReq { userId = userId, accepted = accepted }, MSG_ALLIANCE_APPLICATION_OP_RSP, error =>
        {
            if (error == ErrorCode.ALLIANCE_APPLICATION_NOT_EXIST) Manager.RemoveApplication(userId);
            answered?.Invoke(error);
        });

    /// <param name="notice">Null keeps the one that stands.</param>
    public static void SendAllianceChangeSettingReq(AllianceType type, int logo, string country, int levelReq, string declaration, string? notice)
    {
        // The rating requirement is sent as 0 whatever the house had before, for the callers have
        // no such setting to pass.
        var request = new MsgAllianceChangeSettingReq
        {
            type = type, logo = logo, country = country, levelReq = levelReq, ratingReq = 0, declaration = declaration,
        };
        // Assigned only when given: an empty string is a notice too and is sent, while null leaves
        // the field untouched.
        if (notice is not null) request.notice = notice;
        Ask(MSG_ALLIANCE_CHANGE_SETTING_REQ, request, MSG_ALLIANCE_CHANGE_SETTING_RSP);
    }

    public static void SendAllianceGroupMailReq(string title, string text) =>
        Ask(MSG_ALLIANCE_GROUP_MAIL_REQ, new MsgAllianceGroupMailReq { title = title, text = text }, MSG_ALLIANCE_GROUP_MAIL_RSP);

    public static void SendAllianceDonateReq(string slot, int num) => Ask(MSG_ALLIANCE_DONATE_REQ, new MsgAllianceDonateReq { id = slot, num = num }, MSG_ALLIANCE_DONATE_RSP);

    public static void SendAllianceGetBuffReq(string slot) => Ask(MSG_ALLIANCE_GET_BUFF_REQ, new MsgAllianceGetBuffReq { id = slot }, MSG_ALLIANCE_GET_BUFF_RSP);

    public static void SendReqAllianceBuffNty() => Ask(MSG_ALLIANCE_BUFF_NTY_REQ, null, MSG_ALLIANCE_BUFF_NTY);

    public static void SendAllianceLeaderBoardReq() => Ask(MSG_ALLIANCE_LEADER_BOARD_REQ, null, MSG_ALLIANCE_LEADER_BOARD_RSP);

    public static void SendAllianceCommunityReq(long id) => Ask(MSG_ALLIANCE_COMMUNITY_REQ, new MsgAlliaceCommunityReq { allienceId = id }, MSG_ALLIANCE_COMMUNITY_RSP);

    public static void SendAllianceTransactionReq() => Ask(MSG_ALLIANCE_TRANSACTION_RECORD_REQ, null, MSG_ALLIANCE_TRANSACTION_RECORD_RSP);

    public static void SendAllianceLevelUpReq(int donateGold) => Ask(MSG_ALLIANCE_LEVEL_UP_REQ, new MsgAllianceLevelUpReq { donateGold = donateGold }, MSG_ALLIANCE_LEVEL_UP_RSP);
}
