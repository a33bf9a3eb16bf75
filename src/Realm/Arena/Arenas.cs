namespace Quarnel.Realm;

/// <summary>Each chapter has an arena, in which a player has a rating, a defence and his next opponents.</summary>
static class Arenas
{
    const int FIRST_RATING = 1000, OPPONENTS = 3, CANDIDATES = 9;

    public static PvpChapterInfo Of(Player player, int chapter)
    {
        if (chapter is < 1 or > Robots.CHAPTERS) throw new Refusal(ErrorCode.PVP_INVALID_CHAPTER);
        var arenas = player.Data.pvpChapters;
        if (arenas.Find(arena => arena.chapter == chapter) is not { } own)
        {
            own = new() { chapter = chapter, rating = FIRST_RATING, lastRating = FIRST_RATING };
            own.defensePoint = Design.Setting("PVPDefenseMaxPoint");
            arenas.Add(own);
        }
        // The first saves name opponents who were no players.
        if (!player.IsRobot && !own.opponents.Exists(id => long.TryParse(id, out _))) SeekOpponents(player, own);
        return own;
    }

    /// <summary>Some about as strong as the player, and others than before.</summary>
    public static void SeekOpponents(Player player, PvpChapterInfo arena)
    {
        var power = Growth.BestTeam(player.Company, player.Data.level).Sum(Growth.Power);
        var candidates = Robots.NearPower(player.Turn, power).Select(card => card.Id).Except(arena.opponents).Take(CANDIDATES).ToArray();
        player.Turn.Dice.Shuffle(candidates);
        arena.opponents.Clear();
        arena.opponents.AddRange(candidates.Take(OPPONENTS));
    }

    public static List<BattleHero> Defenders(Player owner, int chapter)
    {
        var defence = Of(owner, chapter).defendTeam ?? throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_DEFENSE);
        return Lineup.Defence(owner, BattleMode.BATTLE_MODE_PVP, defence);
    }

    public static CombatOpponentInfo Describe(Player opponent, int chapter)
    {
        var data = opponent.Data;
        var info = new CombatOpponentInfo
        {
            userId = opponent.Id, name = data.name, level = data.level, portrait = data.portrait, portraitFrame = data.portraitFrame,
            pvpChapter = chapter, rating = Of(opponent, chapter).rating, cost = ArenaBattle.TICKETS,
        };
        foreach (var fighter in Defenders(opponent, chapter))
        {
            var unit = fighter.memHero!;
            info.power += unit.power;
            info.heros.Add(new()
            {
                id = unit.id, level = unit.level, star = unit.star, power = unit.power, mainAbilityLv = Growth.MainSkill(unit),
                row = fighter.row, col = fighter.column,
            });
        }
        return info;
    }
}
