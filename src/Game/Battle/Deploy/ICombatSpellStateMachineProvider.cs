namespace Quarnel;

/// <summary>Whoever decides when a spell may be picked up and put down: the deploy, or the running battle.</summary>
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
