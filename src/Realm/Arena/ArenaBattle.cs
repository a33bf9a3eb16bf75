namespace Quarnel.Realm;

/// <summary>An attack on another player's defence, for rating.</summary>
sealed class ArenaBattle : BattleRules
{
    public const int TICKETS = 1;
    const int MOST_AT_STAKE = 32, SURE_WIN = 400;
    const string SCENE = "field_arena";

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (request, field) = (battle.Request, battle.Field);
        if (request.isPvpTest || request.isRevenge || request.isChallenge) throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);
        var offered = Arenas.Of(turn.Player, request.pvpChapter).opponents;
        var id = request.isRetry
            ? offered.Find(other => other == request.retryChallengeId)
            : offered.ElementAtOrDefault(request.opponentUserIndex);
        var opponent = turn.Find(id ?? "") ?? throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);
        battle.Price.Add(Loot.Thing(GameThing.GamePvpTicket, TICKETS));
        field.opponentUserId = opponent.Id;
        field.scene = SCENE;
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_Pvp));
        field.configuredHeros.AddRange(Arenas.Defenders(opponent, request.pvpChapter));
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var opponent = turn.Other(battle.Field.opponentUserId);
        var own = Arenas.Of(turn.Player, battle.Request.pvpChapter);
        var theirs = Arenas.Of(opponent, own.chapter);
        var isWon = report.result == CombatResult.CombatResult_Victory;
        var stake = Stake(own.rating, theirs.rating, isWon);
        report.enemyHeroes.AddRange(battle.Field.configuredHeros.Select(fighter => fighter.memHero!));
        report.pvpSelfMini = Move(turn.Player, own, stake);
        report.pvpOpponent = new()
        {
            userName = opponent.Data.name,
            level = opponent.Data.level,
            power = report.enemyHeroes.Sum(unit => unit.power),
            portrait = opponent.Data.portrait,
            portraitFrame = opponent.Data.portraitFrame,
            ratingNty = Move(opponent, theirs, -stake),
        };
        report.pvpChapter = own.chapter;
        report.orgDefensePoint = own.defensePoint;
        Quests.Note(turn.Player, GAME_EVENT_TYPE_PVPMATCH, "attack", isWon ? 1 : 0);
        if (isWon)
        {
            own.attackWinTime = turn.Millisecond;
            Arenas.SeekOpponents(turn.Player, own);
        }
        else report.pvpRetryId = opponent.Id;
    }

    static CombatPvpRatingNty Move(Player player, PvpChapterInfo arena, int by)
    {
        var change = new CombatPvpRatingNty { orgRating = arena.rating, ratingOffset = Math.Max(by, 1 - arena.rating) };
        arena.rating += change.ratingOffset;
        player.News.Arena = true;
        return change;
    }

    /// <summary>Who beats a better one gains more.</summary>
    static int Stake(int own, int other, bool isWon)
    {
        var chance = 1 / (1 + Math.Pow(10, (other - own) / (double)SURE_WIN));
        return (int)Math.Round(MOST_AT_STAKE * ((isWon ? 1 : 0) - chance));
    }
}
