/*
 * Lists the calls by which a model's movements reach their fighter; Commander answers cast and
 * execute calls with DefaultAbility, those ending in Active with ActiveAbility.
 */
namespace Quarnel;

/// <summary>A fighter's side of what his model's movements tell.</summary>
public interface ISoldierAnimEvents
{
    void ISAE_CastEvent(string? parma);
    void ISAE_SwipeStartEvent();
    void ISAE_SwipeEndEvent();
    void ISAE_ExecuteEvent();
    void ISAE_CastEventActive();
    void ISAE_SwipeStartEventActive();
    void ISAE_SwipeEndEventActive();
    void ISAE_ExecuteEventActive();
    void ISAE_FootstepEvent();
    void ISAE_LocomotionEnter();
    void ISAE_DefaultAbilityExit();
    void ISAE_ActiveAbilityExit();
}
