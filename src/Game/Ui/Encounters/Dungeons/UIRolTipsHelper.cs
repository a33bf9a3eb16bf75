namespace Quarnel;

/// <summary>Tells the screen that a stage's chest is held.</summary>
public sealed class UIRolTipsHelper : Component
{
    /// <summary>From 0.</summary>
    public int index;
    public bool pressable;

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().WhileHeld(() => Tell(static (screen, chest) => screen.OnItemPress(chest)), () => Tell(static (screen, chest) => screen.OnItemRelease(chest)));

    void Tell(Action<GameScreenRolSetup, UIRolTipsHelper> what)
    {
        if (pressable && Node.GetUp<GameScreenRolSetup>() is { } screen) what(screen, this);
    }
}
