using static Quarnel.Realm.ArenaAnswers;

namespace Quarnel.Realm;

sealed class ArenaBattle : BattleRules
{
    const int TICKETS = 1, OWN_DEFENCE = -1;
    const string SCENE = "field_arena";

    public override void SetUp(Turn turn, OpenBattle open)
    {
        var (request, battle) = (open.Request, open.Field);
        if (request.opponentUserIndex == OWN_DEFENCE || request.isPvpTest || request.isRevenge) throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);
        var chapter = Chapter(turn, request.pvpChapter);
        var rival = RivalOf(request.isChallenge ? request.challengeId : request.isRetry ? request.retryChallengeId : chapter.opponents[0]);
        open.Price.Add(Loot.Thing(GameThing.GamePvpTicket, TICKETS));
        (battle.opponentUserId, battle.scene) = (rival.Id, SCENE);
        battle.playerHeroes.AddRange(Lineup.Team(turn.Player, battle.mode, BattleTeamType.BattleTeam_Pvp));
        battle.configuredHeros.AddRange(rival.Fighters);
    }

    public override void End(Turn turn, OpenBattle open, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var battle = open.Field;
        var rival = RivalOf(battle.opponentUserId);
        var chapter = Chapter(turn, rival.Chapter);
        var isWon = report.result == CombatResult.CombatResult_Victory;
        var change = new CombatPvpRatingNty { orgRating = chapter.rating, ratingOffset = Math.Max(Stake(chapter.rating, rival.Rating, isWon), 1 - chapter.rating) };
        chapter.rating += change.ratingOffset;
        turn.Player.News.Arena = true;
        report.pvpSelfMini = change;
        report.pvpOpponent = new()
        {
            userName = rival.Name, level = rival.Level, power = rival.Power, portrait = rival.Portrait,
            ratingNty = new() { orgRating = rival.Rating, ratingOffset = -change.ratingOffset },
        };
        (report.pvpChapter, report.orgDefensePoint) = (rival.Chapter, chapter.defensePoint);
        report.enemyHeroes.AddRange(rival.Fighters.Select(fighter => fighter.memHero!));
        Quests.Note(turn.Player, GAME_EVENT_TYPE_PVPMATCH, "attack", isWon ? 1 : 0);
        if (isWon)
        {
            chapter.attackWinTime = turn.Millisecond;
            SeekRival(chapter, turn.Dice);
        }
        else report.pvpRetryId = rival.Id;
    }
}
