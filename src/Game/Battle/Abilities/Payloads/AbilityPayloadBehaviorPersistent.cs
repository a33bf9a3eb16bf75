/*
 * The clock lies idle until the first Execute on a commander's payload sets m_active; from then on
 * Update adds combat time and marks the behaviour done once the persist time is reached, unless
 * the design persists for ever. Execute compares the targets of each tick with the list of those
 * already reached, which is how an aura tells a newcomer from one that stayed.
 */
namespace Quarnel;

/// <summary>
/// Acts at every tick until its time, counted from the first, is over. An aura gives its buff once for each stay.
/// </summary>
public sealed class AbilityPayloadBehaviorPersistent(PayloadInfo info, AbilityDataBehavior behaviorData, bool isProc)
    : AbilityPayloadBehavior(info, behaviorData, isProc)
{
    readonly float m_persistTime = info.PayloadData.GetPersistTime(info.AbilityLevel, info.Owner.ICO_Stats);
    readonly List<ICombatObject> m_executedTargets = [];
    float m_time;
    bool m_active;

    bool IsAura => m_info.PayloadData.Type == AbilityPayloadType.APT_PersistentAura;

    public override void Update()
    {
        if (m_active) m_time += CombatTimebase.Instance.DeltaTime;
        // A persist time of zero is over at the first Update, even before any tick.
        if (!m_info.PayloadData.IsInfinitePersist && m_time >= m_persistTime) m_done = true;
    }

    public override void Execute(List<ICombatObject> targets, Vector3 location, Vector3 attackDirection)
    {
        if (!m_info.IsCommander) return;
        m_active = true;
        // Must come before the test for newcomers: an army that left and came back is forgotten
        // here, and so gets its buff again.
        if (IsAura) ScrubExecuteList(targets);
        var tickSound = m_info.PayloadData.SoundPack.TickSound;
        foreach (var target in targets)
        {
            if (!IsAlive(target)) continue;
            var isNew = !m_executedTargets.Contains(target);
            if (m_behaviorData.IsDamageType) ApplyDamage(target, location, attackDirection);
            else if (m_behaviorData.IsBuffType && (isNew || !IsAura)) ApplyBuff(target);
            if (tickSound != "") target.ICO_PlaySoundHighPriority(tickSound);
            if (isNew) m_executedTargets.Add(target);
        }
    }

    void ScrubExecuteList(List<ICombatObject> targets)
    {
        for (var i = m_executedTargets.Count - 1; i >= 0; i--)
        {
            if (!targets.Contains(m_executedTargets[i])) m_executedTargets.RemoveAt(i);
        }
    }
}
