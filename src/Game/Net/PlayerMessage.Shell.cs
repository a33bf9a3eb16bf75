/*
 * The two sends only hand their own name to Unbuilt.Note; Reset has an empty body.
 */
namespace Quarnel;

public static partial class PlayerMessage
{
    public static void SendUpdateRealTimeReq() => Unbuilt.Note("PlayerMessage.SendUpdateRealTimeReq");

    public static void SendMailSendReq(string toUserId, string title, string text) => Unbuilt.Note("PlayerMessage.SendMailSendReq");

    public static void Reset() { }
}
