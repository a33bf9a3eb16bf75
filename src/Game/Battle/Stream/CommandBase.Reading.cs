/*
 * Rebuilds commands from their recorded form. CreateCommandFromProto has Read pick the class by
 * the kind in the header and fill it from the matching part of the body, then puts the recorded
 * army, time and sequence number on the result. Commands with several fields are read by their own
 * class, the simple ones right here. Missing parts are replaced by defaults and do not fail. A new
 * kind of command needs a case in Read, or a replay will skip it with a warning.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel;

public abstract partial class CommandBase
{
    /// <summary>None for a kind that is not replayed. A cleanse is such: the removals that it caused are recorded.</summary>
    public static CommandBase? CreateCommandFromProto(MsgCombatCommand record)
    {
        // A record without a header is read as one with default values, so it meets the same
        // switch as the others and needs no test of its own.
        var header = record.header ?? new();
        var command = Read(header.commandId, header.armyId, record.body ?? new());
        // An unknown kind costs only this one command. The caller has to expect null.
        if (command is null)
        {
            Log.Warn($"Unknown command {header.commandId}");
            return null;
        }
        // Needed even though most commands got the army from Read: value checkers and timebase
        // commands are read without one.
        command.ArmyId = header.armyId;
        // The constructor stamped the command with the runner's present time and the sequence
        // number -1. Both must give way to the recorded values, or the command would carry the
        // time of loading and not its moment in the battle.
        command.CreationTime = header.timestamp;
        command.SequenceNum = header.sequenceNum;
        return command;
    }

    /// <summary>
    /// A part missing from the body gives 0, a zero vector or an empty record, but the flags
    /// differ: a stun without its part is switched on, a hide is switched off. A move path without
    /// its part gets null for its points. Positions are stored in hundredths, so a recorded 1250 is
    /// read as 12.5, whereas the offset of a move to a target is taken as recorded, without that
    /// division.
    /// </summary>
    static CommandBase? Read(CombatCommandId kind, int army, CombatCommandBody body) => kind switch
    {
        COMBAT_COMMAND_ARMY_MARCH => new CommandArmyMarch(army),
        COMBAT_COMMAND_ARMY_MOVE_PATH => new CommandArmyMovePath(army, body.cmdArmyMovePath?.path.Select(DeserializeVector3).ToList()),
        COMBAT_COMMAND_ARMY_MOVE_TARGET =>
            new CommandArmyMoveTarget(army, body.cmdArmyMoveTarget?.targetId ?? 0, Plain(body.cmdArmyMoveTarget?.offset)),
        COMBAT_COMMAND_ARMY_MOVE_STOP => new CommandArmyMoveStop(army, DeserializeVector3(body.cmdArmyMoveStop?.position)),
        COMBAT_COMMAND_ARMY_TELEPORT_POINT => new CommandArmyTeleport(army, DeserializeVector3(body.cmdArmyTeleportPoint?.location)),

        COMBAT_COMMAND_ARMY_SET_TARGET => CommandArmySetTarget.Read(army, body.cmdArmySetTarget ?? new()),
        COMBAT_COMMAND_ARMY_STUN => new CommandArmyStun(army, body.cmdArmyStun?.activate ?? true),
        COMBAT_COMMAND_ARMY_TURTLE => new CommandArmyTurtle(army),
        COMBAT_COMMAND_ARMY_HIDE => new CommandArmyHide(army, body.cmdArmyHide?.activate ?? false),
        COMBAT_COMMAND_ARMY_DIE => new CommandArmyDie(army),
        COMBAT_COMMAND_ARMY_VICTORY => new CommandArmyVictory(army),

        COMBAT_COMMAND_ARMY_ABILITY => new CommandArmyAbility(army, body.cmdArmyAbility?.abilitySlot ?? 0),
        COMBAT_COMMAND_ARMY_REMOVE_ENERGY => CommandArmyRemoveEnergy.Read(army, body.cmdArmyRemoveEnergy ?? new()),
        COMBAT_COMMAND_ARMY_FIRE_PROJECTILE => CommandArmyFireProjectile.Read(army, body.cmdArmyFireProjectile ?? new()),
        COMBAT_COMMAND_SPELL_FIRE => CommandSpellAbility.Read(army, body.cmdSpellFire ?? new()),

        COMBAT_COMMAND_ARMY_TAKE_DAMAGE => CommandArmyTakeDamage.Read(army, body.cmdArmyTakeDamage ?? new()),
        COMBAT_COMMAND_ARMY_TAKE_LIFESTEAL => new CommandArmyTakeLifeSteal(army, body.cmdArmyTakeLifeSteal?.life ?? 0),
        COMBAT_COMMAND_ARMY_FIRE_REFLECTION => new CommandArmyFireReflection(army, body.cmdArmyFireReflection?.attackerId ?? 0),

        COMBAT_COMMAND_ARMY_TAKE_BUFF => CommandArmyTakeBuff.Read(army, body.cmdArmyTakeBuff ?? new()),
        COMBAT_COMMAND_ARMY_REMOVE_BUFF => new CommandArmyRemoveBuff(army, body.cmdArmyRemoveBuff?.buffId ?? 0),
        COMBAT_COMMAND_ARMY_ENABLE_PROCPAYLOAD => new CommandArmyEnableProcPayload(army, body.cmdArmyEnableProcPayload?.buffId ?? 0),
        COMBAT_COMMAND_ARMY_DISABLE_PROCPAYLOAD => new CommandArmyDisableProcPayload(army, body.cmdArmyDisableProcPayload?.buffId ?? 0),

        COMBAT_COMMAND_ARMY_VALUE_CHECKER => CommandArmyValueChecker.Read(body.cmdArmyValueChecker ?? new()),
        COMBAT_COMMAND_ARMY_TIMEBASE_ENABLE => CommandArmyTimebaseEnable.Read(body.cmdArmyTimebaseEnable ?? new()),
        COMBAT_COMMAND_ARMY_COMBAT_END => new CommandArmyCombatEnd(army),
        _ => null,
    };
}
