namespace Quarnel.Tests;

/// <summary>Line-ups for a <see cref="Match"/>. They need the game's tables, so the game must have started.</summary>
public static class Fighters
{
    const int ROWS = 7;

    static readonly int[] CENTRE_OUT = [3, 2, 4, 1, 5, 0, 6];

    /// <param name="column">Counted from the side's own front.</param>
    /// <param name="skill">The level of its abilities.</param>
    /// <param name="command">An ability that it has beside its own.</param>
    public static BattleHero One(string unit, int row = 3, int column = 0, int level = 1, int stars = 1, int skill = 1, string command = "") =>
        new EncounterInfo
        {
            UnitId = unit, Row = row, Column = column, UnitLevel = level, Stars = stars, IsBoss = unit.StartsWith("Boss"),
            DefaultAbilityLevel = 1, ActiveAbilityLevel = skill, PassiveAbilityLevel = skill, CommandAbility = command,
        }.ToBattleHero() ?? throw new ArgumentException($"There is no unit \"{unit}\".");

    /// <summary>Units by their ids with blanks between: foot in front, all others behind, each from the middle outwards.</summary>
    public static List<BattleHero> Of(string units, int level = 1, int stars = 1, int skill = 1) =>
        Drawn(units.Split(' ').Select(unit => One(unit, level: level, stars: stars, skill: skill)));

    public static List<BattleHero> OfEncounter(string name) => Encounters.Instance.GetEncounterData(name).ConvertAll(row => row.ToBattleHero()!);

    /// <summary>Gives each its cell.</summary>
    public static List<BattleHero> Drawn(IEnumerable<BattleHero> fighters)
    {
        var side = fighters.ToList();
        foreach (var line in side.GroupBy(FirstColumnOf))
            foreach (var (index, fighter) in line.Index())
            {
                fighter.row = CENTRE_OUT[index % ROWS];
                fighter.column = line.Key + index / ROWS;
            }
        return side;
    }

    /// <summary>Any company that the rules allow: heroes and troops, now and then spells, a tower, a trap or a barrier.</summary>
    public static List<BattleHero> Any(Random dice, int level, int stars)
    {
        IEnumerable<HeroDef> Some(UnitClass kind, int least, int most) => HeroMgr.AllHeroDef.Where(def => def.unitClass == kind && !def.id.Contains("Lampling"))
            .OrderBy(def => def.id, StringComparer.Ordinal).OrderBy(_ => dice.Next()).Take(dice.Next(least, most + 1));

        var units = Some(UnitClass.HERO, 1, 4).Concat(Some(UnitClass.TROOP, 1, 4)).Concat(Some(UnitClass.SPELL, 0, 2)).Concat(Some(UnitClass.STRUCTURE, 0, 2));
        return Drawn(units.Select(def => One(def.id, level: level, stars: stars, skill: dice.Next(1, 8))));
    }

    static int FirstColumnOf(BattleHero fighter) => HeroMgr.GetDef(fighter.memHero!.id)!.type switch
    {
        UnitType.UNIT_INFANTRY => 0,
        UnitType.UNIT_ARCHER => 2,
        UnitType.UNIT_TOWER => 3,
        _ => 1,
    };
}
