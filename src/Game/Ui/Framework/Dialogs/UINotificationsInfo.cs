/*
 * Holds the texts and the yes-or-no callback for GameDialogNotification.
 */
namespace Quarnel;

public sealed class UINotificationsInfo
{
    public string? title, content1, content2, confirmText, cancelText;
    public Action<bool>? callback;
}
