/*
 * Applies hits, life steal and reflected damage to armies. A damage command carries the ids, names
 * and flags of the hit; Process hands them to the army's ApplyDamage, plays the hit effect and
 * reports the resulting hit points to CombatMgr with its own sequence number, so that the two can
 * be matched. Life steal carries its amount ready made, and a reflection needs both armies to be
 * present when it runs.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel;

/// <summary>Carries what went into a hit or heal, never what came of it: that is worked out whenever it runs.</summary>
public sealed class CommandArmyTakeDamage(int armyId, int attackerId, int initiatorId, int firstTargetId, string abilityName,
    string payloadName, string behaviorName, Vector3 attackDirection, Vector3 attackLocation, bool critIfAllowed,
    FlankBonus flankBonus, bool isProc, int abilityLevel) : CommandBase(COMBAT_COMMAND_ARMY_TAKE_DAMAGE, armyId)
{
    /// <summary>The hit points that it took or gave, once it has run. A battle records them as its value check.</summary>
    public int CheckValue { get; private set; }

    /// <summary>
    /// Ids and ability level that the record lacks become -1, which keeps them apart from a
    /// recorded 0.
    /// </summary>
    public static CommandArmyTakeDamage Read(int armyId, CombatCommandArmyTakeDamage record) => new(armyId,
        record.attackerIdSpecified ? record.attackerId : -1,
        record.initiatorIdSpecified ? record.initiatorId : -1,
        record.firstTargetIdSpecified ? record.firstTargetId : -1,
        record.abilityName, record.payloadName, record.behaviorName,
        DeserializeVector3(record.attackDirection), DeserializeVector3(record.attackLocation),
        record.critIfAllowed, record.flankBonus, record.isProc,
        record.abilityLevelSpecified ? record.abilityLevel : -1);

    public override void Process()
    {
        if (Army is { } army)
        {
            // The amount is known only here, after the army has worked it out. It stays out of
            // SerializeBody, which writes only the inputs.
            CheckValue = army.ApplyDamage(attackerId, initiatorId, firstTargetId, abilityName, payloadName, behaviorName,
                attackDirection, attackLocation, critIfAllowed, flankBonus, isProc, abilityLevel);
            PlayHitEffect(army);
        }
        // Stands outside the army check on purpose of order: a hit whose army is gone still
        // reports, with CheckValue at 0, so each run gives one check value.
        CombatMgr.Instance.PostCheckValue(Type, SequenceNum, CheckValue);
    }

    protected override CombatCommandBody SerializeBody() => new()
    {
        cmdArmyTakeDamage = new()
        {
            attackerId = attackerId,
            initiatorId = initiatorId,
            firstTargetId = firstTargetId,
            abilityName = abilityName,
            payloadName = payloadName,
            behaviorName = behaviorName,
            attackDirection = SerializeVector3(attackDirection),
            attackLocation = SerializeVector3(attackLocation),
            critIfAllowed = critIfAllowed,
            flankBonus = flankBonus,
            isProc = isProc,
            abilityLevel = abilityLevel,
        },
    };

    /// <summary>
    /// Only for show, and called after the damage is settled, so it has no part in CheckValue. A
    /// payload with no effect pack, or a pack with no soldier hit effect, plays nothing. The effect
    /// appears at the commander's target point, in the commander's layer.
    /// </summary>
    void PlayHitEffect(ICombatObject army)
    {
        if (AbilityDataPayload.GetAbilityDataPayload(payloadName).FXPack?.m_soldierHitFX.OrNone() is not { } template) return;
        var effect = PlayedFX.At(army.ICO_CommanderTargetPoint.Position, template, army.ICO_Commander_Transform.Layer);
        if (!effect.IsPlaying) Log.Warn($"CommandArmyTakeDamage - FX invalid: {template.Name}");
    }
}

public sealed class CommandArmyTakeLifeSteal(int armyId, int life) : CommandBase(COMBAT_COMMAND_ARMY_TAKE_LIFESTEAL, armyId)
{
    public override void Process() => Army?.TakeLifeSteal(life);

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyTakeLifeSteal = new() { life = life } };
}

public sealed class CommandArmyFireReflection(int armyId, int attackerId) : CommandBase(COMBAT_COMMAND_ARMY_FIRE_REFLECTION, armyId)
{
    public override void Process()
    {
        // The attacker is looked up first; if either army is missing, no reflection is fired.
        if (FindArmy(attackerId) is { } attacker) Army?.FireReflectionShield(attacker);
    }

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyFireReflection = new() { attackerId = attackerId } };
}
