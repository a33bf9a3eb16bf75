/*
 * Works out an artifact's stats and power, and the before-and-after figures shown when it grows.
 * Stats are the design's, grown to the star and level; power is a base measured against the
 * bearer, times a factor for the ability. GetLevelUpInfo and GetStarUpInfo both go through
 * Compared, which lists the stats that rose.
 */
namespace Quarnel;

public static partial class ArtifactMgr
{
    /// <summary>Its stats at its star and level.</summary>
    public static HeroStatsDef? GetArtifactStat(Artifact? artifact)
    {
        if (artifact is null) return null;
        // Grow is called on this new object, not on the design's own stats. If the design is
        // missing it still runs, so the result is null only for a null artifact.
        var stats = new HeroStatsState();
        if (HeroMgr.GetStatsDef(artifact.name)?.stats is { } greatest) stats.CopyFrom(greatest);
        else Log.Error($" artifact_stats or star info read error : not found {artifact.name}");
        stats.Grow(artifact.star, HeroMgr.UnitMaxStar, artifact.level, HeroMgr.GetStarInfo(artifact.star).maxLevel);
        return new() { id = artifact.name, stats = stats };
    }

    /// <summary>
    /// Zero when the artifact or its bearer has no design, which puts it last in SortByPower among
    /// those with positive power.
    /// </summary>
    public static int EvaluateArtifactPower(Artifact artifact)
    {
        if (GetArtifactDef(artifact.name)?.ownerDef is not { } bearer) return 0;
        return (int)MathF.Round(EvaluateBasePower(artifact, bearer) * AbilityFactor(artifact));
    }

    /// <summary>What an artifact adds to its bearer: as much of its rarity's power as its stats are of his.</summary>
    internal static float EvaluateBasePower(Artifact artifact, HeroDef bearer)
    {
        if (GetArtifactDef(artifact.name) is not { } def) return 0;
        if (HeroMgr.GetStatsDef(artifact.name) is not { } own || HeroMgr.GetStatsDef(bearer.heroStatID) is not { } his) return 0;
        // The average of four shares. With 50 of his 100 damage, 100 of his 1000 health and no
        // defense or command it is (0.5 + 0.1) * 0.25 = 0.15.
        var ratio = (Share(own.basicAttackDamage, his.basicAttackDamage) + Share(own.health, his.health)
            + Share(own.defense, his.defense) + Share(own.command, his.command)) * 0.25f;
        return UnitPower.MaxBasePower(def.rarity) * ratio * UnitPower.PowerGrowth(artifact.star, artifact.level);
    }

    /// <summary>
    /// The added 1 makes this a multiplier: an ability worth 0 leaves the base power as it was.
    /// </summary>
    internal static float AbilityFactor(Artifact artifact) =>
        UnitPower.PowerLevel(artifact.abilityLevel, GetArtifactDef(artifact.name)?.ability) * UnitPower.ArtifactAbilityBoost + 1;

    /// <summary>
    /// Both artifacts must be given, as the stats are read without a null check. Stats that fell or
    /// stayed equal are left out.
    /// </summary>
    public static List<UIHeroStatChangedEntry> CalcChangedUIData(Artifact oldA, Artifact newA)
    {
        var (before, after) = (GetArtifactStat(oldA)!.stats!, GetArtifactStat(newA)!.stats!);
        var changed = new List<UIHeroStatChangedEntry>();
        foreach (var flag in HeroStatsEnum.values)
        {
            // Float stats are skipped here; the basic attack is added after the loop from its
            // float value.
            if (flag.IsFloat || after.GetInt(flag) <= before.GetInt(flag)) continue;
            var type = flag.Key().Contains("Pen", StringComparison.Ordinal) ? UIValueType.Percentage : UIValueType.Number;
            changed.Add(new(UIUtility.GetLocal("STATS/" + flag.Key().ToUpperInvariant()), before.GetInt(flag), after.GetInt(flag), type, "", ""));
        }
        // Compared as whole numbers, so a rise from 10.2 to 10.9 is 10 against 10 and isn't
        // listed.
        var (oldAttack, newAttack) = (AttackOf(before), AttackOf(after));
        if (newAttack > oldAttack) changed.Add(new(UIUtility.GetLocal("STATS/BASICATTACK"), oldAttack, newAttack, UIValueType.Number, "", ""));
        return changed;
    }

    public static UIHeroLevelUpInfo GetLevelUpInfo(Artifact old, Artifact newer)
    {
        var info = Compared(new UIHeroLevelUpInfo(), old, newer);
        (info.levelOld, info.levelNew) = (old.level, newer.level);
        return info;
    }

    public static UIHeroEvolvedInfo GetStarUpInfo(Artifact old, Artifact newer)
    {
        var info = Compared(new UIHeroEvolvedInfo(), old, newer);
        (info.starOld, info.starNew) = (old.star, newer.star);
        return info;
    }

    /// <summary>
    /// Hands back the very object it was given in its own type, so that the callers can add their
    /// level or star fields.
    /// </summary>
    static T Compared<T>(T info, Artifact old, Artifact newer) where T : UIHeroStatsChangedInfo
    {
        info.name = GetArtifactDef(newer.name)?.title ?? "";
        info.stats = CalcChangedUIData(old, newer);
        (info.abilityLvOld, info.abilityLvNew) = (old.abilityLevel, newer.abilityLevel);
        return info;
    }

    /// <summary>Of a blow: how often it falls is the bearer's own.</summary>
    static int AttackOf(HeroStatsState stats) => (int)stats.GetFloat(HeroStatsEnum.BasicAttackDamage);

    /// <summary>
    /// The cast comes before the division, or 50 of 200 would give 0 instead of 0.25.
    /// </summary>
    static float Share(int own, int his) => his == 0 ? 0 : (float)own / his;
}
