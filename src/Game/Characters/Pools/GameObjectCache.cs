/*
 * Lends scene objects out and takes them back, so that one can be used again instead of loaded
 * again. Get hands out a waiting object or calls the load function; Return puts it in its path's
 * queue, or unloads it when that queue is full. The dictionary and the access list hold the same
 * paths, each once, and Return and Remove change both together. The front of the list is the next
 * path to go when there are more than Size allows.
 */
namespace Quarnel;

/// <summary>Keeps objects of the scene that wait for their next use, by a path. The paths used longest ago go first.</summary>
public sealed class GameObjectCache
{
    public const int CACHE_SIZE_MAX_DEFAULT = 64, CACHE_SIZE_MIN_DEFAULT = 1, INSTANCE_MAX_DEFAULT = 64, CACHE_REPORT_INTERVAL_DEFAULT = 100;
    public const float CACHE_SIZE_SHRINK_FACTOR_DEFAULT = 0.5f;

    public delegate Node? LoadGameObjectFunction(string path);
    public delegate void UnloadGameObjectFunction(string path, Node obj);

    readonly string m_name;
    readonly Dictionary<string, Queue<Node>> m_cacheDict = [];
    readonly LinkedList<string> m_accessList = [];
    readonly int m_cacheSizeMin, m_instanceMax, m_reportInterval;
    readonly float m_cacheSizeShrinkFactor;
    readonly UnloadGameObjectFunction? m_unloadFunc;
    int m_hitCount, m_accessCount, m_cacheSize;

    /// <param name="cacheSizeMax">The most paths; 0 sets no limit.</param>
    /// <param name="instanceMax">The most objects of one path; 0 sets no limit.</param>
    public GameObjectCache(string name, int cacheSizeMax = CACHE_SIZE_MAX_DEFAULT, int cacheSizeMin = CACHE_SIZE_MIN_DEFAULT,
        float cacheSizeShrinkFactor = CACHE_SIZE_SHRINK_FACTOR_DEFAULT, int instanceMax = INSTANCE_MAX_DEFAULT,
        int reportInterval = CACHE_REPORT_INTERVAL_DEFAULT, UnloadGameObjectFunction? unloadFunc = null)
    {
        m_name = name;
        m_cacheSize = cacheSizeMax;
        m_cacheSizeMin = cacheSizeMin;
        m_cacheSizeShrinkFactor = cacheSizeShrinkFactor;
        (m_instanceMax, m_unloadFunc) = (instanceMax, unloadFunc);
        // An interval below 1 falls back to the default, since Get divides by it and 0 would
        // throw.
        m_reportInterval = reportInterval < 1 ? CACHE_REPORT_INTERVAL_DEFAULT : reportInterval;
    }

    public float HitRatio => m_accessCount == 0 ? 0 : (float)m_hitCount / m_accessCount;

    public int Size
    {
        get => m_cacheSize;
        set
        {
            if (m_cacheSize == value) return;
            Log.Info($"GOCache_{m_name} size modified from {m_cacheSize} to {value}");
            m_cacheSize = value;
            while (value >= 1 && m_accessList.Count > value) Remove(m_accessList.First!.Value);
        }
    }

    /// <summary>How many wait.</summary>
    public int Has(string? path) => path is not null && m_cacheDict.TryGetValue(path, out var waiting) ? waiting.Count : 0;

    /// <summary>The one that waits longest, or a new one.</summary>
    public Node? Get(string? path, LoadGameObjectFunction? loadFunc)
    {
        if (string.IsNullOrEmpty(path)) return null;
        if (++m_accessCount % m_reportInterval == 0) Report();
        if (m_cacheDict.TryGetValue(path, out var waiting))
        {
            // A known path means the list isn't empty. The check spares a path already at the end
            // the search through the list.
            if (m_accessList.Last!.Value != path)
            {
                m_accessList.Remove(path);
                m_accessList.AddLast(path);
            }
            // An emptied queue stays, so its path still counts towards the size. Null entries are
            // dropped without counting as hits.
            while (waiting.TryDequeue(out var found))
            {
                if (found == null) continue;
                m_hitCount++;
                return found;
            }
        }
        return loadFunc?.Invoke(path);
    }

    public void Return(string path, Node obj)
    {
        // A path that is known keeps its place in the access list here: only Get moves it to the
        // end.
        if (!m_cacheDict.TryGetValue(path, out var waiting))
        {
            m_cacheDict.Add(path, waiting = []);
            m_accessList.AddLast(path);
        }
        if (m_instanceMax < 1 || waiting.Count < m_instanceMax) waiting.Enqueue(obj);
        else Unload(path, obj);
        // One call adds at most one path, so one removal is enough. A new path stands last and
        // can't be the one to go.
        if (m_cacheSize >= 1 && m_accessList.Count > m_cacheSize) Remove(m_accessList.First!.Value);
    }

    public bool Remove(string path)
    {
        // The path leaves both collections before anything is unloaded, so an unload function that
        // calls back finds it gone.
        if (!m_cacheDict.Remove(path, out var waiting)) return false;
        m_accessList.Remove(path);
        foreach (var obj in waiting) Unload(path, obj);
        return true;
    }

    public void RemoveAllContains(string text)
    {
        foreach (var path in m_cacheDict.Keys.Where(path => path.Contains(text, StringComparison.Ordinal)).ToArray()) Remove(path);
    }

    public void Clear()
    {
        foreach (var path in m_cacheDict.Keys.ToArray()) Remove(path);
    }

    /// <summary>Makes the cache smaller for good; answers whether it could.</summary>
    public bool Shrink()
    {
        if (m_cacheSize < 1) return false;
        var before = m_cacheSize;
        // With the defaults 64 becomes 32, and so on down to 1; there 0.5 is cut to 0, the minimum
        // lifts it back to 1, and the answer is false.
        Size = Math.Max(m_cacheSizeMin, (int)(m_cacheSize * m_cacheSizeShrinkFactor));
        return m_cacheSize < before;
    }

    void Unload(string path, Node obj)
    {
        if (obj == null) return;
        if (m_unloadFunc is { } unload) Guard.Call(() => unload(path, obj));
        else Node.Destroy(obj);
    }

    void Report()
    {
        var counts = m_cacheDict.Values.Select(waiting => waiting.Count).ToArray();
        // Paths with empty queues count too: 3 and 0 waiting give 1.5, shown as 2.
        var average = counts.Length == 0 ? 0 : (int)Math.Round(counts.Average());
        Log.Info($"GOCache_{m_name} HitRatio={HitRatio:G7} Count={counts.Length} AvgInstCount={average} MaxInstCount={counts.DefaultIfEmpty().Max()}");
    }
}
