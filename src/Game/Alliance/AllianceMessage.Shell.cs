namespace Quarnel;

public static partial class AllianceMessage
{
    public static void SendAllianceGroupMailReq(string title, string text) => Unbuilt.Note("AllianceMessage.SendAllianceGroupMailReq");

    public static void Reset() { }
}
