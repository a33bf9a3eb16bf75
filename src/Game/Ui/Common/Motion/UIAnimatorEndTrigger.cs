/*
 * Lets animation clips raise five shared events: a clip calls an instance method, which invokes
 * the handlers kept in the World's state.
 */
namespace Quarnel;

/// <summary>Passes events in animation clips on to whoever listens, whichever clip they come from.</summary>
public sealed class UIAnimatorEndTrigger : Component
{
    sealed class Shared { public Action? End, End2, End3, End4, Begin; }

    /// <summary>
    /// Looked up at each use, so the handlers belong to the current World and not to one component.
    /// </summary>
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Disabling or removing a component here drops no handler; whoever subscribes must also
    /// unsubscribe.
    /// </summary>
    public static event Action? animatorEndTrigger { add => S.End += value; remove => S.End -= value; }
    public static event Action? animatorEndTrigger2 { add => S.End2 += value; remove => S.End2 -= value; }
    public static event Action? animatorEndTrigger3 { add => S.End3 += value; remove => S.End3 -= value; }
    public static event Action? animatorEndTrigger4 { add => S.End4 += value; remove => S.End4 -= value; }
    public static event Action? animatorBeginTrigger { add => S.Begin += value; remove => S.Begin -= value; }

    public void AnimationEndTrigger() => S.End?.Invoke();
    public void AnimationEndTrigger2() => S.End2?.Invoke();
    public void AnimationEndTrigger3() => S.End3?.Invoke();
    public void AnimationEndTrigger4() => S.End4?.Invoke();
    public void AnimationBeingTrigger() => S.Begin?.Invoke();
}
