/*
 * Changes the army's hit points and sets off what follows from a hit. ApplyDamage looks up the
 * attacker and the data rows, lets CombatCalculator work out the amount, applies it through Heal
 * or Wound, and has the soldiers fall to match. After damage it may post life steal and reflection
 * to CombatMgr instead of applying them on the spot. FireReflectionShield then strikes back
 * through the attacker's ApplyReflectionDamage, which posts nothing further, so two shielded
 * armies can't bounce damage for ever.
 */
namespace Quarnel;

/// <summary>Hits, heals and what shields send back. No hit kills: the controller sees the empty bar and posts the death.</summary>
public sealed partial class Army
{
    /// <summary>
    /// Scratch list that FireReflectionShield clears and refills; its content means nothing between
    /// calls.
    /// </summary>
    readonly List<AbilityDataBehavior> m_reflectionDatas = [];

    /// <summary>
    /// Heals set these two as well, so the last attacker may be a friend who healed. Reflected
    /// damage leaves them alone.
    /// </summary>
    public int ICO_LastAttacker { get; private set; }
    public AbilityData? ICO_LastAttackData { get; private set; }

    /// <summary>Answers the heal or the damage as it was worked out, however much of it fitted.</summary>
    public int ApplyDamage(int attackerId, int initiatorId, int firstTargetId, string abilityName, string payloadName, string behaviorName,
        Vector3 attackDirection, Vector3 attackLocation, bool critIfAllowed, FlankBonus flankBonus, bool isProc, int abilityLevel)
    {
        var fighters = CombatObjMgr.Instance;
        if (fighters.GetCalcAttacker(attackerId) is not { } attacker)
        {
            Log.Error($"Attempt to apply damage with null attacker id : {attackerId}.");
            return 0;
        }
        var ability = AbilityData.GetAbilityData(abilityName);
        var payload = AbilityDataPayload.GetAbilityDataPayload(payloadName);
        var behavior = AbilityDataBehavior.GetAbilityDataBehavior(behaviorName);
        // Leaves before anything has changed, so a hit that can't be resolved costs no hit points
        // and posts no commands.
        if (ability is null || payload is null || behavior is null)
        {
            // An old replay may name rows that the sheets have lost.
            Log.Error($"Army - The sheets lack a row of this hit: {abilityName}, {payloadName}, {behaviorName}.");
            return 0;
        }

        var isHeal = CombatCalculator.IsHeal(behavior);
        var absorbed = 0;
        int amount;
        if (isHeal)
        {
            amount = CombatCalculator.CalculateHeal(attacker, ability, behavior, this, critIfAllowed, flankBonus, isProc, abilityLevel);
            Heal(amount);
        }
        else
        {
            var initiator = fighters.GetArmy(initiatorId);
            // True when the hit was passed on by a teammate of this army: enemy 7 strikes army 2
            // and the effect goes on to army 3 with 2 as initiator. When 7 is the initiator
            // itself, it is false.
            var cameThroughFriend = initiator != null && initiator.ICO_Id != attacker.ICO_Id && initiator.m_team == m_team;
            var firstTarget = payload.FirstTargetMitigation ? fighters.GetArmy(firstTargetId) : null;
            var mitigates = cameThroughFriend && behavior.TransitDamageMitigation;
            amount = CombatCalculator.CalculateDamage(attacker, initiator, mitigates, firstTarget,
                ability, behavior, this, critIfAllowed, flankBonus, isProc, abilityLevel, out absorbed);
            // Must come before AdjustSoldierCount, which compares the soldiers still standing with
            // the hit points left.
            Wound(amount);
            var isFromFlank = flankBonus != FlankBonus.FLANK_BONUS_NONE;
            AdjustSoldierCount(null, payload, attackDirection, attackLocation, isFromFlank, ability.IsBasicAttack);
            if (IsTroop || attacker is Army { IsTroop: true }) PlayHitFlashFX(payload, Vector3.Zero, attacker.ICO_Element);
            // Gets the damage as worked out and not as lost: a hit of 300 on an army with 50 left
            // counts as 300 for life steal.
            PostAftermath(attacker, ability, amount);
        }
        ICO_LastAttacker = attackerId;
        ICO_LastAttackData = ability;
        // What follows is texts and hit reactions, left out while the TV catches up. A change to
        // the battle's state belongs above this line, or a synced battle would miss it.
        if (TVMgr.Instance.TvIsSyncing) return amount;

        m_texts?.ShowHit(ability, behavior, amount, absorbed, critIfAllowed && behavior.AllowCrit, flankBonus);
        // A hit that was absorbed down to 0 has shown its text by now, but makes nobody flinch;
        // neither do heals, behaviours that aren't damage, or hits on a boss.
        if (isHeal || amount < 1 || !behavior.IsDamageType || IsBoss) return amount;
        MyCommander.TakeHit();
        PlaySpecialTakeHitFXs();
        return amount;
    }

    public void TakeLifeSteal(int life)
    {
        Heal(life);
        m_texts?.ShowLifeSteal(life);
    }

    /// <summary>
    /// An unknown attacker counts as no. Both parts are cut to whole numbers before they are added,
    /// so 0.9 alone counts as nothing.
    /// </summary>
    public bool HasReflectionBuffs(int attackerId) =>
        CombatObjMgr.Instance.GetCalcAttacker(attackerId) is { } attacker
        && (int)ReflectionAgainst(attacker) + (int)m_stats.ReflectionBuffAll > 0;

    /// <summary>Sends back what its shields are worth, whatever the hit was.</summary>
    public void FireReflectionShield(ICombatObject attacker)
    {
        // The attacker's reach picks the shield, by the same test as in ReflectionAgainst; the two
        // must agree, or the effect would belong to another shield than the damage.
        var ownShield = attacker.ICO_IsRanged ? AbilityBuffStat.ABU_ReflectionShieldRanged : AbilityBuffStat.ABU_ReflectionShieldMelee;
        m_reflectionDatas.Clear();
        m_stats.GetBuffBehaviorDatas(ownShield, m_reflectionDatas);
        m_stats.GetBuffBehaviorDatas(AbilityBuffStat.ABU_ReflectionShieldAll, m_reflectionDatas);
        var damage = ReflectionAgainst(attacker) + m_stats.ReflectionBuffAll;
        if (damage <= 0) return;
        var fxName = GetReflectionFXName(m_reflectionDatas);
        // The sum is rounded, not cut: 12.4 and 3.2 make 15.6, so 16 is sent. An attacker whose id
        // is no longer found gets nothing.
        CombatObjMgr.Instance.GetCalcAttacker(attacker.ICO_Id)?.ICO_ApplyReflectionDamage(this, (int)MathF.Round(damage), fxName);
    }

    /// <summary>
    /// Takes the first shield whose effect pack names a reflection effect, so the order of the list
    /// decides. An empty answer means that no effect is played.
    /// </summary>
    public static string GetReflectionFXName(List<AbilityDataBehavior> shields)
    {
        foreach (var shield in shields)
        {
            if (string.IsNullOrEmpty(shield?.BuffFxName)) continue;
            if (AbilityDataBehaviorFXPack.GetBuffFxData(shield.BuffFxName)?.ReflectionFxName is { Length: > 0 } name) return name;
        }
        return "";
    }

    /// <summary>Costs no soldiers, and is neither stolen from nor sent back again.</summary>
    public void ApplyReflectionDamage(ICombatObject? reflector, int damage, string fxName)
    {
        if (reflector is null)
        {
            Log.Error("Attempt to apply reflection damage with null reflector.");
            return;
        }
        var taken = CombatCalculator.CalculateReflectionDamage(reflector, this, damage);
        // The soldiers catch up later: the next damaging hit counts them against the lowered hit
        // points.
        Wound(taken);
        if (taken > 0) m_texts?.ShowReflected(taken);
        if (string.IsNullOrEmpty(fxName)) return;
        FXMgr.PlayFX(fxName, reflector.ICO_CommanderTargetPoint.Position, default)?.Node.SetLayer(reflector.ICO_GameObject.Layer);
        FXMgr.PlayFX(fxName, ICO_CommanderTargetPoint.Position, default)?.Node.SetLayer(Node.Layer);
    }

    float ReflectionAgainst(ICombatObject attacker) =>
        attacker.ICO_IsRanged ? m_stats.ReflectionBuffRanged : m_stats.ReflectionBuffMelee;

    /// <summary>
    /// Adds as long because two big ints would wrap round: 2,000,000,000 + 500,000,000 would turn
    /// negative and clamp to 0. The inner Max keeps the upper bound from falling below 0, on which
    /// Clamp would throw.
    /// </summary>
    void Heal(int amount) => m_stats.CurrentHp = (int)Math.Clamp((long)m_stats.CurrentHp + amount, 0, Math.Max(MaxHp, 0));

    void Wound(int amount) => m_stats.CurrentHp = Math.Max(m_stats.CurrentHp - amount, 0);

    /// <summary>Life steal and reflection are commands of their own, which follow the hit.</summary>
    void PostAftermath(ICombatObject attacker, AbilityData ability, int damage)
    {
        var life = CombatCalculator.CalculateLifeSteal(attacker, ability, damage, this);
        // The life goes to the attacker, whereas the reflection names this army first, as the one
        // whose shield answers.
        if (life > 0) CombatMgr.Instance.TakeLifeSteal(attacker.ICO_Id, life);
        if (HasReflectionBuffs(attacker.ICO_Id)) CombatMgr.Instance.FireReflection(ArmyId, attacker.ICO_Id);
    }
}
