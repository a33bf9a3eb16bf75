/*
 * Keeps two lists of fights with each real player, his attacks and his defences, newest first.
 * Note writes a finished battle into the lists of both sides, leaving out robots, and Add trims
 * each list and keeps the holds on recordings in step with it. The other methods read these lists:
 * to permit a revenge, to tell a player his history, to summarise a shared battle and to accept a
 * cheat report. The numbers of reported battles are kept beside the lists, with the player who
 * reported them.
 */
namespace Quarnel.Realm;

/// <summary>A player's newest battles in all arenas, those that he fought and those that his defences had to fight.</summary>
static class ArenaHistory
{
    /// <summary>
    /// KEPT counts for each of the two lists, over all chapters together.
    /// </summary>
    const int KEPT = 20, MOST_REPORTS = 200;

    sealed class ArenaFights
    {
        public List<PvpBattleHistory> Attacks = [], Defences = [];
        /// <summary>
        /// Battle numbers, the oldest report first.
        /// </summary>
        public List<long> Reported = [];
    }

    /// <param name="end">In milliseconds.</param>
    public static void Note(Turn turn, int chapter, long battle, long end, CombatResult result, BattleInfoPlayer attacker, BattleInfoPlayer defender)
    {
        var common = new CommonBattleHistory { battleId = battle, mode = BattleMode.BATTLE_MODE_PVP, result = result, score = 0, endTime = end };
        if (!Robots.Is(attacker.userId))
            Add(turn, FightsOf(turn.Other(attacker.userId)).Attacks, Entry(defender.userId, revengeId: "", attacker.ratingChange));
        if (Robots.Is(defender.userId)) return;
        // The result is told from the attacker's side, so his victory is the defender's loss.
        var isLost = result == CombatResult.CombatResult_Victory;
        // Only a lost defence carries the attacker's id as revengeId; DemandRevenge finds it by
        // that.
        Add(turn, FightsOf(turn.Other(defender.userId)).Defences, Entry(attacker.userId, isLost ? attacker.userId : "", defender.ratingChange));

        PvpBattleHistory Entry(string opponent, string revengeId, int change) => new()
        {
            common = common, opponentId = opponent, revengeId = revengeId, ratingChanged = change, attacker = attacker, defender = defender, chapter = chapter,
        };
    }

    /// <summary>A defence that was lost and has not been avenged.</summary>
    /// <exception cref="Refusal">There is no such battle, or it has been avenged.</exception>
    public static PvpBattleHistory DemandRevenge(Player player, long battle, string attacker)
    {
        // Defences that were won have an empty revengeId, so an empty attacker must not match or
        // they could be avenged too.
        var lost = FightsOf(player).Defences.Find(fight => fight.common!.battleId == battle && fight.revengeId == attacker && attacker != "")
            ?? throw new Refusal(ErrorCode.PVP_REVENGE_BATTLE_NOT_FOUND);
        return lost.hasBeenRevenged ? throw new Refusal(ErrorCode.PVP_BATTLE_ALREADY_REVENGED) : lost;
    }

    [Answers(MSG_COMBAT_BATTLE_LIST_REQ, MSG_COMBAT_BATTLE_LIST_RSP)]
    static MsgCombatBattleListRsp TellHistory(Turn turn)
    {
        var fights = FightsOf(turn.Player);
        var reply = new MsgCombatBattleListRsp();
        reply.pvpAttackHistory.AddRange(fights.Attacks);
        reply.pvpDefendHistory.AddRange(fights.Defences);
        return reply;
    }

    /// <summary>For a link that somebody has shared.</summary>
    [Answers(MSG_COMBAT_REPLAY_SUMMARY_REQ, MSG_COMBAT_REPLAY_SUMMARY_RSP)]
    static MsgCombatReplaySummaryRsp Summarise(Turn turn, MsgCombatReplaySummaryReq request)
    {
        // A player who is not found, or who has no fights, leaves fight null and ends in the same
        // refusal as an unknown battle.
        var fights = turn.Find(request.userId)?.Find<ArenaFights>();
        var fight = fights?.Attacks.Concat(fights.Defences).FirstOrDefault(fight => fight.common!.battleId == request.battleId);
        if (fight is null) throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);
        // The entry belongs to the other player's history, whereas hasReported tells whether the
        // one who asks has reported it, so the mark goes on a copy.
        fight = Packing.Copy(fight);
        fight.hasReported = FightsOf(turn.Player).Reported.Contains(request.battleId);
        return new() { userId = request.userId, pvpBattleHistory = fight };
    }

    [Answers(MSG_CHEAT_REPORT_REQ, MSG_CHEAT_REPORT_RSP)]
    static void Report(Turn turn, MsgCheatReportReq request)
    {
        var fights = FightsOf(turn.Player);
        if (fights.Reported.Contains(request.battleId)) throw new Refusal(ErrorCode.BATTLE_CHEAT_HAS_BEEN_REPORTED);
        // Raids by robots have no recording, so a battle in the player's own lists is accepted as
        // well.
        if (Recordings.Find(turn, request.battleId) is null && !IsOwn(request.battleId)) throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);
        fights.Reported.Add(request.battleId);
        // The 201st report pushes out the oldest number.
        if (fights.Reported.Count > MOST_REPORTS) fights.Reported.RemoveAt(0);
        foreach (var fight in fights.Attacks.Concat(fights.Defences).Where(fight => fight.common!.battleId == request.battleId)) fight.hasReported = true;

        bool IsOwn(long battle) => fights.Attacks.Concat(fights.Defences).Any(fight => fight.common!.battleId == battle);
    }

    static ArenaFights FightsOf(Player player) => player.Thing<ArenaFights>();

    /// <summary>
    /// Each entry holds its recording once and releases it when it drops out, so a battle between
    /// two real players is held twice, once for each side. Whoever removes entries elsewhere must
    /// release them too. The 21st entry pushes out the last one, which is the oldest.
    /// </summary>
    static void Add(Turn turn, List<PvpBattleHistory> fights, PvpBattleHistory fight)
    {
        fights.Insert(0, fight);
        Recordings.Hold(turn, fight.common!.battleId);
        while (fights.Count > KEPT)
        {
            Recordings.Release(turn, fights[^1].common!.battleId);
            fights.RemoveAt(fights.Count - 1);
        }
    }
}
