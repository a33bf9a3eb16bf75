using Stateless;

namespace Quarnel;

/// <summary>The steps of a barrack's roll. Asking for one that does not follow throws.</summary>
public sealed class BarrackMgr
{
    public enum State { Idle, SelectRoll, Rolling, RollComplete, Cancel }
    public enum Trigger { Idle, SelectRoll, Rolling, RollComplete, Cancel }

    StateMachine<State, Trigger> m_sm = null!;

    public State Current => m_sm.State;

    public void Initialize()
    {
        m_sm = new(State.Idle, FiringMode.Immediate);
        m_sm.Configure(State.Idle).Permit(Trigger.SelectRoll, State.SelectRoll);
        m_sm.Configure(State.SelectRoll).Permit(Trigger.Cancel, State.Cancel).Permit(Trigger.Rolling, State.Rolling);
        m_sm.Configure(State.Rolling).Permit(Trigger.Cancel, State.Cancel).Permit(Trigger.RollComplete, State.RollComplete);
        m_sm.Configure(State.RollComplete).Permit(Trigger.SelectRoll, State.SelectRoll);
        m_sm.Configure(State.Cancel).Permit(Trigger.Idle, State.Idle);
    }

    public void Enable() => m_sm.Fire(Trigger.SelectRoll);
    public void Disable() => m_sm.Fire(Trigger.Idle);
}
