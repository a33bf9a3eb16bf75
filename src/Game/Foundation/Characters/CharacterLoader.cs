/*
 * Turns a prefab name into a loaded figure by means of a short-lived node. BeginLoad checks the
 * request and fills in the fields; from the first frame on LoadProcess waits for its turn, may
 * switch to a placeholder, loads the bundle and builds the figure, and NotifyLoaded hands it over
 * and destroys the node. Shared counters tell how many loaders exist and how many are at work.
 * OnDestroyed gives back the counts, an undelivered figure and a held bundle, so every way out has
 * to destroy the node.
 */
namespace Quarnel;

/// <summary>Loads one figure and hands it over; it is gone when it has ended. Only a few load at a time.</summary>
public sealed class CharacterLoader : Component
{
    /// <summary>What to do while a figure's bundle is not on this device.</summary>
    public enum AssetStrategy { Null, Wait, Placeholder }

    public delegate void LoadCallback(Node? character, object? passby, bool isPlaceholder);

    /// <summary>
    /// Three at work make a newcomer wait; thirty in existence, the waiting ones included, make
    /// BeginLoad refuse.
    /// </summary>
    const int BUSY_COUNT = 3, MAX_COUNT = 30;
    const string REASON = "AssetLoader";

    sealed class Shared { public int s_workingCount, s_totalCount; }

    static Shared S => World.State<Shared>();

    string bundleName = "", assetName = "";
    string? awakeningType;
    CharacterDef.LoadType loadType;
    LoadCallback? onLoaded;
    object? passby;
    AssetStrategy strategy = AssetStrategy.Placeholder;
    Node? m_loadedCharacter;
    /// <summary>
    /// m_started records that s_workingCount was raised for this loader, m_assetBundleLoaded that
    /// it has a bundle to unload.
    /// </summary>
    bool m_started, m_assetBundleLoaded, m_cancelled, m_isPlaceholder;
    int m_assetBundleRequesterId;

    public static bool IsEmpty => S.s_totalCount == 0;
    public static bool IsBusy => S.s_workingCount >= BUSY_COUNT;
    public static bool IsFull => S.s_totalCount >= MAX_COUNT;

    /// <summary>
    /// Asked only at certain steps of LoadProcess, so a cancelled load runs on to the next of them.
    /// </summary>
    bool IsUnwanted => m_cancelled || RestartMgr.IsRestarting;

    /// <summary>Null when the load is refused; then nobody is called back.</summary>
    public static CharacterLoader? BeginLoad(string prefabName, CharacterDef.LoadType loadType, LoadCallback? onLoaded, object? passby = null,
        bool unloadAssets = false, string? awakeningType = null, AssetStrategy strategy = AssetStrategy.Placeholder)
    {
        if (RestartMgr.IsRestarting || GameCore.IsQuiting) return null;
        if (IsFull)
        {
            Log.Warn($"Too many(>={MAX_COUNT}) CharacterLoaders.");
            return null;
        }
        if (QUtility.GetCharacterAssetBundleName(prefabName) is not { } bundle)
        {
            Log.Warn($"Bad character prefab name \"{prefabName}\".");
            Lack.Note("figure", prefabName);
            return null;
        }
        var loader = Node.Kept($"CharacterLoader: {prefabName} ({bundle})").Add<CharacterLoader>();
        // Filling the fields after Add is early enough, because LoadProcess begins only with the
        // first frame.
        loader.bundleName = bundle;
        loader.assetName = prefabName;
        loader.loadType = loadType;
        loader.awakeningType = awakeningType;
        loader.onLoaded = onLoaded;
        loader.passby = passby;
        loader.strategy = strategy;
        if (GameCore.Instance.OrNone() is { } core) loader.Node.SetParent(core.Node, keepWorld: false);
        return loader;
    }

    /// <summary>Nobody is called back any more, and what was loaded is given back.</summary>
    public void Cancel() => m_cancelled = true;

    protected override void OnCreated()
    {
        // Only the step from 0 to 1 unsets the flag, and only the step back to 0 in OnDestroyed
        // sets it again.
        if (S.s_totalCount++ == 0) RestartMgr.UnsetReady(RestartMgr.READY_MASK_CHARACTER_LOADER);
    }

    protected override void OnFirstFrame() => Run(LoadProcess());

    protected override void OnDestroyed()
    {
        if (--S.s_totalCount == 0) RestartMgr.SetReady(RestartMgr.READY_MASK_CHARACTER_LOADER);
        // A loader destroyed while it waited has not raised this count and must not lower it.
        if (m_started) S.s_workingCount--;
        if (m_loadedCharacter != null) CharacterDef.Unload(m_loadedCharacter);
        ReleaseAssetBundle();
    }

    IEnumerator<Wait> LoadProcess()
    {
        while (IsBusy)
        {
            yield return Wait.FrameEnd;
            if (!IsUnwanted) continue;
            Node.Destroy(Node);
            yield break;
        }
        // Ends before a working place is taken; the callback gets null, and isPlaceholder is
        // false.
        if (strategy == AssetStrategy.Null && !IsOnDevice)
        {
            NotifyLoaded();
            yield break;
        }
        while (strategy == AssetStrategy.Wait && !IsUnwanted && !IsUpdateOver) yield return Wait.Frame;

        // Counted only from here, so a loader that waits for the update takes no working place
        // from others.
        m_started = true;
        S.s_workingCount++;
        // Must come before the load, since it may change bundleName, and ReleaseAssetBundle gives
        // the bundle back under that name.
        if (!IsOnDevice) ChoosePlaceholder();
        // With a cached bundle there is no requester and nothing to unload, so ReleaseAssetBundle
        // has nothing to do.
        if (!CharacterDef.IsBundleCached(bundleName))
        {
            yield return Wait.For(LoadBundle());
            m_assetBundleLoaded = !RestartMgr.IsRestarting && ResourceMgr.GetLoadedAssetBundle(bundleName) is not null;
            if (ResourceMgr.GetLoadedAssetBundle(bundleName) is { } bundle) yield return Wait.For(bundle.UnpackAhead());
            if (IsUnwanted)
            {
                Node.Destroy(Node);
                yield break;
            }
        }
        // A cancelled loader whose bundle was cached gets here too; NotifyLoaded then calls
        // nobody, and OnDestroyed unloads the figure.
        Build();
        NotifyLoaded();
    }

    bool IsOnDevice => ResourceMgr.GetAssetBundleStatus(bundleName) is ResourceMgr.AssetStatus.Ready or ResourceMgr.AssetStatus.Builtin;

    /// <summary>The additional bundles have come, or at least this one.</summary>
    bool IsUpdateOver => ResourceMgr.Instance is not { } manager || manager.IsAddUpdateDone || manager.HasAddUpdateBegunOrDone && IsOnDevice;

    TaskHandle LoadBundle()
    {
        m_assetBundleRequesterId = ResourceMgr.GenerateRequesterId();
        return Run(ResourceMgr.LoadAssetBundle(bundleName, REASON, m_assetBundleRequesterId));
    }

    void ChoosePlaceholder()
    {
        // The real bundle moves forward in the queue, but this loader does not wait for it.
        if (ResourceMgr.GetAssetBundleStatus(bundleName) == ResourceMgr.AssetStatus.Updating) ResourceMgr.Prioritize(bundleName);
        else if (ResourceMgr.Instance is { IsAddUpdateDone: true }) Lack.Note("figure", assetName);
        // The asset's own placeholder is preferred, then that of the default entry for its kind.
        // If neither has one, the names stay and the load is tried as it is.
        var info = PlaceholderOf(ResourceMgr.GetAssetInfo(bundleName, assetName, typeof(Node)))
            ?? PlaceholderOf(ResourceMgr.GetAssetInfo("default", DefaultFor(assetName), typeof(Node)));
        if (info is null) return;
        Log.Warn($"Character asset \"{bundleName}\" not ready for \"{assetName}\", use placeholder asset \"{info.placeholderName}\" from \"{info.placeholderBundle}\" instead.");
        bundleName = info.placeholderBundle;
        assetName = info.placeholderName;
        m_isPlaceholder = true;
    }

    static ResourceMgr.AssetInfo? PlaceholderOf(ResourceMgr.AssetInfo? info) => info is { placeholderName: not "", placeholderBundle: not "" } ? info : null;

    /// <summary>
    /// The first match wins, so a prefix beats the ending: "PFB_A_Bust" gives "PFB_DEFAULT", but
    /// "RIG_A_Bust" gives "RIG_DEFAULT_Bust".
    /// </summary>
    static string DefaultFor(string name) => name switch
    {
        _ when name.StartsWith("PFB_", StringComparison.Ordinal) => "PFB_DEFAULT",
        _ when name.StartsWith("WEP_", StringComparison.Ordinal) => "WEP_DEFAULT",
        _ when name.EndsWith("_Bust", StringComparison.Ordinal) => "RIG_DEFAULT_Bust",
        _ => "RIG_DEFAULT",
    };

    void Build()
    {
        // If Load fails, the figure stays null, the callback still hears of it, and the bundle is
        // released in OnDestroyed.
        Guard.Call(() => m_loadedCharacter = CharacterDef.Load(assetName, loadType, awakeningType, false, false));
        if (m_loadedCharacter != null) ReleaseAssetBundle();
    }

    void NotifyLoaded()
    {
        if (onLoaded is not null && !m_cancelled)
        {
            var character = m_loadedCharacter;
            // Here the figure passes to the callback, which has to unload it in the end. Were the
            // field left set, OnDestroyed would unload what was just handed over; without a
            // callback it stays set for just that.
            m_loadedCharacter = null;
            Guard.Call(() => onLoaded(character, passby, m_isPlaceholder));
        }
        Node.Destroy(Node);
    }

    /// <summary>
    /// Runs after a successful Build and again from OnDestroyed; the cleared id and flag make the
    /// second call harmless.
    /// </summary>
    void ReleaseAssetBundle()
    {
        if (m_assetBundleRequesterId > 0) ResourceMgr.ClearLoadingAssetBundle(bundleName, m_assetBundleRequesterId);
        m_assetBundleRequesterId = 0;
        if (m_assetBundleLoaded) ResourceMgr.UnloadAssetBundle(bundleName, REASON);
        m_assetBundleLoaded = false;
    }
}
