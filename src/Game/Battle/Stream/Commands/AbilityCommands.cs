/*
 * Runs what armies and spell bots set off: ability slots, energy payments, projectile hits and
 * spells. CommandRunner calls Process when a command reaches the head of the queue, and
 * GetReplayData later turns the recorded ones into protobuf, with SerializeBody giving the part
 * that is special to each type. Commands hold ids and names instead of objects, so each target is
 * looked up only when the command runs, and one that has gone by then is passed over.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel;

public sealed class CommandArmyAbility(int armyId, int abilitySlot) : CommandBase(COMBAT_COMMAND_ARMY_ABILITY, armyId)
{
    public override void Process() => Army?.RunAbility(abilitySlot);

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyAbility = new() { abilitySlot = abilitySlot } };
}

/// <param name="tag">Names the reservation that is paid. It is not recorded: a replay reserves nothing.</param>
public sealed class CommandArmyRemoveEnergy(int armyId, Team team, int amount, int tag)
    : CommandBase(COMBAT_COMMAND_ARMY_REMOVE_ENERGY, armyId)
{
    public static CommandArmyRemoveEnergy Read(int armyId, CombatCommandArmyRemoveEnergy record) =>
        new(armyId, record.team, record.amount, record.tag);

    /// <summary>
    /// Energy belongs to the team, so the army is not looked up and the payment goes through even
    /// if that army is gone.
    /// </summary>
    public override void Process() => CombatMgr.Instance.RemoveEnergyInternal(team, amount, tag);

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyRemoveEnergy = new() { team = team, amount = amount } };
}

public sealed class CommandArmyFireProjectile(int armyId, int payloadId, int initiatorId, int targetId)
    : CommandBase(COMBAT_COMMAND_ARMY_FIRE_PROJECTILE, armyId)
{
    public static CommandArmyFireProjectile Read(int armyId, CombatCommandArmyFireProjectile record) =>
        new(armyId, record.payloadId, record.initiatorId, record.targetId);

    public override void Process()
    {
        // The payload must still be known to the ability manager under this id; otherwise nothing
        // is fired and the mismatch is logged as out of step.
        if (AbilityManager.Instance.GetPayload(payloadId) is { } payload) payload.IPQ_OnProjectileFired(initiatorId, targetId);
        else CombatMgr.LogOutOfStep($"Invalid payload id ({payloadId}) in Fire Projectile command.");
    }

    protected override CombatCommandBody SerializeBody() =>
        new() { cmdArmyFireProjectile = new() { payloadId = payloadId, initiatorId = initiatorId, targetId = targetId } };
}

public sealed class CommandSpellAbility(int armyId, string spellName) : CommandBase(COMBAT_COMMAND_SPELL_FIRE, armyId)
{
    /// <summary>
    /// A newly posted spell uses its army id for the bot; Read replaces it with the recorded
    /// attackerId, which may differ from the army id.
    /// </summary>
    int m_spellId = armyId;

    /// <summary>The record's "spellId" is the spell's name, and its "attackerId" the bot.</summary>
    public static CommandSpellAbility Read(int armyId, CombatCommandSpellFire record) =>
        new(armyId, record.spellId) { m_spellId = record.attackerId };

    public override void Process()
    {
        var bots = CombatMgr.Instance.spellBots;
        // a record that names no bot means the first
        if (m_spellId == 0 && bots.Count > 0) bots[0].Execute(spellName);
        // The first bot with the id casts and ends the command. If no bot has it, the command's
        // own army is tried, but only when it is a spell unit.
        foreach (var bot in bots)
        {
            if (bot.ICO_Id != m_spellId) continue;
            bot.Execute(spellName);
            return;
        }
        if (Army is { IsSpellUnit: true } army) army.Node.Get<SpellAbilityBot>()?.Execute(spellName);
    }

    protected override CombatCommandBody SerializeBody() => new() { cmdSpellFire = new() { spellId = spellName, attackerId = m_spellId } };
}
