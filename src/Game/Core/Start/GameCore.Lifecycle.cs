/*
 * Ties the core to the life of the program: each frame, focus, pause and quitting. OnFrame handles
 * the back key, then moves the state machine on, then checks for the ten-minute event. The focus
 * and pause handlers may run before the start is over, so what needs the managers waits for
 * IsReady. The rest are small services for other code, such as saving, sleep and the frame rate
 * display, which keep their values in Settings or in the shared state S.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    const string KEY_VALID_USER_CHECK = "ValidUserCheck", KEY_DISPLAY_FPS = "DisplayFPS";
    const float VALID_USER_SECONDS = 600;

    /// <summary>
    /// 0 means the settings haven't been looked at yet, -1 that they hold no mark, and above 0 that
    /// the event has been sent.
    /// </summary>
    int m_validUserSended;

    /// <summary>True without a core too: tear-down may be skipped.</summary>
    public static bool IsQuiting => Instance is null || S.s_isQuiting;

    public bool DisplayFPS
    {
        get => bool.TryParse(Settings.Text(KEY_DISPLAY_FPS, "False"), out var shown) && shown;
        set
        {
            // The drawer may not exist yet; the stored value is then applied by ShowFrameRate.
            if (m_fpsDrawer.OrNone() is { } drawer) drawer.Enabled = value;
            Settings.Set(KEY_DISPLAY_FPS, value ? "True" : "False");
        }
    }

    public static void PreventSleep()
    {
        if (Configuration.GetBool("EnablePreventSleep", true)) Device.MaySleep = false;
    }

    public static void RestoreSleep()
    {
        // Asks for the same switch as PreventSleep, so a game that leaves sleep alone never alters
        // it.
        if (Configuration.GetBool("EnablePreventSleep", true)) Device.MaySleep = true;
    }

    /// <summary>The log is what a report of a crash is made of.</summary>
    public static void ReportError(string error) => Log.Info(error);

    public static void FatalError(string errorMsg)
    {
        ReportError(errorMsg);
        GameUI.MessageBoxTop(UIUtility.Format(UIUtility.GetLocal("ERROR/EXCEPTION_TEXT"), errorMsg), UIUtility.GetLocal("ERROR/EXCEPTION_TITLE"),
            UIUtility.GetLocal("RESTART_GAME_PROMPT_TITLE"), HandleNotifyAndRestart, false);
    }

    public static void Restart() => RestartMgr.RestartGame();

    public static void Exit() => App.Quit();

    /// <summary>Writes the settings now and then, for a player whose program never ends in order.</summary>
    public static void CheckForSave()
    {
        var now = QUtility.realtimeSinceStartup;
        // After a save at 100 s, with the default of 60, calls do nothing until 160 s.
        if (now < S.s_nextSaveTime) return;
        Settings.Save();
        Log.Info("Forced saved.");
        S.s_nextSaveTime = now + Configuration.GetFloat("ForcedSaveInterval", 60);
    }

    protected override void OnFrame()
    {
        CheckForGlobalInput();
        QSm.Update();
        CheckValidUser();
    }

    protected override void OnAppFocused(bool focused)
    {
        // Sleep depends on no manager, so it's set even while the game is starting.
        if (focused) PreventSleep();
        else RestoreSleep();
        if (!IsReady) return;
        if (focused) AskForNews();
        QUtility.UpdateAfterAppFocusOn(focused);
    }

    protected override void OnAppPaused(bool paused)
    {
        if (paused)
        {
            // Notifications are posted on leaving and withdrawn on return, so they show only while
            // the player is away.
            NotificationMgr.PostNotifications();
            if (IsReady) CombatMgr.Instance.AppPaused();
            return;
        }
        NotificationMgr.CancelNotifications();
        if (Configuration.GetBool("EnableFacebookBiService", false)) FacebookBiServiceProvider.OnApplicationForeground();
    }

    protected override void OnQuit()
    {
        S.s_isQuiting = true;
        RestoreSleep();
    }

    static void AskForNews()
    {
        if (ClientControl.Instance?.GameMode == GameMode.GAMEMODE_ALLIANCE_WAR) AllianceWarMgr.Instance.RequestWarDetails();
        WorldBossMgr.Instance.ReqUpdate();
        AllianceMiniBossMgr.Instance.ReqUpdate();
        TournamentMgr.Instance.SendUpdate();
    }

    /// <summary>Tells once for each installation that somebody has stayed for ten minutes.</summary>
    void CheckValidUser()
    {
        if (m_validUserSended > 0) return;
        if (m_validUserSended == 0)
        {
            m_validUserSended = Settings.Has(KEY_VALID_USER_CHECK) ? Settings.Int(KEY_VALID_USER_CHECK) : -1;
            if (m_validUserSended != -1) return;
        }
        if (Clock.RealNow <= VALID_USER_SECONDS) return;
        // The mark is written first, so an event that fails isn't sent again.
        Settings.Set(KEY_VALID_USER_CHECK, 1);
        m_validUserSended = 1;
        QBi.TraceEvent("CN_ValidUser", new Dictionary<string, string>());
    }

    void ShowFrameRate()
    {
        if (Node.Get<FPSDisplay>() is not { } drawer) return;
        m_fpsDrawer = drawer;
        drawer.Enabled = DisplayFPS;
    }

    /// <summary>A scene that came before this one may have left its own main camera.</summary>
    void CheckForCameras()
    {
        var cameras = Scene.FindAllTagged(Camera.MAIN_TAG);
        if (cameras.Count < 2) return;
        var own = mainCamera.OrNone();
        // The core's own camera is the one to go, and the last of the others takes its place. At
        // least two were found, so one is left after the removal.
        if (own is not null && cameras.Remove(own)) Node.Destroy(own);
        mainCamera = cameras[^1];
    }
}
