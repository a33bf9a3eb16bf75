/*
 * Lets a lone node act as a combatant, so that abilities can be cast without an army behind them.
 * Most answers are fixed: its place is its node, its width 0, its soldiers none. A derived bot
 * calls InitialCombatObj for its stats, sets m_id, and then registers as an attacker. It steps its
 * wait with WaitingStep and ends a firing with CallOff, which also releases the clock.
 */
namespace Quarnel;

/// <summary>
/// A caster that is no army. It is its own commander, and every point that an ability asks for is its own place.
/// </summary>
public abstract class BaseAbilityBot : Component, ICombatTimebaseOwner, ICombatObject, IAbilitySoldierQuery
{
    protected const int NO_ID = -1;

    [Authored] protected Team m_team = Team.TEAM_FRIEND;
    /// <summary>
    /// Stays NO_ID until a derived class sets it, and RegisterAsAttacker does nothing until then.
    /// </summary>
    protected int m_id = NO_ID;
    /// <summary>
    /// Null until InitialCombatObj has run, so ICO_Stats must not be used before it.
    /// </summary>
    protected ArmyStats m_armyStats = null!;
    protected ArmyStatsCombat? m_combatStats;
    /// <summary>
    /// Made on the first frame. Sounds asked for earlier are silently dropped.
    /// </summary>
    AbilityBotSoundObject? m_soundObject;

    /// <summary>
    /// Raised by ICO_RegisterCrit, and the one event here that keeps its subscribers.
    /// </summary>
    public event Action? ICO_OnCrit;

    // A bot never dies, and nobody watches what it fires.
    public event Action<ICombatObject>? ICO_OnDeath { add { } remove { } }
    /// <summary>
    /// The empty accessors satisfy the interface and store no handler, so subscribing has no
    /// effect.
    /// </summary>
    public event Action? ICO_OnEndCombat { add { } remove { } }
    public event Action? ICO_OnBasicAbilityFired { add { } remove { } }
    public event Action<string>? ICO_OnActiveAbilityFired { add { } remove { } }
    public event Action? ICO_OnActiveAbilityExecuted { add { } remove { } }

    public int DeployRow { get; set; }
    public int DeployColumn { get; set; }

    public int ICTO_Id => m_id;
    public Team ICTO_Team => m_team;

    public int ICO_Id => m_id;
    public Team ICO_Team => m_team;
    public string ICO_Name => Node.Name;
    public ArmyStats ICO_Stats => m_armyStats;
    /// <summary>A trap's bot has none: its army counts.</summary>
    public ArmyStatsCombat ICO_CombatStats => m_combatStats!;
    /// <summary>
    /// Nothing here fills it, so code that walks the soldiers finds none.
    /// </summary>
    public List<Soldier> ICO_Soldiers { get; } = [];
    /// <summary>
    /// The bot answers as its own commander, through the IASQ_ members below.
    /// </summary>
    public IAbilitySoldierQuery ICO_Commander => this;
    public int ICO_DeployRow => DeployRow;
    public int ICO_DeployCol => DeployColumn;

    public Node ICO_GameObject => Node;
    public Node ICO_Transform => Node;
    public Node ICO_Commander_Transform => Node;
    public Node ICO_CommanderTargetPoint => Node;
    public Node ICO_Commander_PresentationFocusPoint => Node;
    public Node ICO_RandomSoldierTargetPoint => Node;
    public Vector3 ICO_Position => Node.Position;
    public Vector3 ICO_Center => Node.Position;
    public Vector3 ICO_ArmyForwardCenter => Node.Position;
    /// <summary>
    /// A bot is a point. Whoever divides by the width must allow for 0.
    /// </summary>
    public float ICO_ArmyWidth => 0;

    /// <summary>
    /// Fixed, so an ability that checks whether its caster lives is not stopped by the bot.
    /// </summary>
    public bool ICO_IsAlive => true;
    public bool ICO_IsRanged => true;
    public bool ICO_IsHidden => false;
    public bool ICO_LogCombat => false;
    public bool ICO_ImmuneToStun => false;
    public bool ICO_ImmuneToDebuff => false;
    public int ICO_LastAttacker => NO_ID;
    /// <summary>
    /// A new, blank record at each call, so whatever is written to it is lost.
    /// </summary>
    public AbilityData ICO_LastAttackData => new();
    public FlankBonus ICO_FlankBonusClear => FlankBonus.FLANK_BONUS_NONE;

    public virtual string ICO_UnitId => "";
    public virtual Element ICO_Element => Element.NULL;
    public string ICO_RaceId => "";
    public string ICO_TroopRaceId => "";
    public UnitType ICO_TroopUnitType => UnitType.UNIT_NONE;
    /// <summary>
    /// The lowest troop star and no unit type, since no troop stands behind the bot.
    /// </summary>
    public int ICO_TroopStar => 1;
    public UnitClass ICO_HeroUnitClass => UnitClass.UC_NONE;

    public bool IASQ_IsCommander => true;
    public Node IASQ_GameObject => Node;
    public Node IASQ_Transform => Node;
    public Node IASQ_TargetPoint => Node;
    public Node IASQ_CoreCastPoint => Node;
    public Node IASQ_AbilityCast01 => Node;
    /// <summary>
    /// The cast points answer with the node though HasCastPoint02 to HasCastPoint05 say no. Code
    /// that skips the check still gets a usable place.
    /// </summary>
    public Node IASQ_CastPoint01 => Node;
    public Node IASQ_CastPoint02 => Node;
    public Node IASQ_CastPoint03 => Node;
    public Node IASQ_CastPoint04 => Node;
    public Node IASQ_CastPoint05 => Node;
    public Node IASQ_PresentationFocusPoint => Node;
    public Vector3 IASQ_LaunchPoint => Node.Position;
    public bool HasAbilityCastPoint01 => false;
    public bool HasCastPoint02 => false;
    public bool HasCastPoint03 => false;
    public bool HasCastPoint04 => false;
    public bool HasCastPoint05 => false;

    /// <summary>
    /// Level 1 whatever the name. A bot whose abilities have levels must override this.
    /// </summary>
    public virtual int ICO_GetAbilityLevel(string abilityName) => 1;

    public void ICO_RegisterCrit() => ICO_OnCrit?.Invoke();

    public void ICO_PlaySoundHighPriority(string soundName) => m_soundObject.OrNone()?.PlayRandom(soundName, loop: false);

    /// <summary>
    /// Treated just like high priority, while low priority sounds are not played at all.
    /// </summary>
    public void ICO_PlaySoundMedPriority(string soundName) => ICO_PlaySoundHighPriority(soundName);

    public void ICO_PlaySoundLowPriority(string soundName) { }

    public void ICO_PlayGetHitSound() { }

    public void ICO_AddBuffText(string inText) { }

    public void ICO_ApplyReflectionDamage(ICombatObject reflector, int damage, string fxName) { }

    public void ICO_AddBuffIndicatorIcon(UICombatBuffInfo info) { }

    public void ICO_RemoveBuffIndicatorIcon(int buffId, AbilityBuffStat abilityBuffStat) { }

    protected void InitialCombatObj()
    {
        // Makes both sets of stats anew, so calling it again discards whatever the old ones had
        // gathered.
        m_armyStats = new();
        m_combatStats = new(this);
    }

    protected void RegisterAsAttacker()
    {
        // An id is required, so this may be called at any time, as from OnEnabled before there is
        // one.
        if (m_id != NO_ID) CombatObjMgr.Instance.AddAttacker(m_id, this);
    }

    /// <summary>Calls off a firing that is under way, and gives back the battle's clock.</summary>
    protected void CallOff(Ability? ability)
    {
        // A finished ability is left alone. One still running is cancelled first, and then its
        // presentation is broken off.
        if (ability is not null && !ability.IsDone())
        {
            ability.Cancel();
            ability.AbortPresentation();
        }
        // Only the owner releases the clock, so calling off a bot that never fired does not take
        // it from another. InstanceValid keeps this from reaching for a clock that is gone.
        if (CombatTimebase.InstanceValid && CombatTimebase.Instance.IsOwner(this)) CombatTimebase.Instance.ReleaseOwn(this);
    }

    /// <summary>
    /// A presentation holds the battle's clock until the blow, so the wait for that blow cannot run on it.
    /// </summary>
    protected static float WaitingStep(Ability ability) =>
        ability.RunPresentation ? Clock.Delta : CombatTimebase.Instance.DeltaTime;

    protected override void OnFirstFrame() => m_soundObject = Node.GetOrAdd<AbilityBotSoundObject>();
}
