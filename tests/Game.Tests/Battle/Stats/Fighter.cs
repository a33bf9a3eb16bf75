/*
 * Stands in for an army wherever the stats, triggers and calculator want an ICombatObject. It
 * holds real ArmyStats and ArmyStatsCombat and lets a test raise the combat events by hand, while
 * members that need a scene either do nothing, return a neutral value or throw. Tests build it
 * with the few stats they need, hand it buffs through Take, and ask IsListenedTo whether a
 * listener was left behind.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>Numbers and events without a body.</summary>
sealed class Fighter : ICombatObject
{
    public Fighter(int id, Team team, params (HeroStatsEnum Stat, float Value)[] stats)
    {
        var state = new HeroStatsState();
        foreach (var (stat, value) in stats)
        {
            state.Set(stat, value);
            // The value is set once as a float and once as an int, so a caller need not know which
            // kind a stat is. The int form drops any fraction.
            state.Set(stat, (int)value);
        }
        ICO_Id = id;
        ICO_Team = team;
        // The maximum has to be set before the hit points, since CurrentHp is cut to MaxHp and
        // initializers run in the order written.
        ICO_Stats = new(state) { MaxHp = 1000, CurrentHp = 1000 };
        ICO_CombatStats = new(this);
    }

    public event Action<ICombatObject>? ICO_OnDeath;
    public event Action<string>? ICO_OnActiveAbilityFired;
    public event Action? ICO_OnEndCombat, ICO_OnBasicAbilityFired, ICO_OnActiveAbilityExecuted, ICO_OnCrit;

    public int ICO_Id { get; }
    public Team ICO_Team { get; }
    public ArmyStats ICO_Stats { get; }
    public ArmyStatsCombat ICO_CombatStats { get; }
    /// <summary>
    /// All fighters are FIRE unless a test says otherwise, which element scales in the damage tests
    /// rely on.
    /// </summary>
    public Element ICO_Element { get; set; } = Element.FIRE;
    /// <summary>
    /// Set by the test alone: running out of hit points does not change it and raises no
    /// ICO_OnDeath.
    /// </summary>
    public bool ICO_IsAlive { get; set; } = true;
    public bool ICO_IsHidden => false;

    /// <summary>
    /// An event without subscribers is null, so the chain yields the first one that still has a
    /// listener. The cast is needed because the delegate types differ. ICO_OnEndCombat is not among
    /// those asked.
    /// </summary>
    public bool IsListenedTo =>
        (ICO_OnBasicAbilityFired ?? ICO_OnActiveAbilityExecuted ?? ICO_OnCrit ?? (Delegate?)ICO_OnActiveAbilityFired ?? ICO_OnDeath) is not null;

    public void Strike() => ICO_OnBasicAbilityFired?.Invoke();
    public void BeginCast() => ICO_OnActiveAbilityFired?.Invoke("Spell");
    public void EndCast() => ICO_OnActiveAbilityExecuted?.Invoke();
    /// <summary>
    /// Only raises the event; the count of critical attacks is kept elsewhere, in ICO_CombatStats.
    /// </summary>
    public void ICO_RegisterCrit() => ICO_OnCrit?.Invoke();

    /// <summary>Puts a buff straight into its stats; one that takes something away is a debuff.</summary>
    public void Take(int id, AbilityBuffStat stat, float add = 0, float percent = 0, Fighter? from = null, int limit = -1, int level = 1)
    {
        var behavior = new AbilityDataBehavior
        {
            Name = stat.ToString(),
            Type = add < 0 || percent < 0 ? AbilityPayloadBehaviorType.APBT_DeBuff : AbilityPayloadBehaviorType.APBT_Buff,
            BuffStat = stat,
            AddValue = add,
            PercentAddValue = percent,
            IsStackable = limit != 1,
            StackLimit = limit == 1 ? -1 : limit,
        };
        ICO_Stats.RegisterBuff(id, from ?? this, this, new(), behavior, level);
    }

    public int ICO_LastAttacker => -1;
    public AbilityData ICO_LastAttackData => new();
    public string ICO_Name => "Fighter";
    /// <summary>
    /// There is no node to return. The other node properties lead here, so code under test that
    /// reaches for the scene stops with an exception and does not go on with a null.
    /// </summary>
    public Node ICO_GameObject => throw new NotSupportedException();
    public FlankBonus ICO_FlankBonusClear => default;
    public Node ICO_Transform => ICO_GameObject;
    public Vector3 ICO_Position => default;
    public Vector3 ICO_Center => default;
    public Vector3 ICO_ArmyForwardCenter => default;
    public float ICO_ArmyWidth => 0;
    public bool ICO_IsRanged => false;
    public int ICO_DeployRow => 0;
    public int ICO_DeployCol => 0;
    public IAbilitySoldierQuery ICO_Commander => throw new NotSupportedException();
    public Node ICO_Commander_Transform => ICO_GameObject;
    public Node ICO_CommanderTargetPoint => ICO_GameObject;
    public Node ICO_Commander_PresentationFocusPoint => ICO_GameObject;
    /// <summary>
    /// A new empty list at each read, so adding to it has no effect on the fighter.
    /// </summary>
    public List<Soldier> ICO_Soldiers => [];
    public Node ICO_RandomSoldierTargetPoint => ICO_GameObject;
    public bool ICO_LogCombat => false;
    public bool ICO_ImmuneToStun => false;
    public bool ICO_ImmuneToDebuff => false;
    public string ICO_RaceId => "";
    public string ICO_TroopRaceId => "";
    public UnitType ICO_TroopUnitType => default;
    public int ICO_TroopStar => 1;
    public string ICO_UnitId => "";
    public UnitClass ICO_HeroUnitClass => default;
    public int ICO_GetAbilityLevel(string abilityName) => 1;
    public void ICO_PlaySoundLowPriority(string soundName) { }
    public void ICO_PlaySoundMedPriority(string soundName) { }
    public void ICO_PlaySoundHighPriority(string soundName) { }
    public void ICO_PlayGetHitSound() { }
    public void ICO_AddBuffText(string inText) { }
    /// <summary>
    /// Reflected damage is dropped, so a fighter's hit points do not show it.
    /// </summary>
    public void ICO_ApplyReflectionDamage(ICombatObject reflector, int damage, string fxName) { }
    public void ICO_AddBuffIndicatorIcon(UICombatBuffInfo info) { }
    public void ICO_RemoveBuffIndicatorIcon(int buffId, AbilityBuffStat abilityBuffStat) { }
}
