using Quarnel.Content;
using Quarnel.Engine;
using Quarnel.Realm;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>The game with its content and its realm, both kept in the data folder.</summary>
sealed class GameStage : IStage
{
    /// <summary>Null when the game is played in a realm outside.</summary>
    readonly Task<RealmServer>? m_realm;
    readonly Task<string> m_address;
    readonly OwnersTransport m_network = new();
    readonly FirstBuild? m_build;
    readonly CarriedVistas m_vistas;
    Texture? m_roadPage;        // nobody else holds it before the road is first opened
    readonly Task<Bundle>? m_carried;
    readonly bool m_hasIntro, m_hasCommands, m_isWatched;
    readonly string m_firstScene;
    bool m_hasBegun;

    public GameStage(Options options)
    {
        WarmUp.Code(options.DataFolder);
        var folder = Path.Combine(options.DataFolder, "content");
        if (!ContentBuilder.IsComplete(folder)) m_build = new(folder);
        if (options.RealmAddress is { } outside) m_address = Task.FromResult(outside);
        else
        {
            m_realm = Task.Run(() => new RealmServer(LocalRealm.Open(options), ownersKey: m_network.Key));
            m_address = Task.Run(async () => m_network.Realm = (await m_realm).Address);
        }
        WarmUp.Begin(m_address, m_network);
        Package = new BuiltFiles(folder, m_build is null ? null : m_build.WhenReady);
        m_hasIntro = options.HasIntro;
        m_firstScene = options.SceneName;
        m_isWatched = options.Command is PlayCommand;
        m_hasCommands = options.HasCommands;
        m_vistas = new(Package);
        if (m_build is not null) return;
        WarmUp.Bundles(Package);
        m_carried = WarmUp.Carried(Package);
        WarmUp.Title(m_vistas);
    }

    public FileStore Package { get; }
    public IHttpTransport Network => m_network;
    public bool IsLoading => m_hasBegun && StartSteps.IsLoading;
    public bool IsSceneHidden => StartSteps.IsBehindLoadingScreen;

    /// <summary>At the first start the player sees how his town is being built, until enough of it is there.</summary>
    public void Open(StartTimes times)
    {
        times.Await("content", () => m_hasBegun);
        StartSteps.Await(times, inCity: WorkAhead);
        if (m_build is null) Begin();
        else Preparation.Open(m_build, Begin);
    }

    public void ThrowIfBroken()
    {
        m_build?.ThrowIfBroken();
        if (m_realm is { IsFaulted: true }) m_realm.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        m_build?.Dispose();
        if (m_realm?.ContinueWith(opened => opened.IsCompletedSuccessfully).Result == true) m_realm.Result.Dispose();
    }

    void WorkAhead()
    {
        WarmUp.BeginViews();
        if (m_realm is not null) Task.Run(m_realm.Result.Realm.ReadRobotsAhead);
        if (CampaignMgr.Instance.GetRegionList() is [var first, ..]) Task.Run(() => m_roadPage = m_vistas.Load(first.regionMap, typeof(Texture)));
    }

    void Begin()
    {
        var carried = BuiltContent.Offer(m_carried?.GetAwaiter().GetResult() ?? BuiltContent.Carried(), m_vistas);
        Skin.Load(carried);
        ProgramIcon.Show(carried);
        Layouts.Use(typeof(GameCore).Assembly);
#if DEBUG
        Layouts.Watch();
#endif
        var address = m_address.GetAwaiter().GetResult();
        foreach (var (key, value) in RealmService.SettingsFor(address)) BuiltinConfig.Decide(key, value);
        if (m_hasCommands) BuiltinConfig.Decide("DebugMenuEnabled", "true");
        if (m_realm is null) LocalAccount.BelongTo(address);
        else
        {
            LocalRealm.AdmitOwner(m_realm.Result.Realm, m_hasIntro);
            BuiltinConfig.Decide("NetworkRequestInterval", "0");        // gathering requests spares nothing on the way to this same program
        }
        BuiltinConfig.Decide("TutorialEnabled", m_hasIntro ? "true" : "false");
        if (!m_hasIntro) GameScreenLoading.EndSlideShow();
        if (!m_isWatched) NotificationMgr.DoNotAsk();
        Scene.Load(m_firstScene, add: false, slowly: true);
        m_hasBegun = true;
    }
}
