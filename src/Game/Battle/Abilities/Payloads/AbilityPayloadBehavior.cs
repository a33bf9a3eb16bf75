using static net.quarnel.proto.AbilityBuffStat;

namespace Quarnel;

/// <summary>
/// What a payload does to its targets at a tick. Damage leaves it as a command, with the roll for a critical hit
/// already made, so that a replay repeats it.
/// </summary>
public abstract class AbilityPayloadBehavior(PayloadInfo info, AbilityDataBehavior behaviorData, bool isProc)
{
    protected readonly PayloadInfo m_info = info;
    protected readonly AbilityDataBehavior m_behaviorData = behaviorData;
    protected bool m_done;

    public FlankBonus FlankBonus { get; set; }

    public virtual void Update() { }

    public abstract void Execute(List<ICombatObject> targets, Vector3 location, Vector3 attackDirection);

    /// <summary>One that is done still acts if its payload ticks again, as a wave does.</summary>
    public bool IsDone() => m_done;

    protected static bool IsAlive(ICombatObject target) => !QUtility.IsNull(target) && target.ICO_IsAlive;

    protected void ApplyDamage(ICombatObject target, Vector3 location, Vector3 attackDirection)
    {
        var shouldCrit = CombatCalculator.CalculateCriticalChance(m_info.Owner, target) > Rand.Int(0, 100);
        CombatMgr.Instance.TakeDamage(target.ICO_Id, m_info, m_behaviorData.Name, attackDirection, location,
            shouldCrit, FlankBonus, isProc);
        if (shouldCrit && !QUtility.IsNull(m_info.Owner)) m_info.Owner.ICO_RegisterCrit();
        if (m_info.PayloadData.FirstTargetMitigation) m_info.FirstTarget ??= target;
    }

    protected void ApplyBuff(ICombatObject target)
    {
        if (!BuffManager.Instance.Enable) return;       // the fight is over, and this was still on its way
        if (target.ICO_ImmuneToStun && m_behaviorData.BuffStat == ABU_Stun) ShowImmunity(target, ABU_Stun);
        else if (target.ICO_ImmuneToDebuff && m_behaviorData.IsDeBuff) ShowImmunity(target, ABU_ImmuneToDebuff);
        else BuffManager.Instance.AddBuff(BuffOn(target));
    }

    Buff BuffOn(ICombatObject target) =>
        new(m_info.SequenceNumber, m_info.AbilityLevel, m_info.AbilityData, m_behaviorData, m_info.PayloadId,
            m_info.Owner, target);

    static void ShowImmunity(ICombatObject target, AbilityBuffStat stat) =>
        target.ICO_AddBuffText(AbilityDataBehaviorFXPack.GetBuffIndicatorIcon(stat, isNegative: true));
}

/// <summary>Stands in for a behaviour whose design is unusable.</summary>
public sealed class AbilityPayloadBehaviorStub : AbilityPayloadBehavior
{
    public AbilityPayloadBehaviorStub(PayloadInfo info, AbilityDataBehavior behaviorData, bool isProc)
        : base(info, behaviorData, isProc) => m_done = true;

    public override void Execute(List<ICombatObject> targets, Vector3 location, Vector3 attackDirection) { }
}

public sealed class AbilityPayloadBehaviorFireOnce(PayloadInfo info, AbilityDataBehavior behaviorData, bool isProc)
    : AbilityPayloadBehavior(info, behaviorData, isProc)
{
    public override void Execute(List<ICombatObject> targets, Vector3 location, Vector3 attackDirection)
    {
        m_done = true;
        if (!m_info.IsCommander) return;
        foreach (var target in targets)
        {
            if (!IsAlive(target)) continue;
            if (m_behaviorData.IsDamageType) ApplyDamage(target, location, attackDirection);
            else if (m_behaviorData.IsBuffType) ApplyBuff(target);
            else if (m_behaviorData.IsCleanseType) CombatMgr.Instance.TakeCleanse(target.ICO_Id, m_behaviorData.Type);
            else if (m_behaviorData.IsPurgeType) CombatMgr.Instance.TakePurge(target.ICO_Id, m_behaviorData.Type);
        }
    }
}
