/*
 * Start asks for one shot for each target: a commander's goes to CombatMgr as a command, a
 * soldier's straight to OnProjectileFired. That method looks up both ends by id, and Fire makes
 * the effect, launches it and lists it. The trajectory calls ProjectileHit with the projectile's
 * index, which marks it complete. Update watches the list and ends the delivery once nothing is
 * left in the air.
 */
namespace Quarnel;

/// <summary>Flies one projectile to each target and is done when the last has landed, or is lost.</summary>
public sealed class AbilityPayloadDeliveryProjectile(PayloadInfo info) : AbilityPayloadDelivery(info)
{
    sealed class PayloadProjectileData(PlayedFX fx, ICombatObject target)
    {
        public readonly PlayedFX m_fx = fx;
        public readonly ICombatObject m_target = target;
        public bool m_complete;
    }

    // A projectile's id is its place in here.
    readonly List<PayloadProjectileData> m_projectiles = [];
    /// <summary>
    /// Taken from the latest projectile made, for the hit effect, which is played after the
    /// projectile has been stopped.
    /// </summary>
    int m_projectileRenderLayer;

    public override void Start(List<ICombatObject> targets)
    {
        // In a replay the recorded command may come before the caster's blow.
        if (m_active) return;
        // Without targets no shot will ever make the delivery active, so Update could not end it;
        // it has to be done at once.
        m_isDone = targets.Count == 0;
        var initiatorId = (m_info.Initiator ?? m_info.Owner).ICO_Id;
        foreach (var target in targets)
        {
            if (AbilityPayloadIdMgr.IsCommanderId(m_info.PayloadId))
                CombatMgr.Instance.FireProjectile(m_info.Owner.ICO_Id, m_info.PayloadId, initiatorId, target.ICO_Id);
            else if (AbilityPayloadIdMgr.IsSoldierId(m_info.PayloadId)) OnProjectileFired(initiatorId, target.ICO_Id);
        }
    }

    public override void Update()
    {
        // Until the first shot the list is empty and would pass as complete, so m_active has to be
        // tested as well.
        if (!m_active || !ProjectilesComplete()) return;
        m_active = false;
        m_isDone = true;
    }

    public override void BreakOff()
    {
        foreach (var projectile in m_projectiles)
            if (!projectile.m_complete) projectile.m_fx.Stop();
    }

    public override void OnProjectileFired(int initiatorId, int targetId)
    {
        // Whatever goes wrong from here on, the next update finds nothing in the air and lets the payload act.
        m_active = true;
        var target = CombatObjMgr.Instance.GetArmy(targetId);
        var initiator = CombatObjMgr.Instance.GetCalcAttacker(initiatorId);
        var data = m_info.PayloadData;
        if (target == null || QUtility.IsNull(initiator))
            Log.Error("Invalid target id or initiator id in OnProjectilefired().");
        else if (data.FXPack?.m_projectile is { } template) Fire(template, initiator, target);
        else Log.Warn($"Attempt to create Ability Projectile with no projectile specified. Payload: {data.Name}");
    }

    /// <summary>
    /// True for an empty list. An effect that no longer plays counts as lost, so it cannot hold up
    /// the payload.
    /// </summary>
    public bool ProjectilesComplete() =>
        m_projectiles.TrueForAll(static projectile => projectile.m_complete || !projectile.m_fx.IsPlaying);

    void Fire(Node template, ICombatObject initiator, ICombatObject target)
    {
        var data = m_info.PayloadData;
        PlayLaunchSound(data.SoundPack.ProjLaunchSound);
        var aim = m_info.IsCommander
            ? target.ICO_CommanderTargetPoint.Position
            : Projectiles.SoldierAim(data, initiator, target);
        var fx = Projectiles.Create(template, m_info.Soldier, LaunchPoint(initiator), aim);
        // One that could not be made is not listed, so nobody waits for it.
        if (fx.Node is not { } projectile) return;
        m_projectileRenderLayer = projectile.Layer;
        // The index is the count before the Add, which is the place the new entry takes: with two
        // listed, the third flies as 2. Entries must therefore never be removed or reordered while
        // projectiles fly.
        if (Projectiles.Launch(projectile, data, aim, target.ICO_CommanderTargetPoint, ProjectileHit, m_projectiles.Count))
            m_projectiles.Add(new(fx, target));
        else fx.Stop();
    }

    Vector3 LaunchPoint(ICombatObject initiator)
    {
        // A chained shot leaves from the body of the army that passes it on, not from its
        // commander's launch point.
        if (!m_info.IsCommander) return m_info.Soldier.IASQ_LaunchPoint;
        return m_info.IsChained ? initiator.ICO_CommanderTargetPoint.Position : initiator.ICO_Commander.IASQ_LaunchPoint;
    }

    void ProjectileHit(Vector3 location, int index)
    {
        var projectile = m_projectiles[index];
        var target = projectile.m_target;
        // Set before the target is tested, so that a target that has vanished still lets the
        // delivery finish.
        projectile.m_complete = true;
        projectile.m_fx.Stop();
        if (QUtility.IsNull(target))
        {
            Log.Warn("Projectile Hit call with invalid projectile or target data.");
            return;
        }
        var data = m_info.PayloadData;
        // A commander's hit is shown where the target stands now; a soldier's at the aim fixed at
        // launch, scatter included.
        var place = m_info.IsCommander ? target.ICO_CommanderTargetPoint.Position : location;
        PlayedFX.At(place, data.FXPack?.m_projectileHitFX, m_projectileRenderLayer);
        PlayHitSound(target, data.SoundPack.ProjHitSound);
    }

    void PlayLaunchSound(string sound)
    {
        if (sound == "") return;
        if (m_info.IsCommander) m_info.Owner.ICO_PlaySoundHighPriority(sound);
        else m_info.Owner.ICO_PlaySoundLowPriority(sound);
    }

    void PlayHitSound(ICombatObject target, string sound)
    {
        if (sound == "") return;
        if (!m_info.IsCommander) target.ICO_PlaySoundLowPriority(sound);
        else if (m_info.AbilityData.IsBasicAttack) target.ICO_PlaySoundMedPriority(sound);
        else target.ICO_PlaySoundHighPriority(sound);
    }
}
