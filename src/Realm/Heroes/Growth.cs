using System.Collections.Immutable;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What a unit is born with and how it grows. Experience is a running total.</summary>
static class Growth
{
    static readonly ImmutableArray<(int Slot, string Column)> ABILITIES = [(1, "DefaultAbility"), (2, "ActiveAbility"), (3, "DefaultPassiveAbility"), (5, "PassiveAbility")];

    static readonly ImmutableArray<string> POWER_STATS = ["BasicAttackDamage", "Health", "Defense", "Command"];

    public static int LastStar => Design.Rows("HeroStarInfo").Count;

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

    public static GameThing MarkOf(Element element) => Currency.Of(element)!.Thing;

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

    /// <summary>A kind may have been given another ability since the unit was saved.</summary>
    public static void RenewAbilities(MemHero unit)
    {
        foreach (var current in Abilities(Definition(unit.id), _ => 1))
            unit.abilities.Find(known => known.slot == current.slot)?.ability = current.ability;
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

    /// <summary>The experience after a meal that the player's program has counted already.</summary>
    /// <exception cref="Refusal">There was no room for any, or it has counted another level.</exception>
    public static int Fed(Player player, int star, int exp, MsgHeroGetExpReq meal)
    {
        var most = HighestExp(Math.Min(player.LevelRow.Int("Unit Level Cap"), LevelCap(star)));
        if (exp >= most) throw new Refusal(ErrorCode.HERO_ALREADY_MAX_LEVEL);
        var after = (int)Math.Min((long)exp + meal.exp, most);
        return LevelOf(after) == meal.levelUp ? after : throw new Refusal(ErrorCode.HERO_GET_EXP_CHECK_FAILED);
    }

    public static void RaiseAbilities(MemHero unit, int by)
    {
        foreach (var ability in unit.abilities.Where(ability => ability.slot is 1 or 2 or 5))
            ability.level = Math.Max(ability.level, Math.Min(ability.level + by, LastLevelOf(ability)));
    }

    public static int LastLevelOf(AbilityInfo ability) => Design.Row("Abilities", ability.ability).Int("MaxLevel");

    public static int MainSkill(MemHero unit) => unit.abilities.Where(ability => ability.slot is 1 or 2 or 5).MinBy(ability => ability.slot)?.level ?? 0;

    /// <summary>How strong a unit looks to others.</summary>
    public static int Power(MemHero unit)
    {
        var definition = Definition(unit.id);
        var isTroop = ClassOf(unit.id) == UnitClass.TROOP;
        var power = BasePower(definition, unit.star, unit.level);
        if (unit.artifact is { } worn && Design.Find("ArtifactDef", worn.name) is { } design)
        {
            power += BasePower(design, worn.star, worn.level) * ShareOfStats(worn.name, definition["HeroStats"]);
            power *= SkillFactor("ARTIFACT", worn.abilityLevel, Artifacts.LastAbilityLevel(worn));
        }
        if (unit.abilities.Find(ability => ability.slot == (isTroop ? 5 : 2)) is { } main)
            power *= SkillFactor(isTroop ? "TROOP" : "ACTIVE", main.level, LastLevelOf(main));
        return (int)Math.Round(power * GearPower.Factor(unit));
    }

    static double BasePower(SheetRow design, int star, int level) =>
        Design.Setting($"MAX_BASE_POWER_{design["Rarity"]}") * Math.Pow(.64, LastStar - star) * (.2 + .8 * level / LevelCap(LastStar));

    static double ShareOfStats(string artifact, string bearer) => POWER_STATS.Average(stat =>
        Design.Row("HeroStatsDef", bearer).Int(stat) is > 0 and var his ? (double)Design.Row("HeroStatsDef", artifact).Int(stat) / his : 0);

    /// <summary>An ability at its last level counts as one more.</summary>
    static double SkillFactor(string kind, int level, int last) =>
        1 + Design.Row("GameConfig", $"ABILITY_POWER_BOOST_PER_LEVEL_{kind}").Float("Value") * (level == last ? last + 1 : level);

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
    public static int ExpOf(int level) => level < 2 ? 0 : Design.Rows("HeroXpInfo")[level - 2].Int("Total XP");

    static int LevelOf(int exp) => 1 + Design.Rows("HeroXpInfo").Take(LevelCap(LastStar) - 1).Count(row => row.Int("Total XP") <= exp);

    public static int LevelCap(int star) => Design.Row("HeroStarInfo", star.ToString()).Int("Max Level");

    /// <summary>One point short of the next level, but the last level has nothing after it.</summary>
    static int HighestExp(int level) => level >= LevelCap(LastStar) ? ExpOf(level) : ExpOf(level + 1) - 1;
}
