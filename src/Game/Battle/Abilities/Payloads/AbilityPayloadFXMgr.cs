/*
 * ProcessTargets takes the present targets, starts an effect under the commander of each living
 * newcomer and stops the effects of those who are missing. A container ends by absence, by its
 * army's death or by Shutdown, whichever comes first. Stopped containers stay listed until
 * Shutdown, which is why an army that returns gets no second effect.
 */
namespace Quarnel;

/// <summary>
/// Keeps a persistent payload's effect on each army for as long as it stays among the targets; once for each army.
/// </summary>
public sealed class AbilityPayloadFXMgr(Node? fxObj)
{
    sealed class FXContainer
    {
        readonly PlayedFX m_fx;
        bool m_active = true;

        public FXContainer(ICombatObject target, Node fxObj)
        {
            Target = target;
            target.ICO_OnDeath += OnTargetDeath;
            var commander = target.ICO_Commander_Transform;
            m_fx = PlayedFX.Under(commander, fxObj, commander.Layer);
            if (!m_fx.IsPlaying) Log.Error("Unable to create FX " + fxObj.Name);
        }

        public ICombatObject Target { get; }

        public void Stop()
        {
            // Absent armies are stopped again at each call, so only the first stop may unsubscribe
            // and end the effect.
            if (!m_active) return;
            Target.ICO_OnDeath -= OnTargetDeath;
            m_active = false;
            m_fx.End();
        }

        void OnTargetDeath(ICombatObject publisher) => Stop();
    }

    readonly List<FXContainer> m_fxList = [];

    public void ProcessTargets(List<ICombatObject> targets)
    {
        if (fxObj == null) return;
        foreach (var target in targets)
        {
            if (!QUtility.IsNull(target) && target.ICO_IsAlive && !IsInFXList(target)) m_fxList.Add(new(target, fxObj));
        }
        foreach (var container in m_fxList)
        {
            if (!targets.Contains(container.Target)) container.Stop();
        }
    }

    public bool IsInFXList(ICombatObject target)
    {
        foreach (var container in m_fxList)
        {
            // Compares ids and counts stopped containers too.
            if (container.Target.ICO_Id == target.ICO_Id) return true;
        }
        return false;
    }

    public void Shutdown()
    {
        foreach (var container in m_fxList) container.Stop();
        m_fxList.Clear();
    }
}
