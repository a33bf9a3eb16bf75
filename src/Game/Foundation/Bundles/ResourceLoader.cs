namespace Quarnel;

/// <summary>Remembers assets of one bundle and type, or of what came with the program.</summary>
public sealed class ResourceLoader(string? bundle = null, Type? type = null)
{
    readonly Dictionary<string, EngineObject> m_loadedRes = [];

    /// <param name="wrapper">Turns what was loaded into what is to be kept.</param>
    public EngineObject? Get(string path, Func<EngineObject, EngineObject>? wrapper = null)
    {
        if (path == "")
        {
            Log.Error("Resource name can not be empty!");
            return null;
        }
        if (m_loadedRes.TryGetValue(path, out var known)) return known;
        var wanted = type ?? typeof(EngineObject);
        var found = string.IsNullOrEmpty(bundle) ? BuiltIn.Load(path, wanted) : ResourceMgr.Load(bundle, path, wanted);
        if (found == null)
        {
            Log.Warn($"Resource \"{path}\" not found.");
            return null;
        }
        return m_loadedRes[path] = wrapper is null ? found! : wrapper(found!);
    }
}
