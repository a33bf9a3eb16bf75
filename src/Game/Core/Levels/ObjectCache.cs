/*
 * Holds objects by path in a dictionary, beside a linked list that orders the same paths by last
 * use. A hit in TryGet moves its path to the end of the list; Add appends there and, when the
 * limit is passed, lets Discard take a victim from the front. Both forms of Get go through TryGet
 * and fill a miss with the caller's load function. Locking, resizing and shrinking meet in
 * Restore, which discards until the size fits or nothing may go. The cache owns its objects:
 * whatever leaves it passes through Unload.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quarnel;

/// <summary>Keeps loaded objects by their path and lets go of those that were not asked for longest.</summary>
public sealed class ObjectCache
{
    public const int CACHE_SIZE_MAX_DEFAULT = 64, CACHE_SIZE_MIN_DEFAULT = 1, CACHE_REPORT_INTERVAL_DEFAULT = 100;
    public const float CACHE_SIZE_SHRINK_FACTOR_DEFAULT = 0.5f;

    public delegate EngineObject? LoadObjectFunction(string path);
    public delegate EngineObject? LoadObjectFunctionNew(string path, out bool isPlaceholder, out string? bundle);
    public delegate void UnloadObjectFunction(string path, EngineObject obj);
    /// <summary>Answers whether the object may go now.</summary>
    public delegate bool ObjectCanDiscardChecker(string path, EngineObject? obj);

    /// <param name="obj">Null when nothing could be loaded.</param>
    /// <param name="isPlaceholder">Stands in until the real object has been downloaded.</param>
    public sealed class CacheEntry(EngineObject? obj, bool isPlaceholder, string? bundle)
    {
        public readonly EngineObject? obj = obj;
        public readonly bool isPlaceholder = isPlaceholder;
        public readonly string? bundle = bundle;
    }

    readonly string m_name;
    /// <summary>
    /// Has the same keys as m_accessList. Whatever adds or removes a path must change both, or
    /// FindVictim looks up a path that is gone.
    /// </summary>
    readonly Dictionary<string, CacheEntry> m_cacheDict = [];
    readonly LinkedList<string> m_accessList = [];      // the longest unused first
    readonly int m_cacheSizeMin, m_reportInterval;
    readonly float m_cacheSizeShrinkFactor;
    readonly UnloadObjectFunction? m_unloadFunc;
    readonly ObjectCanDiscardChecker? m_discardChecker;
    int m_hitCount, m_accessCount, m_cacheSize;
    bool m_locked;

    public ObjectCache(string name, int cacheSizeMax = CACHE_SIZE_MAX_DEFAULT, int cacheSizeMin = CACHE_SIZE_MIN_DEFAULT,
        float cacheSizeShrinkFactor = CACHE_SIZE_SHRINK_FACTOR_DEFAULT, int reportInterval = CACHE_REPORT_INTERVAL_DEFAULT,
        UnloadObjectFunction? unloadFunc = null, ObjectCanDiscardChecker? discardChecker = null)
    {
        m_name = name;
        m_cacheSize = cacheSizeMax;
        m_cacheSizeMin = cacheSizeMin;
        m_cacheSizeShrinkFactor = cacheSizeShrinkFactor;
        // The interval is the divisor in TryGet, where 0 would throw.
        m_reportInterval = reportInterval < 1 ? CACHE_REPORT_INTERVAL_DEFAULT : reportInterval;
        (m_unloadFunc, m_discardChecker) = (unloadFunc, discardChecker);
    }

    public float HitRatio => m_accessCount == 0 ? 0 : (float)m_hitCount / m_accessCount;

    /// <summary>While locked the cache may outgrow its size.</summary>
    public bool Locked
    {
        get => m_locked;
        set
        {
            if (m_locked == value) return;
            m_locked = value;
            if (!value) Restore();
        }
    }

    /// <summary>The most that is kept; 0 sets no limit.</summary>
    public int Size
    {
        get => m_cacheSize;
        set
        {
            if (m_cacheSize == value) return;
            Log.Info($"Cache_{m_name} size modified from {m_cacheSize} to {value}");
            // Setting 0 counts as smaller too, but Restore returns at once for sizes below 1, so
            // nothing is dropped.
            var isSmaller = value < m_cacheSize;
            m_cacheSize = value;
            if (isSmaller && !m_locked) Restore();
        }
    }

    /// <summary>
    /// Unlike TryGet, leaves the order of use and the hit ratio alone.
    /// </summary>
    public bool Has(string? path) => !string.IsNullOrEmpty(path) && m_cacheDict.ContainsKey(path);

    /// <summary>
    /// True with a null obj means that the path is cached as one for which nothing could be loaded.
    /// </summary>
    public bool TryGet(string? path, out EngineObject? obj)
    {
        var found = TryGet(path, out CacheEntry? entry);
        obj = entry?.obj;
        return found;
    }

    public bool TryGet(string? path, [NotNullWhen(true)] out CacheEntry? entry)
    {
        entry = null;
        if (string.IsNullOrEmpty(path)) return false;
        // Logged before this lookup can count as a hit: with an interval of 10 and nine hits so
        // far, the tenth lookup logs 0.9 even if it hits.
        if (++m_accessCount % m_reportInterval == 0) Log.Info($"Cache_{m_name} HitRatio={HitRatio} Count={m_cacheDict.Count}");
        if (!m_cacheDict.TryGetValue(path, out entry)) return false;
        Update(path);
        m_hitCount++;
        return true;
    }

    public EngineObject? Get(string? path, LoadObjectFunction? loadFunc)
    {
        if (string.IsNullOrEmpty(path)) return null;
        if (TryGet(path, out CacheEntry? entry)) return entry.obj;
        if (loadFunc is null) return null;
        var obj = loadFunc(path);
        // A null result is cached as well, so a failed path is not loaded again while its entry
        // lasts. The load function must not add the same path itself, or this throws.
        Add(path, obj);
        return obj;
    }

    public EngineObject? Get(string? path, out bool isPlaceholder, out string? bundle, LoadObjectFunctionNew? loadFunc)
    {
        (isPlaceholder, bundle) = (false, null);
        if (string.IsNullOrEmpty(path)) return null;
        if (TryGet(path, out CacheEntry? entry))
        {
            (isPlaceholder, bundle) = (entry.isPlaceholder, entry.bundle);
            return entry.obj;
        }
        if (loadFunc is null) return null;
        var obj = loadFunc(path, out isPlaceholder, out bundle);
        Add(path, obj, isPlaceholder, bundle);
        return obj;
    }

    /// <summary>For a path that is not in the cache yet.</summary>
    public void Add(string path, EngineObject? obj, bool isPlaceholder = false, string? bundle = null)
    {
        // Throws on a path already present, before the list is touched, so the two stay in step.
        m_cacheDict.Add(path, new(obj, isPlaceholder, bundle));
        m_accessList.AddLast(path);
        // Drops one entry at most. With a size of 4, the fifth path pushes out the first in the
        // list; if the checker refuses, the cache stays above its size.
        if (!m_locked && m_cacheSize >= 1 && m_accessList.Count > m_cacheSize) Discard();
    }

    /// <summary>
    /// Asks neither the lock nor the discard checker, which only hold back evictions.
    /// </summary>
    public bool Remove(string path)
    {
        if (!m_cacheDict.Remove(path, out var entry)) return false;
        Unload(path, entry);
        return m_accessList.Remove(path);
    }

    public void RemoveAllContains(string partialName)
    {
        // The matches are gathered into an array first, because Remove changes the dictionary
        // being searched.
        foreach (var path in m_cacheDict.Keys.Where(path => path.Contains(partialName, StringComparison.Ordinal)).ToArray()) Remove(path);
    }

    public void Clear()
    {
        // The dictionary is being enumerated here, so an unload function must not add to this
        // cache.
        foreach (var (path, entry) in m_cacheDict) Unload(path, entry);
        m_cacheDict.Clear();
        m_accessList.Clear();
    }

    /// <summary>Makes the cache smaller for good; answers whether it could.</summary>
    public bool Shrink()
    {
        if (m_cacheSize < 1) return false;
        var before = m_cacheSize;
        // The cast cuts off the fraction: with factor 0.5 and minimum 2, a size of 5 becomes 2,
        // and a further call leaves 2 and answers false. While locked, the size changes but the
        // evictions wait for the unlocking.
        Size = Math.Max(m_cacheSizeMin, (int)(m_cacheSize * m_cacheSizeShrinkFactor));
        return m_cacheSize < before;
    }

    public void Restore()
    {
        if (m_cacheSize < 1) return;
        // Stops when Discard finds no victim; without that test, a checker that refuses would keep
        // the loop running forever.
        while (m_accessList.Count > m_cacheSize && Discard()) { }
    }

    void Update(string path)
    {
        m_accessList.Remove(path);
        m_accessList.AddLast(path);
    }

    bool Discard()
    {
        if (FindVictim() is not { } path) return false;
        Remove(path);
        return true;
    }

    /// <summary>With a checker, the object used last stays unless it is the only one.</summary>
    string? FindVictim()
    {
        var node = m_accessList.First;
        if (m_discardChecker is null) return node?.Value;
        // For A, B, C the checker is asked about A, then B; C is last, so the walk ends with null.
        // A lone A is still asked about, since the test looks only at the next node.
        while (node is not null && !m_discardChecker(node.Value, m_cacheDict[node.Value].obj))
            node = node.Next == m_accessList.Last ? null : node.Next;
        return node?.Value;
    }

    void Unload(string path, CacheEntry entry)
    {
        // An entry without an object has nothing to release, so the unload function is not called
        // for it.
        if (entry.obj.OrNone() is not { } obj) return;
        if (m_unloadFunc is { } unload) Guard.Call(() => unload(path, obj));
        else Node.Destroy(obj);
    }
}
