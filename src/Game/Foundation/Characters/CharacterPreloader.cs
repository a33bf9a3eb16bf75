/*
 * Queues figures by name, loads them through CharacterLoader in idle frames and gives each built
 * figure straight back. PreLoad enqueues, OnFrame starts the next load, and OnLoaded frees the
 * pending place for another.
 */
namespace Quarnel;

/// <summary>Loads figures ahead, one at a time and only while nobody waits for another.</summary>
public sealed class CharacterPreloader : Component
{
    readonly record struct PreloadInfo(string prefabName, CharacterDef.LoadType loadType);

    sealed class Shared { public CharacterPreloader? s_instance; }

    readonly Queue<PreloadInfo> m_preloadingList = [];
    /// <summary>
    /// Set from the start of a load to its callback, so a name that has left the queue still counts
    /// in IsPreloaded.
    /// </summary>
    PreloadInfo? m_pendingPreload;

    public static CharacterPreloader Instance => World.State<Shared>().s_instance.OrNone() ?? Create();

    public void PreLoad(string prefabName, CharacterDef.LoadType loadType)
    {
        if (prefabName != "" && !IsPreloaded(prefabName, loadType)) m_preloadingList.Enqueue(new(prefabName, loadType));
    }

    /// <summary>For whatever use it was loaded.</summary>
    public bool IsPreloaded(string prefabName, CharacterDef.LoadType loadType) =>
        CharacterDef.IsPrefabCached(prefabName) || m_pendingPreload?.prefabName == prefabName || m_preloadingList.Any(info => info.prefabName == prefabName);

    protected override void OnFrame()
    {
        // IsEmpty also counts loaders that still wait for their turn, and the preloader's own
        // until its node is gone.
        if (m_pendingPreload is not null || m_preloadingList.Count == 0 || !CharacterLoader.IsEmpty) return;
        var next = m_preloadingList.Dequeue();
        m_pendingPreload = next;
        // A refused load has no callback, so the place is freed here; the name has already left
        // the queue and is dropped.
        if (CharacterLoader.BeginLoad(next.prefabName, next.loadType, OnLoaded) is null) m_pendingPreload = null;
    }

    static CharacterPreloader Create()
    {
        var preloader = Node.Kept("CharacterPreloader").Add<CharacterPreloader>();
        if (GameCore.Instance.OrNone() is { } core) preloader.Node.SetParent(core.Node, keepWorld: false);
        return World.State<Shared>().s_instance = preloader;
    }

    void OnLoaded(Node? character, object? passby, bool isPlaceholder)
    {
        m_pendingPreload = null;
        if (character != null) CharacterDef.Unload(character);
    }
}
