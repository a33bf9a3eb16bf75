using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>What the client asks of the realm about alliances, and what it does with the answers.</summary>
public static partial class AllianceMessage
{
    sealed class Shared
    {
        public bool s_allianceDetailSended;
        public Action? onAllianceCommunityChange, onRequestRefused;
    }

    static Shared S => World.State<Shared>();

    public static event Action? onAllianceCommunityChange { add => S.onAllianceCommunityChange += value; remove => S.onAllianceCommunityChange -= value; }

    /// <summary>The realm has refused something that was asked for an alliance, and no other reply to it will come.</summary>
    public static event Action? onRequestRefused { add => S.onRequestRefused += value; remove => S.onRequestRefused -= value; }

    public static void HandleRefusal() => S.onRequestRefused?.Invoke();

    public static void SendAllianceListReq() => Ask(MSG_ALLIANCE_LIST_REQ);

    public static void SendAllianceFindReq(string name, bool exact) => Ask(MSG_ALLIANCE_FIND_REQ, new MsgAllianceFindReq { name = name, exact = exact });

    public static void SendAllianceCreateReq(string name, int logo, string country, string declaration, AllianceType allianceType, int requireLevel) =>
        AskOnce(MSG_ALLIANCE_CREATE_REQ, new MsgAllianceCreateReq
        {
            name = name, logo = logo, country = country, declaration = declaration, type = allianceType, requireLevel = requireLevel,
        });

    public static void SendAllianceJoinReq(long allianceId) => AskOnce(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = allianceId });

    public static void SendAllianceWithdrawReq(long allianceId) => AskOnce(MSG_ALLIANCE_WITHDRAW_REQ, new MsgAllianceWithdrawReq { allianceId = allianceId });

    public static void SendAllianceQuitReq() => AskOnce(MSG_ALLIANCE_QUIT_REQ);

    public static void SendAllianceDismissReq() => AskOnce(MSG_ALLIANCE_DISMISS_REQ);

    /// <summary>One at a time.</summary>
    public static void SendAllianceDetailReq()
    {
        if (S.s_allianceDetailSended) return;
        S.s_allianceDetailSended = true;
        Ask(MSG_ALLIANCE_DETAIL_REQ);
    }

    /// <summary>Like the detail, but leads to no other screen.</summary>
    public static void SendAllianceInfoReq() => Ask(MSG_ALLIANCE_INFO_REQ);

    public static void SendAllianceKickReq(string userId) => Ask(MSG_ALLIANCE_KICK_REQ, new MsgAllianceKickReq { userId = userId });

    public static void SendAllianceRepositionReq(string userId, bool promote) =>
        Ask(MSG_ALLIANCE_REPOSITION_REQ, new MsgAllianceRepositionReq { userId = userId, promote = promote });

    public static void SendAllianceRepositionReq(string userId, bool promote, AlliancePosition position) =>
        Ask(MSG_ALLIANCE_REPOSITION_REQ, new MsgAllianceRepositionReq { userId = userId, promote = promote, position = position });

    public static void SendAllianceApplicationsReq() => Ask(MSG_ALLIANCE_APPLICATIONS_REQ);

    public static void SendAllianceApplicationOpReq(string userId, bool accepted) =>
        Ask(MSG_ALLIANCE_APPLICATION_OP_REQ, new MsgAllianceApplicationOpReq { userId = userId, accepted = accepted });

    /// <param name="notice">Null keeps the one that stands.</param>
    public static void SendAllianceChangeSettingReq(AllianceType type, int logo, string country, int levelReq, string declaration, string? notice)
    {
        var request = new MsgAllianceChangeSettingReq
        {
            type = type, logo = logo, country = country, levelReq = levelReq, ratingReq = 0, declaration = declaration,
        };
        if (notice is not null) request.notice = notice;
        AskOnce(MSG_ALLIANCE_CHANGE_SETTING_REQ, request);
    }

    public static void SendAllianceGroupMailReq(string title, string text) =>
        Ask(MSG_ALLIANCE_GROUP_MAIL_REQ, new MsgAllianceGroupMailReq { title = title, text = text });

    public static void SendAllianceDonateReq(string slot, int num) => Ask(MSG_ALLIANCE_DONATE_REQ, new MsgAllianceDonateReq { id = slot, num = num });

    public static void SendAllianceGetBuffReq(string slot) => Ask(MSG_ALLIANCE_GET_BUFF_REQ, new MsgAllianceGetBuffReq { id = slot });

    public static void SendReqAllianceBuffNty() => Ask(MSG_ALLIANCE_BUFF_NTY_REQ);

    public static void SendAllianceLeaderBoardReq() => Ask(MSG_ALLIANCE_LEADER_BOARD_REQ);

    public static void SendAllianceCommunityReq(long id) => AskOnce(MSG_ALLIANCE_COMMUNITY_REQ, new MsgAlliaceCommunityReq { allienceId = id });

    public static void SendAllianceTransactionReq() => Ask(MSG_ALLIANCE_TRANSACTION_RECORD_REQ);

    public static void SendAllianceLevelUpReq(int donateGold) => AskOnce(MSG_ALLIANCE_LEVEL_UP_REQ, new MsgAllianceLevelUpReq { donateGold = donateGold });

    /// <summary>A second tap before the answer does nothing.</summary>
    static void AskOnce(MessageId id, ProtoRecord? record = null)
    {
        if (!Instance!.Monitor.HasRequest(id)) Ask(id, record);
    }
}
