/*
 * Reuses Ability's flags and data for a soldier that only shows the attack: Start takes no cost,
 * sets no cooldown and makes no payloads. Execute plays the sound and, for a ranged ability, sends
 * off a projectile, whose landing calls ProjectileHit. One projectile is tracked at a time. After
 * DestroySelf the payload data is gone, and the methods that need it show nothing more.
 */
namespace Quarnel;

/// <summary>
/// A soldier's share of its army's basic attack: sounds, a projectile and a flash. Only the commander's does harm.
/// </summary>
public sealed class AbilitySoldier : Ability
{
    readonly Action<Vector3, int> m_onProjectileHit;
    IAbilitySoldierQuery? m_soldier;
    AbilityDataPayload? m_payloadData;
    int m_projectileRenderLayer;
    PlayedFX m_projectile;

    public AbilitySoldier(string name, int level, ICombatObject owner) : base(name, level, owner)
    {
        // Only the first payload supplies the projectile, sounds and flash; default data stands in
        // if there is none.
        m_payloadData = AbilityData.Payloads.FirstOrDefault() ?? new();
        // One delegate kept for all launches, instead of a new one at each.
        m_onProjectileHit = ProjectileHit;
    }

    /// <summary>
    /// Energy and cooldown are not checked for a soldier; Start itself gives false while an attack
    /// is running.
    /// </summary>
    public override bool IsReady() => true;

    public override bool Start(IAbilitySoldierQuery soldier, ICombatObject? target)
    {
        m_aiHold = false;
        if (soldier.IASQ_IsCommander) return Refuse("Attempt to start soldier ability with a commander.  Start aborted.");
        if (IsPassive) return RefusePassive();
        if (target is null && AbilityData.RequiresTarget)
        {
            // Cancelled without a warning, unlike in the base class.
            Cancel();
            return false;
        }
        m_soldier = soldier;
        m_target = target;
        if (m_isRunning) return false;
        m_startTime = CombatTimebase.Instance.TotalTime;
        m_isCancelled = false;
        m_isRunning = true;
        PlaySound(m_myArmy, AbilityData.SoundPackData.CastSound);
        return true;
    }

    public override void StartPassive(ICombatObject? target, IAbilitySoldierQuery commander)
    {
        m_isRunning = false;
        Log.Error("Attempt to run a passive ability as a SoldierAbility.  This is not supported.");
    }

    /// <summary>
    /// Start never sets RunPresentation here, so there is no presentation to advance.
    /// </summary>
    public override void Update() { }

    public override void Execute()
    {
        m_isRunning = false;
        if (m_isCancelled) return;
        if (AbilityData.BehaviorType == AbilityBehaviorType.ABT_Ranged) FireProjectile();
        PlaySound(m_myArmy, AbilityData.SoundPackData.ExecuteSound);
    }

    public void FireProjectile()
    {
        // m_projectile holds one projectile, so an earlier one still in flight is stopped before
        // it is replaced.
        m_projectile.Stop();
        if (QUtility.IsNull(m_target) || QUtility.IsNull(m_soldier) || m_payloadData is not { } payload)
        {
            Log.Info("Invalid target or soldier in Soldier.FireProjectile().");
            return;
        }
        if (!m_target.ICO_IsAlive) return;
        if (payload.FXPack?.m_projectile is not { } template)
        {
            Log.Warn($"Attempt to create Ability Projectile with no projectile specified.  Ability: {AbilityData.Name}");
            return;
        }
        PlaySound(m_myArmy, payload.SoundPack.ProjLaunchSound);
        var aim = Projectiles.SoldierAim(payload, m_myArmy, m_target);
        m_projectile = Projectiles.Create(template, m_soldier, m_soldier.IASQ_LaunchPoint, aim);
        if (m_projectile.Node is not { } projectile) return;
        // Kept because ProjectileHit stops the projectile before it plays the hit effect on the
        // same layer.
        m_projectileRenderLayer = projectile.Layer;
        // Without a launch no hit would come to stop the projectile.
        if (!Projectiles.Launch(projectile, payload, aim, m_target.ICO_RandomSoldierTargetPoint, m_onProjectileHit, 0))
            m_projectile.Stop();
    }

    public void ProjectileHit(Vector3 location, int index)
    {
        if (m_payloadData is not { } payload) return;
        // If the projectile has already been stopped, effect and sound are left out, but the flash
        // below still plays for an army.
        if (m_projectile.IsPlaying)
        {
            m_projectile.Stop();
            PlayedFX.At(location, payload.FXPack?.m_projectileHitFX, m_projectileRenderLayer);
            if (!QUtility.IsNull(m_target)) PlaySound(m_target, payload.SoundPack.ProjHitSound);
        }
        (m_target as Army).OrNone()?.PlayHitFlashFX(payload, location, m_myArmy.ICO_Element);
    }

    /// <summary>The flash of a blow at arm's length.</summary>
    public void PlayHitFX()
    {
        if (QUtility.IsNull(m_soldier) || m_soldier.IASQ_Transform == null || m_payloadData is null) return;
        if ((m_target as Army).OrNone() is { ICO_IsAlive: true } army)
            army.PlayHitFlashFX(m_payloadData, m_soldier.IASQ_Transform.Position, m_myArmy.ICO_Element);
    }

    public List<Node>? GetPreAllocateFXs()
    {
        // Null means that DestroySelf has run; a payload without a projectile gives an empty list.
        if (m_payloadData is null) return null;
        return m_payloadData.FXPack?.m_projectile is { } projectile ? [projectile] : [];
    }

    public void DestroySelf()
    {
        m_soldier = null;
        m_payloadData = null;
        m_projectile.Stop();
    }

    static void PlaySound(ICombatObject at, string sound)
    {
        if (sound != "") at.ICO_PlaySoundLowPriority(sound);
    }
}
