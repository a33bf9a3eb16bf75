namespace Quarnel;

/// <summary>What a figure's movements tell it: moments of a strike (DEF), of an ability (ACT) and of a step.</summary>
public interface ISoldierAnimationEvent
{
    void DEF_CastEvent(string? arg);
    void DEF_SwipeStartEvent();
    void DEF_SwipeEndEvent();
    void DEF_ExecuteEvent();
    void ACT_CastEvent();
    void ACT_SwipeStartEvent();
    void ACT_SwipeEndEvent();
    void ACT_ExecuteEvent();
    void SND_Footstep();
    void ANM_LocomotionEnter();
    void ANM_DefaultAbilityExit();
    void ANM_ActiveAbilityExit();
}
