namespace Quarnel;

/// <summary>Takes the game down within its process and starts it again.</summary>
public sealed class RestartMgr : Component
{
    public const int READY_MASK_COMBAT = 1, READY_MASK_CHARACTER_LOADER = 2, READY_MASK_ALL = 3, READY_MASK_INIT = 3;

    sealed class Shared { public RestartMgr? s_instance; }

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

    IEnumerator<Wait> RestartGameProcess()
    {
        while (m_readyForRestarting != READY_MASK_ALL) yield return Wait.Frame;
        LoadingCurtain.Raise();
        var resources = ResourceMgr.Instance;
        GameDestroyer.KillAll();
        yield return Wait.FrameEnd;

        resources?.UnloadAll();         // until now all that was destroyed still lived, and could ask for something
        GameDestroyer.ResetStaticParams();
        World.Forget<IEndsWithGame>();
        Assets.DropUnused();
        Scene.Load("Launcher", add: false, slowly: false);
        m_isRestarting = false;
        m_readyForRestarting = READY_MASK_INIT;
    }
}
