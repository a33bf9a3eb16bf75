/*
 * Sends a request to Paths and holds its state for whoever polls it. Paths answers through
 * ConsumePathResult, which merely stores the result; OnFrame then sets path, status and time
 * together. Readers thus see Searching until that frame, even if the answer came earlier.
 */
namespace Quarnel;

/// <summary>Carries one path request at a time, and takes the answer over in its next frame.</summary>
public sealed class PathFinderObj : Component, IPathRequester
{
    PathResult? m_currentResult;

    public PathOptions? MyFinderOptions { get; private set; }
    public NavPath? MyPath { get; private set; }
    public PathFinder.PathStatus MyStatus { get; private set; }
    /// <summary>When the last answer was taken over.</summary>
    public float MyTime { get; private set; }

    /// <param name="attributes">Blockers whose exceptions share a bit with them let this search through.</param>
    public void Request(Vector3 from, Vector3 to, int attributes)
    {
        // The old state is cleared before the request goes out. If it were done afterwards, an
        // answer given during the call would be wiped.
        MyPath = null;
        MyStatus = PathFinder.PathStatus.Searching;
        m_currentResult = null;
        Paths.Request(new(from, to, attributes, MyFinderOptions, this));
    }

    public void ConsumePathResult(PathResult result) => m_currentResult = result;

    /// <summary>
    /// Unknown marks the finder as free, which is the sign for MultiPath to send its next request.
    /// </summary>
    public void Clear()
    {
        MyPath = null;
        MyStatus = PathFinder.PathStatus.Unknown;
    }

    public void DebugPrint()
    {
        Log.Info($"Status --------------------- {MyStatus}  [{MyTime}]");
        if (MyPath is null) return;
        foreach (var (index, point) in MyPath.Points.Index()) Log.Info($"Node ======================= {index} : {point}");
        Log.Info($"Distance ....................... {MyPath.Length}");
    }

    protected override void OnCreated()
    {
        Node.SetParent(CombatMgr.Root, keepWorld: true);
        // Null when the node has no options; requests then go out without them.
        MyFinderOptions = Node.Get<PathOptions>();
    }

    protected override void OnFrame()
    {
        if (m_currentResult is not { } result) return;
        m_currentResult = null;
        MyTime = Clock.Now;
        MyPath = result.Path;
        // Anything but a complete path counts as Failed, though MyPath still holds whatever path
        // came with the result.
        MyStatus = result.Outcome == PathOutcome.Complete ? PathFinder.PathStatus.Success : PathFinder.PathStatus.Failed;
    }

    [Template("PathFinderObj")]
    static void Template(Node node)
    {
        // The options are added first, because OnCreated of the finder looks for them on its node.
        node.Add<PathOptions>();
        node.Add<PathFinderObj>();
    }
}
