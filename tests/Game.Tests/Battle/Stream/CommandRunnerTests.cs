/*
 * Checks when CommandRunner lets queued commands run, and in what order. The constructor begins a
 * battle that is stepped by hand and then collects each processed command in m_run, so a test adds
 * commands, steps the Ground and looks at what has arrived. The battle's own commands land in the
 * same list, which is why tests search or filter it.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class CommandRunnerTests : BattleTest
{
    /// <summary>
    /// Neither id belongs to anything in the battle, so commands can pass through the runner
    /// without disturbing an army.
    /// </summary>
    const int NOBODY = 77, UNKNOWN_BUFF = 12345;

    readonly List<CommandBase> m_run = [];
    readonly Army m_brann;

    public CommandRunnerTests()
    {
        Ground.Begin(new(Fighters.Of("Hero_Brann"), Fighters.Of("Troop_Blank")) { Auto = false });
        Ground.Step(10);
        m_brann = Battleground.ArmyOf("Hero_Brann");
        Runner.onCommandProcessed += m_run.Add;
    }

    static CommandRunner Runner => CommandRunner.Instance;

    [Fact]
    public void A_command_waits_for_the_next_frame_and_for_a_clock_that_runs()
    {
        var command = new CommandArmyMarch(NOBODY);
        Runner.AddCommand(command);
        // Processing in the frame of the adding must not run the command, and neither must 30
        // steps with the clock at a standstill. A single step with the clock running is then
        // enough.
        Runner.ProcessCommands();
        Clock.Scale = 0;
        Ground.Step(30);
        Assert.DoesNotContain(command, m_run);

        Clock.Scale = 1;
        Ground.Step();
        Assert.Contains(command, m_run);
    }

    [Fact]
    public void A_command_that_is_not_ready_holds_up_all_behind_it_for_half_a_second()
    {
        // The names are real ones, so the unknown buff id is the only thing the first command can
        // be waiting for.
        var (ability, behavior) = (m_brann.ActiveAbility!.Name, m_brann.DefaultAbility!.AbilityData.Payloads[0].Behaviors[0].Name);
        CommandBase[] commands = [new CommandArmyTakeBuff(m_brann.ArmyId, UNKNOWN_BUFF, m_brann.ArmyId, ability, behavior, 1), new CommandArmyMarch(NOBODY)];
        foreach (var command in commands) Runner.AddCommand(command);

        Ground.Step(14);
        Assert.Empty(m_run.Intersect(commands));
        Ground.Step(2);
        // The march is held up merely by standing second. After the wait both run, and Intersect
        // keeps the order of m_run, so this also proves that the queue was not reordered.
        Assert.Equal(commands, m_run.Intersect(commands));
    }

    [Fact]
    public void A_blow_at_an_army_that_is_gone_is_checked_as_nothing()
    {
        var blow = new CommandArmyTakeDamage(NOBODY, m_brann.ArmyId, m_brann.ArmyId, -1, "", "", "", default, default, false, default, false, 1);
        Runner.AddCommand(blow);
        Ground.Step(2);

        var check = Assert.Single(m_run.OfType<CommandArmyValueChecker>());
        // Even a blow without a target is followed by a checker, which carries the blow's sequence
        // number and a value of 0. A replay can thus compare it like any other.
        Assert.Equal((blow.SequenceNum, 0), (check.CheckSeqNum, check.CheckValueI));
    }

    [Fact]
    public void A_path_loses_the_point_on_which_the_army_stands_unless_that_is_all()
    {
        List<Vector3> far = [Vector3.Zero, Vector3.One, Vector3.UnitX], near = [Vector3.One];
        Battle.FollowPath(NOBODY, far);
        Battle.FollowPath(NOBODY, near);
        Ground.Step();

        var paths = m_run.Where(command => command.ArmyId == NOBODY).Select(command => command.GetProtoBuf().body!.cmdArmyMovePath!.path);
        // The first path loses its starting point at height 0, so two points remain and the first
        // has a y of 1, sent as 100 hundredths. A path of one point is kept whole.
        Assert.Equal([(2, 100f), (1, 100f)], paths.Select(path => (path.Count, path[0].y)));
    }
}
