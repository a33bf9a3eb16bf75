/*
 * Sends the player's requests about chat servers, world and TV channels and cheat reports through
 * QNetworkClient.Ask, and passes the answers on. The Send methods change nothing themselves: the
 * matching Handle methods give the result to ChatMgr, TVMgr or the hooks of GameDialogChatOptions.
 * Those hooks may be null, and then the answer is dropped.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>Chat servers and channels, and reports of cheats.</summary>
public static class SystemMessage
{
    public static void SendChatInfoReq() => Ask(MSG_CHAT_INFO_REQ);

    public static void SendChangeWorldChannelReq(int channel) =>
        Ask(MSG_CHANGE_WORLD_CHANNEL_REQ, new MsgChangeWorldChannelReq { channel = channel }, MSG_CHANGE_WORLD_CHANNEL_RSP);

    /// <summary>
    /// The callback ignores its error code, so OnWaitUpdateOpen gets false after a refusal too; the
    /// states themselves come in through HandleOnChannelStatesRsp.
    /// </summary>
    public static void SendChanelStatesReq(int startChannel, int maxChannel) =>
        Ask(MSG_CHANGE_WORLD_CHANNEL_PLAYERNUM_REQ, new MsgChangeWorldChannelPlayerNumReq { startChannel = startChannel, maxChannel = maxChannel },
            MSG_CHANGE_WORLD_CHANNEL_PLAYERNUM_RSP, _ => GameDialogChatOptions.OnWaitUpdateOpen?.Invoke(false));

    /// <summary>
    /// Sends the channel that the local player already holds, so there must be a local player when
    /// this is called.
    /// </summary>
    public static void SendChangeTVChannelReq() =>
        Ask(MSG_CHANGE_TV_CHANNEL_REQ, new MsgChangeTVChannelReq { channel = PlayerMgr.GetLocalPlayer()!.tvChannel }, MSG_CHANGE_TV_CHANNEL_RSP, error =>
        {
            if (error != ErrorCode.NONE) TVMgr.Instance.HandleChangeRefused();
        });

    public static void SendCheatReportReq(long battleId, Action<ErrorCode> answered) =>
        Ask(MSG_CHEAT_REPORT_REQ, new MsgCheatReportReq { battleId = battleId }, MSG_CHEAT_REPORT_RSP, answered);

    public static void HandleChatInfoRsp(MsgChatInfoRsp? rsp)
    {
        // No answer, or one without a domain, leaves the chat connection as it is.
        if (!string.IsNullOrEmpty(rsp?.domain)) ChatMgr.Instance.Connect(rsp.domain);
    }

    public static void HandleChangeWorldChannelRsp(MsgChangeWorldChannelRsp? rsp) => GameDialogChatOptions.HandleOnChannelMessageReceive?.Invoke(rsp!.channel);

    public static void HandleOnChannelStatesRsp(MsgChangeWorldChannelPlayerNumRsp? rsp)
    {
        var states = new Dictionary<int, int>();
        // The indexer lets the last state win when a channel comes twice, where Add would throw.
        foreach (var channel in rsp!.states) states[channel.channelId] = channel.channelState;
        GameDialogChatOptions.HandleOnChannelStateReceive?.Invoke(states);
    }

    public static void HandleChangeTVChannelRsp(MsgChangeTVChannelRsp? rsp) => TVMgr.Instance.ChangeTVChannel(rsp!.channel);

    public static void HanldeCheatReportRsp() => GameUI.MessageBox(UIUtility.GetLocal("CHEAT_REPORT_SENDED"));
}
