namespace Quarnel;

/// <summary>Sends what the client has worked out and shown already; the server only confirms it.</summary>
public static class PreCalcClient
{
    sealed class Shared { public List<string>? confirms; }

    static Shared S => World.State<Shared>();

    /// <summary>Names of the requests that wait for their confirmation, each as often as it was sent.</summary>
    public static IReadOnlyList<string> Pending => S.confirms ?? [];

    public static void Init() => S.confirms = [];

    public static void RequestServer(MessageId type, MessageBody body)
    {
        var confirms = S.confirms ??= [];
        confirms.Add(type.ToString());
        Log.Info($"pre calc send, count {confirms.Count} : {"+".PadLeft(confirms.Count, '*')}");
        QNetworkClient.Instance?.RequestServer(type, body);
    }

    public static void HandlePreCalcRsp(MsgPreCalcResponse rsp)
    {
        if (S.confirms is not { } confirms || !confirms.Remove(rsp.id))
        {
            Log.Warn($"error pre calc rsp: not exist {rsp.id}");
            return;
        }
        Log.Info($"pre calc handle, count {confirms.Count} : {"-".PadLeft(confirms.Count, '*')}");
    }
}
