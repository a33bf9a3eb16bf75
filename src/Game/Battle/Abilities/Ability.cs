/*
 * Drives the life of one ability: whether it may fire, what a firing costs, and how it ends. Start
 * takes the cost, raises the firing number, creates the waiting payloads and, if there is one,
 * starts the presentation; Execute then releases the presentation's hold and activates the
 * payloads. Cancel may come at any point and drops what still waits. m_isRunning is true from
 * Start to Execute or Cancel, and effects, readiness and Execute itself depend on it. StartPassive
 * goes the whole way in one call, without presentation or pending ids.
 */
using static net.quarnel.proto.AbilityBehaviorType;

namespace Quarnel;

/// <summary>
/// One fighter's ability in a battle. A firing has two moments: <see cref="Start"/> pays and makes the payloads,
/// <see cref="Execute"/> lets them go when the caster's blow falls. Passive abilities do both at once.
/// </summary>
public partial class Ability : IFXAnimControlOwner
{
    const float TACTIC_POINT_DISTANCE = 20;

    protected readonly ICombatObject m_myArmy;
    protected ICombatObject? m_target;
    protected float m_startTime;
    protected bool m_isCancelled, m_isRunning, m_aiHold;

    readonly AbilityPresentationBase? m_presentation;
    readonly Node? m_tacticPoint;
    IAbilitySoldierQuery? m_commander;
    /// <summary>
    /// Raised by one for each firing and given to its payloads, so that UpdateTargetsHit can ignore
    /// hits reported for an earlier firing.
    /// </summary>
    int m_firingSequence;
    /// <summary>
    /// Taken when a basic attack starts, copied to the payloads when they are activated, and then
    /// reset.
    /// </summary>
    FlankBonus m_flankBonus;

    public Ability(string name, int level, ICombatObject owner)
    {
        Name = name;
        Level = level;
        m_myArmy = owner;
        // An unknown name gives default data instead of null, so the rest of the class reads
        // AbilityData without a null check.
        AbilityData = AbilityData.GetAbilityData(name) ?? new();
        owner.ICO_OnDeath += OnDeathEvent;
        owner.ICO_OnEndCombat += OnAbortEvent;
        if (AbilityData.HasPresentation && owner.ICO_Team is Team.TEAM_FRIEND or Team.TEAM_ENEMY)
        {
            var pack = AbilityData.FXPack ?? new();
            m_presentation = new AbilityPresentationEnemy(this, owner, pack.m_presentationTime,
                pack.m_presentationHorizontalOffset);
        }
        if (IsPlaceable && AbilityData.TacticPoint != "") m_tacticPoint = CreateTacticPoint();
    }

    public AbilityData AbilityData { get; }
    public string Name { get; }
    public int Level { get; }
    /// <summary>Whether the latest firing had a presentation.</summary>
    public bool RunPresentation { get; private set; }
    public bool AiHasTarget { get; set; }

    /// <summary>
    /// A placeable ability counts as passive too: Start refuses it, and StartPassive is the way to
    /// fire it.
    /// </summary>
    public bool IsPassive => AbilityData.BehaviorType is ABT_Passive or ABT_Placeable;
    public bool IsPlaceable => AbilityData.BehaviorType == ABT_Placeable;
    /// <summary>At its level it reaches the cells beside its army.</summary>
    public bool IsDeployAbility =>
        AbilityData.Payloads.Exists(payload => payload.IsDeployPayload() && payload.CheckLevel(Level));

    public int GetAbilityLevel(IAbilitySoldierQuery? soldier) => Level;

    /// <summary>
    /// Energy is compared with &gt;=, so 5 held are enough for a cost of 5. The presentation is
    /// asked as well because the picture may outlast the blow, when m_isRunning is already false.
    /// </summary>
    public virtual bool IsReady()
    {
        var hasEnergy = CombatMgr.Instance.GetCurrentEnergy(m_myArmy.ICO_Team) >= AbilityData.EnergyCost;
        return CooldownReady() && hasEnergy && !m_isRunning && PresentationFinished();
    }

    public virtual bool IsDone() => !m_aiHold && !m_isRunning;

    /// <summary>Keeps it from being done between the decision to fire and the command that starts it.</summary>
    public void AiBegin() => m_aiHold = true;

    public void AiEnd() => m_aiHold = false;

    public bool RequiresTimebaseControl() => AbilityData.HasPresentation && !TVMgr.Instance.TvIsSyncing;

    /// <summary>
    /// RunPresentation becomes true only in Start, and only if m_presentation exists; that is what
    /// the ! relies on here and in Update and Execute.
    /// </summary>
    public bool PresentationFinished() => !RunPresentation || !m_presentation!.IsRunning();

    /// <summary>
    /// Returns true only when a firing began. A non-commander, a passive ability or a missing
    /// required target goes through Refuse, which also cancels a firing under way; a start while
    /// the ability still runs or its picture still shows just gives false, before anything is paid.
    /// </summary>
    public virtual bool Start(IAbilitySoldierQuery commander, ICombatObject? target)
    {
        m_aiHold = false;
        if (!commander.IASQ_IsCommander)
            return Refuse("Attempt to start Ability with a non-commander soldier.  Start aborted.");
        if (IsPassive) return RefusePassive();
        if (target is null && AbilityData.RequiresTarget)
            return Refuse($"Attempt to fire ability {AbilityData.Name} which requires a target with a null target.  Ability.Start() aborted.");
        m_commander = commander;
        m_target = target;
        if (m_isRunning || !PresentationFinished()) return false;

        var isBasicAttack = AbilityData.IsBasicAttack;
        RemoveEnergyCost();
        if (isBasicAttack) RemoveHealthCost();
        // Has to precede CreatePayloads, since the payloads take the new firing number.
        BeginFiring();
        m_targetedArmies.Clear();
        PlaySound(AbilityData.SoundPackData.CastSound);
        if (isBasicAttack) m_flankBonus = m_myArmy.ICO_FlankBonusClear;
        // Left-over ids would be activated together with the new ones by Execute.
        if (m_pendingPayloads.Count > 0)
        {
            Log.Warn("Attempt to Start Ability with pending payloads.");
            CancelPendingPayloads();
        }
        CreatePayloads();
        RunPresentation = m_presentation is not null && !TVMgr.Instance.TvIsSyncing;
        // Reads the targets of the pending payloads, so CreatePayloads must have run.
        if (RunPresentation) m_presentation!.Start(GetPreCalculatedTargets());
        return true;
    }

    public virtual void StartPassive(ICombatObject? target, IAbilitySoldierQuery commander)
    {
        if (!IsPassive)
        {
            Log.Warn($"Attempt to fire non-passive ability {AbilityData.Name} with StartPassive().  "
                + "Use Start() for non-passives.  StartPassive() call ignored.");
            return;
        }
        RemoveEnergyCost();
        RemoveHealthCost();
        m_aiHold = false;
        m_commander = commander;
        m_target = target;
        BeginFiring();
        // The ids are activated at once and not kept, so a later Cancel does not remove these
        // payloads. A payload that does not fire at this level gives null and is skipped.
        foreach (var payloadData in AbilityData.Payloads)
        {
            if (RegisterPayload(new(Level, payloadData), isProc: false) is { } id)
                AbilityManager.Instance.ActivatePayload(id);
        }
        m_isRunning = false;
    }

    public virtual void Update()
    {
        if (RunPresentation) m_presentation!.Update();
    }

    public virtual void Execute()
    {
        if (!m_isRunning || m_isCancelled || QUtility.IsNull(m_myArmy)) return;
        if (QUtility.IsNull(m_commander) || !m_commander.IASQ_IsCommander)
        {
            Log.Error("Attempt to execute ability with a non-commander soldier or null soldier.  Execute aborted.");
            Cancel();
            return;
        }
        m_isRunning = false;
        ShakeAt(AbilityFXPack.ScreenShakePoint.Execute);
        // Either way OnPresentationFinish is called once: the presentation calls it itself after
        // it has released the clock.
        if (RunPresentation) m_presentation!.OnAbilityExecute();
        else OnPresentationFinish();
        ActivatePendingPayloads();
        // Only after the payloads have copied it; otherwise they would get no bonus.
        m_flankBonus = FlankBonus.FLANK_BONUS_NONE;
        PlaySound(AbilityData.SoundPackData.ExecuteSound);
    }

    /// <summary>Neither ends a presentation nor resets the cooldown.</summary>
    public virtual bool Cancel()
    {
        // Both flags are set before CancelFX raises its event, so listeners find the ability
        // already stopped.
        m_isCancelled = true;
        m_isRunning = false;
        m_aiHold = false;
        m_energyTag = NO_RESERVATION;
        CancelFX();
        CancelPendingPayloads();
        RestoreEnergyCost();
        return true;
    }

    /// <summary>Takes the presentation off the screen and leaves the battle's clock as it is.</summary>
    public void CancelPresentation()
    {
        if (!PresentationFinished()) m_presentation!.Cancel();
    }

    /// <summary>For a caster whose blow will not fall: ends the presentation and lets the battle go on.</summary>
    public void AbortPresentation() => m_presentation?.Abort();

    /// <summary>
    /// Lets the next active ability in the queue fire. Basic attacks, spells and traps never stand in it.
    /// </summary>
    public void OnPresentationFinish()
    {
        var isQueued = m_myArmy is Army { IsSpellUnit: false } army && army.ActiveAbility == this;
        if (isQueued) CombatMgr.Instance.OnActiveAbilityStartComplete(m_myArmy.ICO_Id);
    }

    protected bool RefusePassive() =>
        Refuse($"Attempt to fire passive ability {AbilityData.Name} with Start().  Use StartPassive() for passives.  Start() call ignored");

    protected bool Refuse(string warning)
    {
        Log.Warn(warning);
        Cancel();
        return false;
    }

    void BeginFiring()
    {
        m_startTime = CombatTimebase.Instance.TotalTime;
        m_isCancelled = false;
        m_isRunning = true;
        m_firingSequence++;
        InitializeCooldown();
    }

    void PlaySound(string sound)
    {
        if (sound != "") m_myArmy.ICO_PlaySoundHighPriority(sound);
    }

    Node? CreateTacticPoint()
    {
        if (BuiltIn.Load<Node>(AbilityData.TacticPoint) is not { } template)
        {
            Log.Warn($"Unable to create ability deploy point {AbilityData.TacticPoint}.  Resource not found.");
            return null;
        }
        // Under the battle's root, so that it leaves with the battle.
        var point = template.Copy(CombatMgr.Root);
        var commander = m_myArmy.ICO_Commander_Transform;
        // With the commander at (5, 0, 0) and Forward (0, 0, 1) the point stands at (5, 0, 20).
        point.Position = commander.Position + commander.Forward * TACTIC_POINT_DISTANCE;
        if (point.Get<IDeployTactPoint>() is { } marker)
        {
            marker.OwnerArmy = m_myArmy;
            marker.OwnerAbility = this;
        }
        // An enemy's point is still created and given to its payloads, but it is inactive.
        if (m_myArmy.ICO_Team == Team.TEAM_ENEMY) point.Active = false;
        return point;
    }

    void OnDeathEvent(ICombatObject publisher) => Cancel();

    void OnAbortEvent() => Cancel();
}
