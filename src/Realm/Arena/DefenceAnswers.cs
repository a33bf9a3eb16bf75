/*
 * Answers the requests by which a player sets the defenders of an arena or gives the arena up.
 * Defend checks the line-up and then either keeps it as a trial, which TrialOf hands out, or makes
 * it the real defence. Retreat lowers the rating and clears the ground. Both real changes end with
 * Ladder.Note, since the ladder keeps its own copy of ratings and defence powers.
 */
namespace Quarnel.Realm;

/// <summary>How a player guards his ground, and gives it up.</summary>
static class DefenceAnswers
{
    /// <summary>By chapter: a line-up that he only tries.</summary>
    sealed class TrialDefences
    {
        public Dictionary<int, DefenderInfo> Teams = [];
    }

    public static DefenderInfo? TrialOf(Player player, int chapter) => player.Find<TrialDefences>()?.Teams.GetValueOrDefault(chapter);

    [Answers(MSG_SAVE_DEFENDER_TEAM_REQ, MSG_PRE_CALC_RSP)]
    static void Defend(Turn turn, MsgSaveDefenderTeamReq request)
    {
        var player = turn.Player;
        var arena = Arenas.Of(player, request.pvpChapter);
        var ids = request.defenders.units.ConvertAll(unit => unit.id);
        TeamAnswers.DemandFit(player, ids);
        if (!Arenas.Holds(arena)) throw new Refusal(ErrorCode.PVP_CHAPTER_NOT_OCCUPY);
        if (ids.Count == 0) throw new Refusal(ErrorCode.BATTLE_TEAM_NOT_EXIST);
        // A unit may guard only one arena. This arena is left out, so its own defenders can be
        // rearranged, and so is a guard put there by TakeGround, which leaves hasDefense false.
        var elsewhere = player.Data.pvpChapters.Where(other => other != arena && !other.retreat && other.hasDefense).SelectMany(other => other.defendTeam?.units ?? []);
        if (elsewhere.Any(unit => ids.Contains(unit.id))) throw new Refusal(ErrorCode.UNIT_USED_ALREADY);

        // Reckoned here from the player's own units, replacing whatever the request says.
        request.defenders.power = ids.Sum(id => Growth.Power(player.Unit(id)));
        var trials = player.Thing<TrialDefences>().Teams;
        if (request.isTest)
        {
            // A trial passes the same checks but leaves the arena and the ladder as they are.
            trials[arena.chapter] = request.defenders;
            return;
        }
        trials.Remove(arena.chapter);
        arena.defendTeam = request.defenders;
        arena.hasDefense = true;
        Ladder.Note(player);
        player.News.Arena = true;
        player.TellNews();
    }

    /// <summary>The prompt has shown the rating that remains.</summary>
    [Answers(MSG_PVP_NODE_RETREAT_REQ, MSG_PVP_NODE_RETREAT_RSP)]
    static MsgPvpNodeRetreatRsp Retreat(Turn turn, MsgPvpNodeRetreatReq request)
    {
        var arena = Arenas.Of(turn.Player, request.pvpChapter);
        if (!Arenas.Holds(arena)) throw new Refusal(ErrorCode.PVP_CHAPTER_NOT_OCCUPY);
        // Whoever has climbed since the last settlement loses that gain: 1100 goes back to 1000.
        // Otherwise he pays his league's cost: 1000 at a cost of 50 becomes 950. A result below 1
        // leaves the rating unchanged.
        var after = arena.lastRating >= arena.rating ? arena.rating - CostOf(arena.rating) : arena.lastRating;
        if (after >= 1) arena.rating = after;
        arena.retreat = true;
        Arenas.LeaveGround(arena);
        Ladder.Note(turn.Player);
        return new() { pvpChapterInfo = arena };
    }

    /// <summary>
    /// Leagues count from 1, the rows from 0.
    /// </summary>
    static int CostOf(int rating) => Design.Rows("PvpLeague")[Arenas.LeagueOf(rating) - 1].Int("Retreat Cost");
}
