/*
 * Replaces the level on show with another, which is either a scene of its own or a Node copied
 * from a template and kept in m_cache. LoadLevelAsync resets the shared progress fields and starts
 * LoadLevelProcess, which runs the other iterators in turn and waits for them. They hand results
 * on through fields: LeaveLevel sets m_levelSceneName, the loading steps set m_levelLoadOp or
 * m_activeLevel, and the process judges success from these. onLoaded comes once the level is up or
 * has failed, onLoadingEnd only after the post-load task and a last unloading.
 */
namespace Quarnel;

public sealed partial class LevelMgr
{
    const float LOADING_BEGIN_WAIT_TIME = 0.5f;
    const string SCENE_EMPTY = "Empty";
    const char SETTING_MARK = '@';

    string m_levelName = "DefaultLevelName", m_previousLevelName = "", m_levelSceneName = "", m_previousLevelSceneName = "";
    bool m_loading, m_isCached;
    TaskHandle? m_load;

    /// <summary>
    /// Turns false just before onLoaded, so it does not cover the wait for the post-load task.
    /// </summary>
    public bool IsLoading => m_loading;

    /// <summary>
    /// Answers whether the load begins: not while another brings its level up. One that only waits for its post-load task gives way.
    /// </summary>
    public bool LoadLevelAsync(string levelName, LevelLoadedHandler? onLoaded, string? localizedName, ITask? postLoadTask, bool showLoadingScreen)
    {
        if (m_loading) return false;
        // With m_loading false, a load still running here is past its loading steps. Stopped now,
        // it no longer raises onLoadingEnd, and the fields it left behind are reset below.
        m_load?.Stop();
        m_loading = true;
        m_processedProgress = 0;
        m_stepTotalProgress = 1;
        m_previousLevelName = m_levelName;
        m_previousLevelSceneName = m_levelSceneName;
        m_levelName = levelName;
        m_localizedName = localizedName;
        m_postLoadTask = postLoadTask;
        m_waitingForPostLoadTask = false;
        m_load = Run(LoadLevelProcess(levelName, onLoaded, showLoadingScreen));
        return true;
    }

    /// <summary>
    /// The empty scene is put in between only after these three; after others, and on the first
    /// load with its empty name, the answer is true.
    /// </summary>
    static bool ShouldSkipEmptyScene(string previous) => previous is not ("CutSceneMaster" or "Cutscene02" or "TocDemoScene");

    IEnumerator<Wait> LoadLevelProcess(string levelName, LevelLoadedHandler? onLoaded, bool showLoadingScreen)
    {
        var begin = QUtility.realtimeSinceStartup;
        yield return Wait.FrameEnd;
        onLoadingBegin?.Invoke(levelName, m_previousLevelName, showLoadingScreen);
        // Listeners of onLoadingBegin get this time before LeaveLevel switches the old level off.
        yield return Wait.Seconds(LOADING_BEGIN_WAIT_TIME);
        GameCore.CheckForSave();
        yield return Wait.For(Run(UnloadUnusedAssets()));

        LeaveLevel(levelName);
        yield return Wait.FrameEnd;
        var isScene = Scene.CanLoad(m_levelSceneName);
        yield return Wait.For(Run(isScene ? LoadScene(m_levelSceneName, 1 - PostLoadShare) : LoadLevelObject(m_levelSceneName)));
        // Must be read before m_levelLoadOp is cleared below. A scene counts as loaded only if the
        // operation is a SceneLoad without a fault, a level object only if m_activeLevel was set.
        var error = isScene ? m_levelLoadOp is not SceneLoad { Fault: null } : m_activeLevel == null;

        // Cleared before onLoaded, so that the handler can itself begin another load without being
        // refused.
        m_loading = false;
        m_processedProgress = 1 - PostLoadShare;
        m_stepTotalProgress = POST_LOAD_TASK_STEP_TOTAL_PROGRESS;
        m_levelLoadOp = null;
        m_waitingForPostLoadTask = m_postLoadTask is not null;
        onLoaded?.Invoke(error);
        yield return Wait.FrameEnd;
        while (m_postLoadTask is { TaskHasProgress: true, TaskProgress: < 1 }) yield return Wait.FrameEnd;

        m_postLoadTask = null;
        m_waitingForPostLoadTask = false;
        m_processedProgress = 1;
        yield return Wait.For(Run(UnloadUnusedAssets()));
        World.Tidy();
        yield return Wait.FrameEnd;
        QSm.TraceServiceMonitoring($"P_LEVEL_{m_levelSceneName.ToUpperInvariant()}{(m_isCached ? "_C" : "")}", QUtility.realtimeSinceStartup - begin);
        onLoadingEnd?.Invoke(levelName);
    }

    /// <summary>
    /// Splits "Harbor@Night" into the scene "Harbor" and the setting "Night"; without the mark the
    /// setting is null, and parts after a second mark are ignored. The old level is only made
    /// inactive, since the cache still holds it for a return.
    /// </summary>
    void LeaveLevel(string levelName)
    {
        var parts = levelName.Split(SETTING_MARK);
        m_levelSceneName = parts[0];
        SceneVisualMgr.LoadingSettingName = parts.ElementAtOrDefault(1);
        if (m_activeLevel.OrNone() is { } level) level.Active = false;
        m_activeLevel = null;
        m_isCached = false;
    }

    IEnumerator<Wait> LoadScene(string scene, float share)
    {
        m_stepTotalProgress = share;
        var load = Scene.Load(scene, add: false, slowly: true);
        m_levelLoadOp = load;
        yield return Wait.For(load);
        if (load.Fault is { } fault) Log.Error($"Failed to load level async \"{scene}\". Exception: {fault.Message}");
    }

    IEnumerator<Wait> LoadLevelObject(string scene)
    {
        // Zero, so that LoadBuiltIn adds nothing to the progress when no empty scene was loaded
        // first.
        m_stepTotalProgress = 0;
        if (!ShouldSkipEmptyScene(m_previousLevelSceneName)) yield return Wait.For(Run(LoadScene(SCENE_EMPTY, EMPTY_SCENE_SHARE)));
        m_isCached = m_cache.TryGet(scene, out EngineObject? level);
        if (!m_isCached) yield return Wait.For(Run(MakeLevel(scene)));
        else m_activeLevel = level.OrNone() as Node;
        if (m_activeLevel is not null) m_activeLevel.Active = true;
    }

    IEnumerator<Wait> MakeLevel(string scene)
    {
        var found = new Found();
        yield return Wait.For(Run(ResourceMgr.GetAssetInfo(CommonDef.AB_PREFIX_SCENE + scene, typeof(Node)) is { } info ? LoadFromBundle(scene, info.bundle, found) : LoadBuiltIn(scene, found)));
        if (found.template is null) yield break;
        var level = found.template.Copy();
        level.Name = found.template.Name;
        level.SetParent(Node, keepWorld: false);
        // The copy is cached, not the template, and only after a success, so a failed level is
        // tried again next time. Adding may push out the level unused longest, which sets the flag
        // for the unloading at the end of the load.
        m_cache.Add(scene, level);
        m_activeLevel = level;
    }

    static IEnumerator<Wait> WaitForBundle(string bundle)
    {
        if (ResourceMgr.GetAssetBundleStatus(bundle) == ResourceMgr.AssetStatus.Updating) ResourceMgr.Prioritize(bundle);
        var begin = QUtility.realtimeSinceStartup;
        // Looks once a second until the bundle has another status. Giving up raises no error here:
        // LoadFromBundle goes on and reports the missing template.
        while (ResourceMgr.GetAssetBundleStatus(bundle) is var status and (ResourceMgr.AssetStatus.Updating or ResourceMgr.AssetStatus.NotExist))
        {
            if (status == ResourceMgr.AssetStatus.NotExist && ResourceMgr.Instance is not { IsAddUpdating: true }) yield break;      // nobody will bring it
            yield return Wait.Seconds(1);
            Log.Info($"Waiting for scene assetbundle to be ready \"{bundle}\", status={status}, totalWait={QUtility.realtimeSinceStartup - begin}.");
        }
    }

    IEnumerator<Wait> LoadFromBundle(string scene, string bundle, Found found)
    {
        const string REASON = "LoadLevel";
        yield return Wait.For(Run(WaitForBundle(bundle)));
        yield return Wait.For(Run(ResourceMgr.LoadAssetBundle(bundle, REASON, 0)));
        found.template = ResourceMgr.Load(bundle, scene, typeof(Node)) as Node;
        // Runs before the null check, so the bundle is given back under the same reason after a
        // failure too.
        ResourceMgr.UnloadAssetBundle(bundle, REASON);
        if (found.template is null) Log.Error($"Failed to load \"{scene}\" from \"{bundle}\".");
    }

    IEnumerator<Wait> LoadBuiltIn(string scene, Found found)
    {
        // Books the finished step before starting the next. After the empty scene and with a
        // post-load task, 0 + 0.15 is done and 1 - 0.5 - 0.15 = 0.35 is left for this one.
        m_processedProgress += m_stepTotalProgress;
        m_stepTotalProgress = 1 - PostLoadShare - m_processedProgress;
        var load = BuiltIn.LoadSlowly("Scenes/" + scene);
        m_levelLoadOp = load;
        yield return Wait.For(load);
        found.template = load.Asset as Node;
        if (found.template is null) Log.Error($"Failed to load \"Scenes/{scene}\".");
    }

    static IEnumerator<Wait> UnloadUnusedAssets()
    {
        if (!S.s_needUnloadUnusedAssets) yield break;
        // Cleared before the wait, so a request that arrives during it is kept for the next call.
        S.s_needUnloadUnusedAssets = false;
        yield return Wait.For(Assets.DropUnused());
        MemoryWarningListener.ResetJustShrinked();
    }

    /// <summary>
    /// Carries the template out of the loading iterators, which cannot have out or ref parameters.
    /// </summary>
    sealed class Found { public Node? template; }
}
