/*
 * Keeps a small state machine that says which step of a spell's placing may come next, along with
 * the area and the chosen occupier. BeginSpellMachine goes from Init to Idle, Drag to MovingSpell,
 * Release back to Idle, and ResetSpellMachine returns to Init from any state. CanDrag and
 * CanRelease ask the same machine, so a card's checks agree with what Drag and Release will do.
 */
using Stateless;

namespace Quarnel;

/// <summary>Follows a spell's card from the hand to the field. The spell itself does the showing and the casting.</summary>
public sealed class SpellPlacement
{
    enum State { Init, Idle, MovingSpell }

    enum Trigger { Reset, Start, SpellDragged, SpellReleased }

    readonly StateMachine<State, Trigger> m_stateMachine = new(State.Init);
    DeployAreaSpell? m_spellArea;
    IDeployOccupier? m_spellOccupier;

    public SpellPlacement()
    {
        // Reset is allowed in Init too, so that resetting twice runs the entry action again and
        // hides an area that was shown meanwhile.
        m_stateMachine.Configure(State.Init).OnEntry(() => SetSpellAreaActive(false))
            .Permit(Trigger.Start, State.Idle)
            .PermitReentry(Trigger.Reset);
        m_stateMachine.Configure(State.Idle)
            .Permit(Trigger.Reset, State.Init)
            .Permit(Trigger.SpellDragged, State.MovingSpell);
        m_stateMachine.Configure(State.MovingSpell)
            .Permit(Trigger.Reset, State.Init)
            .Permit(Trigger.SpellReleased, State.Idle);
    }

    public DeployAreaSpell? SpellArea => m_spellArea.OrNone();

    public bool CanDrag => m_stateMachine.CanFire(Trigger.SpellDragged);

    public bool CanRelease => m_stateMachine.CanFire(Trigger.SpellReleased);

    public void BeginSpellMachine(DeployAreaSpell? area)
    {
        m_spellArea = area;
        SpellArea?.Reset();
        FireIfPossible(Trigger.Start);
    }

    public void ResetSpellMachine()
    {
        m_spellOccupier = null;
        FireIfPossible(Trigger.Reset);
    }

    public void Pick(IDeployOccupier? occupier) => m_spellOccupier = occupier;

    public void Drag() => FireIfPossible(Trigger.SpellDragged);

    public void Release() => FireIfPossible(Trigger.SpellReleased);

    public void SetSpellAreaActive(bool active) => SpellArea?.Node.Active = active;

    public void SetSpellGrid(bool highlighted) => SpellArea?.SetGridHighlighted(highlighted);

    public void UnSelectSpell()
    {
        if (m_spellOccupier is not { } spell) return;
        spell.IsHighlighted = false;
        SpellArea?.UpdateOccupierCell(spell);
        m_spellOccupier = null;
    }

    void FireIfPossible(Trigger trigger)
    {
        // Stateless throws on a trigger that the state does not permit, so a stray one, such as
        // Release in Idle, is dropped here.
        if (m_stateMachine.CanFire(trigger)) m_stateMachine.Fire(trigger);
    }
}
