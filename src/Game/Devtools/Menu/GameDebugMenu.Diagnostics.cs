/*
 * Shows device, build and log information and tries out notifications, loading screens, character
 * loading and the credits. Simple entries flip a switch or open a message box. The loading screen
 * test spans two methods: the button remembers the current screen in m_previousScreen and
 * schedules CloseTestLoadingScreen by name, which goes back and clears the field. Character
 * loading and the credits run as coroutines, KeepLoading and KeepStepping, which go on over many
 * frames after the tap has returned.
 */
namespace Quarnel;

/// <summary>Entries that show how the program is doing, and try its machinery out.</summary>
public sealed partial class GameDebugMenu
{
    /// <summary>
    /// NOT_REMEMBERED marks that no log level has been kept yet, so it must stay a number that is
    /// never a real level.
    /// </summary>
    const int NOTICE_DELAY = 15, LOG_OFF = 4, NOT_REMEMBERED = -99;
    const float TEST_LOAD_PAUSE = 2, TEST_LOADING_TIME = 5;

    int m_originalLogLevel = NOT_REMEMBERED, m_loadingScreenLayoutIndex;
    string? m_previousScreen;

    public void OnButtonDeviceInfoClick()
    {
        var model = Device.Model;
        var space = model.IndexOf(' ');
        // Splits at the first space, which stays with the first half: "Foo X 5" gives "Foo " and
        // "X 5". A model without a space is shown whole in both places.
        var (architecture, device) = space < 0 ? (model, model) : (model[..(space + 1)], model[(space + 1)..]);
        (string Name, string Value)[] graphics =
        [
            ("GraphicsDeviceType", DebugUtility.GRAPHICS_TYPE), ("GraphicsDeviceVersion", Device.Graphics), ("GraphicsShaderLevel", Device.ShaderLevel.ToString()),
            ("GraphicsDeviceName", Device.Graphics), ("GraphicsDeviceVendor", Device.Graphics.Split(' ')[0]),
        ];
        Log.Info("DeviceModel:" + model);
        Log.Info("PlatformVersion:" + Device.System);
        foreach (var (name, value) in graphics) Log.Info($"{name}:{value}");
        GameUI.MessageBox($"""
            Language: {UIUtility.GetLocal("CROWDIN_CODE")}
            Platform: {GameCore.Platform}
            PlatformVersion: {PlayerMessage.GetVersion(Device.System)}
            DeviceModel: {device}
            Architecture: {architecture}
            {string.Join('\n', graphics.Select(static line => $"{line.Name}: {line.Value}"))}
            """, "DeviceInfo");
    }

    public void ShowBuildSettings() => GameUI.MessageBox($"""
        Launcher: {QBuildSettings.AndroidLauncherActivity}
        SDK: {QBuildSettings.AndroidCompileSdkVersion}, from {QBuildSettings.AndroidMinSdkVersion} to {QBuildSettings.AndroidTargetSdkVersion}
        Build tools: {QBuildSettings.AndroidBuildToolsVersion}
        Support library: {QBuildSettings.AndroidSupportLibVersion}
        Key: {QBuildSettings.AndroidKeystoreAlias ?? "none"}
        Controller: {QBuildSettings.IosAppController}
        Output: {QBuildSettings.BuildPath ?? "none"}
        """, "Build settings");

    public void OnButtonMenuLogClick() => GamePanelLog.Visible = !GamePanelLog.Visible;

    public void OnButtonMenuLogSwitch()
    {
        // The level found at the first tap is kept for good as the one to return to. If it was 1,
        // taps set 4, 1, 4 and so on; a level changed elsewhere to 2 counts as off, and the next
        // tap restores 1.
        if (m_originalLogLevel == NOT_REMEMBERED) m_originalLogLevel = DebugUtility.LogLevel;
        var isOn = DebugUtility.LogLevel == m_originalLogLevel;
        DebugUtility.LogLevel = isOn ? LOG_OFF : m_originalLogLevel;
        GameUI.Message(isOn ? "Log [FF0000]Off" : "Log [00FF00]On");
    }

    public void OnButtonMenuNetworkLog()
    {
        if (QNetworkClient.Instance is not { } client) return;
        client.LogEnabled = !client.LogEnabled;
        GameUI.Message($"Network Message Log is {(client.LogEnabled ? "[00FF00]ENABLED" : "[FF0000]DISABLED")}[FFFFFF] now.");
    }

    public void OnButtonMenuConsole() => GameUI.OpenDialog("Console");

    public void OnButtonMenuFPS()
    {
        if (GameCore.Instance is { } core) core.DisplayFPS = !core.DisplayFPS;
    }

    public void OnButtonMenuUploadProfiler() => DebugUtility.UploadProfilerInfo();

    /// <summary>Once as a fault of the program, once as a report of one.</summary>
    public void OnButtonMenuException()
    {
        // The report has to come first, since nothing after the throw would run.
        GameCore.ReportError("A developer reports an exception.");
        throw new InvalidOperationException("A developer wished for this exception.");
    }

    public void OnLocalNtfTest()
    {
        Log.Info("OnLocalNtfTest");
        NotificationMgr.Test();
    }

    public void OnButtonMenuLocalNotification()
    {
        var id = OutsideServices.Notices.Schedule(new("ticker ticks over here", "content title", "alert body", Clock.Date.AddSeconds(NOTICE_DELAY)));
        // An empty id is the sign of failure. The success text uses only {1}, so it shows the
        // delay and not the id.
        if (id == "") GameUI.Message("Local Notification schedule failed.", GameUI.MessageType.Error);
        else GameUI.Message(UIUtility.Format("A local notification is scheduled in {1} seconds.\nPlease leave the app to see it.", id, NOTICE_DELAY), GameUI.MessageType.Success);
    }

    public void OnButtonAskNotification() => NotificationMgr.AskUserNotificationEnable(null);

    public void OnButtonMenuHideUI() => GameUI.ChangeUIStatus(false);

    public void OnButtonMenuTestLoadingScreen()
    {
        // A tap while the loading screen is already up must not overwrite the screen to go back
        // to, or the test would return to "Loading".
        if (GameUI.CurrentScreen != "Loading") m_previousScreen = GameUI.CurrentScreen;
        var layout = UIScreenLoadingPassby.DEFAULT_LAYOUT;
        if (GameUI.Common?.screenLoading.OrNone()?.layouts is { Count: > 0 } layouts)
        {
            // Each tap shows the layout at the index and then moves the index on: with three
            // layouts 0, 1, 2, then 0 again.
            layout = layouts[m_loadingScreenLayoutIndex].name;
            m_loadingScreenLayoutIndex = (m_loadingScreenLayoutIndex + 1) % layouts.Count;
        }
        GameUI.SwitchScreen("Loading", passby: new UIScreenLoadingPassby(new TestLoadingTask(TEST_LOADING_TIME), layout, null, null, null));
        GameUI.Message($"Switched to loading screen \"[00FFFF]{layout}[FFFFFF]\" layout.\nThis is for debug purpose.");
        // With no screen remembered there is nothing to go back to, so no closing is scheduled.
        if (m_previousScreen is null) return;
        // Drops the closing left from an earlier tap. After taps at 0 and 3 seconds the screen
        // closes at 8; otherwise the first call would close it at 5.
        CancelCalls(nameof(CloseTestLoadingScreen));
        Call(nameof(CloseTestLoadingScreen), TEST_LOADING_TIME);
    }

    public void CloseTestLoadingScreen()
    {
        // The field is emptied after the return, so a further call changes no screen.
        if (m_previousScreen is null) return;
        GameUI.SwitchScreen(m_previousScreen);
        m_previousScreen = null;
    }

    public void OnButtonMenuTestLoadCharacter() => Run(KeepLoading());

    /// <summary>Loads a figure and throws it away at once, cache and all.</summary>
    public void TestLoadCharacter()
    {
        if (AnyHero(UnitClass.HERO)?.GetModel(1, 0, 0) is not { } model) return;
        CharacterLoader.BeginLoad(model, CharacterDef.LoadType.Combat, (character, _, _) =>
        {
            // A load may hand over null, and then there is nothing to unload. The cache entry is
            // removed either way, under the same model and load type the load was begun with, so
            // that the next round loads afresh.
            if (character != null) CharacterDef.Unload(character);
            CharacterDef.RemoveCached(model, CharacterDef.LoadType.Combat);
        });
    }

    public void TVRoyaleTest() { }
    public void OnButtonPurchaseEvent() { }
    public void OnButtonScheduledTest() { }
    public void OnButtonScheduledTest2() { }
    public void OnButtonMenuReportProfiler() { }
    public void OnButtonMenuClearProfiler() { }

    public void OpenHelpDesk()
    {
        // The identity is set before the conversation opens, and only if there is an external id;
        // without one the conversation opens all the same.
        if (ZendeskSdk.GetExternalId() is { } id) ZendeskSdk.SetIdentity(PlayerMgr.GetLocalPlayer()?.name ?? "", id);
        ZendeskToolboxServiceProvider.ShowConversation();
    }

    /// <summary>The credits in steps from their first line on, as fast as frames come.</summary>
    public void StepCredits()
    {
        GameUI.SwitchScreen("Credit");
        Run(KeepStepping());
    }

    IEnumerator<Wait> KeepStepping()
    {
        // The wait below lasts until the component, its grid and at least one entry exist, as the
        // screen may not have built them when the coroutine starts. Past it, both credits and grid
        // are known not to be null.
        CreditMoveAuto? credits;
        while ((credits = World.Current.Root.GetDown<CreditMoveAuto>()) is not { grid: { } list } || list.Node.Children.Count == 0) yield return Wait.Frame;
        yield return Wait.Frame;        // until then it places its entries
        // The tween is removed before the list is put at zero, so that it no longer moves the grid
        // while PlayScroll steps it.
        Node.Destroy(credits.grid!.Node.Get<TweenPosition>());
        credits.grid.Node.LocalPosition = Vector3.Zero;
        // Ends the coroutine once the component is gone, for instance with its screen; otherwise
        // PlayScroll would be called on a dead component.
        while (credits is { IsLive: true })
        {
            credits.PlayScroll();
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Has no end of its own. It does not wait for the load's callback either: the next load begins
    /// about 2 seconds after the last was begun, finished or not.
    /// </summary>
    IEnumerator<Wait> KeepLoading()
    {
        while (true)
        {
            TestLoadCharacter();
            yield return Wait.Seconds(TEST_LOAD_PAUSE);
        }
    }
}
