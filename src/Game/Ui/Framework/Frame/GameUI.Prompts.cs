/*
 * Opens the stock dialogs for messages, questions, costs and notices. The methods pack their
 * arguments into an info object, through MessageOf or PromptOf where the shape is shared, and pass
 * it to OpenDialog with a dialog name, so variants such as MessageBox and MessageBoxTop differ
 * only in that name. The player's answer comes through the callback, while the returned
 * OpenDialogResult says only what became of the request. CenterMessage alone may hand its notice
 * to Common instead of opening a dialog.
 */
namespace Quarnel;

public static partial class GameUI
{
    public static OpenDialogResult MessageBox(string? content, string? title = null, string? confirmText = null, Action? callback = null, bool blur = false) =>
        OpenDialog(DIALOG_MESSAGE, MessageOf(content, title, confirmText, callback, blur));

    /// <summary>
    /// Takes the same info as MessageBox, but CloseMessageBox does not reach it, for that closes by
    /// the name of the plain message.
    /// </summary>
    public static OpenDialogResult MessageBoxLarge(string? content, string? title = null, string? confirmText = null, Action? callback = null, bool blur = false) =>
        OpenDialog("MessageLarge", MessageOf(content, title, confirmText, callback, blur));

    public static OpenDialogResult MessageBoxTop(string? content, string? title = null, string? confirmText = null, Action? callback = null, bool blur = false) =>
        OpenDialog(DIALOG_MESSAGE_TOP, MessageOf(content, title, confirmText, callback, blur));

    /// <summary>
    /// Answers with a plain bool. A bare null as callback fits this overload and the next equally
    /// well, so it needs a cast, or a named useRedConfirm, to compile. That flag is fixed to false
    /// here; only the overload with CallbackDetail can set it.
    /// </summary>
    public static OpenDialogResult Prompt(string? content, string? title, Action<bool>? callback, string? yesText = null, string? noText = null,
        bool blur = false, bool useGrayNo = false) =>
        OpenDialog(DIALOG_PROMPT, PromptOf(content, title, callback, null, yesText, noText, blur, useGrayNo, false));

    /// <summary>
    /// Fills promptCallbackDetail and leaves promptCallback null, the reverse of the bool overload.
    /// </summary>
    public static OpenDialogResult Prompt(string? content, string? title, Action<UIPromptInfo.CallbackDetail>? callback, string? yesText = null,
        string? noText = null, bool blur = false, bool useGrayNo = false, bool useRedConfirm = false) =>
        OpenDialog(DIALOG_PROMPT, PromptOf(content, title, null, callback, yesText, noText, blur, useGrayNo, useRedConfirm));

    public static OpenDialogResult PettyPrompt(string? content, string? title, Action<bool>? callback, string? yesText = null, string? noText = null,
        bool blur = false, bool useGrayNo = false) =>
        OpenDialog(DIALOG_PETTY_PROMPT, PromptOf(content, title, callback, null, yesText, noText, blur, useGrayNo, false));

    public static OpenDialogResult PettyPrompt(string? content, string? title, Action<UIPromptInfo.CallbackDetail>? callback, string? yesText = null,
        string? noText = null, bool blur = false, bool useGrayNo = false, bool useRedConfirm = false) =>
        OpenDialog(DIALOG_PETTY_PROMPT, PromptOf(content, title, null, callback, yesText, noText, blur, useGrayNo, useRedConfirm));

    public static OpenDialogResult PerfectPrompt(string? content, string? title, Action<bool>? callback, string? yesText = null, string? noText = null,
        bool blur = false, bool useGrayNo = false) =>
        OpenDialog(DIALOG_PERFECT_PROMPT, PromptOf(content, title, callback, null, yesText, noText, blur, useGrayNo, false));

    public static OpenDialogResult PerfectPrompt(string? content, string? title, Action<UIPromptInfo.CallbackDetail>? callback, string? yesText = null,
        string? noText = null, bool blur = false, bool useGrayNo = false, bool useRedConfirm = false) =>
        OpenDialog(DIALOG_PERFECT_PROMPT, PromptOf(content, title, null, callback, yesText, noText, blur, useGrayNo, useRedConfirm));

    /// <summary>
    /// Builds its own snapshot, since PromptOf has no room for the list of costs or for needLoc.
    /// The answer goes into boolCallback.
    /// </summary>
    public static OpenDialogResult ResourceCostConfirm(string content, string title, List<UIGameThingInfo> resourceCost, Action<bool>? callback,
        string? yesText = null, string? noText = null, bool blur = false, bool needLoc = false) =>
        OpenDialog(DIALOG_RESOURCE_COST_CONFIRM, new UIResourceCostSnapshot
        {
            title = title, content = content, confirmText = yesText, boolCallback = callback, noText = noText, items = resourceCost, needLoc = needLoc, blur = blur,
        });

    /// <summary>
    /// Title comes before content here, the other way round from Prompt. Both are strings, so
    /// swapped arguments still compile. The callback takes no answer and goes in as
    /// confirmCallback.
    /// </summary>
    public static OpenDialogResult PromptGemCost(string title, string content, int cost, string costIcon, Action? callback, bool needLoc = false,
        string? confirmSound = null, bool canOffer = true, string context = "") =>
        OpenDialog(DIALOG_PROMPT_GEM_COST, new UIStoreRefreshConfirmationInfo
        {
            cost = cost, content = content, needLoc = needLoc, costIcon = costIcon, title = title, confirmCallback = callback, confirmSound = confirmSound, canOffer = canOffer,
        }, context);

    /// <summary>
    /// Drops the result of OpenDialog, so a caller cannot tell an opened notification from a queued
    /// or refused one.
    /// </summary>
    public static void Notification(string? title, string? content1, string? content2, string? confirmText, string? cancelText, Action<bool>? callBack) =>
        OpenDialog("Notification", new UINotificationsInfo
        {
            title = title, content1 = content1, content2 = content2, confirmText = confirmText, cancelText = cancelText, callback = callBack,
        });

    /// <summary>A notice in the middle of the screen. As a rule it waits its turn, and for the end of a pause.</summary>
    public static OpenDialogResult CenterMessage(string msg, string? title = "MESSAGE", string? icon = null, float duration = 3, bool useLoc = true,
        Action? callback = null, bool immediately = false, bool useFlagMaterial = false)
    {
        var notice = new UICityNoticeInfo
        {
            content = msg, duration = duration, callback = callback, title = title, useLoc = useLoc, icon = icon, useFlagMaterial = useFlagMaterial,
        };
        // A pause outweighs immediately: with immediately true in a paused game this line is
        // passed over and the notice waits like the others. Otherwise the caller gets OpenDialog's
        // own result, which need not be Success.
        if (immediately && !GameCore.IsPaused()) return OpenDialog("CityNotice", notice);
        // Without Common nobody can keep the notice, so it is dropped and its callback will not
        // run.
        if (Common is not { } common) return OpenDialogResult.Failure;
        common.AddCenterMessageWhenGamePause(notice);
        // Says that Common has taken the notice, not that it has been shown.
        return OpenDialogResult.Queued;
    }

    /// <summary>
    /// Closes by name, so the large and top variants stay open.
    /// </summary>
    public static void CloseMessageBox() => CloseDialog(DIALOG_MESSAGE);
    /// <summary>
    /// Likewise leaves the petty and perfect prompts alone, which have names of their own.
    /// </summary>
    public static void ClosePrompt() => CloseDialog(DIALOG_PROMPT);

    /// <summary>
    /// Nulls go on as they are; no default text is chosen here.
    /// </summary>
    static UIMessageInfo MessageOf(string? content, string? title, string? confirmText, Action? callback, bool blur) =>
        new() { title = title, content = content, confirmText = confirmText, callback = callback, blur = blur };

    /// <summary>
    /// Callers fill one of callback and detail and pass null for the other, which is how the two
    /// kinds of answer share one info type.
    /// </summary>
    static UIPromptInfo PromptOf(string? content, string? title, Action<bool>? callback, Action<UIPromptInfo.CallbackDetail>? detail, string? yesText,
        string? noText, bool blur, bool useGrayNo, bool useRedConfirm) => new()
    {
        title = title, content = content, confirmText = yesText, noText = noText, promptCallback = callback, promptCallbackDetail = detail, blur = blur,
        useGrayCancel = useGrayNo, useRedConfirm = useRedConfirm,
    };
}
