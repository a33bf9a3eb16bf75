namespace Quarnel;

public interface IGameDialog
{
    bool OnOpen(object? passby);

    /// <summary>True: the dialog hides itself, in its own time.</summary>
    bool OnClose() => false;
}
