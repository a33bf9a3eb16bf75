/*
 * MessageBox opens nothing here: it logs title and content, answers Failure and does not invoke
 * the callback.
 */
namespace Quarnel;

public static partial class GameUI
{
    public enum OpenDialogResult { Success, Failure, NotFound, Queued, QueueFull, RequireIdle }

    public static OpenDialogResult MessageBox(string? content, string? title, string? confirmText, Action? callback, bool blur)
    {
        Log.Info($"{title}: {content}");
        return OpenDialogResult.Failure;
    }
}
