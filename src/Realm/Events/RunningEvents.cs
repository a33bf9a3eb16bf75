/*
 * Answers a client's poll with the events now running: the season is listed each time, the fair
 * only while it has seconds left, and the strays only in a phase above 0.
 */
namespace Quarnel.Realm;

/// <summary>Names what goes on at present, for whoever keeps asking.</summary>
static class RunningEvents
{
    [Answers(MSG_EVENT_DATA_REQ, MSG_EVENT_DATA_RSP)]
    static MsgEventDataRsp Name(Turn turn)
    {
        var (player, now) = (turn.Player, (int)turn.Second);
        var season = Season.Described(player);
        var reply = new MsgEventDataRsp();
        reply.eventList.Add(new() { eventId = nameof(Season), endTime = now + (int)season.remainingTime, eventPoint = season.playerActiveness });
        if (Fair.SecondsLeft(player) is > 0 and var left) reply.eventList.Add(new() { eventId = nameof(Fair), endTime = now + left });
        // The strays have no clock here and end with the season.
        if (Strays.Phase(player) > 0) reply.eventList.Add(new() { eventId = nameof(Strays), endTime = now + (int)season.remainingTime, eventPoint = Strays.Of(player).Points });
        return reply;
    }
}
