/*
 * Keeps loaded objects by path, so that a path once loaded is answered from memory until Remove
 * forgets it.
 */
namespace Quarnel;

public delegate EngineObject? LoadObjectFunctionNew(string path, out bool isPlaceholder, out string? bundle);

public delegate void UnloadObjectFunction(string path, EngineObject obj);

public delegate bool ObjectCanDiscardChecker(string path, EngineObject? obj);

public sealed partial class ObjectCache
{
    readonly Dictionary<string, (EngineObject? Object, bool IsPlaceholder, string? Bundle)> m_entries = [];

    public ObjectCache(string name, int cacheSizeMax, int cacheSizeMin, float cacheSizeShrinkFactor, int reportInterval,
        UnloadObjectFunction? unloadFunc, ObjectCanDiscardChecker? discardChecker) { }

    public EngineObject? Get(string? path, out bool isPlaceholder, out string? bundle, LoadObjectFunctionNew loadFunc)
    {
        (isPlaceholder, bundle) = (false, null);
        if (string.IsNullOrEmpty(path)) return null;
        // loadFunc runs first and fills both out values, which the rest of the tuple then reads. A
        // null result is stored too, so a failed load is not tried again before Remove.
        if (!m_entries.TryGetValue(path, out var entry)) m_entries[path] = entry = (loadFunc(path, out isPlaceholder, out bundle), isPlaceholder, bundle);
        (var found, isPlaceholder, bundle) = entry;
        return found;
    }

    /// <summary>
    /// Forgets the entry and leaves the object itself alone; false if the path was not there.
    /// </summary>
    public bool Remove(string path) => m_entries.Remove(path);

    public bool Shrink() => false;
}
