namespace Quarnel;

/// <param name="error">The level is not there.</param>
public delegate void LevelLoadedHandler(bool error);

/// <summary>Brings up the place where the game happens, behind the loading screen, and keeps the last ones for a quick return.</summary>
public sealed partial class LevelMgr : Component, ITask
{
    sealed class Shared { public LevelMgr? s_instance; public bool s_needUnloadUnusedAssets; }

    ObjectCache m_cache = null!;
    Node? m_activeLevel;

    static Shared S => World.State<Shared>();

    public static LevelMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("LevelMgr").Add<LevelMgr>());

    /// <summary>The level's name, the one before, and whether a loading screen is wanted.</summary>
    public event Action<string, string, bool>? onLoadingBegin;
    public event Action<string>? onLoadingEnd;

    /// <summary>The level on show; null when that is a scene of its own.</summary>
    public Node? Current => m_activeLevel.OrNone() is { ActiveInScene: true } level ? level : null;

    /// <summary>Some cache has let go of assets: the next load frees them.</summary>
    public static void SetNeedUnloadUnusedAssets() => S.s_needUnloadUnusedAssets = true;

    public void ShrinkCache()
    {
        Log.Info("LevelMgr.ShrinkCache");
        if (m_cache.Shrink()) SetNeedUnloadUnusedAssets();
    }

    public void ClearCache()
    {
        Node.Destroy(m_activeLevel);
        m_activeLevel = null;
        m_cache.Clear();
    }

    protected override void OnCreated()
    {
        var memory = DeviceProbe.GetSystemMemoryClass();
        var config = GameCore.Configuration;
        m_cache = new("Level", config.GetInt($"LevelMgrCacheSize_{memory}", 4), config.GetInt($"LevelMgrCacheSizeMin_{memory}", 2),
            config.GetFloat($"LevelMgrCacheSizeShrinkFactor_{memory}", 0.5f), config.GetInt("LevelMgrCacheReportInterval", 10), UnloadLevelFromPrefab);
    }

    protected override void OnDestroyed() => ClearCache();

    static void UnloadLevelFromPrefab(string path, EngineObject obj)
    {
        Node.Destroy(obj);
        SetNeedUnloadUnusedAssets();
        Log.Info($"UnloadLevelFromPrefab \"{path}\".");
    }
}
