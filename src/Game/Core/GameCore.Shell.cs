namespace Quarnel;

public sealed partial class GameCore : Component
{
    sealed class Shared { public GameCore? s_instance; }

    public static GameCore? Instance => World.State<Shared>().s_instance.OrNone();

    public static bool IsQuiting => App.IsQuitting;

    public bool IsReady { get; set; }

    public UserMgr UserMgr { get; } = new();

    public static void ReportError(string error) => Log.Info(error);

    protected override void OnCreated() => World.State<Shared>().s_instance = this;

    protected override void OnDestroyed() => ClearConfig();
}
