/*
 * Holds a list of names in which one name may stand several times; it is locked while the list is
 * not empty. A change is told to the subclass first, then to the event's listeners. FlowUnility
 * calls a group of callbacks with one argument.
 */
namespace Quarnel;

/// <summary>Is locked as long as anybody holds it, each by a name; who locks twice has to release twice.</summary>
public class FlowLockCtrl
{
    readonly List<string> set = [];

    public FlowLockCtrl() { }

    public FlowLockCtrl(Action<bool> onLockChanged) => lockingChanged += onLockChanged;

    public event Action<bool>? lockingChanged;

    public bool IsLocking => set.Count > 0;

    public void Lock(string lockName)
    {
        // Told before the name is added, so a listener that reads IsLocking here still gets false.
        if (!IsLocking) Tell(true);
        set.Add(lockName);
    }

    public void Release(string lockName)
    {
        set.Remove(lockName);
        if (!IsLocking) Tell(false);
    }

    public void Reset() => set.Clear();

    protected virtual void OnLockingChange(bool locking) { }

    void Tell(bool locking)
    {
        OnLockingChange(locking);
        lockingChanged?.Invoke(locking);
    }
}

public static class FlowUnility
{
    public static void FlowAll(Action<object?>?[]? all, object? passby)
    {
        // A null group and null entries are skipped.
        foreach (var one in all ?? []) one?.Invoke(passby);
    }

    public static Action<object?>?[] Group(params Action<object?>?[] a) => a;
}
