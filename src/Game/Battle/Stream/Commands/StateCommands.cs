/*
 * Changes an army's condition: its target, stun, turtle, hiding, death or victory. Each Process
 * passes its values to one Army method and does nothing if the army is gone. Stun and hide use one
 * command for both directions, with the flag telling on from off. Turtle, death and victory add no
 * body to the record, as they have no values beyond the army id.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel;

/// <param name="targetId">0 is nobody.</param>
public sealed class CommandArmySetTarget(int armyId, int targetId, int slotNum, CombatPairType bonusType)
    : CommandBase(COMBAT_COMMAND_ARMY_SET_TARGET, armyId)
{
    public static CommandArmySetTarget Read(int armyId, CombatCommandArmySetTarget record) =>
        new(armyId, record.targetId, record.slotNum, record.pairType);

    /// <summary>
    /// Null clears the way for an army with no target: it is passed for id 0, without a search, and
    /// also when FindArmy no longer finds the id.
    /// </summary>
    public override void Process() => Army?.SetTargetInfo(targetId == 0 ? null : FindArmy(targetId), slotNum, bonusType);

    protected override CombatCommandBody SerializeBody() =>
        new() { cmdArmySetTarget = new() { targetId = targetId, slotNum = slotNum, pairType = bonusType } };
}

public sealed class CommandArmyStun(int armyId, bool activate) : CommandBase(COMBAT_COMMAND_ARMY_STUN, armyId)
{
    public override void Process() => Army?.StunArmy(activate);

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyStun = new() { activate = activate } };
}

public sealed class CommandArmyTurtle(int armyId) : CommandBase(COMBAT_COMMAND_ARMY_TURTLE, armyId)
{
    public override void Process() => Army?.TurtleArmy();
}

public sealed class CommandArmyHide(int armyId, bool activate) : CommandBase(COMBAT_COMMAND_ARMY_HIDE, armyId)
{
    public override void Process() => Army?.HideArmy(activate);

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyHide = new() { activate = activate } };
}

public sealed class CommandArmyDie(int armyId) : CommandBase(COMBAT_COMMAND_ARMY_DIE, armyId)
{
    public override void Process() => Army?.Die();
}

public sealed class CommandArmyVictory(int armyId) : CommandBase(COMBAT_COMMAND_ARMY_VICTORY, armyId)
{
    public override void Process() => Army?.Victory();
}
