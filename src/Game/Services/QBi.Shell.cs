/*
 * Accepts analytics calls without sending or storing anything. Some methods have empty bodies and
 * others pass their own name to Unbuilt.Note, but none of them reads its arguments.
 */
namespace Quarnel;

public static partial class QBi
{
    /// <summary>
    /// Returns a new helper and not null, so that callers can go on to use it before passing it to
    /// TraceEvent.
    /// </summary>
    public static BIEventHelper CreatBIEvent() => new();
    public static void TraceEvent(string eventName, BIEventHelper biEvent) { }
    public static void TraceEvent(string eventName, Dictionary<string, string> eventValues) { }
    public abstract class ServiceProvider;

    /// <summary>
    /// Can only be set, and the value is dropped.
    /// </summary>
    public static bool Enabled { set { } }

    public static void Register(ServiceProvider provider) { }

    public static void SetInfo(string puid) => Unbuilt.Note("QBi.SetInfo");

    public static void Reset() { }

    public static void TutorialComplete() { }

    public static void HandleServerBiLog(MsgBiLog? rsp) => Unbuilt.Note("QBi.HandleServerBiLog");

    public static void HandleBiPurchaseItemPayload(MsgBIPurchaseItemPayloadRty? rsp) => Unbuilt.Note("QBi.HandleBiPurchaseItemPayload");

    public static void LogUserInfoUpdate() => Unbuilt.Note("QBi.LogUserInfoUpdate");

    public static void HandleBiPvpAndPveInfo(int encounters, int encounterWins, int arenaAttacks, int arenaWins) { }

    public static void TraceEventPlayerInfo(string facebookId) => Unbuilt.Note("QBi.TraceEventPlayerInfo");

    public static void HandleGooglePlayInfo(string userId, string userName) => Unbuilt.Note("QBi.HandleGooglePlayInfo");
}
