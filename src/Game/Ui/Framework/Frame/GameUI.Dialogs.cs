/*
 * Opens and closes dialogs by name through Objects, which knows the open ones. Around that,
 * OpenDialog clears the scene, then logs and samples the result, while CloseDialog hides tooltips
 * and tells the listeners. Notices skip most of this, so that they do not disturb the player.
 * Without Objects the queries answer null or false, opening fails and closing does nothing.
 */
namespace Quarnel;

public static partial class GameUI
{
    public enum OpenDialogResult { Success, Failure, NotFound, Queued, QueueFull, RequireIdle }

    public const string DIALOG_MESSAGE = "Message";
    public const string DIALOG_MESSAGE_TOP = "MessageTop";
    public const string DIALOG_PROMPT = "Prompt";
    public const string DIALOG_PETTY_PROMPT = "PettyPrompt";
    public const string DIALOG_RESOURCE_COST_CONFIRM = "ResourceCostConfirm";
    public const string DIALOG_PROMPT_GEM_COST = "StoreRefreshConfirmation";
    public const string DIALOG_PERFECT_PROMPT = "PerfectPrompt";
    public const string DIALOG_MINI_EVENT = "MiniEvent";

    /// <summary>
    /// Opening one of these neither pings the idle detector nor drops the selected building.
    /// DIALOG_RESOURCE_COST_CONFIRM is not among them and is treated as an ordinary dialog.
    /// </summary>
    static readonly FrozenSet<string> PROMPTS =
        [DIALOG_MESSAGE, DIALOG_PROMPT, DIALOG_MESSAGE_TOP, DIALOG_PETTY_PROMPT, DIALOG_PROMPT_GEM_COST, DIALOG_PERFECT_PROMPT];

    /// <summary>The chat stays open behind these.</summary>
    static readonly FrozenSet<string> DIALOGS_BESIDE_CHAT = ["RemoteUserMenu", "Connecting", "ChatOptions"];

    /// <summary>The dialog that has been open for longest.</summary>
    public static string? GetCurDialogName() => Objects?.GetCurDialogName();

    public static bool IsDialogOpened(string dialogName) => Objects?.IsDialogOpened(dialogName) ?? false;
    public static bool IsAnyDialogOpened => !string.IsNullOrEmpty(GetCurDialogName());
    /// <summary>
    /// Looks only at the dialog open for longest, so a prompt lying over another dialog does not
    /// count.
    /// </summary>
    public static bool IsPrompting => GetCurDialogName() is { } name && PROMPTS.Contains(name);

    /// <param name="passby">What the dialog shows; without it, what it showed last.</param>
    public static OpenDialogResult OpenDialog(string dialogName, object? passby = null, string context = "", bool ignoreRequireIdle = false)
    {
        if (Objects is not { } objects) return OpenDialogResult.Failure;
        // Leaves before the overlays are hidden, and is neither logged nor sampled.
        if (IsNotice(dialogName)) return objects.OpenDialog(dialogName, passby);
        if (!PROMPTS.Contains(dialogName) && dialogName != DIALOG_MINI_EVENT)
        {
            IdleDetector.Ping();
            ReleaseBuilding();
        }
        // Happens before the result is known, so the overlays go even if the dialog is then queued
        // or refused.
        HideOverlays(keepChat: DIALOGS_BESIDE_CHAT.Contains(dialogName));
        var result = objects.OpenDialog(dialogName, passby, ignoreRequireIdle);
        Log.Info(UIUtility.Format("OpenDialog \"{0}\" {1}", dialogName, result));
        // Only RequireIdle is left out; a queued or failed opening is sampled too.
        if (result != OpenDialogResult.RequireIdle) SampleSwitch(dialogName, context);
        return result;
    }

    public static void CloseDialog(string dialogName)
    {
        if (Objects is not { } objects) return;
        // A notice that goes by itself must not take away the player's selection or tooltip.
        if (!IsNotice(dialogName))
        {
            ReleaseBuilding();
            Common?.HideToolTips(null);
        }
        objects.CloseDialog(dialogName);
        // Sent for notices too, and without asking whether the dialog was open, so a listener may
        // hear of one that was not.
        NotifyDialogClosed(dialogName);
    }

    /// <summary>For who leaves the screen in which they were opened, and has not closed them himself.</summary>
    public static void CloseDialogs()
    {
        foreach (var dialog in Objects?.OpenDialogs ?? []) CloseDialog(dialog.name);
    }

    /// <summary>It comes and goes while the player is busy with something else.</summary>
    static bool IsNotice(string dialogName) => Objects?.GetDialog(dialogName) is { passes: true };

    /// <summary>
    /// Does nothing outside the manor, or while there is no city camera.
    /// </summary>
    static void ReleaseBuilding()
    {
        if (CurrentScreen == MANOR) GameCore.CityCamera?.ResetSelection();
    }
}
