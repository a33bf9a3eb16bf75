namespace Quarnel;

/// <summary>The requests about dungeons, and the news that their records have come.</summary>
public static class DungeonMessage
{
    sealed class Shared { public Action? onDungeonListUpdate; }
    static Shared S => World.State<Shared>();

    public static event Action? onDungeonListUpdate
    {
        add => S.onDungeonListUpdate += value;
        remove => S.onDungeonListUpdate -= value;
    }

    /// <param name="open">Those that the player may enter.</param>
    public static void SendDungeonQueryReq(IEnumerable<string> open)
    {
        var request = new MsgDungeonQueryReq();
        request.open.AddRange(open);
        QNetworkClient.Instance!.RequestServer(MessageId.MSG_DUNGEON_QUERY_REQ, new() { dungeonQueryReq = request });
    }

    public static void SendRandomDungeonUpdateReq() => QNetworkClient.Instance!.RequestServer(MessageId.MSG_RANDOM_DUNGEON_UPDATE_REQ, new());

    public static void HandleDungeonNty(MsgDungeonNty? nty)
    {
        if (nty is null) return;
        DungeonMgr.Instance.UpdateDungeons(nty.dungeons);
        S.onDungeonListUpdate?.Invoke();
    }

    /// <summary>Whoever waits goes on with what is known.</summary>
    public static void HandleRefusal() => S.onDungeonListUpdate?.Invoke();
}
