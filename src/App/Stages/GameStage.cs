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
    readonly ContentBuilder? m_builder;
    readonly CancellationTokenSource m_stop = new();
    readonly Task m_build = Task.CompletedTask;
    bool m_hasBegun;

    public GameStage(Options options)
    {
        m_realm = Task.Run(() => LocalRealm.Open(options));
        WarmUp.Begin(m_realm);
        var folder = Path.Combine(options.DataFolder, "content");
        if (!ContentBuilder.IsComplete(folder))
        {
            m_builder = new(folder, ContentPlan.All) { CoresBesideGame = Math.Max(1, Environment.ProcessorCount / 2) };
            m_build = Task.Run(() => m_builder.Build(m_stop.Token));
        }
        var built = new BuiltFiles(folder, m_builder);
        Package = m_builder is null ? WarmUp.ReadBundles(built) : built;
    }

    public FileStore Package { get; }
    public bool IsLoading => m_hasBegun && StartSteps.IsLoading;
    public bool IsSceneHidden => StartSteps.IsBehindLoadingScreen;

    /// <summary>At the first start the player sees how his town is being built, until enough of it is there.</summary>
    public void Open(StartTimes times)
    {
        times.Await("content", () => m_hasBegun);
        StartSteps.Await(times);
        if (m_builder is null) Begin();
        else Preparation.Open(m_builder, m_build, Begin);
    }

    public void Dispose()
    {
        m_stop.Cancel();
        try { m_build.Wait(); }
        catch (AggregateException) { }      // it was told to stop, or has told its fault already
        if (m_realm.ContinueWith(opened => opened.IsCompletedSuccessfully).Result) m_realm.Result.Dispose();
    }

    void Begin()
    {
        Skin.Load(BuiltContent.Offer());
        Layouts.Use(typeof(GameCore).Assembly);
#if DEBUG
        Layouts.Watch();
#endif
        foreach (var (key, value) in RealmService.SettingsFor(m_realm.GetAwaiter().GetResult().Address)) BuiltinConfig.Decide(key, value);
        BuiltinConfig.Decide("UserName", PLAYER);
        Scene.Load("Launcher", add: false, slowly: true);
        m_hasBegun = true;
    }
}
