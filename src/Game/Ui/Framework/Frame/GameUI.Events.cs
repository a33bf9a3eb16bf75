/*
 * Lets other code follow screen switches, dialogs and tips without knowing who causes them. The
 * delegates are fields of Shared; the static events only pass subscriptions on to them, and the
 * Notify methods raise them, doing nothing when nobody listens.
 */
namespace Quarnel;

public static partial class GameUI
{
    sealed partial class Shared
    {
        /// <summary>
        /// Plain delegate fields, so the Notify methods outside this class can invoke them.
        /// </summary>
        public Action<string?, string>? OnScreenSwitchBegin, OnScreenSwitchEnd, OnDialogOpened, OnDialogClosed;
        public Action? OnTipsClosed, OnTipsOpen;
    }

    /// <summary>The old screen, null at the start, and the new one.</summary>
    public static event Action<string?, string>? OnScreenSwitchBegin { add => S.OnScreenSwitchBegin += value; remove => S.OnScreenSwitchBegin -= value; }
    public static event Action<string?, string>? OnScreenSwitchEnd { add => S.OnScreenSwitchEnd += value; remove => S.OnScreenSwitchEnd -= value; }

    /// <summary>The dialog's name, and always an empty text.</summary>
    public static event Action<string?, string>? OnDialogOpened { add => S.OnDialogOpened += value; remove => S.OnDialogOpened -= value; }
    /// <summary>
    /// CloseDialog raises this after it has closed the dialog.
    /// </summary>
    public static event Action<string?, string>? OnDialogClosed { add => S.OnDialogClosed += value; remove => S.OnDialogClosed -= value; }

    public static event Action? OnTipsClosed { add => S.OnTipsClosed += value; remove => S.OnTipsClosed -= value; }
    public static event Action? OnTipsOpen { add => S.OnTipsOpen += value; remove => S.OnTipsOpen -= value; }

    /// <summary>
    /// Handlers run at once, before this returns, in the order they subscribed. An exception in one
    /// reaches the caller and keeps the later ones from running.
    /// </summary>
    public static void NotifyScreenSwitchBegin(string? oldScreen, string newScreen) => S.OnScreenSwitchBegin?.Invoke(oldScreen, newScreen);
    public static void NotifyScreenSwitchEnd(string? oldScreen, string newScreen) => S.OnScreenSwitchEnd?.Invoke(oldScreen, newScreen);
    public static void NotifyDialogOpen(string dialog) => S.OnDialogOpened?.Invoke(dialog, "");
    public static void NotifyDialogClosed(string dialog) => S.OnDialogClosed?.Invoke(dialog, "");
    public static void NotifyTipsOpen() => S.OnTipsOpen?.Invoke();
    public static void NotifyTipsClose() => S.OnTipsClosed?.Invoke();
}
