/*
 * Hands animation events from a model to its fighter. On creation it names its own node as the
 * receiver of the animation's events. Each event method then forwards to ISoldier through
 * Receiver, DEF_ calls going to the plain ISAE_ methods and most ACT_ calls to their Active twins.
 */
namespace Quarnel;

/// <summary>Sits on a model in battle and passes the moments of its movements on to the fighter who wears it.</summary>
public sealed class SoldierAnimEvents : Component, ISoldierAnimationEvent
{
    public ISoldierAnimEvents? ISoldier { get; set; }

    /// <summary>
    /// Checked at every event, since an animation may play on when its fighter is gone. The event
    /// is then dropped.
    /// </summary>
    ISoldierAnimEvents? Receiver => Live.Exists(ISoldier) ? ISoldier : null;

    public void DEF_CastEvent(string? arg) => Receiver?.ISAE_CastEvent(arg);
    public void DEF_SwipeStartEvent() => Receiver?.ISAE_SwipeStartEvent();
    public void DEF_SwipeEndEvent() => Receiver?.ISAE_SwipeEndEvent();
    public void DEF_ExecuteEvent() => Receiver?.ISAE_ExecuteEvent();
    public void ACT_CastEvent() => Receiver?.ISAE_CastEventActive();
    public void ACT_SwipeStartEvent() => Receiver?.ISAE_SwipeStartEventActive();
    public void ACT_SwipeEndEvent() => Receiver?.ISAE_SwipeEndEventActive();
    public void ACT_ExecuteEvent() => Receiver?.ISAE_ExecuteEventActive();
    public void SND_Footstep() => Receiver?.ISAE_FootstepEvent();
    public void ANM_LocomotionEnter() => Receiver?.ISAE_LocomotionEnter();
    public void ANM_DefaultAbilityExit() => Receiver?.ISAE_DefaultAbilityExit();
    public void ANM_ActiveAbilityExit() => Receiver?.ISAE_ActiveAbilityExit();

    protected override void OnCreated()
    {
        if (Node.Get<MeshAnimatorAdapter>() is { } adapter)
        {
            // A receiver already set is kept. GIAnimation is tried only when the node has no
            // adapter, even if that adapter lacks an animator.
            if (adapter.animator != null && adapter.animator.eventReciever == null) adapter.animator.eventReciever = Node;
        }
        else if (Node.Get<GIAnimation>() is { } baked && baked.eventReciever == null) baked.eventReciever = Node;
    }
}
