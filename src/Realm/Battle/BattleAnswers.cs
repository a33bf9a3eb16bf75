namespace Quarnel.Realm;

/// <summary>The course of every battle: set up, started, reported. Two programs of one player may each fight their own.</summary>
static class BattleAnswers
{
    const int FULL_SCORE = 100, MOST_AT_ONCE = 4;

    /// <summary>The client's own numbers begin at 1 in the twelve bits that a payload keeps of its owner.</summary>
    const int FIRST_FIGHTER = 1001;

    sealed class OpenBattles
    {
        public List<OpenBattle> Battles = [];
    }

    [Answers(MSG_COMBAT_INIT_REQ, MSG_COMBAT_INIT_RSP)]
    static MsgCombatInitRsp SetUp(Turn turn, MsgCombatInitReq request)
    {
        var player = turn.Player;
        var open = BattlesOf(player);
        open.RemoveAll(other => !other.IsStarted);
        if (open.Count >= MOST_AT_ONCE) Abandon(turn, open[0].Id);

        var field = new MsgCombatInitRsp { battleId = player.Number << 32 | (uint)player.NextNumber(), mode = request.mode };
        var battle = new OpenBattle { Request = request, Field = field, Day = player.Today };
        var rules = BattleRules.Of(request.mode);
        rules.SetUp(turn, battle);
        field.shareDescId = rules.ShareKey(turn, battle);
        player.Demand(battle.Price);
        foreach (var (index, fighter) in field.playerHeroes.Concat(field.configuredHeros).Index()) fighter.heroId = FIRST_FIGHTER + index;
        open.Add(battle);
        return field;
    }

    [Answers(MSG_COMBAT_START_REQ, MSG_COMBAT_START_RSP)]
    static MsgCombatStartRsp Start(Turn turn, MsgCombatStartReq request)
    {
        var battle = DemandOpen(turn.Player, request.battleId);
        if (battle.IsStarted) throw new Refusal(ErrorCode.BATTLE_STARTED);
        Guardians.Borrow(turn.Player, battle.Field.playerHeroes);
        turn.Player.Take(battle.Price);
        turn.Player.News.Purse = true;
        battle.StartTime = turn.Now;
        BattleRules.Of(battle.Field.mode).Start(turn, battle);
        return new();
    }

    [Answers(MSG_COMBAT_END_REQ, MSG_COMBAT_END_RSP)]
    static MsgCombatEndRsp End(Turn turn, MsgCombatEndReq request)
    {
        var battle = DemandOpen(turn.Player, request.battleId);
        if (!battle.IsStarted) throw new Refusal(ErrorCode.BATTLE_NOT_STARTED);
        BattlesOf(turn.Player).Remove(battle);
        if (request.replayData is { header: not null } stream) Recordings.Keep(turn, battle, request.result, stream);

        var isWon = request.result == CombatResult.CombatResult_Victory;
        var report = new MsgCombatEndRsp { result = request.result, score = isWon ? Math.Clamp(request.score, 1, FULL_SCORE) : 0 };
        var own = battle.Field.playerHeroes.ConvertAll(fighter => fighter.memHero!.id);
        report.deadHeroes.AddRange(Fallen(request, Team.TEAM_FRIEND).Where(own.Contains));
        report.enemyDeadHeros.AddRange(Fallen(request, Team.TEAM_ENEMY));
        foreach (var unit in own.Select(turn.Player.FindUnit).OfType<MemHero>())
            report.resultHeroes.Add(new() { hero = unit, lastExp = unit.exp });
        BattleRules.Of(battle.Field.mode).End(turn, battle, request, report);
        if (isWon) HouseLife.NoteVictory(turn.Player);
        Count(turn.Player, report);
        return report;
    }

    [Answers(MSG_COMBAT_REPLAY_REQ, MSG_COMBAT_REPLAY_RSP)]
    static MsgCombatReplayRsp Replay(Turn turn, MsgCombatReplayReq request)
    {
        var replay = Recordings.Find(turn, request.battleId) ?? throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);
        replay.replayMode = request.replayMode;
        return replay;
    }

    /// <summary>A battle that its client has left in the middle ends as a retreat, if its mode still knows it.</summary>
    public static void Abandon(Turn turn, long id)
    {
        try { End(turn, new() { battleId = id, result = CombatResult.CombatResult_Retreat }); }
        catch (Refusal) { BattlesOf(turn.Player).RemoveAll(battle => battle.Id == id); }
    }

    /// <summary>Gives experience to all of the player's units in a report, and notes it there.</summary>
    public static void Train(Player player, MsgCombatEndRsp report, int exp)
    {
        foreach (var result in report.resultHeroes) result.leveledUp |= player.Train(result.hero, exp);
    }

    /// <summary>A visit is won once, however many of the player's programs are at it.</summary>
    public static void Close(Player player, string visit)
    {
        foreach (var battle in BattlesOf(player).Where(battle => battle.Visit == visit)) battle.IsOutrun = true;
    }

    static List<OpenBattle> BattlesOf(Player player) => player.Thing<OpenBattles>().Battles;

    static OpenBattle DemandOpen(Player player, long id) =>
        BattlesOf(player).Find(battle => battle.Id == id) ?? throw new Refusal(ErrorCode.BATTLE_NOT_EXIST);

    /// <summary>A spell or trap that has fired is reported without health too, but is no loss.</summary>
    static IEnumerable<string> Fallen(MsgCombatEndReq request, Team side) =>
        request.heroStatus.Where(status => status.ownedBy == side && status.hp <= 0).Select(status => status.heroId).Where(Growth.IsArmy);

    static void Count(Player player, MsgCombatEndRsp report)
    {
        var deeds = player.Thing<MsgPlayerBehaviourInfoRsp>();
        deeds.totalEncounter++;
        deeds.totalKills += report.enemyDeadHeros.Count;
        if (report.result == CombatResult.CombatResult_Victory) deeds.encounterVictory++;
    }
}
