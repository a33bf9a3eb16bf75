/*
 * Turns ability definitions into the records that the UI shows for heroes, races and artifacts.
 * The public methods find the ability id, level and stats, then mostly go through AtStar, which
 * previews the next star, or AtLevel, which shows one level. Both build on Plain, Growth and
 * Localised. Missing definitions give null or a nearly empty record, depending on the method.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    /// <summary>
    /// GREY is a colour tag put in front of a text; HIGHEST is a localisation key, stored
    /// untranslated.
    /// </summary>
    const string GREY = "[CCCCCC]", HIGHEST = "ERROR/ABILITY_REACH_MAX_LEVEL";
    const int ARTIFACT_SLOT = 6;

    /// <summary>
    /// The two stats differ only in star: a hero at star 3 is shown with 3 in the detail and 4 in
    /// the note. Without a hero both are null and the texts are made without stats.
    /// </summary>
    public static UIHeroAbilityInfo CreatAbilityInfo(string abilityId, int level, Hero? hero) =>
        AtStar(abilityId, level, hero is null ? null : new(hero, hero.info.star), hero is null ? null : new(hero, hero.info.star + 1));

    public static UIHeroAbilityInfo CreatAbilityInfo(string abilityId, int level, Artifact artifact)
    {
        var made = AtStar(abilityId, level, new(artifact, artifact.star), new(artifact, artifact.star + 1));
        // For an unknown ability AtStar has set only the level, and that record is returned as it
        // is.
        if (AbilityData.GetAbilityData(abilityId) is not { } data) return made;
        made.maxLevel = data.MaxLevel;
        made.energyCost = data.EnergyCost;
        made.upgradable = data.IsUpgradeable;
        return made;
    }

    /// <summary>The ability that a unit carries in a slot.</summary>
    public static UIHeroAbilityInfo? CreatAbilityInfo(Hero? hero, int slot)
    {
        if (hero?.info is not { } info || hero.Def is not { } def || HeroMgr.GetAbilityInfo(info, slot) is not { } entry) return null;
        // The unit's own entry goes before the definition; an empty string there means that the
        // definition decides.
        var id = entry.ability != "" ? entry.ability : def.GetAbility(slot);
        if (string.IsNullOrEmpty(id)) return null;
        // If a slot occurs more than once the last entry wins. Last throws when nothing matches,
        // so this must not be reached for a slot without an entry.
        var level = info.abilities.Last(ability => ability.slot == slot).level;
        var made = AtLevel(id, level, AtFullHealth(hero));
        made.ownerId = info.id;
        made.slot = slot;
        // The id becomes the slot as text, so slot 2 gives "2"; the ability's own id stays in
        // name.
        made.id = slot.ToString();
        return made;
    }

    /// <summary>What units of one race give each other.</summary>
    public static UIHeroAbilityInfo? CreateSynerAbilityInfo(Hero? hero)
    {
        if (hero?.RaceInfo is not { } race) return null;
        // An empty record means a race without a usable ability, while null above means no race at
        // all.
        if (race.GetAbilityInfo() is not { } entry || AbilityData.GetAbilityData(entry.ability) is not { } data) return new();
        var stats = AtFullHealth(hero);
        var made = Plain(entry.ability, data, race.AbilityLevel);
        made.id = "5";
        made.maxLevel = data.MaxLevel;
        made.energyCost = data.EnergyCost;
        // This is the raw key, as in AtStar, whereas AtLevel puts finished text in description.
        made.description = data.Detail;
        made.detail = Localised(data.Detail, 1, stats);
        made.levelStats = Growth(data, stats, "");
        return made;
    }

    public static UIHeroAbilityInfo? CreatArtifactAbilityInfo(ArtifactDef? artifactDef)
    {
        if (artifactDef is null) return null;
        // A definition has no bearer, so the texts are made for level 1 without stats.
        var made = AtLevel(artifactDef.ability, 1, null);
        (made.id, made.slot) = ("1", ARTIFACT_SLOT);
        return made;
    }

    public static UIHeroAbilityInfo? CreatArtifactAbilityInfo(Artifact? artifact, Hero owner)
    {
        if (artifact is null || ArtifactMgr.GetArtifactDef(artifact.name) is not { } def) return null;
        // The level is the artifact's, but the stats are the bearer's.
        var made = AtLevel(def.ability, artifact.abilityLevel, AtFullHealth(owner));
        made.id = "1";
        made.slot = ARTIFACT_SLOT;
        // Names the artifact as owner, not the hero that bears it.
        made.ownerId = ArtifactMgr.GetNameId(artifact);
        return made;
    }

    public static string GetAbilityDes(string abilityId, int level, Hero? hero) =>
        AbilityData.GetAbilityData(abilityId) is { } data ? Localised(data.Detail, level, hero is null ? null : new(hero, hero.info.star)) : "";

    /// <summary>With what the next star will change.</summary>
    static UIHeroAbilityInfo AtStar(string abilityId, int level, ArmyStats? now, ArmyStats? next)
    {
        if (AbilityData.GetAbilityData(abilityId) is not { } data) return new() { level = level };
        var made = Plain(data.Name, data, level);
        made.description = data.Detail;
        made.detail = Localised(data.Detail, 1, now);
        made.levelStats = Growth(data, now, "");
        // Uses the next star's stats, so the note shows what the detail above will become.
        made.note = GREY + Localised(data.Note, 1, next);
        return made;
    }

    /// <summary>With its numbers at that level; the first level stands in grey beside it.</summary>
    static UIHeroAbilityInfo AtLevel(string abilityId, int level, ArmyStats? stats)
    {
        // The id stands in for the missing name, so the view still has something to show.
        if (AbilityData.GetAbilityData(abilityId) is not { } data) return new() { name = abilityId, level = level, unupgradableInfo = HIGHEST };
        var made = Plain(abilityId, data, level);
        made.description = Localised(data.Detail, level, stats);
        made.detail = GREY + Localised(data.Detail, 1, stats);
        made.levelStats = Growth(data, stats, GREY);
        made.maxLevel = data.MaxLevel;
        made.energyCost = data.EnergyCost;
        made.unupgradableInfo = HIGHEST;
        return made;
    }

    static UIHeroAbilityInfo Plain(string name, AbilityData data, int level) => new() { name = name, icon = data.Icon, displayName = data.DisplayName, level = level };

    /// <summary>What each level from the second on adds.</summary>
    internal static List<string> Growth(AbilityData data, ArmyStats? stats, string colour)
    {
        var lines = new List<string>();
        for (var level = 2; level <= data.MaxLevel && level - 2 < data.GrowthLvDesc?.Count; level++) lines.Add(colour + Localised(data.GrowthLvDesc[level - 2], level, stats));
        return lines;
    }

    internal static ArmyStats AtFullHealth(Hero hero)
    {
        var stats = new ArmyStats(hero, 0) { MaxHp = hero.Stats.GetInt(HeroStatsEnum.Health) };
        // Copied from MaxHp once that is set, so the texts are made as for an unhurt unit,
        // whatever its present health.
        stats.CurrentHp = stats.MaxHp;
        return stats;
    }

    static string Localised(string key, int level, ArmyStats? stats) => AbilityLocalizationParser.LocalizeAbilityData(key, level, stats);
}
