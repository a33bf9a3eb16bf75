using System.Collections.Immutable;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What a unit is born with and how it grows. Experience is a running total.</summary>
static class Growth
{
    static readonly ImmutableArray<(int Slot, string Column)> ABILITIES = [(1, "DefaultAbility"), (2, "ActiveAbility"), (3, "DefaultPassiveAbility"), (5, "PassiveAbility")];

    static int LastStar => Design.Rows("HeroStarInfo").Count;

    /// <summary>A unit's kind is its id without the number that tells it from others of its kind.</summary>
    public static string KindOf(string unitId) => unitId.AsSpan().IndexOfAny('#', '@') is >= 0 and var end ? unitId[..end] : unitId;

    public static SheetRow Definition(string unitId) => Design.Find("HeroDef", KindOf(unitId)) ?? throw new Refusal(ErrorCode.HERO_NOT_FOUND);

    public static UnitClass ClassOf(string unitId) => Enum.Parse<UnitClass>(Definition(unitId)["Class"]);

    /// <summary>Whether it stands on the field and can fall, which spells, traps and barriers cannot.</summary>
    public static bool IsArmy(string unitId) => Design.Find("HeroDef", KindOf(unitId))?["Hero Class"] is "INFANTRY" or "ARCHER" or "TOWER";

    /// <summary>How many of a class a player of this level may lead into a battle.</summary>
    public static int Slots(int level, UnitClass kind) => Design.Row("LevelInfo", level.ToString()).Int(kind switch
    {
        UnitClass.HERO => "HeroSlotCap",
        UnitClass.TROOP => "TroopSlotCap",
        UnitClass.SPELL => "SpellSlotCap",
        _ => "StructureSlotCap",
    });

    /// <summary>The marks that a unit's element asks for.</summary>
    public static GameThing MarkOf(string unitId) => MarkOf(Enum.Parse<Element>(Definition(unitId)["Element"]));

    public static GameThing MarkOf(Element element) => GameThing.GameFireCurrency + (int)element - (int)Element.FIRE;

    public static int StarCost(MemHero unit) =>
        Design.Row("HeroStarInfo", unit.star.ToString()).Int(ClassOf(unit.id) == UnitClass.HERO ? "Evolve Cost Hero" : "Evolve Cost Other");

    public static MemHero NewUnit(string kind, int star, int level)
    {
        var definition = Definition(kind);
        var unit = new MemHero { id = kind, level = level, star = star > 0 ? star : definition.Int("DefaultStarRating"), exp = ExpOf(level), state = HeroState.HERO_STATE_READY };
        unit.abilities.AddRange(Abilities(definition, _ => 1));
        if (ClassOf(kind) == UnitClass.TROOP) unit.tacticsData = new();
        return unit;
    }

    /// <summary>The abilities that a unit's kind has, each with the level that its slot gets.</summary>
    public static List<AbilityInfo> Abilities(SheetRow definition, Func<int, int> levelOf)
    {
        var abilities = new List<AbilityInfo>();
        foreach (var (slot, column) in ABILITIES)
            if (definition[column] is { Length: > 0 } name) abilities.Add(new() { ability = name, level = levelOf(slot), slot = slot });
        return abilities;
    }

    /// <summary>Answers whether the unit reached a higher level.</summary>
    /// <param name="levelCap">The highest level that the player's own level allows.</param>
    public static bool GiveExp(MemHero unit, int exp, int levelCap = int.MaxValue)
    {
        var before = unit.level;
        unit.exp = Math.Max(unit.exp, (int)Math.Min((long)unit.exp + exp, HighestExp(Math.Min(levelCap, LevelCap(unit.star)))));
        unit.level = Math.Max(before, LevelOf(unit.exp));
        return unit.level > before;
    }

    /// <summary>A better star; units of the same kind among those used up make it more skilled.</summary>
    public static void RaiseStar(MemHero unit, IReadOnlyList<MemHero> used)
    {
        if (unit.star >= LastStar) throw new Refusal(ErrorCode.HERO_ALREADY_MAX_STAR);
        unit.star++;
        if (used.Where(other => KindOf(other.id) == KindOf(unit.id)).Sum(MainSkill) is > 0 and var skill) RaiseAbilities(unit, skill);
    }

    public static void RaiseAbilities(MemHero unit, int by)
    {
        foreach (var ability in unit.abilities.Where(ability => ability.slot is 1 or 2 or 5)) RaiseAbility(ability, by);
    }

    /// <summary>Answers whether there was anything left to learn.</summary>
    public static bool RaiseAbility(AbilityInfo ability, int by)
    {
        var before = ability.level;
        ability.level = Math.Max(before, Math.Min(before + by, Design.Row("Abilities", ability.ability).Int("MaxLevel")));
        return ability.level > before;
    }

    public static int MainSkill(MemHero unit) => unit.abilities.Where(ability => ability.slot is 1 or 2 or 5).MinBy(ability => ability.slot)?.level ?? 0;

    /// <summary>How strong a unit looks to others.</summary>
    public static int Power(MemHero unit)
    {
        var definition = Definition(unit.id);
        var isTroop = ClassOf(unit.id) == UnitClass.TROOP;
        var growth = Math.Pow(.64, LastStar - unit.star) * (.2 + .8 * unit.level / LevelCap(LastStar));
        var skill = unit.abilities.Find(ability => ability.slot == (isTroop ? 5 : 2)) is { } main && Design.Row("Abilities", main.ability).Int("MaxLevel") is var last
            ? main.level == last ? last + 1 : main.level : 0;
        var perSkill = Design.Row("GameConfig", $"ABILITY_POWER_BOOST_PER_LEVEL_{(isTroop ? "TROOP" : "ACTIVE")}").Float("Value");
        return (int)Math.Round(Design.Setting($"MAX_BASE_POWER_{definition["Rarity"]}") * growth * (1 + perSkill * skill) * GearPower.Factor(unit));
    }

    /// <summary>The strongest of each class that attacks, as many as a player of this level may lead; heroes first.</summary>
    public static List<MemHero> BestTeam(IEnumerable<MemHero> company, int level) =>
    [
        .. company.OrderByDescending(Power).GroupBy(unit => ClassOf(unit.id))
            .Where(kind => kind.Key != UnitClass.STRUCTURE).OrderBy(kind => kind.Key)
            .SelectMany(kind => kind.DistinctBy(DesignInTeam).Take(Slots(level, kind.Key))),
    ];

    /// <summary>What may come only once in a team: a design, but for troops.</summary>
    public static string DesignInTeam(MemHero unit) => ClassOf(unit.id) == UnitClass.TROOP ? unit.id : KindOf(unit.id);

    public static int LeastStarFor(int level) => Enumerable.Range(1, LastStar).First(star => LevelCap(star) >= level);

    /// <summary>The experience with which a level begins.</summary>
    static int ExpOf(int level) => level < 2 ? 0 : Design.Rows("HeroXpInfo")[level - 2].Int("Total XP");

    static int LevelOf(int exp) => 1 + Design.Rows("HeroXpInfo").Take(LevelCap(LastStar) - 1).Count(row => row.Int("Total XP") <= exp);

    public static int LevelCap(int star) => Design.Row("HeroStarInfo", star.ToString()).Int("Max Level");

    /// <summary>One point short of the next level, but the last level has nothing after it.</summary>
    static int HighestExp(int level) => level >= LevelCap(LastStar) ? ExpOf(level) : ExpOf(level + 1) - 1;
}
