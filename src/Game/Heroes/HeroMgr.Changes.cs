namespace Quarnel;

/// <summary>What has become of a unit or an artifact, and so what its player is told. Quiet changes show in the numbers alone.</summary>
public enum UnitChange { Quiet, Joined, Level, Star, Ability, Artifact, Rune, Tactic }

/// <summary>Tells what has become of units.</summary>
public sealed partial class HeroMgr
{
    /// <summary>With the kind of change, the unit as it was and as it is.</summary>
    public event Action<UnitChange, Hero, Hero>? heroDataChanged;
    public event Action? heroListChanged;
    public event Action<Hero>? CheckIsAbilityUp;
    /// <summary>A unit that can fight has come, or has become able to.</summary>
    public event Action<Hero>? onUnlockedHeroAdd;
    public event Action<Hero, UIHeroLevelUpInfo>? heroLevelUp;
    public event Action<Hero, UIHeroSummonedInfo>? getNewHero;
    public event Action<UIHeroSummonedInfo>? handleSummonHero;
    public event Action<Hero, UIHeroEvolvedInfo>? heroEvolved;
    public event Action<Hero, UIHeroChangeArtifactInfo>? heroChangeArtifact;
    /// <summary>With the numbers of the artifact and the unit.</summary>
    public event Action<int, string>? handleHeroChangeArtifact;

    public static event Action<UIHeroChangeRuneInfo>? heroChangeRune { add => S.heroChangeRune += value; remove => S.heroChangeRune -= value; }
    public static event Action<UIHeroChangeTacticsInfo>? heroChangeTactics { add => S.heroChangeTactics += value; remove => S.heroChangeTactics -= value; }

    /// <summary>For those who write into a unit's record. What goes through this manager is noted by itself.</summary>
    public static void NoteChange() => S.Changes++;

    /// <summary>Puts a unit in the place of the registered one and tells what has changed.</summary>
    /// <param name="before">With what the unit is compared, if the change began earlier than the one registered.</param>
    public void UpdateUnit(Hero unit, UnitChange change = UnitChange.Quiet, Hero? before = null)
    {
        if (unit.Def is not { } def)
        {
            Log.Error("can not find unit def");
            return;
        }
        var units = UnitsOf(def.unitClass);
        unit.UpdatePower();
        if (!units.TryGetValue(unit.info.id, out var old))
        {
            Log.Error($"can not find old hero {unit.info.id}");
            return;
        }
        units[unit.info.id] = unit;
        NoteChange();
        old = before ?? old;
        var wasReady = old.IsReady;
        Dirty(change, old, unit);
        if (!wasReady && unit.IsReady) onUnlockedHeroAdd?.Invoke(unit);
    }

    public void Dirty() => heroListChanged?.Invoke();

    public void DirtyNewHero(Hero hero) => Dirty(UnitChange.Joined, hero, hero);

    public void Dirty(UnitChange change, Hero old, Hero newer)
    {
        heroDataChanged?.Invoke(change, old, newer);
        switch (change)
        {
            case UnitChange.Level: heroLevelUp?.Invoke(newer, LevelUpOf(old, newer)); break;
            case UnitChange.Joined: getNewHero?.Invoke(newer, SummonedOf(newer)); break;
            case UnitChange.Star: NotifyStarUp(old, newer); break;
            case UnitChange.Ability: EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_HEROSKILL); break;
            case UnitChange.Artifact: heroChangeArtifact?.Invoke(newer, ArtifactChangeOf(old, newer)); break;
            case UnitChange.Rune: S.heroChangeRune?.Invoke(Compared(new UIHeroChangeRuneInfo(), old, newer)); break;
            case UnitChange.Tactic: S.heroChangeTactics?.Invoke(Compared(new UIHeroChangeTacticsInfo(), old, newer)); break;
        }
    }

    /// <summary>The stats that a change has moved, as the result dialogs list them.</summary>
    public static List<UIHeroStatChangedEntry> CalcChangedUIData(Hero old, Hero newer)
    {
        var (before, after) = (old.Stats, newer.Stats);
        var isTrap = old.Def?.type == UnitType.UNIT_TRAP;
        var changed = new List<UIHeroStatChangedEntry>();
        foreach (var flag in HeroStatsEnum.values)
        {
            if (isTrap && flag == HeroStatsEnum.Health || before.GetForceFloat(flag) == after.GetForceFloat(flag)) continue;
            changed.Add(new(UIUtility.GetLocal("STATS/" + flag.Key().ToUpperInvariant()),
                Shown(flag, before.GetForceFloat(flag)), Shown(flag, after.GetForceFloat(flag)), IsPercent(flag) ? UIValueType.Percent : UIValueType.Number, "", ""));
        }
        return changed;
    }

    static bool IsPercent(HeroStatsEnum flag) => flag.Key().Contains("Pen", StringComparison.Ordinal) || flag.Key() is "CriticalChance" or "CriticalBonus" or "LifeSteal";

    static float Shown(HeroStatsEnum flag, float value)
    {
        value = flag.Key() switch { "CriticalBonus" => value * 100, "EnergyGenerationRate" => value * 60 / 10, _ => value };
        return Numbers.Float(value.ToString("F2", System.Globalization.CultureInfo.InvariantCulture)) ?? value;
    }

    static UIHeroLevelUpInfo LevelUpOf(Hero old, Hero newer)
    {
        var info = WithAbility(Compared(new UIHeroLevelUpInfo(), old, newer), old, newer);
        info.id = newer.info.id;
        info.name = newer.Def?.DisplayName ?? "";
        info.levelOld = old.info.level;
        info.levelNew = newer.info.level;
        info.powerNew = newer.info.power;
        return info;
    }

    static UIHeroEvolvedInfo EvolvedOf(Hero old, Hero newer)
    {
        var info = WithAbility(Compared(new UIHeroEvolvedInfo(), old, newer), old, newer);
        info.id = newer.info.id;
        info.name = old.Def?.DisplayName ?? "";
        info.starOld = old.info.star;
        info.starNew = newer.info.star;
        return info;
    }

    static UIHeroSummonedInfo SummonedOf(Hero hero)
    {
        var info = new UIHeroSummonedInfo { id = hero.info.id, awakeningType = hero.BestAwakeningType ?? "" };
        info.SetDefInfo(hero.Def);
        info.statue = hero.info.state == HeroState.HERO_STATE_STATUE;
        return info;
    }

    static UIHeroChangeArtifactInfo ArtifactChangeOf(Hero old, Hero newer)
    {
        var info = Compared(new UIHeroChangeArtifactInfo(), old, newer);
        info.artifactOld = ArtifactMgr.GetArtifactDef(old.info.artifact?.name)?.title ?? "";
        info.artifactNew = ArtifactMgr.GetArtifactDef(newer.info.artifact?.name)?.title ?? "";
        info.artifactAbilityOld = old.info.artifact?.abilityLevel ?? 0;
        info.artifactAbilityNew = newer.info.artifact?.abilityLevel ?? 0;
        return info;
    }

    static T Compared<T>(T info, Hero old, Hero newer) where T : UIHeroStatsChangedInfo
    {
        info.stats = CalcChangedUIData(old, newer);
        (info.powerOld, info.powerNew) = (old.info.power, EvaluateHeroPower(newer.info));
        return info;
    }

    /// <summary>Shows the first ability that has risen.</summary>
    static T WithAbility<T>(T info, Hero old, Hero newer) where T : UIHeroStatsChangedInfo
    {
        foreach (var (before, after) in old.info.abilities.Zip(newer.info.abilities))
        {
            if (before.level >= after.level) continue;
            (info.abilityLvOld, info.abilityLvNew) = (before.level, after.level);
            break;
        }
        return info;
    }

    void NotifyStarUp(Hero old, Hero newer)
    {
        heroEvolved?.Invoke(newer, EvolvedOf(old, newer));
        if (newer.Def?.unitClass == UnitClass.HERO) EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_EVOLVEHEROES, newer.info.star);
    }
}
