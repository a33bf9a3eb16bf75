using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>What the client asks of the realm about alliances, and what it does with the answers.</summary>
public static partial class AllianceMessage
{
    sealed class Shared
    {
        public Action? onAllianceCommunityChange, onRequestRefused;
    }

    static Shared S => World.State<Shared>();

    public static event Action? onAllianceCommunityChange { add => S.onAllianceCommunityChange += value; remove => S.onAllianceCommunityChange -= value; }

    /// <summary>The realm has refused something that was asked for an alliance, and no other reply to it will come.</summary>
    public static event Action? onRequestRefused { add => S.onRequestRefused += value; remove => S.onRequestRefused -= value; }

    public static void SendAllianceListReq() => AskOfHouse(MSG_ALLIANCE_LIST_REQ, MSG_ALLIANCE_LIST_RSP);

    public static void SendAllianceFindReq(string name, bool exact) => AskOfHouse(MSG_ALLIANCE_FIND_REQ, MSG_ALLIANCE_FIND_RSP, new MsgAllianceFindReq { name = name, exact = exact });

    public static void SendAllianceCreateReq(string name, int logo, string country, string declaration, AllianceType allianceType, int requireLevel) =>
        AskOfHouse(MSG_ALLIANCE_CREATE_REQ, MSG_ALLIANCE_CREATE_RSP, new MsgAllianceCreateReq
        {
            name = name, logo = logo, country = country, declaration = declaration, type = allianceType, requireLevel = requireLevel,
        });

    public static void SendAllianceJoinReq(long allianceId) => AskOfHouse(MSG_ALLIANCE_JOIN_REQ, MSG_ALLIANCE_JOIN_RSP, new MsgAllianceJoinReq { allianceId = allianceId });

    public static void SendAllianceWithdrawReq(long allianceId) =>
        AskOfHouse(MSG_ALLIANCE_WITHDRAW_REQ, MSG_ALLIANCE_WITHDRAW_RSP, new MsgAllianceWithdrawReq { allianceId = allianceId }, _ => RenewList());       // they have answered already

    public static void SendAllianceQuitReq() => AskOfHouse(MSG_ALLIANCE_QUIT_REQ, MSG_ALLIANCE_QUIT_RSP);

    public static void SendAllianceDismissReq() => AskOfHouse(MSG_ALLIANCE_DISMISS_REQ, MSG_ALLIANCE_DISMISS_RSP);

    public static void SendAllianceDetailReq() => AskOfHouse(MSG_ALLIANCE_DETAIL_REQ, MSG_ALLIANCE_DETAIL_RSP);

    /// <summary>Like the detail, but leads to no other screen.</summary>
    public static void SendAllianceInfoReq() => AskOfHouse(MSG_ALLIANCE_INFO_REQ, MSG_ALLIANCE_INFO_RSP);

    /// <summary>The player's own data don't tell how far his house has come.</summary>
    public static void LearnOfOwnHouse()
    {
        if (PlayerMgr.GetLocalPlayer() is { allianceId: not 0, allianceLevel: 0 }) SendAllianceInfoReq();
    }

    public static void SendAllianceKickReq(string userId) => AskOfHouse(MSG_ALLIANCE_KICK_REQ, MSG_ALLIANCE_KICK_RSP, new MsgAllianceKickReq { userId = userId });

    public static void SendAllianceRepositionReq(string userId, bool promote) =>
        AskOfHouse(MSG_ALLIANCE_REPOSITION_REQ, MSG_ALLIANCE_REPOSITION_RSP, new MsgAllianceRepositionReq { userId = userId, promote = promote });

    public static void SendAllianceRepositionReq(string userId, bool promote, AlliancePosition position) =>
        AskOfHouse(MSG_ALLIANCE_REPOSITION_REQ, MSG_ALLIANCE_REPOSITION_RSP, new MsgAllianceRepositionReq { userId = userId, promote = promote, position = position });

    public static void SendAllianceApplicationsReq() => AskOfHouse(MSG_ALLIANCE_APPLICATIONS_REQ, MSG_ALLIANCE_APPLICATIONS_RSP);

    public static void SendAllianceApplicationOpReq(string userId, bool accepted) =>
        AskOfHouse(MSG_ALLIANCE_APPLICATION_OP_REQ, MSG_ALLIANCE_APPLICATION_OP_RSP, new MsgAllianceApplicationOpReq { userId = userId, accepted = accepted }, error =>
        {
            if (error == ErrorCode.ALLIANCE_APPLICATION_NOT_EXIST) Manager.RemoveApplication(userId);
        });

    /// <param name="notice">Null keeps the one that stands.</param>
    public static void SendAllianceChangeSettingReq(AllianceType type, int logo, string country, int levelReq, string declaration, string? notice)
    {
        var request = new MsgAllianceChangeSettingReq
        {
            type = type, logo = logo, country = country, levelReq = levelReq, ratingReq = 0, declaration = declaration,
        };
        if (notice is not null) request.notice = notice;
        AskOfHouse(MSG_ALLIANCE_CHANGE_SETTING_REQ, MSG_ALLIANCE_CHANGE_SETTING_RSP, request);
    }

    public static void SendAllianceGroupMailReq(string title, string text) =>
        AskOfHouse(MSG_ALLIANCE_GROUP_MAIL_REQ, MSG_ALLIANCE_GROUP_MAIL_RSP, new MsgAllianceGroupMailReq { title = title, text = text });

    public static void SendAllianceDonateReq(string slot, int num) => AskOfHouse(MSG_ALLIANCE_DONATE_REQ, MSG_ALLIANCE_DONATE_RSP, new MsgAllianceDonateReq { id = slot, num = num });

    public static void SendAllianceGetBuffReq(string slot) => AskOfHouse(MSG_ALLIANCE_GET_BUFF_REQ, MSG_ALLIANCE_GET_BUFF_RSP, new MsgAllianceGetBuffReq { id = slot });

    public static void SendReqAllianceBuffNty() => AskOfHouse(MSG_ALLIANCE_BUFF_NTY_REQ, MSG_ALLIANCE_BUFF_NTY);

    public static void SendAllianceLeaderBoardReq() => AskOfHouse(MSG_ALLIANCE_LEADER_BOARD_REQ, MSG_ALLIANCE_LEADER_BOARD_RSP);

    public static void SendAllianceCommunityReq(long id) => AskOfHouse(MSG_ALLIANCE_COMMUNITY_REQ, MSG_ALLIANCE_COMMUNITY_RSP, new MsgAlliaceCommunityReq { allienceId = id });

    public static void SendAllianceTransactionReq() => AskOfHouse(MSG_ALLIANCE_TRANSACTION_RECORD_REQ, MSG_ALLIANCE_TRANSACTION_RECORD_RSP);

    public static void SendAllianceLevelUpReq(int donateGold) => AskOfHouse(MSG_ALLIANCE_LEVEL_UP_REQ, MSG_ALLIANCE_LEVEL_UP_RSP, new MsgAllianceLevelUpReq { donateGold = donateGold });

    /// <summary>Whatever shows a house waits for the reply's own news, and gives up when there will be none.</summary>
    static void AskOfHouse(MessageId request, MessageId reply, ProtoRecord? record = null, Action<ErrorCode>? refused = null) => Ask(request, record, reply, error =>
    {
        if (error == ErrorCode.NONE) return;
        refused?.Invoke(error);
        S.onRequestRefused?.Invoke();
    });
}
