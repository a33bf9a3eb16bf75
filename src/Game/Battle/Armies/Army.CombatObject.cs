/*
 * Lets code that holds an ICombatObject read the army's live state and raise its events, mostly by
 * passing straight through to the army's own members. A few members do more: reading the flank
 * bonus uses it up, the commander's points fall back to the army's node, and the soldier target
 * point makes a random draw. The sound and crit methods invoke delegates and do nothing while
 * nobody listens.
 */
namespace Quarnel;

/// <summary>What abilities, buffs and the calculator see of it.</summary>
public sealed partial class Army
{
    public event Action<ICombatObject>? ICO_OnDeath;
    public event Action? ICO_OnEndCombat, ICO_OnBasicAbilityFired, ICO_OnActiveAbilityExecuted, ICO_OnCrit;
    public event Action<string>? ICO_OnActiveAbilityFired;

    public string ICO_Name => Name;
    public Node ICO_GameObject => Node;
    public int ICO_Id => ArmyId;
    public Team ICO_Team => m_team;
    public ArmyStats ICO_Stats => m_stats;
    public ArmyStatsCombat ICO_CombatStats => m_statsCombat;

    /// <summary>
    /// Reading this changes state: a second read gives FLANK_BONUS_NONE until SetTargetInfo pairs
    /// the army as a flanker again, so fetch it once and keep the value.
    /// </summary>
    public FlankBonus ICO_FlankBonusClear
    {
        get
        {
            var bonus = GetFlankBonus();
            ClearFlankBonus();
            return bonus;
        }
    }

    public Node ICO_Transform => Node;
    public Vector3 ICO_Position => Position;
    public Vector3 ICO_Center => GetCenter();
    public Vector3 ICO_ArmyForwardCenter => ForwardCenter;
    public float ICO_ArmyWidth => Width;
    public bool ICO_IsAlive => IsAlive;
    public bool ICO_IsRanged => IsRanged;
    public bool ICO_IsHidden => IsHidden;
    public int ICO_DeployRow => DeployRow;
    public int ICO_DeployCol => DeployColumn;

    /// <summary>
    /// Without a commander's query a new one is built around null on each read, so two reads must
    /// not be compared by reference.
    /// </summary>
    public IAbilitySoldierQuery ICO_Commander =>
        MyCommander.OrNone()?.CommanderAbilityQuery ?? new CommanderAbilityQuery(null, this);
    public Node ICO_Commander_Transform => MyCommander.OrNone()?.Node ?? Node;
    public Node ICO_CommanderTargetPoint => ICO_Commander.IASQ_TargetPoint ?? Node;
    public Node ICO_Commander_PresentationFocusPoint => ICO_Commander.IASQ_PresentationFocusPoint ?? Node;
    /// <summary>
    /// This is the live list, not a copy; killing a soldier while looping over it makes the
    /// enumerator throw.
    /// </summary>
    public List<Soldier> ICO_Soldiers => m_soldiers;

    /// <summary>
    /// Rather one in the front line than one behind it, and the commander only when he is alone. Only arrows that do no harm
    /// aim at it, and not every one is drawn: so the battle's own dice stay out of it.
    /// </summary>
    public Node ICO_RandomSoldierTargetPoint
    {
        get
        {
            // With 9 soldiers of whom 2 attack, the draw is among those 2; with none attacking it
            // is among the 9; with no soldiers both draws give null and the commander's point is
            // used.
            var soldier = DrawSoldier(static soldier => soldier.IsActiveAttack(), Whim.Int) ?? DrawSoldier(static _ => true, Whim.Int);
            return soldier?.SoldierAbilityQuery.IASQ_TargetPoint ?? ICO_CommanderTargetPoint;
        }
    }

    public bool ICO_LogCombat => LogCombat;
    public bool ICO_ImmuneToStun => ImmuneToStun;
    public bool ICO_ImmuneToDebuff => ImmuneToDebuff;
    public string ICO_RaceId => MyHero?.RaceInfo?.Id ?? "";
    public string ICO_TroopRaceId => TroopRace ?? "";
    public UnitType ICO_TroopUnitType => TroopUnitType;
    public int ICO_TroopStar => TroopOverrideStar;
    public string ICO_UnitId => unitKey ?? "";
    public Element ICO_Element => m_element;
    public UnitClass ICO_HeroUnitClass => MyHero.Def!.unitClass;

    public void ICO_RegisterCrit() => ICO_OnCrit?.Invoke();

    public void ICO_PlaySoundLowPriority(string soundName) => onMovementSound?.Invoke(soundName);

    public void ICO_PlaySoundMedPriority(string soundName) => onArmySound?.Invoke(soundName);

    public void ICO_PlaySoundHighPriority(string soundName) => onMagicSound?.Invoke(soundName);

    public void ICO_PlayGetHitSound() => onGetHit?.Invoke();

    public int ICO_GetAbilityLevel(string abilityName) => GetAbilityLevel(abilityName);

    /// <summary>
    /// Called on the one who struck, by the FireReflectionShield of the army that was hit; so this
    /// army is the victim here and reflector is the shield bearer.
    /// </summary>
    public void ICO_ApplyReflectionDamage(ICombatObject reflector, int damage, string fxName) =>
        ApplyReflectionDamage(reflector, damage, fxName);
}
