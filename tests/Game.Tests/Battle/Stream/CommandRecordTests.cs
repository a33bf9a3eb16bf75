/*
 * Checks that commands survive being recorded. OverTheWire writes a command's protobuf form to
 * bytes and reads it again, and CommandBase.CreateCommandFromProto turns such a record back into a
 * command. The tests compare both ends of that path, the rounding of places, the defaults for
 * records without a body, and how CommandRunner treats records or files it cannot use.
 */
using System.Numerics;
using static net.quarnel.proto.CombatCommandId;

namespace Quarnel.Tests;

public sealed class CommandRecordTests : WorldTest
{
    /// <summary>
    /// Going through bytes matters: a field that is not serialized would still be there if the
    /// message object were handed on directly.
    /// </summary>
    static MsgCombatCommand OverTheWire(CommandBase command) =>
        QuarnelSerializer.Read<MsgCombatCommand>(QuarnelSerializer.ToBytes(command.GetProtoBuf()));

    /// <summary>
    /// The command fills in its defaults when it is made from a bare header. Writing it out again
    /// makes them visible as fields of the body.
    /// </summary>
    static CombatCommandBody ReadWithoutBody(CombatCommandId kind) =>
        CommandBase.CreateCommandFromProto(new() { header = new() { commandId = kind } })!.GetProtoBuf().body!;

    [Fact]
    public void Every_kind_comes_back_as_it_was_written()
    {
        Vector3 here = new(1.5f, 2, -3.25f), there = new(-4, 0.5f, 6);
        // One command of each kind that can be replayed. Neighbouring arguments mostly differ, so
        // that two swapped fields show up in the comparison.
        CommandBase[] commands =
        [
            new CommandArmyAbility(1, 2), new CommandArmyDie(1), new CommandArmyMoveTarget(1, 2, new(0.123f, 0, 1.257f)),
            new CommandArmyVictory(1), new CommandArmyMarch(1), new CommandArmyTurtle(1), new CommandArmyCombatEnd(-1),
            new CommandArmyTakeDamage(1, 2, 3, -1, "ability", "payload", "behavior", here, there, true, FlankBonus.FLANK_BONUS_FLANK, false, 4),
            new CommandArmyTakeBuff(1, 2, 3, "ability", "behavior", 4), new CommandArmyRemoveBuff(1, 2),
            new CommandArmyRemoveEnergy(1, Team.TEAM_ENEMY, 30, 0), new CommandArmyMovePath(1, [here, there]),
            new CommandArmyStun(1, false), new CommandArmySetTarget(1, 2, 3, CombatPairType.COMBAT_PAIR_FLANK),
            new CommandArmyFireProjectile(1, -2, 3, 4), new CommandArmyEnableProcPayload(1, 2), new CommandArmyDisableProcPayload(1, 2),
            new CommandArmyTeleport(1, here), new CommandArmyTakeLifeSteal(1, 2), new CommandArmyHide(1, true),
            new CommandArmyFireReflection(1, 2), new CommandArmyValueChecker(COMBAT_COMMAND_ARMY_TAKE_DAMAGE, 2, 3),
            new CommandArmyTimebaseEnable(false), new CommandSpellAbility(1, "spell"), new CommandArmyMoveStop(1, there),
        ];
        foreach (var command in commands)
        {
            command.CreationTime = 12.5f;
            CommandRunner.Instance.AddCommand(command);
            var read = CommandBase.CreateCommandFromProto(OverTheWire(command))!;
            Assert.IsType(command.GetType(), read);
            // Comparing the bytes covers the header and every serialized field, without a list of
            // fields to maintain here.
            Assert.Equal(QuarnelSerializer.ToBytes(command.GetProtoBuf()), QuarnelSerializer.ToBytes(read.GetProtoBuf()));
        }
        // A new CombatCommandId fails this check until it is added to the commands above or to
        // this list. The list must follow the order of the enum's values, because Except keeps the
        // order of GetValues.
        CombatCommandId[] notReplayed = [COMBAT_COMMAND_INVALID, COMBAT_COMMAND_ARMY_MOVE_POINT, COMBAT_COMMAND_TAKE_CLEANSE, COMBAT_COMMAND_TAKE_PURGE];
        Assert.Equal(notReplayed, Enum.GetValues<CombatCommandId>().Except(commands.Select(command => command.Type)));
    }

    [Fact]
    public void Places_travel_in_whole_hundredths()
    {
        // Hundredths are cut towards zero, not rounded: 1.237 becomes 123 and -0.019 becomes -1.
        // Reading divides by 100 again, so up to a hundredth is lost on each axis.
        var point = OverTheWire(new CommandArmyMovePath(1, [new(1.237f, -0.019f, -2.349f)])).body!.cmdArmyMovePath!.path[0];
        Assert.Equal((123, -1, -234), (point.x, point.y, point.z));
        Assert.Equal(new(1.23f, -0.01f, -2.34f), CommandBase.DeserializeVector3(point));
    }

    [Fact]
    public void A_record_without_its_body_takes_the_defaults()
    {
        var hit = ReadWithoutBody(COMBAT_COMMAND_ARMY_TAKE_DAMAGE).cmdArmyTakeDamage!;
        var buff = ReadWithoutBody(COMBAT_COMMAND_ARMY_TAKE_BUFF).cmdArmyTakeBuff!;
        // Ids that are absent become -1, which cannot be mistaken for an army. The defaults are
        // not uniform: the ability level is -1 for damage but 0 for a buff, and a stun defaults to
        // on while hiding defaults to off.
        Assert.Equal((-1, -1, -1, -1), (hit.attackerId, hit.initiatorId, hit.firstTargetId, hit.abilityLevel));
        Assert.Equal((-1, -1, 0), (buff.buffId, buff.attackerId, buff.abilityLevel));
        Assert.True(ReadWithoutBody(COMBAT_COMMAND_ARMY_STUN).cmdArmyStun!.activate);
        Assert.False(ReadWithoutBody(COMBAT_COMMAND_ARMY_HIDE).cmdArmyHide!.activate);
        Assert.True(ReadWithoutBody(COMBAT_COMMAND_ARMY_TIMEBASE_ENABLE).cmdArmyTimebaseEnable!.state);
    }

    [Fact]
    public void Loading_skips_what_is_not_replayed_and_keeps_the_rest()
    {
        var cleanse = new CommandArmyTakeCleanse(1, AbilityPayloadBehaviorType.APBT_Cleanse);
        // Of the three records the cleanse is a kind that is not replayed and the second has no
        // header. Neither may stop the loading, so the death behind them is the one left waiting.
        CommandRunner.Instance.LoadStreamData([OverTheWire(cleanse), new(), OverTheWire(new CommandArmyDie(1))]);
        Assert.Equal(1, CommandRunner.Instance.WaitingCount);
    }

    /// <summary>
    /// A null file means that none is written. In both cases the caller gets an empty set with a
    /// null header and an error in the log, not an exception.
    /// </summary>
    [Theory]
    [InlineData(null, "No stream filename exists")]
    [InlineData(new byte[] { 0x0A, 0x7F, 1 }, "Corrupted reply file")]
    public void A_missing_or_damaged_stream_file_reads_as_empty(byte[]? file, string error)
    {
        if (file is not null) Files.Write(CommandRunner.STREAM_FILE, file);
        Assert.Null(CommandRunner.Instance.DeserializeFromFile().header);
        Expect(error);
    }
}
