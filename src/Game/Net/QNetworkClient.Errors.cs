/*
 * Turns error codes into messages and dialogs, and restarts the game where an error or the server
 * calls for it. ScreenDisplayError tries HandleLocalizedError first, which opens a box for a
 * chosen set of codes, and leaves the others to DefaultError. DisplayError goes straight to
 * DefaultError, so one code can look different depending on the way it came. Texts are looked up
 * by keys made from the enum's names, so renaming a code also changes its key.
 */
namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>Shows what an error means to the player.</summary>
    public static void DefaultError(ErrorCode err)
    {
        switch (err)
        {
            case ErrorCode.NONE: break;
            // The range follows the numeric order of the enum, so a code placed between these two
            // becomes a PvP error both here and in HandleLocalizedError.
            case >= ErrorCode.PVP_OPPONENT_RETREAT and <= ErrorCode.PVP_OPPONENT_NOT_DEFENSE: ShowPvpError(err); break;
            case ErrorCode.REQUIRE_UPDATE:
                GameUI.Prompt(UIUtility.GetLocal("UPDATE_REQUIRED_CONTENT"), UIUtility.GetLocal("UPDATE_REQUIRED_TITLE"), OnUpdateRequired,
                    UIUtility.GetLocal("UPDATE_REQUIRED_UPDATE"), UIUtility.GetLocal("UPDATE_REQUIRED_LATTER"));
                break;
            default: GameUI.Message(TextOf(err), GameUI.MessageType.Error); break;
        }
    }

    public static void DisplayError(ErrorCode err) => DefaultError(err);

    /// <summary>Shows a box for those errors that need more than a passing notice, and answers whether this is one.</summary>
    public static bool HandleLocalizedError(ErrorCode err)
    {
        if (err is >= ErrorCode.PVP_OPPONENT_RETREAT and <= ErrorCode.PVP_OPPONENT_NOT_DEFENSE)
        {
            ShowPvpError(err);
            return true;
        }
        var text = err switch
        {
            ErrorCode.ALLIANCE_CANT_FIND or ErrorCode.ALLIANCE_LEADER_CANT_QUIT or ErrorCode.ALLIANCE_FULLED or ErrorCode.ALLIANCE_APPLICATION_FULLED
                or ErrorCode.NOT_ENOUGH_FOOD or ErrorCode.NOT_ENOUGH_SPACE => TextOf(err),
            ErrorCode.ALLIANCE_ALREADY_EXIST => UIUtility.GetLocal("ERROR/ALLIANCE_CREATE_NAME_IS_EXIST"),
            _ => "",
        };
        // Empty text means that the code isn't one of these. A listed code whose translation is
        // empty therefore also answers false, and ScreenDisplayError passes it on to DefaultError.
        if (text == "") return false;
        GameUI.MessageBox(text);
        return true;
    }

    public static void ScreenDisplayError(ErrorCode err)
    {
        if (!HandleLocalizedError(err)) DefaultError(err);
    }

    public static void DisplayException(ErrorCode err)
    {
        if (err == ErrorCode.NONE) return;
        // The text takes the code's number, not its name, so one translation serves all codes.
        GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal("ERROR/EXCEPTION_TEXT"), (int)err), UIUtility.GetLocal("ERROR/EXCEPTION_TITLE"),
            UIUtility.GetLocal("ERROR/EXCEPTION_BUTTON"), null, true);
    }

    public static void DisplaySessionExpire() =>
        GameUI.MessageBox(UIUtility.GetLocal("ERROR/SESSION_EXPIRE_TEXT"), UIUtility.GetLocal("ERROR/SESSION_EXPIRE_TITLE"),
            UIUtility.GetLocal("ERROR/EXCEPTION_BUTTON"), OnSessionExpireConfirm, true);

    /// <summary>
    /// Takes a plain number, so the code needn't be a member of ErrorCode. An empty errorText only
    /// skips the log; the box is shown all the same.
    /// </summary>
    public static void RestartFromError(int errorCode, string errorText)
    {
        if (errorText != "") Log.Error(errorText);
        GameUI.MessageBoxTop(UIUtility.Format(UIUtility.GetLocal("ERROR/EXCEPTION_TEXT"), errorCode), UIUtility.GetLocal("ERROR/EXCEPTION_TITLE"),
            UIUtility.GetLocal("RESTART_GAME_PROMPT_TITLE"), ForceRestart, false);
    }

    public static void ForceRestart() => GameCore.Restart();

    /// <summary>The server wants the game to begin anew, with or without a word to the player.</summary>
    public static void HandleRestartRequired(MsgRestartRequiredRsp? rsp)
    {
        // No record means no restart. Without a prompt the game restarts at once, and the texts in
        // the record aren't read.
        if (rsp is null) return;
        if (!rsp.prompt)
        {
            ForceRestart();
            return;
        }
        // Text sent by the server wins, then its key if a translation exists, then the fixed key.
        var content = rsp.infoSpecified ? rsp.info : LocalOr(rsp.infoLocalKey, "RESTART_GAME_PROMPT_MSG");
        var title = rsp.titleSpecified ? rsp.title : LocalOr(rsp.titleLocalKey, "RESTART_GAME_PROMPT_TITLE");
        GameUI.MessageBoxTop(content, title, UIUtility.GetLocal("RESTART_GAME_PROMPT_TITLE"), ForceRestart, false);
    }

    static void OnSessionExpireConfirm() => GameCore.Restart();

    static void OnUpdateRequired(bool yesOrNo)
    {
        if (yesOrNo) GameCore.Instance?.OpenUpdateLink();
    }

    static void ShowPvpError(ErrorCode err) =>
        GameUI.MessageBoxTop(UIUtility.GetLocal($"PVP/{err}"), UIUtility.GetLocal("PVP/PVP_SEIGE"), UIUtility.GetLocal("OKAY"), null, false);

    /// <summary>
    /// NOT_ENOUGH_FOOD, for example, is looked up as ERROR/NOT_ENOUGH_FOOD.
    /// </summary>
    static string TextOf(ErrorCode err) => UIUtility.GetLocal($"ERROR/{err}");

    static string LocalOr(string key, string other) => UIUtility.GetLocal(UIUtility.HasLocal(key) ? key : other);
}
