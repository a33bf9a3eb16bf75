namespace Quarnel;

/// <summary>Takes the game down within its process and starts it again.</summary>
public sealed class RestartMgr : Component
{
    public const int READY_MASK_COMBAT = 1, READY_MASK_CHARACTER_LOADER = 2, READY_MASK_ALL = 3, READY_MASK_INIT = 3;

    sealed class Shared : IOutlivesRestart { public RestartMgr? s_instance; }

    bool m_isRestarting;
    int m_readyForRestarting = READY_MASK_INIT;

    public static RestartMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("RestartMgr").Add<RestartMgr>());

    public static bool IsRestarting => World.State<Shared>().s_instance.OrNone()?.m_isRestarting ?? false;

    public static void RestartGame()
    {
        var manager = Instance;
        if (manager.m_isRestarting) return;
        manager.m_isRestarting = true;
        manager.Run(manager.RestartGameProcess());
    }

    /// <summary>Says that a part of the game is idle and may be taken down.</summary>
    public static void SetReady(int mask) => Instance.m_readyForRestarting |= mask;

    public static void UnsetReady(int mask) => Instance.m_readyForRestarting &= ~mask;

    /// <summary>All in one go at a frame's end, when nothing else runs that could ask for something or make anew what has just gone.</summary>
    IEnumerator<Wait> RestartGameProcess()
    {
        do yield return Wait.FrameEnd;
        while (m_readyForRestarting != READY_MASK_ALL);
        var resources = ResourceMgr.Instance;
        GameDestroyer.KillAll();
        resources?.UnloadAll();
        GameDestroyer.ResetStaticParams();
        Assets.DropUnused();
        yield return Wait.For(Scene.Load("Launcher", add: false, slowly: false));       // a further restart would find no launcher to take down
        m_isRestarting = false;
        m_readyForRestarting = READY_MASK_INIT;
    }
}
