/*
 * Shows a developer the defended arena of another player with the greatest power, once
 * DemandCommands has let the turn through.
 */
namespace Quarnel.Realm;

/// <summary>The messages that only developers send.</summary>
static class CommandAnswers
{
    /// <summary>The strongest defence that a player has anywhere.</summary>
    [Answers(TEST_MSG_PVP_ROBOT_REQ, TEST_MSG_PVP_ROBOT_RSP)]
    static MsgPvpRobotRsp ShowDefence(Turn turn, MsgPvpRobotReq request)
    {
        turn.DemandCommands();
        var other = turn.Other(request.userId);
        var defences = other.Data.pvpChapters.Where(arena => Arenas.IsDefended(other, arena.chapter)).Select(arena => Arenas.Describe(other, arena.chapter));
        var reply = new MsgPvpRobotRsp();
        // MaxBy gives null when no arena is defended, and the reply then goes out without power or
        // heroes.
        if (defences.MaxBy(static defence => defence.power) is not { } best) return reply;
        reply.power = best.power;
        reply.heroes.AddRange(best.heros);
        return reply;
    }
}
