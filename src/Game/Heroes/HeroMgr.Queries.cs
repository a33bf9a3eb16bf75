/*
 * Answers questions about the units registered in the shared m_unitList and builds fresh objects
 * that describe units. The ready lists all go through ReadyOf, while the filters and counts walk
 * the units directly. GetSummonedHeroInfo composes a unit that is never registered here, and
 * GetAuxiliaryDetail turns a unit and its design into what a tip shows, with AddSkills filling in
 * the abilities. The register gains no unit by any of this, though a query through UnitsOf may add
 * an empty entry for its class.
 */
namespace Quarnel;

/// <summary>What screens, quests and tutorials ask about the player's units.</summary>
public sealed partial class HeroMgr
{
    const string DETAIL_COLOUR = "[CCCCCC]", TIP_COLOUR = "[999999]";

    /// <summary>The strongest first, those of equal power by their ids.</summary>
    public sealed class HeroPowerCompare : IComparer<Hero>
    {
        /// <summary>
        /// The operands are swapped to sort downwards: for powers 900 and 500 it compares 500 with
        /// 900, which is negative, so 900 comes first. The ids settle ties, so the order does not
        /// hang on that of the dictionary. A null unit throws.
        /// </summary>
        public int Compare(Hero? x, Hero? y) =>
            y!.info.power != x!.info.power ? y.info.power.CompareTo(x.info.power) : string.Compare(x.info.id, y.info.id, StringComparison.InvariantCulture);
    }

    public List<Hero> ReadyHeroes => ReadyOf(UnitClass.HERO);

    /// <summary>For whoever asks all the time.</summary>
    public bool HasReadyHeroes(int count)
    {
        // Counts down in place and so builds no list. Asked for 2 with three ready heroes, count
        // ends at -1 and the answer is true; asked for 0 it is true even without heroes.
        if (S.m_unitList.TryGetValue(UnitClass.HERO, out var heroes))
            foreach (var hero in heroes.Values) if (hero.IsReady) count--;
        return count <= 0;
    }

    public List<Hero> ReadyTroops => ReadyOf(UnitClass.TROOP);
    public List<Hero> ReadySpell => ReadyOf(UnitClass.SPELL);
    public List<Hero> ReadyStructure => ReadyOf(UnitClass.STRUCTURE);

    /// <summary>Conditions are "star:3" and "level:10"; others only ask that the hero is ready.</summary>
    public bool FilterHeroFormula(Hero hero, string[] filter)
    {
        foreach (var entry in filter)
        {
            // An entry without a colon is skipped before readiness is looked at, so a filter with
            // no usable entry accepts the hero as it is.
            if (entry.Split(':') is not [var word, var text, ..]) continue;
            var least = Numbers.Int(text) ?? 0;
            // An unknown word takes the wanted number as its own value, so the comparison below
            // cannot fail and only readiness decides. With "star:3" a hero of 2 stars is turned
            // down.
            var value = word.ToLowerInvariant() switch { "star" => hero.info.star, "level" => hero.info.level, _ => least };
            if (value < least || !hero.IsReady) return false;
        }
        return true;
    }

    /// <summary>
    /// The filter runs only as the result is enumerated, and again each time, so it sees the heroes
    /// as they are then. Adding a hero during the loop throws.
    /// </summary>
    public IEnumerable<Hero> GetFilterHeros(string[] filter) => UnitsOf(UnitClass.HERO).Values.Where(hero => FilterHeroFormula(hero, filter));

    /// <summary>
    /// Goes by the star in the design, not by the one the hero has reached. A hero without a design
    /// compares as null and is left out.
    /// </summary>
    public IEnumerable<Hero> GetPlayerDefaultStarHeros(int star) => UnitsOf(UnitClass.HERO).Values.Where(hero => hero.Def?.defaultStarRating >= star);

    /// <summary>
    /// Looks through every class, not heroes alone, and does not ask whether the unit is ready.
    /// </summary>
    public bool IsHeroSummoned(string id) => S.m_unitList.Values.Any(units => units.ContainsKey(id));

    public int GetRarityUnitCount(Rarity rarity) => S.m_unitList.Values.Sum(units => units.Values.Count(unit => unit.IsReady && unit.Def?.rarity == rarity));

    /// <summary>The summed power of a class's strongest units.</summary>
    public static int GetUnitsSortbyPower(UnitClass unitType, int count)
    {
        if (!S.m_unitList.TryGetValue(unitType, out var units)) return 0;
        // The order comes from the stored power, but the sum from power evaluated anew. A count
        // beyond the number of units simply takes them all.
        return units.Values.Order(new HeroPowerCompare()).Take(count).Sum(unit => UnitPower.EvaluateHeroPower(unit.info));
    }

    /// <summary>A unit as a summon makes it, before the server has sent one.</summary>
    public static MemHero GetSummonedHeroInfo(string name, HeroState state, int artifactId, string commandAbility)
    {
        var def = GetDef(name);
        var unit = new MemHero { id = name, level = 1, star = def?.defaultStarRating ?? 1, like = false, exp = 0, skinSlot = 0 };
        // The default ability is listed only if it can rise above level 1, whereas the active and
        // passive ones need only be named in the design.
        if (MaxLevelOf(def?.defaultAbility) > 1) unit.abilities.Add(new() { slot = (int)AbilitySlot.AS_Default, level = 1 });
        if (def is { activeAbility: not "" }) unit.abilities.Add(new() { slot = (int)AbilitySlot.AS_Active, level = 1 });
        if (def is { passiveAbility: not "" }) unit.abilities.Add(new() { slot = (int)AbilitySlot.AS_Passive, level = 1 });
        if (def is { commandType: not "" } && commandAbility != "")
            unit.abilities.Add(new() { ability = commandAbility, slot = (int)AbilitySlot.AS_Command, level = 1 });
        // A negative artifactId means that the unit comes without an artifact. Otherwise the
        // design's default one is given this id and the unit's name as its owner.
        if (artifactId >= 0 && def is { artifact: not "" } && ArtifactMgr.GetDefaultArtifact(def.artifact) is { } artifact)
        {
            (artifact.id, artifact.ownerId) = (artifactId, name);
            unit.artifact = artifact;
        }
        unit.state = state;
        // Must stay after the abilities and the artifact are in place, so that the power is that
        // of the finished unit.
        unit.power = UnitPower.EvaluateHeroPower(unit);
        return unit;
    }

    /// <summary>An owned unit in detail, for tips.</summary>
    public static UIHeroItemDetailInfo? GetAuxiliaryDetail(string unitId) => GetUnit(unitId, false) is { } unit ? GetAuxiliaryDetail(unit) : null;

    /// <summary>Anybody's unit in detail.</summary>
    public static UIHeroItemDetailInfo? GetAuxiliaryDetail(Hero hero)
    {
        var unit = hero.info;
        var unitId = unit.id;
        if (PlayerMgr.GetLocalPlayer() is not { } player || GetDef(unitId) is not { } def) return null;
        var (held, needed) = (player.GetItem(ItemMgr.GetStoneId(unitId))?.number ?? 0, GetStarInfo(def.defaultStarRating).maxLevel);
        var detail = new UIUnitItemDetailInfo
        {
            id = unitId, level = unit.level, totalExp = unit.exp, starRating = unit.star, power = unit.power, curExp = unit.exp,
            maxExp = GetXpToNextLevel(unit.level), unitType = def.type, evolveCurrent = held, evolveMax = needed, canEvolve = held >= needed,
            rarity = def.rarity, element = def.element, unitClass = def.unitClass, icon = def.portrait, name = def.DisplayName,
            model = def.GetModel(unit.star, 0, 0), torsoModel = def.GetTorsoModel(0), descTag = def.Description,
            locTagRarityDesc = def.LocTagRarityDesc, iconRarity = def.RarityIcon, Race = def.Race,
        };
        AddSkills(detail, hero, def);
        return detail;
    }

    /// <summary>
    /// The skills are set before the texts, because each text is read from its skill; a skill that
    /// is missing leaves an empty text.
    /// </summary>
    static void AddSkills(UIHeroItemDetailInfo detail, Hero hero, HeroDef def)
    {
        // The passive ability goes first, and the artifact's is shown only when the unit has no
        // passive one.
        var special = GetAbilityInfo(hero.info, (int)AbilitySlot.AS_Passive) ?? GetAbilityInfo(hero.info, (int)AbilitySlot.AS_Artifact);
        if (special is not null) detail.specialSkill = SnapshotUtility.CreatAbilityInfo(special.ability, special.level, hero);
        // The basic skill is described at the unit's own level, not at the level of an ability
        // entry.
        if (def.defaultAbility != "") detail.basicSkill = SnapshotUtility.CreatAbilityInfo(def.defaultAbility, hero.info.level, (Hero?)null);
        if (GetHeroRaceInfo(def.Race) is { } race) detail.synergySkill = SnapshotUtility.CreatAbilityInfo(race.Ability, race.AbilityLevel, (Hero?)null);
        detail.abilityDesc = TipText(detail.specialSkill);
        detail.mainStats = TipText(detail.basicSkill);
        detail.synergyAbilityDesc = TipText(detail.synergySkill);
    }

    static string TipText(UIHeroAbilityInfo? skill) => skill?.detail.Replace(DETAIL_COLOUR, TIP_COLOUR) ?? "";

    /// <summary>
    /// Uses TryGetValue so that asking for an absent class adds nothing to the register. The list
    /// is new on each call, so a caller may change it freely.
    /// </summary>
    static List<Hero> ReadyOf(UnitClass unitClass)
    {
        var ready = new List<Hero>();
        if (!S.m_unitList.TryGetValue(unitClass, out var units)) return ready;
        foreach (var unit in units.Values) if (unit.IsReady) ready.Add(unit);
        return ready;
    }
}
