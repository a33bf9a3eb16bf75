namespace Quarnel;

/// <summary>Tells a spell's card whether it may be pressed, dragged or let go.</summary>
public interface ICombatSpellStateMachineProvider
{
    void SetCurOccupier(IDeployOccupier? occupier);
    bool CanPressedSpell();
    bool CanDragSpell();
    bool CanReleasedSpell();
    void TriggerSpellPressed();
    void TriggerSpellDragged();
    void TriggerSpellReleased();
}
