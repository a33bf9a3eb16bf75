/*
 * Handles debug buttons that act on the account, the stored settings, the assets and the language.
 * Entries that sign out do so first and then quit or restart. Where a message should be read
 * first, the quit is put off by giving Call the name of QuitGame and QUIT_DELAY. The town reset
 * waits for its request by running ResetTown over several frames.
 */
namespace Quarnel;

/// <summary>Entries for the program, its account and its files. The menu's file calls them by name.</summary>
public sealed partial class GameDebugMenu
{
    const string TEST_PAGE = "page/help";
    const float ASSET_NOTICE = 4;

    public void OnButtonMenuResetClick()
    {
        // Without a local player the id is null, and the command then goes out with nothing after
        // "id=".
        var player = PlayerMgr.GetLocalPlayer()?.m_userId;
        Settings.Clear(LocalAccount.Needs);
        Run(ResetTown(player));
    }

    public void OnButtonMenuRestartClick() => GameCore.Restart();

    public void OnButtonMenuLogout()
    {
        QAccount.Logout();
        QuitGame();
    }

    public void OnButtonSelectServer() => GameDialogSelectServer.Show(static () =>
    {
        QAccount.Logout();
        GameCore.Restart();
    });

    public void OnButtonLoginServerSelectClick() => ServerGroupMgr.Instance.ReselectServerGroup();

    public void OnButtonDevConfig() => GameCore.Configuration.LoadDevGameConfig();

    public void OnButtonMenuAssetDebugging()
    {
        // Holds the state before the tap, with an empty format counting as off; so when it is
        // true, debugging is switched on and the message says ON.
        var isOff = Settings.Text("AssetFormat") == "";
        ResourceMgr.OverrideAssetFormat(isOff ? "debug" : "");
        var state = isOff ? "[00FF00]ON" : "[FF0000]OFF";
        GameUI.Message($"Asset Debugging {state}[FFFFFF], restarting...", ASSET_NOTICE, GameUI.MessageType.Normal);
        Call(nameof(QuitGame), QUIT_DELAY);
    }

    public void OnButtonMenuResClearCaches() => ResourceMgr.ClearCaches();

    public void OnButtonMenuAddLoading()
    {
        if (ResourceMgr.Instance is { } resources && resources.BeginAddUpdate()) GameUI.SetBackgroundTask(resources);
    }

    public void OnButtonMenuMemoryClassClick()
    {
        // Steps through 0 to 3 and round again: a stored 3 gives (3 + 1) % 4 = 0.
        var next = (Settings.Int("MemorySizeClass") + 1) % 4;
        Settings.Set("MemorySizeClass", next);
        GameUI.Message(UIUtility.Format("Forced SystemMemoryClass to {0}", (DeviceProbe.MemorySizeClass)next), GameUI.MessageType.Success);
        Call(nameof(QuitGame), QUIT_DELAY);
    }

    public void OnButtonMenuMemoryWarning() => MemoryWarningListener.TestTriggerHandleWarning();

    public void OnButtonMenuLanguageClick()
    {
        Log.Info("SystemLanguage: " + Device.Language);
        var languages = Locale.Languages.ToList();
        if (languages is [var only])
        {
            Log.Warn("There's only one language available: " + only);
            return;
        }
        foreach (var language in languages) Log.Info("Language found: " + language);
        var current = languages.IndexOf(Locale.Language);
        // IndexOf gives -1 for a language outside the list, so (-1 + 1) % Count picks the first
        // entry; with three languages, index 2 wraps to 0. An empty list is caught before, as a
        // modulo by zero would throw.
        var next = languages.Count == 0 ? Locale.Language : languages[(current + 1) % languages.Count];
        if (current < 0) Log.Warn("Current language is not supported, use first language available: " + next);
        Log.Info($"CurrentLanguage: {Locale.Language} CurrentLanguageCode: {Locale.LanguageCode} NewLanguage: {next}");
        Locale.Select(next);
    }

    public void OnZendeskTest() => GameCore.OpenCommunity("");

    public void OnButtonMenuQuestionnaire() => WebUtility.LoadURL(TEST_PAGE);

    public void OnButtonIosRate() => IOSReviewMgr.RequestReview();

    public void SliderShow()
    {
        Settings.Delete("SlideShowPlayed");
        Settings.Delete("TutorialDebugDisable");
        Settings.Save();
        GameCore.Restart();
    }

    public void OnButtonPromoReset() => Told.Forget("PromoEvent");

    public void OnButtonMenuTutorial()
    {
        if (TutorialMgr.Instance is { } tutorial)
        {
            tutorial.DebugDisableSwicth();
            QuitGame();
            return;
        }
        GameUI.MessageBox("Tutorial System not exist!\nGame will quit in 3 seconds!");
        Call(nameof(QuitGame), QUIT_DELAY);
    }

    /// <summary>
    /// Looks at the call once a frame and quits only when it has ended, whatever the answer, so
    /// that quitting does not cut the request off.
    /// </summary>
    IEnumerator<Wait> ResetTown(string? player)
    {
        var call = QNetworkClient.Instance!.WaitForGm("resetbyid", "id=" + player);
        while (!call.HasEnded) yield return Wait.Frame;
        QuitGame();
    }
}
