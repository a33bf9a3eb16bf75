namespace Quarnel;

/// <summary>Brings the whole game up when the program begins, and holds what the rest of it reaches through one place.</summary>
public sealed partial class GameCore : Component, ITask
{
    sealed class Shared
    {
        public GameCore? s_instance;
        public ICityCamera? CityCamera;
        public bool s_isQuiting, s_paused, m_promptingQuit;
        public float s_originalTimeScale, s_nextSaveTime;
        public DateTimeOffset s_lastMinimizeTime = Clock.Date;
        public int s_fxDestoryTime;
        public string m_zendeskAddr = "";
    }

    [Authored] UICombatSoundObject? m_uiCombatSoundObject;
    [Authored] FPSDisplay? m_fpsDrawer;
    VornelMgr? m_vornelMgr;

    public List<string> coreSystems = ["core_buildings"];
    public Node? mainCamera;

    static Shared S => World.State<Shared>();

    /// <summary>Null before the core scene is there.</summary>
    public static GameCore? Instance => S.s_instance.OrNone();

    /// <summary>Everything is initialised and the player may log in.</summary>
    public bool IsReady { get; set; }

    public UserMgr UserMgr { get; private set; } = null!;
    public ConsoleMgr ConsoleMgr { get; private set; } = null!;
    public AppServices AppServices { get; } = new();
    public UICombatSoundObject? UICombatSound => m_uiCombatSoundObject.OrNone();

    public static ICityCamera? CityCamera { get => S.CityCamera; set => S.CityCamera = value; }
    public static string BundleVersion => App.Version;

    /// <summary>Seconds that an effect without an owner may live; 0 sets no limit.</summary>
    public static int s_fxDestoryTime => S.s_fxDestoryTime;

    /// <summary>Begins the start-up. <see cref="ClientControl"/> hears when it is over.</summary>
    public void StartGameCore()
    {
        Run(CheckVersionProcess());
        Run(StartGameManagers());
    }

    protected override void OnCreated()
    {
        S.s_isQuiting = false;
        S.s_instance = this;
        Node.Keep();
        LogReflector.Instance.Init();
        CheckForCameras();
        UserMgr = new();
        ConsoleMgr = new();
        ConsoleMgr.ConnectToLog();
        AssetServers = SplitAddresses(Configuration["AssetServer"]);
        Spreadsheet.OverrideSuffix = Configuration["SpreadsheetOverride"];
        NotificationMgr.RegisterEvents();
        GameUI.Init();
        RegisterAnalytics();
        DeepLinkListener.Init();
        MemoryWarningListener.Init();
        m_gameConfig ??= Node.GetOrAdd<GameConfig>();
        ShowFrameRate();
        DebugUtility.LogLevel = Configuration.GetInt("LogLevel", 0);
    }

    protected override void OnDestroyed()
    {
        var s = S;
        s.s_originalTimeScale = 0;
        s.s_paused = false;
        s.m_promptingQuit = false;
        s.s_nextSaveTime = 0;
        s.s_fxDestoryTime = 0;
        Clock.Scale = BaseTimescale;        // the next start waits in game time, and nobody is left to end a pause
        ClearConfig();
        ConsoleMgr.SetLogOption(false);
    }

    static void RegisterAnalytics() => Guard.Call(static () =>
    {
        var key = Configuration["AppsFlyerKey"];
        if (key != "") QBi.Register(new AppsFlyerBiServiceProvider(key, Configuration.GetBool("AppsFlyerDebug", false), Configuration["StoreLinkAppID"]));
        if (Configuration.GetBool("EnableFacebookBiService", false)) QBi.Register(new FacebookBiServiceProvider());
    });
}
