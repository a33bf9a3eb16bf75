/*
 * Makes the core known to other code through World state and answers questions about the running
 * application. Instance is null before the core is created. Destroying the core also clears the
 * configuration layers.
 */
namespace Quarnel;

public sealed partial class GameCore : Component
{
    sealed class Shared { public GameCore? s_instance; public ICityCamera? CityCamera; }

    public static GameCore? Instance => World.State<Shared>().s_instance.OrNone();

    public static ICityCamera? CityCamera { get => World.State<Shared>().CityCamera; set => World.State<Shared>().CityCamera = value; }

    public static string BundleVersion => App.Version;

    public static bool IsQuiting => App.IsQuitting;

    public bool IsReady { get; set; }

    /// <summary>
    /// Only a scale of exactly 0 counts; slowed time isn't a pause.
    /// </summary>
    public static bool IsPaused() => Clock.Scale == 0;

    public UserMgr UserMgr { get; } = new();

    public static void ReportError(string error) => Log.Info(error);

    protected override void OnCreated() => World.State<Shared>().s_instance = this;

    protected override void OnDestroyed() => ClearConfig();
}
