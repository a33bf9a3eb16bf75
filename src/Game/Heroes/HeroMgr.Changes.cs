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
            case UnitChange.Level: heroLevelUp?.Invoke(newer, UnitComparison.LevelUpOf(old, newer)); break;
            case UnitChange.Joined: getNewHero?.Invoke(newer, UnitComparison.SummonedOf(newer)); break;
            case UnitChange.Star: NotifyStarUp(old, newer); break;
            case UnitChange.Ability: EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_HEROSKILL, new()); break;
            case UnitChange.Artifact: heroChangeArtifact?.Invoke(newer, UnitComparison.ArtifactChangeOf(old, newer)); break;
            case UnitChange.Rune: S.heroChangeRune?.Invoke(UnitComparison.Compared(new UIHeroChangeRuneInfo(), old, newer)); break;
            case UnitChange.Tactic: S.heroChangeTactics?.Invoke(UnitComparison.Compared(new UIHeroChangeTacticsInfo(), old, newer)); break;
        }
    }

    void NotifyStarUp(Hero old, Hero newer)
    {
        heroEvolved?.Invoke(newer, UnitComparison.EvolvedOf(old, newer));
        if (newer.Def?.unitClass == UnitClass.HERO) EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_EVOLVEHEROES, new(Level: newer.info.star));
    }
}
