namespace Quarnel;

public static partial class PlayerMessage
{
    public static void SendUpdateRealTimeReq() => Unbuilt.Note("PlayerMessage.SendUpdateRealTimeReq");
}
