/*
 * Brings the game from the loading screen to play in one coroutine, StartGameManagers. It updates
 * the resources, reloads the configuration, chooses quality and server, creates the core systems,
 * initialises the managers and waits for the account. Each stage is awaited before the next, since
 * later ones use what earlier ones have set up. BeginStep and m_stepDescription feed the progress
 * display, and FinishStart sets IsReady, which other code takes as the sign that the managers can
 * be used.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    /// <summary>Step by step, with pictures in between, so that the loading screen shows how far it is.</summary>
    public IEnumerator<Wait> StartGameManagers()
    {
        var resources = ResourceMgr.Create();
        yield return Wait.For(Run(UpdateResources(resources)));
        // By default a failed update doesn't stop the start, and the game goes on with what it
        // has.
        if (!resources.Success && Configuration.GetBool("ExitOnUpdateFailure", false))
        {
            Exit();
            yield break;
        }
        if (!resources.IsBuiltinResUpToDate) yield return Wait.For(Run(UpdateLocalization()));

        BeginStep("STARTUP/SET_QUALITY");
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        // Values read before this come from the configuration as it stood before the update, those
        // after it from the reloaded one.
        ReloadConfiguration();
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        ChooseQuality();
        if (ResolutionSelector.Instance is { IsSwitchRequired: true } selector) yield return Wait.For(selector.Run(selector.SwitchResolutionProcess()));
        TipMgr.Init();
        // Reads its interval from the configuration when created, so it has to follow the reload.
        AutoRestarter.Init(Node);

        BeginStep("STARTUP/LOCATE_SERVER");
        // Takes as long as the player or the locator needs; there is no limit here.
        yield return Wait.For(Run(ChooseServer()));
        RegisterAccounts();

        BeginStep("STARTUP/CREAT_CORE_SYSTEMS");
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        if (!CreateCoreSystems())
        {
            Log.Error("GameCore - Application now quit because core systems can not be created.");
            Exit();
            yield break;
        }
        BeginStep("STARTUP/INITIALIZE_SYSTEMS");
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        yield return Wait.For(Run(InitializeManagers()));

        // BeginAddUpdate is called in either case; a running cut scene only keeps the download
        // from being shown as a background task.
        if (resources.BeginAddUpdate() && !UILoadingSlideCutScene.s_started) GameUI.SetBackgroundTask(resources);
        while (m_versionCheckInProgress) yield return Wait.Frame;
        while (!m_serverStatusIsOkay) yield return Wait.Frame;
        yield return Wait.For(Run(WaitForAccount()));
        FinishStart();
    }

    /// <summary>
    /// Adds one sound bundle for each hash group, numbered from 0 to SOUND_HASH_GROUP_NUM - 1.
    /// </summary>
    public static string[] GetPreloadAssetbundles() =>
    [
        CommonDef.AB_CHAOS, CommonDef.AB_DESIGN, CommonDef.AB_SHADERS, CommonDef.AB_CHAR_SHARED, CommonDef.AB_SCENE_SHARED, CommonDef.AB_FX_SHARED,
        CommonDef.AB_FXS, CommonDef.AB_ICONS, .. Enumerable.Range(0, CommonDef.SOUND_HASH_GROUP_NUM).Select(SoundMgr.GetSoundBundleName),
    ];

    IEnumerator<Wait> UpdateResources(ResourceMgr resources)
    {
        BeginStep("STARTUP/UPDATE_RESOURCE");
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        // Set ahead of Init, which starts the work.
        resources.UseBuiltinRes = Configuration.GetBool("UseBuiltinResources", true);
        resources.Init(Configuration.GetFloat("CheckManifestTimeout", 15), Configuration.GetInt("CheckManifestTryCount", 1),
            Configuration.GetFloat("DownloadABZeroSpeedTimeout", 5), Configuration.GetInt("DownloadABTryCount", 2),
            Configuration.GetBool("DownloadABCheckInternetReachability", false), Configuration.GetBool("ResMgrCheckExistingWWW", true),
            [.. CommonDef.ESSENTIAL_ASSETBUNDLES]);
        while (resources.IsStarting) yield return Wait.Frame;

        GetAssetAddresses(out var versionAddresses, out var addresses);
        // Each Begin call only starts its work, and the flag polled after it tells when that is
        // over. The stages mustn't overlap, so every loop has to end before the next Begin.
        resources.BeginUpdate(versionAddresses, addresses);
        while (resources.IsUpdating) yield return Wait.Frame;
        if (Configuration.GetBool("InitializeForTheFirstTime", false))
        {
            resources.BeginInitialize();
            while (resources.IsInitializing) yield return Wait.Frame;
        }
        resources.BeginPreload(GetPreloadAssetbundles());
        while (resources.IsPreloading) yield return Wait.Frame;
        while (!resources.IsDone) yield return Wait.Frame;
    }

    void ReloadConfiguration()
    {
        LoadUpdatableConfig();
        Configuration.LoadGameConfig();
        SaveSavedConfig();
        // Runs alongside the following steps. Its callback sets m_serverStatusIsOkay, and
        // StartGameManagers doesn't get past the managers until that has happened.
        ServerStatusChecker.CheckWithRetry(OnServerStatusCheckPass);
        // Creating it sets the flag that the static methods of VornelMgr ask for; without
        // VornelEnabled they stay quiet.
        if (Configuration.GetBool("VornelEnabled", false)) m_vornelMgr = new(BundleVersion, Configuration.GetBool("VornelSandbox", true));
        QCompress.LZ4CompressLevel = Configuration.GetInt("LZ4CompressLevel", 5);
        QNetworkClient.Init(
            traceServiceEnabled: Configuration.GetBool("TraceNetworkService", true),
            acceptRedirect: Configuration.GetBool("AcceptRedirect", true),
            manualTimeout: Configuration.GetFloat("NetworkTimeout", 15),
            maxRetryCount: Configuration.GetInt("NetworkMaxRetryCount", 15),
            maxRetryTimeout: Configuration.GetFloat("NetworkMaxRetryTimeout", 20),
            minRetryWindow: Configuration.GetFloat("NetworkMinRetryWindow", 3),
            retryWindowWait: Configuration.GetFloat("NetworkRetryWindowWait", 2),
            errorRetryPrompt: Configuration.GetBool("NetworkErrorRetryPrompt", true),
            invalidIndexRetryMax: Configuration.GetInt("InvalidIndexRetryMax", 5),
            networkRequestInterval: Configuration.GetFloat("NetworkRequestInterval", 0.1f),
            compression: Configuration.GetBool("NetworkCompression", true),
            decompression: Configuration.GetBool("NetworkDecompression", true),
            compressionThreshold: Configuration.GetInt("NetworkCompressionThreshold", 1024));
    }

    static void ChooseQuality()
    {
        // StartGameManagers looks at ResolutionSelector.Instance right after this method, so it's
        // created here.
        ResolutionSelector.Create();
        DeviceProbe.GetSystemMemoryClass();
        if (Configuration.GetBool("FixAndroidOCrash", true)) DeviceProbe.FixAndroidOCrash(Configuration.GetBool("FixAndroidOCrashShowLog", true));
        GameQualities.Load();
    }

    static void RegisterAccounts()
    {
        QBi.Enabled = Configuration.GetBool("BiEnabled", true);
        QAccount.Register(new StandaloneAccountServiceProvider());
        // A custom user name for the standalone account keeps the game account out, whatever the
        // configuration says.
        if (!StandaloneAccountServiceProvider.HasCustomUserName && Configuration.GetBool("GameAccountEnabled", false)) QAccount.Register(new GameAccountServiceProvider());
        if (Configuration.GetBool("FacebookEdition", false)) QAccount.Register(new FacebookAccountServiceProvider());
        ZendeskSdk.Initialize(Configuration["ZendeskUrl"], Configuration["ZendeskAppId"], Configuration["ZendeskClientId"], Configuration["ZendeskEnvironment"]);
    }

    IEnumerator<Wait> WaitForAccount()
    {
        var hasFurtherWaiting = false;
        // Ends when the account is ready, or at once when the intro is to play, so that the intro
        // isn't held up by the login.
        while (!QAccount.IsReady && !GameScreenLoading.NeedSlideShow())
        {
            if (!hasFurtherWaiting) m_stepDescription = UIUtility.GetLocal("STARTUP/LOGIN_TORVANE_ACCOUNT");
            hasFurtherWaiting = true;
            yield return Wait.Frame;
        }
        // An account that was ready from the beginning shows no success text and costs no extra
        // second.
        if (!hasFurtherWaiting) yield break;
        m_stepDescription = UIUtility.GetLocal("STARTUP/LOGIN_TORVANE_SUCCESS");
        yield return Wait.Seconds(Configuration.GetFloat("TorvaneLoginSuccessWaitTime", 1));
    }

    /// <summary>The intro, when it plays, lets the client go on by itself once it has ended.</summary>
    void FinishStart()
    {
        // OnGameCoreReady runs while IsReady is still false, so code called from it can't rely on
        // that flag.
        if (!GameScreenLoading.NeedSlideShow()) ClientControl.Instance?.OnGameCoreReady();
        NotificationMgr.CancelNotifications();
        // Comes only after the managers have been initialised and the wait for the account is
        // over.
        if (QNetworkClient.Instance is { } network) network.CanProcessResponse = true;
        // From here on LogReflector can begin to send, and a return of focus asks the servers for
        // news.
        IsReady = true;
    }
}
