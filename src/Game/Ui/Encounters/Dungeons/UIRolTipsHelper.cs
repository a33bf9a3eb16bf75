namespace Quarnel;

/// <summary>Tells the screen that a stage's chest is held.</summary>
public sealed class UIRolTipsHelper : Component
{
    /// <summary>From 0.</summary>
    public int index;
    public bool pressable;

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().WhileHeld(() => Tell("OnItemPress"), () => Tell("OnItemRelease"));

    void Tell(string message)
    {
        if (pressable) Node.SendUp(message, this);
    }
}
