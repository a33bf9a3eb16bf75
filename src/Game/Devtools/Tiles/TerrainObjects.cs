/*
 * Gives things on the tile map a component and a place, and makes them by type.
 * TerrainObjectPool.Create looks in its cache first and calls back at once on a hit. Otherwise
 * TerrainObjectLoader loads the template on its first frame, so a caller must be ready for both
 * timings. A type other than the city ends in a callback with null.
 */
namespace Quarnel;

/// <summary>Something on the map of tiles.</summary>
public abstract class TerrainObject : Component
{
    public void Init(TerrainCoord place) => Node.Position = TerrainMgr.GetWorldPos(place);
}

public class TStationaryObject : TerrainObject { public TerrainCoord? coord; }

public sealed class TOCity : TStationaryObject;

public class TMovableObject : TerrainObject
{
    public TerrainCoord? origin, destination;
    public float speed;
}

/// <summary>Makes what stands on the map. Only cities have a look so far.</summary>
public sealed class TerrainObjectPool
{
    public delegate void LoadCallback(TerrainObject? made);

    public readonly GameObjectCache cache = new("TerrainObjectPool", 64, 1, 0.5f, 64, 100);

    public static TerrainObjectPool Instance => World.State<TerrainObjectPool>();

    public static string? GetPrefabName(TerrainObjectType type) => type == TerrainObjectType.TOT_CITY ? "city" : null;

    /// <summary>
    /// GetOrAdd keeps a node that comes back a second time from bearing two city components.
    /// </summary>
    public static TerrainObject? ToTerrainObject(TerrainObjectType type, Node? thing) => type == TerrainObjectType.TOT_CITY ? thing?.GetOrAdd<TOCity>() : null;

    public void Create(TerrainObjectType type, LoadCallback callback)
    {
        if (cache.Get(type.ToString(), null) is { } known) callback(ToTerrainObject(type, known));
        else TerrainObjectLoader.BeginLoad(GetPrefabName(type) ?? "", loaded => callback(ToTerrainObject(type, loaded)));
    }
}

/// <summary>Fetches a template in the next frame.</summary>
public sealed class TerrainObjectLoader : Component
{
    public delegate void LoadCallback(Node? loaded);

    string m_name = "";
    LoadCallback? callback;

    public static void BeginLoad(string name, LoadCallback onLoaded)
    {
        var loader = new Node($"Load [{name}]", GameCore.Instance.OrNone()?.Node).Add<TerrainObjectLoader>();
        loader.m_name = name;
        loader.callback = onLoaded;
    }

    /// <summary>
    /// BeginLoad fills the name and the callback after Add, so the work waits for the first frame.
    /// </summary>
    protected override void OnFirstFrame() => Run(Load());

    IEnumerator<Wait> Load()
    {
        // An empty name stands for a type without a template: the callback still runs, with null.
        callback?.Invoke(m_name == "" ? null : BuiltIn.Load<Node>(m_name));
        yield break;
    }
}
