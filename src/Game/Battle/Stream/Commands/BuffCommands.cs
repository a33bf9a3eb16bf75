/*
 * Puts buffs on armies, takes them off and switches their proc payloads. Two places hold a buff:
 * the army's stats, changed through Army, and BuffManager, whose Buff object is activated or
 * disabled beside them. In a live battle a buff command waits for the manager to know the buff; in
 * playback the command creates that entry itself. Cleanse and purge go to the manager alone.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel;

/// <summary>The stats take the buff whether the buff manager knows it or not; it only would not show.</summary>
public sealed class CommandArmyTakeBuff(int armyId, int buffId, int attackerId, string abilityName, string behaviorName, int abilityLevel)
    : CommandBase(COMBAT_COMMAND_ARMY_TAKE_BUFF, armyId)
{
    /// <summary>
    /// An absent buff or attacker id becomes -1, so it can't be mistaken for a recorded 0.
    /// </summary>
    public static CommandArmyTakeBuff Read(int armyId, CombatCommandArmyTakeBuff record) => new(armyId,
        record.buffIdSpecified ? record.buffId : -1,
        record.attackerIdSpecified ? record.attackerId : -1,
        record.abilityName, record.behaviorName, record.abilityLevel);

    /// <summary>
    /// False keeps this command at the head of the queue, and everything behind it waits too.
    /// CommandRunner asks again each frame until 0.5 seconds have passed: a buff created at 10.0
    /// and still unknown to the manager runs with a warning once the clock is beyond 10.5. Playback
    /// never waits, since Process adds the buff there.
    /// </summary>
    public override bool CheckPreconditions()
    {
        if (CombatMgr.IsPlayback || Army is not { } army) return true;
        if (army.IsAlive) return BuffManager.Instance.CheckBuffExist(buffId);
        Log.Info("Ignoring prerequisite check because target army is dead.");
        return true;
    }

    public override void Process()
    {
        if (Army is not { } army) return;
        army.ApplyBuff(buffId, attackerId, abilityName, behaviorName, abilityLevel);
        // Must come before GetBuff below, or a replayed buff would not be found and OnActivate
        // would be skipped.
        if (CombatMgr.IsPlayback) Recreate(army);
        BuffManager.Instance.GetBuff(buffId)?.OnActivate();
    }

    protected override CombatCommandBody SerializeBody() => new()
    {
        cmdArmyTakeBuff = new()
        {
            buffId = buffId,
            attackerId = attackerId,
            abilityName = abilityName,
            behaviorName = behaviorName,
            abilityLevel = abilityLevel,
        },
    };

    /// <summary>
    /// Without a caster no Buff is built, though the stats have already changed. An unknown ability
    /// name is replaced by an empty AbilityData.
    /// </summary>
    void Recreate(Army army)
    {
        if (CombatObjMgr.Instance.GetCalcAttacker(attackerId) is not { } caster) return;
        var ability = AbilityData.GetAbilityData(abilityName) ?? new();
        var behavior = AbilityDataBehavior.GetAbilityDataBehavior(behaviorName);
        BuffManager.Instance.AddRecorded(Buff.Recorded(buffId, abilityLevel, ability, behavior, caster, army));
    }
}

public sealed class CommandArmyRemoveBuff(int armyId, int buffId) : CommandBase(COMBAT_COMMAND_ARMY_REMOVE_BUFF, armyId)
{
    /// <summary>
    /// With no army, neither the stats nor the Buff object is touched; with one, a buff unknown to
    /// the manager still leaves the stats.
    /// </summary>
    public override void Process()
    {
        if (Army is not { } army) return;
        army.RemoveBuff(buffId);
        BuffManager.Instance.GetBuff(buffId)?.OnDisable();
    }

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyRemoveBuff = new() { buffId = buffId } };
}

public sealed class CommandArmyEnableProcPayload(int armyId, int buffId) : CommandBase(COMBAT_COMMAND_ARMY_ENABLE_PROCPAYLOAD, armyId)
{
    public override void Process()
    {
        // The army serves only as a gate here: its absence stops the switch, which itself acts on
        // the Buff object.
        if (Army is not null) BuffManager.Instance.GetBuff(buffId)?.EnableProcPayload();
    }

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyEnableProcPayload = new() { buffId = buffId } };
}

public sealed class CommandArmyDisableProcPayload(int armyId, int buffId) : CommandBase(COMBAT_COMMAND_ARMY_DISABLE_PROCPAYLOAD, armyId)
{
    public override void Process()
    {
        if (Army is not null) BuffManager.Instance.GetBuff(buffId)?.DisableProcPayload();
    }

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyDisableProcPayload = new() { buffId = buffId } };
}

public sealed class CommandArmyTakeCleanse(int armyId, AbilityPayloadBehaviorType cleanseType)
    : CommandBase(COMBAT_COMMAND_TAKE_CLEANSE, armyId)
{
    /// <summary>
    /// Passes the id straight on, without looking up the army.
    /// </summary>
    public override void Process() => BuffManager.Instance.RemoveDebuffsFrom(ArmyId, cleanseType);
}

public sealed class CommandArmyTakePurge(int armyId, AbilityPayloadBehaviorType purgeType)
    : CommandBase(COMBAT_COMMAND_TAKE_PURGE, armyId)
{
    public override void Process() => BuffManager.Instance.RemoveBuffsFrom(ArmyId, purgeType);
}
