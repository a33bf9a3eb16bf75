/*
 * Builds what the dialogs show after a unit has changed, from the unit before and the unit after.
 * Compared fills in the stats and powers that the level, star and artifact dialogs share,
 * WithAbility adds a risen ability for the first two, and each method then sets its own fields.
 * SummonedOf takes a single unit and compares nothing. The old unit must keep its own stats and
 * info, or there is no difference left to find.
 */
namespace Quarnel;

/// <summary>What the dialogs tell of a unit that has changed: as it was, and as it is.</summary>
static class UnitComparison
{
    /// <summary>The stats that a change has moved, as the result dialogs list them.</summary>
    public static List<UIHeroStatChangedEntry> CalcChangedUIData(Hero old, Hero newer)
    {
        var (before, after) = (old.Stats, newer.Stats);
        var isTrap = old.Def?.type == UnitType.UNIT_TRAP;
        var changed = new List<UIHeroStatChangedEntry>();
        foreach (var flag in HeroStatsEnum.values)
        {
            // A trap's health is left out even when it has moved; any other stat is skipped only
            // if equal. The raw values are compared, before Shown scales and rounds them.
            if (isTrap && flag == HeroStatsEnum.Health || before.GetForceFloat(flag) == after.GetForceFloat(flag)) continue;
            changed.Add(new(UIUtility.GetLocal("STATS/" + flag.Key().ToUpperInvariant()),
                Shown(flag, before.GetForceFloat(flag)), Shown(flag, after.GetForceFloat(flag)), IsPercent(flag) ? UIValueType.Percent : UIValueType.Number, "", ""));
        }
        return changed;
    }

    public static UIHeroLevelUpInfo LevelUpOf(Hero old, Hero newer)
    {
        var info = WithAbility(Compared(new UIHeroLevelUpInfo(), old, newer), old, newer);
        info.id = newer.info.id;
        info.name = newer.Def?.DisplayName ?? "";
        info.levelOld = old.info.level;
        info.levelNew = newer.info.level;
        // Must come after Compared, since it replaces the power worked out there with the one
        // stored in the unit.
        info.powerNew = newer.info.power;
        return info;
    }

    public static UIHeroEvolvedInfo EvolvedOf(Hero old, Hero newer)
    {
        var info = WithAbility(Compared(new UIHeroEvolvedInfo(), old, newer), old, newer);
        info.id = newer.info.id;
        info.name = old.Def?.DisplayName ?? "";
        info.starOld = old.info.star;
        info.starNew = newer.info.star;
        return info;
    }

    public static UIHeroSummonedInfo SummonedOf(Hero hero)
    {
        var info = new UIHeroSummonedInfo { id = hero.info.id, awakeningType = hero.BestAwakeningType ?? "" };
        info.SetDefInfo(hero.Def);
        info.statue = hero.info.state == HeroState.HERO_STATE_STATUE;
        return info;
    }

    public static UIHeroChangeArtifactInfo ArtifactChangeOf(Hero old, Hero newer)
    {
        var info = Compared(new UIHeroChangeArtifactInfo(), old, newer);
        info.artifactOld = ArtifactMgr.GetArtifactDef(old.info.artifact?.name)?.title ?? "";
        info.artifactNew = ArtifactMgr.GetArtifactDef(newer.info.artifact?.name)?.title ?? "";
        // A unit without an artifact counts as having ability level 0 and an empty title, so a
        // first artifact shows as a rise from 0.
        info.artifactAbilityOld = old.info.artifact?.abilityLevel ?? 0;
        info.artifactAbilityNew = newer.info.artifact?.abilityLevel ?? 0;
        return info;
    }

    public static T Compared<T>(T info, Hero old, Hero newer) where T : UIHeroStatsChangedInfo
    {
        info.stats = CalcChangedUIData(old, newer);
        (info.powerOld, info.powerNew) = (old.info.power, UnitPower.EvaluateHeroPower(newer.info));
        return info;
    }

    /// <summary>
    /// "Pen" is matched as part of the key, which is how Penetration gets in; a new stat with those
    /// letters in its key would be shown as a percentage too.
    /// </summary>
    static bool IsPercent(HeroStatsEnum flag) => flag.Key().Contains("Pen", StringComparison.Ordinal) || flag.Key() is "CriticalChance" or "CriticalBonus" or "LifeSteal";

    static float Shown(HeroStatsEnum flag, float value)
    {
        // A critical bonus of 0.5 is shown as 50, and an energy rate of 5 as 5 * 60 / 10 = 30.
        value = flag.Key() switch { "CriticalBonus" => value * 100, "EnergyGenerationRate" => value * 60 / 10, _ => value };
        // Rounds to two decimals by way of text, in the invariant culture so that the decimal sign
        // does not depend on the player's system.
        return Numbers.Float(value.ToString("F2", System.Globalization.CultureInfo.InvariantCulture)) ?? value;
    }

    /// <summary>Shows the first ability that has risen.</summary>
    static T WithAbility<T>(T info, Hero old, Hero newer) where T : UIHeroStatsChangedInfo
    {
        // Abilities are paired by place, and Zip stops at the shorter list, so one that only the
        // new unit has is not looked at.
        foreach (var (before, after) in old.info.abilities.Zip(newer.info.abilities))
        {
            if (before.level >= after.level) continue;
            (info.abilityLvOld, info.abilityLvNew) = (before.level, after.level);
            break;
        }
        return info;
    }
}
