using Quarnel.Content;
using Quarnel.Engine;
using Quarnel.Realm;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>The game with its content and its realm, both kept in the data folder.</summary>
sealed class GameStage : IStage
{
    const string PLAYER = "player";

    readonly Task<RealmServer> m_realm;
    readonly FirstBuild? m_build;
    readonly CarriedVistas m_vistas;
    readonly Task<Bundle>? m_carried;
    readonly bool m_hasIntro;
    bool m_hasBegun;

    public GameStage(Options options)
    {
        WarmUp.Code(options.DataFolder);
        var folder = Path.Combine(options.DataFolder, "content");
        if (!ContentBuilder.IsComplete(folder)) m_build = new(folder);
        m_realm = Task.Run(() => LocalRealm.Open(options));
        WarmUp.Begin(m_realm);
        Package = m_build is null ? WarmUp.ReadBundles(new BuiltFiles(folder)) : new BuiltFiles(folder, m_build.WhenReady);
        m_hasIntro = options.HasIntro;
        m_vistas = new(Package);
        if (m_build is not null) return;
        m_carried = WarmUp.Carried(Package);
        WarmUp.Vistas(m_vistas);
    }

    public FileStore Package { get; }
    public bool IsLoading => m_hasBegun && StartSteps.IsLoading;
    public bool IsSceneHidden => StartSteps.IsBehindLoadingScreen;

    /// <summary>At the first start the player sees how his town is being built, until enough of it is there.</summary>
    public void Open(StartTimes times)
    {
        times.Await("content", () => m_hasBegun);
        StartSteps.Await(times);
        if (m_build is null) Begin();
        else Preparation.Open(m_build, Begin);
    }

    public void ThrowIfBroken()
    {
        m_build?.ThrowIfBroken();
        if (m_realm.IsFaulted) m_realm.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        m_build?.Dispose();
        if (m_realm.ContinueWith(opened => opened.IsCompletedSuccessfully).Result) m_realm.Result.Dispose();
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
        foreach (var (key, value) in RealmService.SettingsFor(m_realm.GetAwaiter().GetResult().Address)) BuiltinConfig.Decide(key, value);
        BuiltinConfig.Decide("UserName", PLAYER);
        if (!m_hasIntro) GameScreenLoading.EndSlideShow();
        Scene.Load("Launcher", add: false, slowly: true);
        m_hasBegun = true;
    }
}
