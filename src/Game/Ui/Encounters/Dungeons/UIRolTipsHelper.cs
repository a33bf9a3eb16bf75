namespace Quarnel;

/// <summary>Tells the screen that a stage's chest is held.</summary>
public sealed class UIRolTipsHelper : Component
{
    /// <summary>From 0.</summary>
    public int index;
    public bool pressable;

    GameScreenRolSetup? Listener => pressable ? Node.GetUp<GameScreenRolSetup>() : null;

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().WhileHeld(() => Listener?.OnItemPress(this), () => Listener?.OnItemRelease(this));
}
