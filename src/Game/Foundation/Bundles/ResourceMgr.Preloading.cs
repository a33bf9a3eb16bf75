/*
 * Runs the passes that load bundles ahead of use, each as a coroutine that ends by firing a
 * trigger for the state machine. Initialize loads and releases each built-in bundle, Preload keeps
 * what it loads and stops at an error, and PreloadAdditional keeps the autoLoad bundles and goes
 * on past errors. They load one bundle at a time and skip the check for a pending update.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    const string RESOURCE_INITIALIZED = "ResourceInitialized";

    float m_progress;

    public float InitialPreloadProgress => m_progress;

    /// <summary>Everything that was downloaded is fetched anew at the next start.</summary>
    public static void ClearCaches()
    {
        foreach (var context in (ReadOnlySpan<UpdatingContext>)[UpdatingContext.Main(), UpdatingContext.Additional()])
        {
            Settings.Delete(context.manifestContentKey);
            Settings.Delete(context.manifestVersionKey);
            Settings.Delete(context.manifestCrcKey);
        }
        Settings.Delete(RESOURCE_INITIALIZED);
        BundleCache.Clear();
    }

    IEnumerator<Wait> Initialize()
    {
        string[] names = [.. m_buildinAssets.Keys];
        for (var i = 0; i < names.Length; i++)
        {
            ShowProgress(i, names);
            yield return Wait.For(Run(LoadAssetBundle(names[i], "ResInitialize", 0, checkUpdating: false)));
            if (m_loadedAssetBundles.ContainsKey(names[i])) UnloadAssetBundle(names[i], "ResInitialize");
        }
        // BeginInitialize compares this with the built-in CRC and skips the pass when they match.
        Settings.Set(RESOURCE_INITIALIZED, m_mainContext.buildinManifestCRC);
        // Preload stops at any text in m_error, so what this pass left there is cleared first.
        m_error = "";
        m_sm.Fire(Trigger.DoneInitializing);
    }

    /// <summary>What is loaded here stays loaded.</summary>
    IEnumerator<Wait> Preload()
    {
        for (var i = 0; i < m_preloadBundles.Length; i++)
        {
            ShowProgress(i, m_preloadBundles);
            yield return Wait.For(Run(LoadAssetBundle(m_preloadBundles[i], "ResPreload", 0, checkUpdating: false)));
            if (m_error == "") continue;
            FireErrorLater();
            yield break;
        }
        m_progress = 1;
        m_sm.Fire(Trigger.DonePreloading);
    }

    IEnumerator<Wait> PreloadAdditional()
    {
        // A name in both lists comes twice: once the first load has succeeded, the second shares
        // the bundle and raises its refCount.
        string[] names = [.. m_buildinAssets.Keys, .. m_allAssets.Keys];
        var buildin = m_buildinAssets.Count;
        for (var i = 0; i < names.Length; i++)
        {
            if (!IsAutoLoad(names[i])) continue;
            yield return Wait.For(Run(LoadAssetBundle(names[i], i < buildin ? "AddResPreload1" : "AddResPreload2", 0, checkUpdating: false)));
            S.OnProgressChanged?.Invoke(names[i]);
        }
        m_sm.Fire(Trigger.DonePreloading);
    }

    void ShowProgress(int done, string[] names)
    {
        // With four names this gives 0, 0.25, 0.5 and 0.75; Preload sets the 1 itself.
        m_progress = (float)done / names.Length;
        m_currentName = names[done];
    }
}
