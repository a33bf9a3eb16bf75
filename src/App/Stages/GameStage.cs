using Quarnel.Content;
using Quarnel.Engine;
using Quarnel.Realm;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>The game with its content and its realm, both kept in the data folder.</summary>
sealed class GameStage : IStage
{
    const string PLAYER = "player";

    readonly RealmServer m_realm;
    readonly ContentBuilder? m_builder;
    readonly CancellationTokenSource m_stop = new();
    readonly Task m_build = Task.CompletedTask;

    public GameStage(Options options)
    {
        var folder = Path.Combine(options.DataFolder, "content");
        if (!ContentBuilder.IsComplete(folder))
        {
            m_builder = new(folder, ContentPlan.All) { CoresBesideGame = Math.Max(1, Environment.ProcessorCount / 2) };
            m_build = Task.Run(() => m_builder.Build(m_stop.Token));
        }
        Package = new BuiltFiles(folder, m_builder);
        m_realm = LocalRealm.Open(options);
    }

    public FileStore Package { get; }

    /// <summary>At the first start the player sees how his town is being built, until enough of it is there.</summary>
    public void Open()
    {
        if (m_builder is null) Begin();
        else Preparation.Open(m_builder, m_build, Begin);
    }

    public void Dispose()
    {
        m_stop.Cancel();
        try { m_build.Wait(); }
        catch (AggregateException) { }      // it was told to stop, or has told its fault already
        m_realm.Dispose();
    }

    void Begin()
    {
        foreach (var (key, value) in RealmService.SettingsFor(m_realm.Address)) BuiltinConfig.Decide(key, value);
        BuiltinConfig.Decide("UserName", PLAYER);
        Skin.Load(BuiltContent.Offer());
        Layouts.Use(typeof(GameCore).Assembly);
        Layouts.Watch();
        Scene.Load("Launcher", add: false, slowly: true);
    }
}
