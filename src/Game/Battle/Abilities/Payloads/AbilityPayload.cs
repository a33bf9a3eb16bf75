/*
 * Runs a payload from firing to completion. Execute picks targets and starts the delivery; Update
 * then advances targeter, delivery and behaviours, and ticks at intervals once the delivery is
 * done. The first tick also fires the chained payload, handing over the armies targeted so far and
 * a starting point. IsDone tells when to stop, and OnComplete raises the closing events and shuts
 * down the effects. Execute must come before Update, since it starts the delivery.
 */
namespace Quarnel;

/// <summary>
/// One firing of one payload. Its targeter says whom, its delivery when, its behaviours what;
/// once delivered it ticks until all three are done.
/// </summary>
public sealed partial class AbilityPayload : IAbilityPayloadQuery
{
    readonly PayloadInfo m_info;
    readonly Ability? m_parent;
    readonly AbilityPayloadTargeter m_targeter;
    readonly AbilityPayloadDelivery m_delivery;
    readonly List<AbilityPayloadBehavior> m_behaviors;
    readonly AbilityPayloadFXMgr m_fxMgr;
    readonly float m_tickTime;
    readonly int? m_chainedPayloadId;
    /// <summary>
    /// Counts from creation until the first tick, so a projectile's flight time is included.
    /// </summary>
    float m_timeSinceLastTick;
    bool m_isFirstTick = true, m_deliveryDone, m_targeterDoneNotified, m_chainedPayloadFired;
    ICombatObject? m_firstTarget;

    public event Action? IPQ_onPayloadEnd, IPQ_onTargetInactive;

    public bool Activated { get; set; }

    public bool IsCommanderPayload => m_info.IsCommander;

    public int IPQ_Id => m_info.PayloadId;
    public Vector3 IPQ_TargetPoint => m_targeter.GetCurrentTargetLocation();
    public float IPQ_targetRadius => m_targeter.TargetRadius;
    public AbilityDataPayload IPQ_Data => m_info.PayloadData;
    public FlankBonus IPQ_FlankBonus { set => SetFlankBonus(value); }

    /// <summary>
    /// Looked up by id at each use, since the manager owns the payload and may no longer have it;
    /// null then, and also without a chain.
    /// </summary>
    IAbilityPayloadQuery? Chained => m_chainedPayloadId is { } id ? AbilityManager.Instance.GetPayload(id) : null;

    public int GetId() => m_info.PayloadId;

    public void Execute()
    {
        if (IsCommanderPayload) PlayExecuteFX();
        var targets = m_targeter.GetTargets();
        // Kept from this first selection only; it later serves as initiator of the chained
        // payload.
        if (targets.Count > 0) m_firstTarget = targets[0];
        m_delivery.Start(targets);
        // A delivery that is done at once ticks here, without waiting for the tick time.
        if (m_delivery.IsDone()) Tick(targets);
    }

    public void Update()
    {
        // While the owner or initiator is off the field everything stands still, the tick timer
        // included.
        if (!IsOnField(m_info.Owner) || !IsOnField(m_info.Initiator)) return;
        m_timeSinceLastTick += CombatTimebase.Instance.DeltaTime;
        m_targeter.Update();
        m_delivery.Update();
        foreach (var behavior in m_behaviors) behavior.Update();
        if (m_delivery.IsDone())
        {
            // Runs once, in the first update that finds the delivery done, even if Execute has
            // already ticked.
            if (!m_deliveryDone) m_targeter.FireFX();
            m_deliveryDone = true;
            var hasWork = !m_targeter.IsDone() || !BehaviorsDone();
            // With a tick time of 1, a flight of 1.5 ticks on landing, while one of 0.4 waits
            // until the timer passes 1.
            if (hasWork && m_timeSinceLastTick > m_tickTime) Tick(m_targeter.GetTargets());
        }
        if (m_targeter.IsDone()) NotifyTargeterDone();
    }

    public bool IsDone()
    {
        // Overrides the rest: the payload ends even with its delivery under way or behaviours
        // unfinished.
        if (m_info.PayloadData.DestroyOnOwnerDeath && !m_info.Owner.ICO_IsAlive) return true;
        return m_delivery.IsDone() && m_targeter.IsDone() && BehaviorsDone();
    }

    public void OnComplete()
    {
        m_targeter.OnComplete();
        // Makes sure that listeners hear of the inactive target before the payload's end, if
        // Update has not told them already.
        NotifyTargeterDone();
        IPQ_onPayloadEnd?.Invoke();
        m_fxMgr.Shutdown();
    }

    public void BreakOff() => m_delivery.BreakOff();

    /// <summary>Nobody else would ever fire the links that wait for this one.</summary>
    public void DropUnfiredChain()
    {
        if (!m_chainedPayloadFired && m_chainedPayloadId is { } id) AbilityManager.Instance.RemovePayload(id);
    }

    public void IPQ_OnProjectileFired(int initiatorId, int targetId) => m_delivery.OnProjectileFired(initiatorId, targetId);

    public void IPQ_SetTargetedArmies(HashSet<int> targetedArmies)
    {
        // Copies the ids, so later changes to the caller's set do not reach this payload. Passing
        // this payload's own set would empty it.
        m_info.TargetedArmies.Clear();
        m_info.TargetedArmies.UnionWith(targetedArmies);
    }

    /// <summary>
    /// With null, Update does nothing until an initiator is set again.
    /// </summary>
    public void IPQ_SetDeliveryInitiator(ICombatObject? initiator) => m_info.Initiator = initiator;

    public void IPQ_SetFirstTargetHit(ICombatObject? target) => m_info.FirstTarget = target;

    public void IPQ_SetIsChained(bool state) => m_info.IsChained = state;

    /// <summary>
    /// Lists this payload's expected targets, then those of the links behind it. The id set grows
    /// along the way: if the first link finds 3 and 5, the second is told {3, 5}; if that finds 8,
    /// the third is told {3, 5, 8}. A payload left out of the presentation adds no targets, but its
    /// chain is still followed.
    /// </summary>
    public List<ICombatObject> IPQ_GetPrecalculatedTargets(HashSet<int>? chainedTargets)
    {
        List<ICombatObject> targets = m_info.PayloadData.IncludeInPresentation() ? [.. m_targeter.GetPreCalculatedTargets()] : [];
        if (Chained is not { } next) return targets;
        chainedTargets ??= [];
        foreach (var target in targets) chainedTargets.Add(target.ICO_Id);
        next.IPQ_SetTargetedArmies(chainedTargets);
        targets.AddRange(next.IPQ_GetPrecalculatedTargets(chainedTargets));
        return targets;
    }

    void Tick(List<ICombatObject> targets)
    {
        var isSkipped = m_isFirstTick && m_info.PayloadData.SkipFirstTick;
        // Cleared even when the tick is skipped, so only one tick is ever left out. The chain
        // fires on a skipped tick too.
        m_isFirstTick = false;
        if (!isSkipped) Apply(targets);
        FireChainedBehavior();
        // Time beyond the tick time is dropped, not carried over: with 0.5 and frames of 0.2,
        // ticks come every 0.6.
        m_timeSinceLastTick = 0;
    }

    void Apply(List<ICombatObject> targets)
    {
        foreach (var behavior in m_behaviors)
            behavior.Execute(targets, m_targeter.GetCurrentTargetLocation(), m_targeter.GetAttackDirection());
        if (m_info.PayloadData.Type == AbilityPayloadType.APT_Persistent) m_fxMgr.ProcessTargets(targets);
        m_parent?.UpdateTargetsHit(m_info.SequenceNumber, m_info.TargetedArmies);
        // Comes last, after the behaviours and effects have used the targets.
        m_targeter.ClearTargets();
    }

    void FireChainedBehavior()
    {
        if (m_chainedPayloadFired) return;
        // Set before the lookup, so a missing link is warned of once and not tried again on later
        // ticks.
        m_chainedPayloadFired = true;
        if (m_chainedPayloadId is not { } id) return;
        if (Chained is not { } next)
        {
            Log.Warn($"Unable to find chained payload {m_info.PayloadData.ChainedPayloadName} {id}");
            return;
        }
        next.IPQ_SetTargetedArmies(m_info.TargetedArmies);
        // Without a target at execution, the next link starts from the primary target, or failing
        // that from the owner. All of these values must be in place before ActivatePayload.
        next.IPQ_SetDeliveryInitiator(m_firstTarget ?? m_info.PrimaryTarget ?? m_info.Owner);
        next.IPQ_SetFirstTargetHit(m_info.FirstTarget);
        next.IPQ_SetIsChained(true);
        AbilityManager.Instance.ActivatePayload(id);
        if (AbilityManager.DebugEnabled)
            Log.Info($"({m_info.Owner.ICO_Id}) Executing Ability {m_info.AbilityData.Name} chained payload {m_info.PayloadData.Name}");
    }

    void SetFlankBonus(FlankBonus state)
    {
        foreach (var behavior in m_behaviors) behavior.FlankBonus = state;
    }

    /// <summary>
    /// True without behaviours, so such a payload ends with its delivery and targeter.
    /// </summary>
    bool BehaviorsDone() => m_behaviors.TrueForAll(static behavior => behavior.IsDone());

    void NotifyTargeterDone()
    {
        if (m_targeterDoneNotified) return;
        m_targeterDoneNotified = true;
        IPQ_onTargetInactive?.Invoke();
    }

    void PlayExecuteFX()
    {
        if (m_info.PayloadData.FXPack?.m_executeFX is { } effect)
            PlayedFX.At(m_info.Soldier.IASQ_LaunchPoint, effect, m_info.RenderLayer);
    }

    static bool IsOnField(ICombatObject? fighter) => !QUtility.IsNull(fighter) && fighter.ICO_Commander_Transform != null;
}
