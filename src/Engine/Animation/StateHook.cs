namespace Quarnel.Engine;

/// <summary>Where a layer of an animator stands.</summary>
/// <param name="Name">The state's name.</param>
/// <param name="Hash">The state's <see cref="Animator.Hash"/>.</param>
/// <param name="At">Runs through the clip so far: 1.5 is the middle of the second one.</param>
/// <param name="Length">Of the clip, in seconds.</param>
public readonly record struct StateInfo(string Name, int Hash, int Layer, float At, float Length, bool Loops);

/// <summary>Takes part in a state of an animator.</summary>
public abstract class StateHook
{
    public virtual void OnEnter(Animator on, StateInfo state) { }
    public virtual void OnFrame(Animator on, StateInfo state) { }
    public virtual void OnLeave(Animator on, StateInfo state) { }
}
