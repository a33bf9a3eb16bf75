using static net.quarnel.proto.AbilityPayloadAction;

namespace Quarnel;

// The payloads of a firing. They belong to the ability manager; the ability keeps their ids until it lets them go.
public partial class Ability
{
    sealed record PayloadEntry(int level, AbilityDataPayload payloadData);

    readonly List<int> m_pendingPayloads = [];
    readonly HashSet<int> m_targetedArmies = [];
    readonly List<Buff> m_ownBuffs = [];
    readonly List<PayloadEntry> m_replacements = [], m_augmentations = [];

    public void CancelPendingPayloads()
    {
        // In a quick replay the next order may overtake the blow, and the recorded arrow still looks for its payload.
        if (!CombatMgr.IsPlayback)
            foreach (var id in m_pendingPayloads) AbilityManager.Instance.RemovePayload(id);
        m_pendingPayloads.Clear();
    }

    /// <summary>Whom the waiting payloads are going to reach. An army may be there more than once.</summary>
    public List<ICombatObject> GetPreCalculatedTargets()
    {
        var targets = new List<ICombatObject>();
        foreach (var id in m_pendingPayloads)
        {
            if (AbilityManager.Instance.GetPayload(id) is { } payload)
                targets.AddRange(payload.IPQ_GetPrecalculatedTargets(null));
            else Log.Warn($"Ability {AbilityData.Name}: Attempt to calculate targets on payload that is not registered.");
        }
        return targets;
    }

    /// <summary>Whom the caster should face instead of the army that it fights.</summary>
    public ICombatObject? GetOverrideTarget()
    {
        if (!m_isRunning)
        {
            Log.Error("Attempt to get ability override target while ability is not running.  No target returned.");
            return null;
        }
        foreach (var id in m_pendingPayloads)
        {
            if (AbilityManager.Instance.GetPayload(id) is not { IPQ_Data.FaceTarget: true } payload) continue;
            if (payload.IPQ_GetPrecalculatedTargets(null) is [var first, ..]) return first;
        }
        return null;
    }

    public void UpdateTargetsHit(int sequenceNumber, HashSet<int> targets)
    {
        if (IsPassive || sequenceNumber != m_firingSequence) return;
        var added = 0;
        foreach (var id in targets)
        {
            if (m_targetedArmies.Add(id)) added++;
        }
        if (added > 0) CombatMgr.Instance.OnActiveAbilityHit(m_myArmy.ICO_Id, AbilityData.Name, added);
    }

    void CreatePayloads()
    {
        CollectProcs();
        foreach (var entry in m_replacements) AddPending(entry, isProc: true);
        if (m_replacements.Count == 0)
        {
            foreach (var payloadData in AbilityData.Payloads) AddPending(new(Level, payloadData), isProc: false);
        }
        foreach (var entry in m_augmentations) AddPending(entry, isProc: true);
    }

    /// <summary>Asking a buff for its payload uses it up.</summary>
    void CollectProcs()
    {
        var isBasicAttack = AbilityData.IsBasicAttack;
        var replace = isBasicAttack ? ABPA_ReplaceDefault : ABPA_ReplaceActive;
        var augment = isBasicAttack ? ABPA_AugmentDefault : ABPA_AugmentActive;
        m_replacements.Clear();
        m_augmentations.Clear();
        BuffManager.Instance.GetBuffsOnTarget(m_myArmy.ICO_Id, m_ownBuffs);
        foreach (var buff in m_ownBuffs)
        {
            if (buff.GetProcPayload(replace) is { } instead) m_replacements.Add(new(buff.AbilityLevel, instead));
            if (buff.GetProcPayload(augment) is { } besides) m_augmentations.Add(new(buff.AbilityLevel, besides));
        }
        m_ownBuffs.Clear();
    }

    void AddPending(PayloadEntry entry, bool isProc)
    {
        if (RegisterPayload(entry, isProc) is { } id) m_pendingPayloads.Add(id);
    }

    /// <summary>Null for a payload that does not fire at its level.</summary>
    int? RegisterPayload(PayloadEntry entry, bool isProc)
    {
        if (!entry.payloadData.CheckLevel(entry.level)) return null;
        var payload = AbilityPayload.CreateForCommander(m_firingSequence, this, entry.level, AbilityData,
            entry.payloadData, m_myArmy, m_commander!, m_target, m_tacticPoint, isProc);
        AbilityManager.Instance.RegisterPayload(payload);
        return payload.GetId();
    }

    void ActivatePendingPayloads()
    {
        var manager = AbilityManager.Instance;
        for (var i = 0; i < m_pendingPayloads.Count; i++)
        {
            if (manager.GetPayload(m_pendingPayloads[i]) is not { } payload) continue;
            payload.IPQ_FlankBonus = m_flankBonus;
            manager.ActivatePayload(payload.IPQ_Id);
        }
        m_pendingPayloads.Clear();
    }
}
