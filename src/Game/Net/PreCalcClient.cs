namespace Quarnel;

/// <summary>
/// Asks for what the player sees already. If the server refuses it or never answers, the whole player is loaded anew, so whoever books ahead has nothing to take back.
/// </summary>
public static class PreCalcClient
{
    sealed class Shared { public List<string> confirms = []; }

    static Shared S => World.State<Shared>();

    /// <summary>Names of the requests that wait for their answer, each as often as it was sent.</summary>
    public static IReadOnlyList<string> Pending => S.confirms;

    public static void Init() => S.confirms = [];

    /// <param name="reply">As for <see cref="QNetworkClient.Ask(MessageId, ProtoRecord, MessageId, Action{ErrorCode}, bool)"/>; most are only confirmed.</param>
    public static void RequestServer(MessageId type, MessageBody body, MessageId reply = MessageId.MSG_PRE_CALC_RSP, Action<ErrorCode>? answered = null)
    {
        var (name, confirms) = (type.ToString(), S.confirms);
        confirms.Add(name);
        Log.Info($"pre calc send, count {confirms.Count} : {"+".PadLeft(confirms.Count, '*')}");
        QNetworkClient.Ask(new Question(type, body[type], reply, HandleAnswer) { IsSilent = reply is default(MessageId) or MessageId.MSG_PRE_CALC_RSP }, once: false);

        void HandleAnswer(ErrorCode error, MessageBody? _)
        {
            confirms.Remove(name);
            Log.Info($"pre calc handle, count {confirms.Count} : {"-".PadLeft(confirms.Count, '*')}");
            if (error != ErrorCode.NONE && QNetworkClient.Instance is { } client && client.IsLogin()) PlayerMessage.SendPlayerDataReq(PlayerMgr.DATA_ALL);
            answered?.Invoke(error);
        }
    }

    /// <summary>Whoever has sent it hears of it right after this.</summary>
    public static void HandlePreCalcRsp(MsgPreCalcResponse rsp)
    {
        if (!S.confirms.Contains(rsp.id)) Log.Warn($"error pre calc rsp: not exist {rsp.id}");
    }
}
