namespace Quarnel.Realm;

static class DungeonAnswers
{
    /// <summary>Always all of them: the client forgets those that the reply leaves out.</summary>
    [Answers(MSG_DUNGEON_QUERY_REQ, MSG_DUNGEON_NTY)]
    static MsgDungeonNty Tell(Turn turn, MsgDungeonQueryReq request)
    {
        var reply = new MsgDungeonNty();
        reply.dungeons.AddRange(Dungeons.Of(turn.Player));
        return reply;
    }

    [Answers(MSG_RANDOM_DUNGEON_UPDATE_REQ, MSG_RANDOM_DUNGEON_UPDATE_RSP)]
    static MsgRandomDungeonUpdateRsp TellCart(Turn turn) => SpilledCart.Now(turn.Player);
}
