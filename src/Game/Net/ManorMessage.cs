/*
 * Builds the city's requests and sends them by one of two routes. Starting and completing a
 * building go through PreCalcClient, while entering, cancelling, gathering and changing the theme
 * go through the Ask of QNetworkClient. No state is kept here, and no method hands its caller a
 * result.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>What the city asks of the server.</summary>
public static class ManorMessage
{
    public static void SendManorEnterReq() => Ask(MSG_MANOR_ENTER_REQ, null, MSG_MANOR_ENTER_RSP);

    public static void SendManorBuildReq(BuildingType type, int rating) =>
        PreCalcClient.RequestServer(MSG_MANOR_BUILD_REQ, new() { manorBuildReq = new() { type = type, rating = rating, startTime = QUtility.NowSecond } });

    /// <param name="gemCurrency">Pays for the time that is left.</param>
    public static void SendManorBuildCompleteReq(BuildingType type, int gemCurrency)
    {
        var request = new MsgManorBuildCompleteReq { type = type };
        // Set only when there is something to pay; at 0 or below the field stays unset and the
        // request names the building alone.
        if (gemCurrency > 0) request.gemCurrency = gemCurrency;
        PreCalcClient.RequestServer(MSG_MANOR_BUILD_COMPLETE_REQ, new() { manorBuildCompleteReq = request });
        // Follows the request at once, without waiting for an answer; the event carries the
        // building type's name as text.
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_UPGRADEBUILDING, new(type.ToString()));
    }

    public static void SendManorBuildCancelReq(BuildingType type) =>
        Ask(MSG_MANOR_BUILD_CANCEL_REQ, new MsgManorBuildCancelReq { type = type }, MSG_MANOR_BUILD_CANCEL_RSP);

    public static void SendManorGatherReq(ICollection<BuildingType> types)
    {
        var request = new MsgManorGatherReq { startTime = QUtility.NowSecond };
        // Copies the elements into the message's own list, so the caller keeps his collection.
        request.buildingType.AddRange(types);
        Ask(MSG_MANOR_GATHER_REQ, request);
    }

    public static void SendChangeThemeReq(string type) =>
        Ask(MSG_CHANGE_THEME_REQ, new MsgChangeThemeReq { type = type }, MSG_CHANGE_THEME_RSP);
}
