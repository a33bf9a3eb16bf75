namespace Quarnel.Realm;

/// <summary>
/// Each chapter has an arena, in which a player has a rating, his next opponents and, once he has won there, ground to defend.
/// </summary>
static class Arenas
{
    const int FIRST_RATING = 1000, OPPONENTS = 3, LOOKED_AT = 24, CHOSEN_FROM = 6;
    const float WEAKEST = 0.8f, STRONGEST = 1.15f;

    public static int MostPoints => Design.Setting("PVPDefenseMaxPoint");

    public static bool IsOpen(Player player, int chapter) => Road.IsWon(player, Design.Row("GameConfig", "PVPUnlockNode")["Value"])
        && Road.IsChapterReached(player, chapter.ToString());

    /// <exception cref="Refusal">There is no such arena, or not yet for him.</exception>
    public static PvpChapterInfo Of(Player player, int chapter)
    {
        if (chapter is < 1 or > Robots.CHAPTERS) throw new Refusal(ErrorCode.PVP_INVALID_CHAPTER);
        if (!player.IsRobot && !IsOpen(player, chapter)) throw new Refusal(ErrorCode.PVP_LEVEL_TOO_LOW);
        var arenas = player.Data.pvpChapters;
        if (arenas.Find(arena => arena.chapter == chapter) is not { } own)
        {
            arenas.Add(own = new() { chapter = chapter, rating = FIRST_RATING, lastRating = FIRST_RATING });
            player.News.Arena = true;
        }
        // The first saves name opponents who were no players.
        if (!player.IsRobot && !own.opponents.Exists(id => long.TryParse(id, out _))) SeekOpponents(player, own);
        return own;
    }

    /// <summary>The ground is his, whether or not somebody guards it.</summary>
    public static bool Holds(PvpChapterInfo arena) => arena is { retreat: false, defensePoint: > 0, defendTeam.units.Count: > 0 };

    /// <summary>In the arena that he does best in, for battles that belong to none.</summary>
    public static int BestRating(Player player) => player.Data.pvpChapters.Select(static arena => arena.rating).DefaultIfEmpty(FIRST_RATING).Max();

    /// <summary>A first victory takes the ground, and a troop of his stands there until he places a defence.</summary>
    public static void TakeGround(Player player, PvpChapterInfo arena)
    {
        arena.retreat = false;
        arena.defensePoint = MostPoints;
        arena.hasDefense = false;
        arena.defendTeam = new();
        // Whoever stands there cannot fight elsewhere, so it is the one whom he misses least.
        var inTeams = player.Data.battleTeam.SelectMany(team => team.heroes).Select(member => member.unitId).ToHashSet();
        var guard = player.Company.OrderBy(unit => Growth.ClassOf(unit.id) != UnitClass.TROOP).ThenBy(unit => inTeams.Contains(unit.id)).ThenBy(Growth.Power).First();
        arena.defendTeam.units.Add(new() { id = guard.id, row = -1, column = -1 });
    }

    /// <summary>From 1, in the order of their sheet.</summary>
    public static int LeagueOf(int rating) => Math.Max(1, Design.Rows("PvpLeague").Count(league => league.Int("Require Rating") <= rating));

    public static void LeaveGround(PvpChapterInfo arena)
    {
        arena.hasDefense = false;
        arena.defendTeam = null;
        arena.defensePoint = 0;
    }

    /// <summary>Three about as strong as the player's best team and near him in rating, others than before, and a real player if there is one.</summary>
    public static void SeekOpponents(Player player, PvpChapterInfo arena)
    {
        var power = Growth.BestTeam(player.Company, player.Data.level).Sum(Growth.Power);
        var near = Ladder.Rows(player.Turn, arena.chapter)
            .Where(row => row.Id != player.Id && !arena.opponents.Contains(row.Id) && row.Power > 0)
            .OrderBy(row => Math.Abs(row.Power - power) > power / 4)
            .ThenBy(row => Math.Abs(row.Rating - arena.rating))
            .Take(LOOKED_AT).ToList();
        var fitting = near.Where(row => DefencePower(player.Turn.Other(row.Id), arena.chapter) is var theirs
            && theirs >= WEAKEST * power && theirs <= STRONGEST * power).Take(CHOSEN_FROM).ToArray();
        player.Turn.Dice.Shuffle(fitting);
        var before = arena.opponents.ToList();
        arena.opponents.Clear();
        arena.opponents.AddRange(fitting.OrderBy(row => row.IsRobot).Take(OPPONENTS).Select(row => row.Id));
        // At the ends of the ladder there may be too few: then whoever comes nearest in strength.
        foreach (var card in Robots.NearPower(player.Turn, power))
        {
            if (arena.opponents.Count >= OPPONENTS) break;
            if (!arena.opponents.Contains(card.Id) && !before.Contains(card.Id)) arena.opponents.Add(card.Id);
        }
    }

    /// <exception cref="Refusal">Nobody stands there.</exception>
    public static List<BattleHero> Defenders(Player owner, int chapter)
    {
        var arena = owner.Data.pvpChapters.Find(arena => arena.chapter == chapter);
        if (arena is not { hasDefense: true, defendTeam: { } defence }) throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_DEFENSE);
        return GroundGifts.Add(owner, Lineup.Defence(owner, BattleMode.BATTLE_MODE_PVP, defence), chapter);
    }

    public static CombatOpponentInfo Describe(Player opponent, int chapter)
    {
        var data = opponent.Data;
        var info = new CombatOpponentInfo
        {
            userId = opponent.Id, name = data.name, level = data.level, portrait = data.portrait, portraitFrame = data.portraitFrame,
            allianceName = data.allianceName, pvpChapter = chapter, rating = data.pvpChapters.Find(arena => arena.chapter == chapter)?.rating ?? FIRST_RATING,
            cost = ArenaBattle.TICKETS,
        };
        foreach (var fighter in Defenders(opponent, chapter))
        {
            var unit = fighter.memHero!;
            info.power += unit.power;
            info.heros.Add(new()
            {
                id = unit.id, level = unit.level, star = unit.star, power = unit.power, mainAbilityLv = Growth.MainSkill(unit), skinSlot = unit.skinSlot,
                awakening = unit.awakening, row = fighter.row, col = fighter.column,
            });
        }
        return info;
    }

    /// <summary>Whoever has gone since, or guards nothing any more, makes room for another.</summary>
    public static void ReplaceMissing(Player player, PvpChapterInfo arena)
    {
        if (arena.opponents.Exists(id => player.Turn.Find(id) is not { } other || !IsDefended(other, arena.chapter))) SeekOpponents(player, arena);
    }

    public static bool IsDefended(Player player, int chapter) => player.Data.pvpChapters.Exists(arena => arena.chapter == chapter && arena.hasDefense && Holds(arena));

    /// <summary>Where a friendly fight against him takes place.</summary>
    public static int FirstDefended(Player player) => Enumerable.Range(1, Robots.CHAPTERS).FirstOrDefault(chapter => IsDefended(player, chapter), 1);

    static int DefencePower(Player owner, int chapter) => owner.Data.pvpChapters.Find(arena => arena.chapter == chapter)?.defendTeam?.units
        .Select(member => owner.FindUnit(member.id)).OfType<MemHero>().Sum(Growth.Power) ?? 0;
}
