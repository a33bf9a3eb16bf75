/*
 * Handles the back key and the questions before quitting or restarting. Each frame
 * CheckForGlobalInput decides between nothing, the quit prompt (in a masked lesson) and the
 * two-press way to minimise. The flag m_promptingQuit is set when a prompt opens or is queued and
 * cleared by its handler, and meanwhile the key is ignored here.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    /// <summary>A question whether to quit or to restart is open, or waits to be.</summary>
    public static bool PromptingQuit => S.m_promptingQuit;

    public static void PromptToQuit(bool restart)
    {
        var answer = restart
            ? GameUI.Prompt(UIUtility.GetLocal("RESTART_GAME_PROMPT_MSG"), UIUtility.GetLocal("RESTART_GAME_PROMPT_TITLE"), HandlePromptToRestart, null, null, true, false)
            : GameUI.Prompt(UIUtility.GetLocal("QUIT_GAME_PROMPT_MSG"), UIUtility.GetLocal("QUIT_GAME_PROMPT_TITLE"), HandlePromptToQuit, null, null, true, false, false);
        // Set only if a dialog will come, for otherwise no handler would ever clear it.
        if (answer is GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued) S.m_promptingQuit = true;
    }

    static void HandlePromptToQuit(UIPromptInfo.CallbackDetail detail)
    {
        S.m_promptingQuit = false;
        // The back key inside the prompt counts as a yes.
        if (detail is UIPromptInfo.CallbackDetail.Yes or UIPromptInfo.CallbackDetail.BackEscape) Exit();
    }

    static void HandlePromptToRestart(bool yesOrNo)
    {
        S.m_promptingQuit = false;
        if (yesOrNo) Restart();
    }

    static void HandleNotifyAndRestart() => Restart();

    void CheckForGlobalInput()
    {
        if (!Input.WasPressed(Key.Escape) || PromptingQuit || !GameUI.IsRootScreen || UIBackButton.HasKey) return;
        if (TutorialMgr.InLessoning && GameUI.IsOpMasked) PromptToQuit(restart: false);
        else if (ShouldPromptToQuit()) HandleMinimize();
    }

    /// <summary>Whether the back key leads out of the game from here.</summary>
    public bool ShouldPromptToQuit()
    {
        if (GameUI.IsAnyDialogOpened || UIBackButton.HasKey) return false;
        return GameUI.CurrentScreen == GameUI.MANOR || GameUI.CurrentScreen == "Campaign" && !CampaignMgr.IsRegionView;
    }

    /// <summary>The first press tells what a second one will do.</summary>
    static void HandleMinimize()
    {
        // With the default of 3, presses at 10 s and 12.5 s minimise the game; a second press at
        // 14 s only shows the message again and starts a new span.
        if ((Clock.Date - S.s_lastMinimizeTime).TotalSeconds <= Configuration.GetFloat("MinimizeTime", 3))
        {
            App.Minimize();
            return;
        }
        S.s_lastMinimizeTime = Clock.Date;
        GameUI.Message(UIUtility.GetLocal("MINIMIZE_INFO"), GameUI.MessageType.Normal);
    }
}
