/*
 * Checks a state machine by what its states hear: the constructor adds "a" and "b", whose
 * callbacks for entering, updating and leaving write to one list, and the tests compare that list
 * in order.
 */
namespace Quarnel.Tests;

public sealed class StateMachineTests : WorldTest
{
    readonly List<string> m_heard = [];
    readonly SimpleStateMachine m_machine;

    public StateMachineTests()
    {
        m_machine = SimpleStateMachine.CreateSSM(null, "test");
        foreach (var name in new[] { "a", "b" })
            m_machine.AddState(new(name, before => m_heard.Add($"{before}>{name}"), () => m_heard.Add(name), next => m_heard.Add($"{name}<{next}")));
    }

    [Fact]
    public void A_removed_machine_leaves_its_parent_at_once()
    {
        var parent = new Node("battle");
        var machine = SimpleStateMachine.CreateSSM(null, "course");
        machine.Node.SetParent(parent, keepWorld: false);
        SimpleStateMachine.RemoveSSM(ref machine);
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void States_hear_where_they_come_from_and_where_it_goes()
    {
        m_machine.Transition("a");
        m_machine.Transition("b");
        m_machine.Transition("nowhere");
        // The state that is left hears of it first, so "a<b" precedes "a>b". An unknown name still
        // ends "b", and then no state is current.
        Assert.Equal([">a", "a<b", "a>b", "b<nowhere"], m_heard);
        Assert.Null(m_machine.State);
    }

    [Fact]
    public void A_waiting_state_is_not_updated_and_a_locked_one_not_left()
    {
        m_machine.Transition("a");
        m_heard.Clear();
        m_machine.WaitTime = 0.5f;
        // Two steps make 0.4 s, short of the 0.5 s wait. The later one makes 0.6 s, so "a" is
        // updated once.
        Step(2, 0.2f);
        Assert.Empty(m_heard);
        m_machine.Lock = true;
        m_machine.Transition("b");
        Step(1, 0.2f);
        Assert.Equal(["a"], m_heard);
    }
}
