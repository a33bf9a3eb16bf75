/*
 * Holds places and values in the stream without changing the battle: every Process here is empty.
 * The commands matter for their position in the record and for what they carry, such as the result
 * of an earlier hit.
 */
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel;

/// <summary>What an earlier command came to, for whoever checks the stream.</summary>
public sealed class CommandArmyValueChecker(CombatCommandId commandType, int checkSeqNum, int checkValueI)
    : CommandBase(COMBAT_COMMAND_ARMY_VALUE_CHECKER, NO_ARMY)
{
    /// <summary>
    /// The number of the command that was checked, not this one's own SequenceNum; -1 when the
    /// record has none.
    /// </summary>
    public int CheckSeqNum => checkSeqNum;
    public int CheckValueI => checkValueI;

    public static CommandArmyValueChecker Read(CombatCommandArmyValueChecker record) =>
        new(record.commandType, record.checkSeqNumSpecified ? record.checkSeqNum : -1, record.checkValueI);

    public override void Process() { }

    protected override CombatCommandBody SerializeBody() =>
        new() { cmdArmyValueChecker = new() { commandType = commandType, checkSeqNum = checkSeqNum, checkValueI = checkValueI } };
}

/// <summary>Only a mark: in a replay, too, it is the ability's presentation that stops the clock.</summary>
public sealed class CommandArmyTimebaseEnable(bool state) : CommandBase(COMBAT_COMMAND_ARMY_TIMEBASE_ENABLE, NO_ARMY)
{
    /// <summary>
    /// A record without a state counts as true; only an explicit false gives false.
    /// </summary>
    public static CommandArmyTimebaseEnable Read(CombatCommandArmyTimebaseEnable record) => new(!record.stateSpecified || record.state);

    public override void Process() { }

    protected override CombatCommandBody SerializeBody() => new() { cmdArmyTimebaseEnable = new() { state = state } };
}

/// <summary>
/// CommandRunner.EndCombat puts this straight into the record, past the queue, so AddCommand gives
/// it no sequence number.
/// </summary>
public sealed class CommandArmyCombatEnd(int armyId) : CommandBase(COMBAT_COMMAND_ARMY_COMBAT_END, armyId)
{
    public override void Process() { }
}
