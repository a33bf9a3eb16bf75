/*
 * Guards the order of a recruit roll with a state machine: Idle, SelectRoll, Rolling,
 * RollComplete, and from there straight to SelectRoll for another roll. SelectRoll and Rolling can
 * also go to Cancel, which leads back to Idle. Initialize must run before any other member is
 * used, since it creates the machine.
 */
using Stateless;

namespace Quarnel;

/// <summary>The steps in which a barrack rolls for a recruit.</summary>
public sealed class BarrackMgr
{
    public enum State { Idle, SelectRoll, Rolling, RollComplete, Cancel }

    public enum Trigger { Idle, SelectRoll, Rolling, RollComplete, Cancel }

    StateMachine<State, Trigger> m_sm = null!;

    public State CurrentState => m_sm.State;

    public void Initialize()
    {
        m_sm = new(State.Idle);
        m_sm.Configure(State.Idle).Permit(Trigger.SelectRoll, State.SelectRoll);
        m_sm.Configure(State.SelectRoll).Permit(Trigger.Cancel, State.Cancel).Permit(Trigger.Rolling, State.Rolling);
        m_sm.Configure(State.Rolling).Permit(Trigger.Cancel, State.Cancel).Permit(Trigger.RollComplete, State.RollComplete);
        m_sm.Configure(State.RollComplete).Permit(Trigger.SelectRoll, State.SelectRoll);
        m_sm.Configure(State.Cancel).Permit(Trigger.Idle, State.Idle);
    }

    public void Enable() => Fire(Trigger.SelectRoll);

    /// <summary>
    /// Only Cancel permits this trigger; from any other state Fire throws, so ask CanFire first.
    /// </summary>
    public void Disable() => Fire(Trigger.Idle);

    public bool CanFire(Trigger trigger) => m_sm.CanFire(trigger);

    /// <exception cref="InvalidOperationException">The present state knows no such step.</exception>
    public void Fire(Trigger trigger) => m_sm.Fire(trigger);
}
