using Stateless;

namespace Quarnel;

/// <summary>Follows a spell's card from the hand to the field. The spell itself does the showing and the casting.</summary>
public sealed class SpellPlacement
{
    enum State { Init, Idle, MovingSpell }

    enum Trigger { Reset, Start, SpellDragged, SpellReleased }

    readonly StateMachine<State, Trigger> m_stateMachine = new(State.Init);
    DeployAreaSpell? m_spellArea;

    public SpellPlacement()
    {
        m_stateMachine.Configure(State.Init).OnEntry(() => m_spellArea.OrNone()?.Node.Active = false)
            .Permit(Trigger.Start, State.Idle)
            .PermitReentry(Trigger.Reset);
        m_stateMachine.Configure(State.Idle)
            .Permit(Trigger.Reset, State.Init)
            .Permit(Trigger.SpellDragged, State.MovingSpell);
        m_stateMachine.Configure(State.MovingSpell)
            .Permit(Trigger.Reset, State.Init)
            .Permit(Trigger.SpellReleased, State.Idle);
    }

    public bool CanDrag => m_stateMachine.CanFire(Trigger.SpellDragged);

    public bool CanRelease => m_stateMachine.CanFire(Trigger.SpellReleased);

    public void BeginSpellMachine(DeployAreaSpell? area)
    {
        m_spellArea = area;
        area?.Reset();
        FireIfPossible(Trigger.Start);
    }

    public void ResetSpellMachine() => FireIfPossible(Trigger.Reset);

    public void Drag() => FireIfPossible(Trigger.SpellDragged);

    public void Release() => FireIfPossible(Trigger.SpellReleased);

    void FireIfPossible(Trigger trigger)
    {
        if (m_stateMachine.CanFire(trigger)) m_stateMachine.Fire(trigger);
    }
}
