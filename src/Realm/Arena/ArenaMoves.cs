namespace Quarnel.Realm;

/// <summary>What a battle changes for both sides, whether a player has fought it or a robot.</summary>
static class ArenaMoves
{
    const int MOST_AT_STAKE = 32, SURE_WIN = 400;

    /// <summary>Who beats a better one gains more.</summary>
    public static int Stake(int own, int other, bool isWon)
    {
        var chance = 1 / (1 + Math.Pow(10, (other - own) / (double)SURE_WIN));
        return (int)Math.Round(MOST_AT_STAKE * ((isWon ? 1 : 0) - chance));
    }

    public static CombatPvpRatingNty Move(Player player, PvpChapterInfo arena, int by)
    {
        var change = new CombatPvpRatingNty { orgRating = arena.rating, ratingOffset = Math.Max(by, 1 - arena.rating) };
        arena.rating += change.ratingOffset;
        player.News.Arena = true;
        var deeds = player.Thing<MsgPlayerBehaviourInfoRsp>();
        deeds.bestPvPRatingAttained = Math.Max(deeds.bestPvPRatingAttained, arena.rating);
        return change;
    }

    /// <summary>Answers how many points it has cost. Without any he is thrown off the ground.</summary>
    public static int Hit(Player defender, PvpChapterInfo arena, bool isLost)
    {
        arena.hitTime = defender.Turn.Millisecond;
        defender.News.Arena = true;
        var deeds = defender.Thing<MsgPlayerBehaviourInfoRsp>();
        deeds.totalPvpDefend++;
        if (!isLost) deeds.pvpDefendVictory++;
        if (!isLost || defender.IsRobot) return 0;
        arena.defensePoint--;
        if (arena.defensePoint < 1) Arenas.LeaveGround(arena);
        return 1;
    }

    public static BattleInfoPlayer Side(Player player, int power, CombatPvpRatingNty change) => new()
    {
        userId = player.Id, name = player.Data.name, level = player.Data.level, icon = player.Data.portrait, frameIcon = player.Data.portraitFrame,
        alliance = player.Data.allianceName, power = power, rating = change.orgRating, ratingChange = change.ratingOffset,
    };
}
