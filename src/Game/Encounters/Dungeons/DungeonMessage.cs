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
        QNetworkClient.Ask(MessageId.MSG_DUNGEON_QUERY_REQ, request, MessageId.MSG_DUNGEON_NTY, error =>
        {
            if (error != ErrorCode.NONE) S.onDungeonListUpdate?.Invoke();       // whoever waits goes on with what is known
        });
    }

    public static void SendRandomDungeonUpdateReq() => QNetworkClient.Ask(MessageId.MSG_RANDOM_DUNGEON_UPDATE_REQ);

    public static void HandleDungeonNty(MsgDungeonNty? nty)
    {
        if (nty is null) return;
        DungeonMgr.Instance.UpdateDungeons(nty.dungeons);
        S.onDungeonListUpdate?.Invoke();
    }
}
