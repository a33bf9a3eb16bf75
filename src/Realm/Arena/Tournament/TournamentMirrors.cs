/*
 * Builds the participant records with which players and robots enter the tournament. Both kinds of
 * entry get their heroes from Mirror, which makes new units of equal star, level and ability
 * level, so that owned and lent heroes count alike. A player chooses from his own heroes and those
 * of LentTo, which settles the loan once an hour; a robot's are drawn by dice. LineUp serves the
 * rounds, when the realm has to place a defence.
 */
namespace Quarnel.Realm;

/// <summary>Whom one enters with. All fight at the same strength, however far their owners have brought them.</summary>
static class TournamentMirrors
{
    const int LEVEL = 50, LENT_TO_ALL = 2;

    /// <summary>Whom the hall lends a player in this hour. It stands even if he finds a hero meanwhile.</summary>
    sealed class LentHeroes
    {
        public int Start;
        public List<string> Ids = [];
    }

    /// <summary>
    /// How many heroes an entry must hold, neither more nor fewer.
    /// </summary>
    public static int Count => Design.Setting("TournamentFieldParticipantMaxHeroesCount");

    public static List<string> LentTo(Player player, int start)
    {
        var lent = player.Thing<LentHeroes>();
        if (lent.Start == start) return lent.Ids;
        lent.Start = start;
        // The dice are given only the UTC day, neither player nor hour, so the first two heroes
        // are the same for all players on that day.
        var heroes = Heroes(FixedDice.For("lent heroes", DateOnly.FromDateTime(player.Turn.Now.UtcDateTime).DayNumber));
        var owned = player.Heroes.Select(hero => Growth.KindOf(hero.id)).ToHashSet();
        // The loan must let him fill an entry. Were Count 10 and he owned 8, he would lack 2; if
        // one of the first two lent is his already, one more that he does not own is added. With
        // enough heroes of his own, the loan stays at two.
        var lacking = Count - player.Heroes.Count();
        lent.Ids = [.. heroes.Take(LENT_TO_ALL)];
        foreach (var hero in heroes.Skip(LENT_TO_ALL).Where(hero => !owned.Contains(hero)))
            if (lent.Ids.Count(id => !owned.Contains(id)) < lacking) lent.Ids.Add(hero);
        return lent.Ids;
    }

    /// <exception cref="Refusal">Too many or too few, one twice, or one who is neither his nor lent.</exception>
    public static TournamentParticipant EntryOf(Player player, IReadOnlyCollection<TournamentApplySelectedHero> chosen, int start)
    {
        var lent = LentTo(player, start);
        if (chosen.Count != Count || chosen.DistinctBy(hero => hero.heroId).Count() != Count) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        var data = player.Data;
        // The power is that of his real best team, not of the mirrors; the seating sorts the
        // players by it.
        var entry = new TournamentParticipant
        {
            userId = player.Id, name = data.name, level = data.level, power = Growth.BestTeam(player.Company, data.level).Sum(Growth.Power), protrait = data.portrait, protraitFrame = data.portraitFrame,
            allianceName = data.allianceName, allianceid = data.allianceId,
        };
        foreach (var hero in chosen)
        {
            var own = player.Heroes.FirstOrDefault(unit => unit.id == hero.heroId);
            if (own is null && !lent.Contains(hero.heroId)) throw new Refusal(ErrorCode.HERO_NOT_FOUND);
            // A lent hero has no owner's skin and gets slot 0. The count so far serves as the
            // hero's place: 0, 1, 2 and so on.
            entry.heroes.Add(new() { hero = Mirror(hero.heroId, hero.awakeningType, own?.skinSlot ?? 0, entry.heroes.Count) });
        }
        return entry;
    }

    public static TournamentParticipant EntryOf(Turn turn, RobotCard robot, int start)
    {
        var entry = new TournamentParticipant
        {
            userId = robot.Id, name = robot.Name, level = robot.Level, power = robot.Power, protrait = robot.Portrait, protraitFrame = robot.Frame,
            allianceName = turn.Look(Robots.FIRST_ID + robot.Index).allianceName,
        };
        // Robot and hour go into the dice, so the choice can differ from one hour to the next.
        foreach (var hero in Heroes(FixedDice.For("entry", robot.Index, start)).Take(Count))
            entry.heroes.Add(new() { hero = Mirror(hero, "", 0, entry.heroes.Count) });
        return entry;
    }

    public static DefenderInfo LineUp(IEnumerable<MemHero> heroes)
    {
        var lineUp = new DefenderInfo();
        lineUp.units.AddRange(RobotGrowth.LineUp(heroes));
        return lineUp;
    }

    /// <summary>
    /// The array is new at each call and shuffled in place, so taking from its front gives
    /// different heroes as long as the identifiers differ.
    /// </summary>
    static string[] Heroes(Random dice)
    {
        var heroes = Design.Rows("HeroDef").Where(row => row.Tab == "Heroes" && row["In Citadel"] == "Yes").Select(row => row["Identifier"]).ToArray();
        dice.Shuffle(heroes);
        return heroes;
    }

    static MemHero Mirror(string id, string awakening, int skin, int place)
    {
        var mirror = Growth.NewUnit(Growth.KindOf(id), Growth.LastStar, LEVEL);
        mirror.id = id;
        mirror.skinSlot = skin;
        mirror.awakening = new();
        mirror.awakening.awakenings.AddRange(Design.Rows("Awakening").Where(row => row["HeroId"] == Growth.KindOf(id)).Select(row => row["AwakeningType"]));
        // A choice that this hero does not have is not refused: the first of his awakenings is
        // taken, or none if he has none.
        if (mirror.awakening.awakenings.Contains(awakening)) mirror.awakening.selected = awakening;
        else if (mirror.awakening.awakenings is [var first, ..]) mirror.awakening.selected = first;
        Growth.RaiseAbilities(mirror, Design.Setting("TournamentAbilityLevel") - 1);
        // Place 0 gives -1 and place 3 gives -4, so no two heroes of an entry share a number.
        Artifacts.GiveTool(mirror, () => -1 - place);
        // Computed last, when star, level, abilities and tool are set. Defences and unseen attacks
        // add up this stored value.
        mirror.power = Growth.Power(mirror);
        return mirror;
    }
}
