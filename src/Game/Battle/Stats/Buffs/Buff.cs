/*
 * Runs one buff from its start trigger to its removal. Execute and Update ask the start trigger
 * through CheckTrigger; Activate then posts TakeBuff, and Disable posts RemoveBuff when the time
 * is up, the trigger says so or the target dies. OnActivate, OnDepleted and OnDisable are the
 * answers that show the buff, hide it and finish it. A second trigger arms an extra payload, which
 * is fired at once or kept for GetProcPayload. The constructor subscribes to events, so a buff
 * that is dropped needs StopListening.
 */
using static net.quarnel.proto.AbilityBuffTriggerAction;
using static net.quarnel.proto.AbilityBuffTriggerType;

namespace Quarnel;

/// <summary>
/// One buff or debuff on one fighter. It only decides when: the stat changes when the commands that it posts are run.
/// </summary>
public sealed partial class Buff
{
    /// <summary>
    /// Given to recorded buffs in place of a payload id. Their effects pack is looked up from the
    /// behavior data instead.
    /// </summary>
    const int NO_PAYLOAD = -1;

    readonly AbilityData m_abilityData;
    readonly AbilityDataBehavior m_behaviorData;
    readonly int m_sequenceNumber;
    readonly ICombatObject m_initiator;
    readonly ICombatObject m_target;
    readonly BuffTrigger m_trigger;
    readonly BuffTrigger m_procTrigger;
    readonly float m_buffDuration;
    bool m_targetIsDead;
    /// <summary>
    /// Bridges the time between posting RemoveBuff and OnDisable, during which Active is still
    /// true.
    /// </summary>
    bool m_removalPosted;
    /// <summary>
    /// Set by EnableProcPayload and cleared by DisableProcPayload, for payloads that wait for an
    /// attack instead of firing directly.
    /// </summary>
    bool m_payloadReady;
    float m_activeTime;

    /// <summary>
    /// The id is asked from the manager under the initiator, not the target. If the payload cannot
    /// be found, m_fxPack stays null and PlayFX leaves the figures untinted.
    /// </summary>
    public Buff(int sequenceNumber, int abilityLevel, AbilityData abilityData, AbilityDataBehavior behaviorData, int payloadId,
        ICombatObject initiator, ICombatObject target)
        : this(BuffManager.Instance.GetId(initiator), sequenceNumber, abilityLevel, abilityData, behaviorData, payloadId, initiator, target)
    {
        m_fxPack = AbilityManager.Instance.GetPayload(payloadId)?.IPQ_Data.FXPack;
    }

    Buff(int id, int sequenceNumber, int abilityLevel, AbilityData abilityData, AbilityDataBehavior behaviorData, int payloadId,
        ICombatObject initiator, ICombatObject target)
    {
        Id = id;
        PayloadId = payloadId;
        AbilityLevel = abilityLevel;
        m_sequenceNumber = sequenceNumber;
        m_abilityData = abilityData;
        m_behaviorData = behaviorData;
        m_initiator = initiator;
        m_target = target;

        var text = behaviorData.BuffTriggerParamString;
        // The parameters of both triggers are computed once, from the target's stats at this
        // moment, while the duration below uses the initiator's. Later changes of those stats do
        // not alter them.
        m_trigger = BuffTrigger.CreateTrigger(behaviorData.BuffTrigger, initiator, target, payloadId,
            behaviorData.GetBuffTriggerParamFloat(abilityLevel, target.ICO_Stats), text, isRetriggerable: false);
        m_procTrigger = BuffTrigger.CreateTrigger(behaviorData.ProcTrigger, initiator, target, payloadId,
            behaviorData.GetProcTriggerParam(abilityLevel, target.ICO_Stats), text, behaviorData.ProcRetriggerable);

        m_buffFxData = AbilityDataBehaviorFXPack.GetBuffFxData(behaviorData.BuffFxName);
        m_buffDuration = behaviorData.GetBuffDuration(abilityLevel, initiator.ICO_Stats);
        // Subscribed before any manager has accepted the buff, which is why even a rejected one
        // needs StopListening.
        target.ICO_OnDeath += OnTargetDeath;
    }

    public int Id { get; }
    public int PayloadId { get; }
    public int AbilityLevel { get; }
    /// <summary>
    /// Tells BuffManager to drop the buff after its next Update.
    /// </summary>
    public bool Done { get; private set; }

    /// <summary>From the posting of its command to the running of the one that removes it.</summary>
    public bool Active { get; private set; }

    public ICombatObject Target => m_target;
    public int TargetId => m_target.ICO_Id;
    public AbilityBuffStat BuffStatType => m_behaviorData.BuffStat;
    public AbilityDamageType DamageType => m_behaviorData.DamageType;
    public bool IsBuff => m_behaviorData.IsBuff;
    public bool IsDeBuff => m_behaviorData.IsDeBuff;
    public bool AllowCleanseOrPurge => m_behaviorData.AllowCleanseOrPurge;
    /// <summary>
    /// Without this check a buff that has no such trigger would keep arming its payload, because
    /// CreateTrigger answers both values with a stub that is always on.
    /// </summary>
    public bool HasProcTrigger => m_behaviorData.ProcTrigger is not (ABTT_Invalid or ABTT_None);

    /// <summary>The buff of a recorded command. It is on already, and other commands will arm and end it.</summary>
    public static Buff Recorded(int id, int abilityLevel, AbilityData abilityData, AbilityDataBehavior behaviorData,
        ICombatObject initiator, ICombatObject target) => new(id, 0, abilityLevel, abilityData, behaviorData, NO_PAYLOAD, initiator, target)
    {
        Active = true,
        m_targetIsDead = !target.ICO_IsAlive,
        m_fxPack = AbilityDataPayload.FindWith(behaviorData)?.FXPack,
    };

    /// <summary>
    /// Called once at registration. A buff without a condition posts its command right here, and a
    /// behavior that is no buff is marked Done so that the manager drops it.
    /// </summary>
    public void Execute()
    {
        if (m_behaviorData.IsBuffType)
        {
            CheckTrigger();
            return;
        }
        Log.Error("Attempt to Execute a non-buff ability behavior as a buff.");
        Done = true;
        StopListening();
    }

    public void Update()
    {
        if (m_targetIsDead || Done) return;
        // The trigger looks at the present state first, so that CheckTrigger does not judge by the
        // previous frame.
        m_trigger.Update();
        CheckTrigger();
        if (!Active) return;

        if (HasProcTrigger) CheckProcTrigger();
        if (m_behaviorData.IsBuffPersistent) return;
        // Time runs only while the buff is active, and a persistent buff never gets here. With a
        // duration of 3 and frames of 0.5, the sixth active update posts the removal.
        m_activeTime += CombatTimebase.Instance.DeltaTime;
        if (m_activeTime >= m_buffDuration) Disable();
    }

    public void Disable()
    {
        // Once is enough, and a game that stands still would add a command to the stream in each frame.
        if (!Active || m_removalPosted) return;
        m_removalPosted = true;
        CombatMgr.Instance.RemoveBuff(TargetId, Id);
    }

    /// <summary>The stat has taken it.</summary>
    public void OnActivate()
    {
        if (m_targetIsDead) return;
        PlayFX();
        SetIndicatorIcon();
    }

    /// <summary>The stat has let it go.</summary>
    public void OnDisable()
    {
        StopFX();
        RemoveIndicatorIcon();
        Done = true;
        // Until this point Active stays true, even though the removal was posted earlier.
        Active = false;
        StopListening();
    }

    /// <summary>A shield is used up: it no longer shows, but lasts its time.</summary>
    public void OnDepleted()
    {
        StopFX();
        RemoveIndicatorIcon();
    }

    /// <summary>
    /// Takes back each subscription made by the constructor and the triggers. It may run twice, as
    /// when Reset meets a buff that is already finished, because removing an absent handler does
    /// nothing.
    /// </summary>
    public void StopListening()
    {
        m_trigger.OnComplete();
        m_procTrigger.OnComplete();
        m_target.ICO_OnDeath -= OnTargetDeath;
    }

    /// <summary>
    /// A direct-fire payload goes off here and its trigger starts over at once. Other kinds stay
    /// ready until an attack fetches them through GetProcPayload, and their trigger is reset only
    /// in DisableProcPayload.
    /// </summary>
    public void EnableProcPayload()
    {
        if (m_behaviorData.PayloadAction != AbilityPayloadAction.ABPA_DirectFire)
        {
            m_payloadReady = true;
            return;
        }
        FireProcPayload();
        ResetProcTrigger();
    }

    public void DisableProcPayload()
    {
        m_payloadReady = false;
        ResetProcTrigger();
    }

    /// <summary>Asked by each attack of the fighter that carries the buff. An answer uses the payload up.</summary>
    public AbilityDataPayload? GetProcPayload(AbilityPayloadAction type)
    {
        if (!Active) return null;
        // This posts the arming command when the trigger holds. The flag tested below is set by
        // EnableProcPayload, not by the check itself.
        CheckProcTrigger();
        if (!m_payloadReady || type != m_behaviorData.PayloadAction)
        {
            // The attack goes without the payload, so a trigger that works by chance may draw
            // again for the next one.
            if (HasProcTrigger) m_procTrigger.Rearm();
            return null;
        }
        // The flag is cleared through a command as well, so that using the payload goes the same
        // way as arming it.
        CombatMgr.Instance.DisableProcPayload(m_initiator.ICO_Id, Id);
        return m_behaviorData.ProcPayload;
    }

    void CheckTrigger()
    {
        if (m_targetIsDead) return;
        switch (m_behaviorData.BuffTrigger, m_behaviorData.BuffTriggerAction)
        {
            case (ABTT_Invalid, _):
                Disable();
                break;
            case (ABTT_None, _):
                Activate();
                break;
            case (_, ABTA_Enable):
                // Once switched on, the buff no longer depends on this trigger and ends by time,
                // death or removal.
                if (!Active && m_trigger.TriggerActive()) Activate();
                break;
            case (_, ABTA_Disable):
                // Here the trigger ends the buff, which is on for as long as the condition does
                // not hold. With ABTT_OnExitTargetRadius it lasts while the carrier stays inside
                // the circle.
                if (m_trigger.TriggerActive()) Disable();
                else Activate();
                break;
        }
    }

    void Activate()
    {
        if (Active) return;
        // Set before the command has run, or each following frame would post TakeBuff again.
        Active = true;
        CombatMgr.Instance.TakeBuff(TargetId, Id, m_initiator.ICO_Id, m_abilityData.Name, m_behaviorData.Name, AbilityLevel);
    }

    void OnTargetDeath(ICombatObject target)
    {
        // Stops Update and CheckTrigger from now on, so the removal has to be posted here and
        // cannot wait for the duration.
        m_targetIsDead = true;
        Disable();
    }

    void CheckProcTrigger()
    {
        m_procTrigger.Update();
        if (!HasProcTrigger || !m_procTrigger.TriggerActive()) return;
        CombatMgr.Instance.EnableProcPayload(m_initiator.ICO_Id, Id);
        // Keeps the trigger from posting the same command again until ResetProcTrigger enables it.
        m_procTrigger.Disable();
    }

    void ResetProcTrigger()
    {
        if (!HasProcTrigger) return;
        // Reset also marks the trigger as used. One that is not retriggerable stays silent
        // afterwards, although Enable follows.
        m_procTrigger.Reset();
        m_procTrigger.Enable();
    }

    void FireProcPayload()
    {
        // The level is read when the payload fires and may differ from the AbilityLevel that the
        // buff was made with. Without data, or if the level does not pass, nothing is fired.
        var level = m_initiator.ICO_GetAbilityLevel(m_abilityData.Name);
        if (m_behaviorData.ProcPayload is not { } data || !data.CheckLevel(level)) return;

        var payload = AbilityPayload.CreateForCommander(m_sequenceNumber, null, level, m_abilityData, data, m_initiator,
            m_initiator.ICO_Commander, m_target, null, true);
        // Registered first, because ActivatePayload is given only the id.
        AbilityManager.Instance.RegisterPayload(payload);
        AbilityManager.Instance.ActivatePayload(payload.GetId());
    }
}
