/*
 * Takes a player's battle through its requests: SetUp stores a MsgCombatInitRsp with the player,
 * Start only checks it, and End turns the client's result into a report, lets the mode's own class
 * complete it and closes the battle. A battleId of 0 in the stored message means that no battle is
 * open. Abandon runs the same End for a battle left unfinished.
 */
namespace Quarnel.Realm;

/// <summary>The course of every battle: set up, begun, reported. A player fights one at a time.</summary>
static class BattleAnswers
{
    const int FULL_SCORE = 100;

    [Answers(MSG_COMBAT_INIT_REQ, MSG_COMBAT_INIT_RSP)]
    static MsgCombatInitRsp SetUp(Turn turn, MsgCombatInitReq request)
    {
        // Must come before Keep below, which replaces the stored battle: the old one would
        // otherwise go unreported and uncounted.
        Abandon(turn);
        var battle = new MsgCombatInitRsp { battleId = turn.Player.NewBattleId(), mode = request.mode };
        switch (request.mode)
        {
            case BattleMode.BATTLE_MODE_CAMPAIGN: CampaignAnswers.Begin(turn, request, battle); break;
            case BattleMode.BATTLE_MODE_PVP: ArenaAnswers.Begin(turn, request, battle); break;
            default: throw new Refusal(ErrorCode.BATTLE_INFO_NOT_EXIST);
        }
        turn.Player.Keep(battle);
        return battle;
    }

    [Answers(MSG_COMBAT_START_REQ, MSG_COMBAT_START_RSP)]
    static MsgCombatStartRsp Start(Turn turn, MsgCombatStartReq request)
    {
        DemandOpen(turn.Player, request.battleId);
        return new();
    }

    [Answers(MSG_COMBAT_END_REQ, MSG_COMBAT_END_RSP)]
    static MsgCombatEndRsp End(Turn turn, MsgCombatEndReq request)
    {
        var battle = DemandOpen(turn.Player, request.battleId);
        var isWon = request.result == CombatResult.CombatResult_Victory;
        // A victory scores at least 1, since Road takes 0 for not won: 0 becomes 1, 250 becomes
        // 100. A defeat or retreat has 0 whatever was sent.
        var report = new MsgCombatEndRsp { result = request.result, score = isWon ? Math.Clamp(request.score, 1, FULL_SCORE) : 0 };
        report.deadHeroes.AddRange(Fallen(request, Team.TEAM_FRIEND).Where(id => battle.playerHeroes.Exists(fighter => fighter.memHero!.id == id)));
        report.enemyDeadHeros.AddRange(Fallen(request, Team.TEAM_ENEMY));
        if (battle.mode == BattleMode.BATTLE_MODE_PVP) ArenaAnswers.End(turn, battle, report);
        else CampaignAnswers.End(turn, battle, report);
        Count(turn.Player, report);
        // The empty message has battleId 0, so a second report of the same battle is refused and
        // Abandon finds nothing to end.
        turn.Player.Keep(new MsgCombatInitRsp());
        return report;
    }

    /// <summary>A battle that its client left in the middle ends as a retreat.</summary>
    public static void Abandon(Turn turn)
    {
        if (turn.Player.Thing<MsgCombatInitRsp>() is { battleId: not 0 } battle)
            End(turn, new() { battleId = battle.battleId, result = CombatResult.CombatResult_Retreat });
    }

    /// <summary>
    /// An id of 0 is refused on its own, as it would match the empty message that End leaves.
    /// </summary>
    static MsgCombatInitRsp DemandOpen(Player player, long id) =>
        player.Thing<MsgCombatInitRsp>() is { } battle && id != 0 && battle.battleId == id ? battle : throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);

    static IEnumerable<string> Fallen(MsgCombatEndReq request, Team side) =>
        request.heroStatus.Where(status => status.ownedBy == side && status.hp <= 0).Select(status => status.heroId);

    /// <summary>
    /// An abandoned battle comes through here too: its request lists no heroes, so it adds an
    /// encounter but no kills.
    /// </summary>
    static void Count(Player player, MsgCombatEndRsp report)
    {
        var deeds = player.Thing<MsgPlayerBehaviourInfoRsp>();
        deeds.totalEncounter++;
        deeds.totalKills += report.enemyDeadHeros.Count;
        if (report.result == CombatResult.CombatResult_Victory) deeds.encounterVictory++;
    }
}
