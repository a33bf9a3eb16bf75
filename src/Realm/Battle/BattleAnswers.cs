namespace Quarnel.Realm;

/// <summary>The course of every battle: set up, begun, reported. Two programs of one player may each fight their own.</summary>
static class BattleAnswers
{
    const int FULL_SCORE = 100;

    [Answers(MSG_COMBAT_INIT_REQ, MSG_COMBAT_INIT_RSP)]
    static MsgCombatInitRsp SetUp(Turn turn, MsgCombatInitReq request)
    {
        var battle = new MsgCombatInitRsp { battleId = turn.Player.NewBattleId(), mode = request.mode };
        switch (request.mode)
        {
            case BattleMode.BATTLE_MODE_CAMPAIGN: CampaignAnswers.Begin(turn, request, battle); break;
            case BattleMode.BATTLE_MODE_PVP: ArenaAnswers.Begin(turn, request, battle); break;
            default: throw new Refusal(ErrorCode.BATTLE_INFO_NOT_EXIST);
        }
        turn.Player.Keep(battle, battle.battleId.ToString());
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
        var report = new MsgCombatEndRsp { result = request.result, score = isWon ? Math.Clamp(request.score, 1, FULL_SCORE) : 0 };
        report.deadHeroes.AddRange(Fallen(request, Team.TEAM_FRIEND).Where(id => battle.playerHeroes.Exists(fighter => fighter.memHero!.id == id)));
        report.enemyDeadHeros.AddRange(Fallen(request, Team.TEAM_ENEMY));
        if (battle.mode == BattleMode.BATTLE_MODE_PVP) ArenaAnswers.End(turn, battle, report);
        else CampaignAnswers.End(turn, battle, report);
        Count(turn.Player, report);
        turn.Player.Drop<MsgCombatInitRsp>(battle.battleId.ToString());
        return report;
    }

    /// <summary>A battle that its client left in the middle ends as a retreat, if the road still knows it.</summary>
    public static void Abandon(Turn turn, long id)
    {
        try { End(turn, new() { battleId = id, result = CombatResult.CombatResult_Retreat }); }
        catch (Refusal) { turn.Player.Drop<MsgCombatInitRsp>(id.ToString()); }
    }

    static MsgCombatInitRsp DemandOpen(Player player, long id) =>
        player.Thing<MsgCombatInitRsp>(id.ToString()) is { battleId: not 0 } battle ? battle : throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);

    static IEnumerable<string> Fallen(MsgCombatEndReq request, Team side) =>
        request.heroStatus.Where(status => status.ownedBy == side && status.hp <= 0).Select(status => status.heroId);

    static void Count(Player player, MsgCombatEndRsp report)
    {
        var deeds = player.Thing<MsgPlayerBehaviourInfoRsp>();
        deeds.totalEncounter++;
        deeds.totalKills += report.enemyDeadHeros.Count;
        if (report.result == CombatResult.CombatResult_Victory) deeds.encounterVictory++;
    }
}
