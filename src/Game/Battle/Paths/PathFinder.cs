/*
 * Gives each army one finder of its own and each registered owner one blocker, both kept in
 * dictionaries until Reset. An army asks through FindPathFor and then polls its status and result,
 * since the answer arrives in a later frame. Others, such as MultiPath, take a finder from
 * GetPathObj and look after it themselves. Blockers are registered first and enabled separately,
 * and take effect through the obstacle on their node.
 */
namespace Quarnel;

/// <summary>Asks for the armies' paths, and keeps the blockers by which they stand in each other's way.</summary>
public sealed partial class PathFinder : Component
{
    public enum PathStatus { Unknown, Searching, Success, Failed }

    sealed class Shared { public PathFinder? s_instance; }
    static Shared S => World.State<Shared>();

    readonly Dictionary<ArmyAI, PathFinderObj> m_finderObjs = [];
    readonly Dictionary<IPathBlockOwner, PathBlockObj> m_blockerObjs = [];
    PathFinderObj? m_pathObjTemplate;

    /// <summary>
    /// Creates the finder on first use, and again if the old one is gone. Ask Exists where none
    /// should be created, as when clearing up.
    /// </summary>
    public static PathFinder Instance => S.s_instance.OrNone() ?? (S.s_instance = new Node("PathFinder").Add<PathFinder>());
    public static bool Exists => S.s_instance != null;

    public void Reset()
    {
        // The nodes are destroyed before the dictionaries are emptied, because these hold the only
        // references by which this class can reach them.
        foreach (var finder in m_finderObjs.Values) Node.Destroy(finder.Node);
        foreach (var blocker in m_blockerObjs.Values) Node.Destroy(blocker.Node);
        m_finderObjs.Clear();
        m_blockerObjs.Clear();
    }

    /// <summary>The blocker waits for <see cref="EnableBlocker"/>.</summary>
    /// <param name="exception">The attributes of the searches that may pass through it.</param>
    public void RegisterBlocker(IPathBlockOwner inGo, int exception)
    {
        // A second registration changes nothing, not even the exception. To change that,
        // unregister the owner first.
        if (m_blockerObjs.ContainsKey(inGo)) return;
        var blocker = PathBlockObj.CreateBlocker();
        blocker.SetPosition(inGo.IPBO_Position);
        blocker.MyTracker = inGo;
        blocker.SetException(exception);
        blocker.Node.Active = false;
        m_blockerObjs.Add(inGo, blocker);
    }

    public void EnableBlocker(IPathBlockOwner inGo) => SwitchBlocker(inGo, true);

    public void DisableBlocker(IPathBlockOwner inGo) => SwitchBlocker(inGo, false);

    public void UnRegisterBlocker(IPathBlockOwner inGo)
    {
        if (m_blockerObjs.Remove(inGo, out var blocker)) Node.Destroy(blocker.Node);
    }

    public void FindPathFor(ArmyAI inAi, Vector3 inDesiredPosition, int pathExceptions)
    {
        // The finder is reused for the army's later requests, and a new request discards the
        // previous answer. If no finder can be made, nothing is stored and the army's status stays
        // Unknown.
        if (!m_finderObjs.TryGetValue(inAi, out var finder))
        {
            finder = GetPathObj();
            if (finder is null) return;
            m_finderObjs.Add(inAi, finder);
        }
        finder.Request(inAi.Position, inDesiredPosition, pathExceptions);
    }

    public void FindPathFor(PathFinderObj finderObj, Vector3 currentPos, Vector3 inDesiredPosition, int pathExceptions)
    {
        finderObj.Node.Position = currentPos;
        finderObj.Request(currentPos, inDesiredPosition, pathExceptions);
    }

    /// <summary>
    /// Unknown also stands for an army that has never asked.
    /// </summary>
    public PathStatus GetPathStatusFor(ArmyAI inAi) => m_finderObjs.GetValueOrDefault(inAi)?.MyStatus ?? PathStatus.Unknown;

    public NavPath? GetPathResultFor(ArmyAI inAi) => m_finderObjs.GetValueOrDefault(inAi)?.MyPath;

    /// <summary>Empties the very path that was handed out.</summary>
    public void ClearPathFor(ArmyAI inAi) => GetPathResultFor(inAi)?.Points.Clear();

    /// <summary>A new one, which belongs to the caller.</summary>
    public PathFinderObj? GetPathObj()
    {
        // The template is loaded once and copied for each caller. A failed load is tried again at
        // the next call.
        m_pathObjTemplate ??= BuiltIn.Load<Node>("PathFinderObj")?.Get<PathFinderObj>();
        if (m_pathObjTemplate is not null) return m_pathObjTemplate.Node.Copy().Get<PathFinderObj>();
        Log.Error("Could not create PathFinderObj");
        return null;
    }

    protected override void OnCreated() => Node.SetParent(CombatMgr.Root, keepWorld: true);

    /// <summary>
    /// Owners that are not registered are ignored.
    /// </summary>
    void SwitchBlocker(IPathBlockOwner owner, bool isOn)
    {
        if (m_blockerObjs.TryGetValue(owner, out var blocker)) blocker.Node.Active = isOn;
    }
}
