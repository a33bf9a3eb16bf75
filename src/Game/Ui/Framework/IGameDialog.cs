namespace Quarnel;

public interface IGameDialog
{
    bool OnOpen(object? passby);

    /// <summary>True: the dialog hides itself, in its own time.</summary>
    bool OnClose() => false;
}

/// <summary>A dialog that shows one kind of thing. Opened with another it stays as it was, and the log says who is to blame.</summary>
public interface IGameDialog<in T> : IGameDialog
{
    void OnOpen(T info);

    bool IGameDialog.OnOpen(object? passby)
    {
        if (passby is not T info)
        {
            Log.Error($"Passby of dialog \"{((Component)this).Node.Name}\" should be {typeof(T).Name}, not {passby?.GetType().Name ?? "none"}");
            return false;
        }
        OnOpen(info);
        return true;
    }
}
