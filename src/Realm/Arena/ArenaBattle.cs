/*
 * Sets up and books arena battles of three kinds: attacks on another player, trials against one's
 * own defence and friendly tests against an alliance member. SetUp chooses the kind, the enemy
 * heroes and the price; Start uses up a revenge; End compares ratings, moves them and pays the
 * winner. Trials and tests leave End early with ratings unchanged. The request is shared by all
 * steps, and a friendly test writes its chapter into it, so later steps must read the chapter from
 * there.
 */
namespace Quarnel.Realm;

/// <summary>An attack on another player's defence, for rating; or a trial, for which nothing is booked.</summary>
sealed class ArenaBattle : BattleRules
{
    public const int TICKETS = 1, CHALLENGE_GEMS = 20, ONESELF = -1;
    const int MARKS = 20, GOLD_A_LEVEL = 50;

    /// <summary>By chapter: who has beaten the player there last, and may be fought again at once.</summary>
    sealed class LastVictors
    {
        public Dictionary<int, string> Ids = [];
    }

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (player, request, field) = (turn.Player, battle.Request, battle.Field);
        // Tested first, because a friendly test finds its own chapter and has no use for the one
        // requested.
        if (request.isPvpTest) SetUpFriendly(turn, battle);
        else
        {
            var arena = Arenas.Of(player, request.pvpChapter);
            if (request.opponentUserIndex == ONESELF) SetUpTrial(player, battle, arena);
            else SetUpAttack(turn, battle, arena);
        }
        // Read after the branches above, since SetUpFriendly replaces pvpChapter.
        field.scene = Design.Row("GameConfig", $"PvPScene{request.pvpChapter}")["Value"];
        field.playerHeroes.AddRange(GroundGifts.Add(player, Lineup.Team(player, field.mode, BattleTeamType.BattleTeam_Pvp)));
        // A hero who defends a held ground in another chapter may not fight here. Those who defend
        // this same chapter may, and grounds given up or without a defence bind nobody.
        var defenders = player.Data.pvpChapters.Where(arena => arena.chapter != request.pvpChapter && Arenas.Holds(arena) && arena.hasDefense)
            .SelectMany(arena => arena.defendTeam!.units).Select(unit => unit.id).ToHashSet();
        if (field.playerHeroes.Exists(fighter => defenders.Contains(fighter.memHero!.id))) throw new Refusal(ErrorCode.UNIT_USED_ALREADY);
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => turn.Other(battle.Field.opponentUserId).Data.name;

    public override void Start(Turn turn, OpenBattle battle)
    {
        var request = battle.Request;
        // Marked when the battle starts, not in SetUp, so a battle refused during set-up does not
        // use up the revenge. DemandRevenge is asked again here for the entry to mark.
        if (request.isRevenge) ArenaHistory.DemandRevenge(turn.Player, request.revengeBattleId, request.revengeId ?? "").hasBeenRevenged = true;
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        var opponent = turn.Other(battle.Field.opponentUserId);
        var chapter = battle.Request.pvpChapter;
        var power = battle.Field.playerHeroes.Sum(fighter => fighter.memHero!.power);
        report.enemyHeroes.AddRange(battle.Field.configuredHeros.Select(fighter => fighter.memHero!));
        report.pvpChapter = chapter;
        // A trial is known by the opponent being the player himself. Nothing below this block may
        // run for it, as it books ratings, history, quests and rewards.
        if (battle.Request.isPvpTest || opponent == player)
        {
            var unchanged = new CombatPvpRatingNty { orgRating = RatingOf(player, chapter) };
            report.isPvpTestAll = battle.Request.isPvpTest;
            report.pvpSelf = SideOf(player, power, unchanged);
            report.pvpOpponent = SideOf(opponent, report.enemyHeroes.Sum(unit => unit.power), new() { orgRating = RatingOf(opponent, chapter) });
            return;
        }

        var own = Arenas.Of(player, chapter);
        var theirs = opponent.Data.pvpChapters.Find(arena => arena.chapter == chapter) ?? throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_DEFENSE);
        var isWon = report.result == CombatResult.CombatResult_Victory;
        // The stake is taken from both ratings before either moves. The opponent is moved by the
        // same number with its sign turned.
        var stake = ArenaMoves.Stake(own.rating, theirs.rating, isWon);
        var change = ArenaMoves.Move(player, own, stake);
        var theirChange = ArenaMoves.Move(opponent, theirs, -stake);
        report.pvpSelfMini = change;
        report.pvpSelf = SideOf(player, power, change);
        report.pvpOpponent = SideOf(opponent, report.enemyHeroes.Sum(unit => unit.power), theirChange);
        // Read before Hit is called, so that the offset on the next line counts from the points
        // before this battle.
        report.pvpOpponent.denfensePoint = theirs.defensePoint;
        report.pvpOpponent.offsetDefensePoint = -ArenaMoves.Hit(opponent, theirs, isWon);
        // Has to be set before Reward, which works out the change in defence points from it.
        report.orgDefensePoint = own.defensePoint;
        report.isPvpChallenge = battle.Request.isChallenge;
        ArenaHistory.Note(turn, chapter, battle.Id, turn.Millisecond, report.result, ArenaMoves.Side(player, power, change),
            ArenaMoves.Side(opponent, report.pvpOpponent.power, theirChange));
        Quests.Note(player, GAME_EVENT_TYPE_PVPMATCH, "attack", isWon ? 1 : 0);
        var deeds = player.Thing<MsgPlayerBehaviourInfoRsp>();
        deeds.totalPvpAttack++;
        if (isWon)
        {
            deeds.pvpAttackVictory++;
            Reward(turn, own, report);
            Broadcasts.Offer(player, battle.Id, outcome.duration, new()
            {
                playerInfo = ArenaMoves.Side(player, power, change), enemyInfo = ArenaMoves.Side(opponent, report.pvpOpponent.power, theirChange),
            });
        }
        else
        {
            // Remembered by chapter so that OpponentOf accepts a retry even if the opponent is no
            // longer on the list. A later defeat in the same chapter replaces the name.
            player.Thing<LastVictors>().Ids[chapter] = opponent.Id;
            report.pvpRetryId = opponent.Id;
            report.pvpRetryCost = TICKETS;
        }
        // Both ratings are noted before the board is read, so the rank below takes in this battle.
        Ladder.Note(player);
        Ladder.Note(opponent);
        var rank = Ladder.RankOf(Ladder.Board(turn, PvpLeaderboardType.PvpLBBest), player.Id);
        // A lower rank is better and 0 means none yet: 5 gives way to 3, but not to 8.
        if (deeds.bestPvPRankAttained == 0 || rank < deeds.bestPvPRankAttained) deeds.bestPvPRankAttained = rank;
    }

    /// <summary>
    /// A player without this chapter is shown with rating 0; unlike End's booking, this does not
    /// refuse him.
    /// </summary>
    static int RatingOf(Player player, int chapter) => player.Data.pvpChapters.Find(arena => arena.chapter == chapter)?.rating ?? 0;

    static CombatPvpEndPlayerData SideOf(Player player, int power, CombatPvpRatingNty change) => new()
    {
        userName = player.Data.name, level = player.Data.level, power = power, portrait = player.Data.portrait, portraitFrame = player.Data.portraitFrame,
        ratingNty = change,
    };

    static void Reward(Turn turn, PvpChapterInfo own, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        own.attackWinTime = turn.Millisecond;
        // A winner who holds the ground gains one defence point up to the most allowed; one who
        // does not hold it takes it. The offset below is the difference from before: 2 to 3 gives
        // 1, and at the limit it is 0.
        if (Arenas.Holds(own)) own.defensePoint = Math.Min(own.defensePoint + 1, Arenas.MostPoints);
        else Arenas.TakeGround(player, own);
        report.offsetDefensePoint = own.defensePoint - report.orgDefensePoint;
        // Marks are a fixed 20 of the chapter's element, while gold grows with the level: level 12
        // gets 600.
        report.rewards.AddRange(player.Give(
            [Loot.Thing(Growth.MarkOf(ElementOf(own.chapter)), MARKS), Loot.Thing(GameThing.GameGoldCurrency, GOLD_A_LEVEL * player.Data.level)], unitsInReply: true));
        // A win brings a fresh list, so the opponent just beaten is not simply left standing on
        // the old one.
        Arenas.SeekOpponents(player, own);
    }

    public static Element ElementOf(int chapter) => Enum.Parse<Element>(Design.Row("CampaignChapterInfo", chapter.ToString())["Element"]);

    /// <summary>Against a member of his alliance, on the first ground that he defends.</summary>
    static void SetUpFriendly(Turn turn, OpenBattle battle)
    {
        var member = turn.Other(battle.Request.challengeId ?? "");
        // Players without an alliance both carry 0 and would match each other, so 0 is refused
        // first.
        if (turn.Player.Data.allianceId == 0 || member.Data.allianceId != turn.Player.Data.allianceId) throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);
        // The client's chapter is overwritten with the ground that the member defends; SetUp's
        // scene and End's report follow it.
        battle.Request.pvpChapter = Arenas.FirstDefended(member);
        battle.Field.isPvpTest = true;
        battle.Field.opponentUserId = member.Id;
        battle.Field.configuredHeros.AddRange(Arenas.Defenders(member, battle.Request.pvpChapter));
    }

    static void SetUpTrial(Player player, OpenBattle battle, PvpChapterInfo arena)
    {
        // A line-up being tried out comes before the saved defence. With neither there is nothing
        // to fight, and the trial is refused.
        var defence = DefenceAnswers.TrialOf(player, arena.chapter) ?? arena.defendTeam ?? throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_DEFENSE);
        battle.Field.opponentUserId = player.Id;
        battle.Field.configuredHeros.AddRange(GroundGifts.Add(player, Lineup.Defence(player, battle.Field.mode, defence), arena.chapter));
    }

    static void SetUpAttack(Turn turn, OpenBattle battle, PvpChapterInfo arena)
    {
        var request = battle.Request;
        // Tickets are asked for every real attack, revenge and retry included; a challenge adds 20
        // gems. Trials and friendly tests add no price.
        battle.Price.Add(Loot.Thing(GameThing.GamePvpTicket, TICKETS));
        if (request.isChallenge) battle.Price.Add(Loot.Thing(GameThing.GameGemCurrency, CHALLENGE_GEMS));
        var opponent = turn.Find(OpponentOf(turn, request, arena) ?? "") ?? throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);
        battle.Field.opponentUserId = opponent.Id;
        battle.Field.configuredHeros.AddRange(Arenas.Defenders(opponent, arena.chapter));
    }

    static string? OpponentOf(Turn turn, MsgCombatInitReq request, PvpChapterInfo arena)
    {
        // Revenge goes before challenge, and challenge before retry, if a request sets more than
        // one. Without any of them the index picks from the stored list, and an index outside it
        // gives null, which SetUpAttack turns into a search for an empty id.
        if (request.isRevenge) return ArenaHistory.DemandRevenge(turn.Player, request.revengeBattleId, request.revengeId ?? "").opponentId;
        if (request.isChallenge) return OpponentAnswers.DemandBetter(turn, arena.chapter, request.challengeId ?? "");
        if (!request.isRetry) return arena.opponents.ElementAtOrDefault(request.opponentUserIndex);
        // The client names the opponent for a retry, so the id must be on the chapter's list or be
        // the last who beat the player there. Any other id gives null.
        var isOffered = arena.opponents.Contains(request.retryChallengeId ?? "")
            || turn.Player.Thing<LastVictors>().Ids.GetValueOrDefault(arena.chapter) == request.retryChallengeId;
        return isOffered ? request.retryChallengeId : null;
    }
}
