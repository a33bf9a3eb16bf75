/*
 * Works through a list of destinations from one origin with a single finder, one request at a
 * time. Callers add points, call Go, wait for IsDone, read the paths and call Release in the end.
 * Each frame moves the round on by the finder's status: send the next request, wait, or store the
 * answer and clear the finder. The entries' own statuses tell which are still to be searched, so
 * they drive the round as well as report it.
 */
using static Quarnel.PathFinder;

namespace Quarnel;

/// <summary>Searches a path to each of several destinations in turn, and offers the shortest.</summary>
public sealed class MultiPath : Component
{
    /// <summary>
    /// Seconds that one request may take before its entry is marked Failed and the round goes on.
    /// </summary>
    const float k_runWatchdogTime = 4;

    public sealed class PathInfo
    {
        public int m_Id, m_subId;
        public Vector3 m_destinationPoint;
        public PathStatus m_status;
        public NavPath? m_path;
    }

    readonly List<PathInfo> m_paths = [];
    PathFinderObj? myFinderObj;
    int myExceptions;
    bool m_running;
    /// <summary>
    /// Stops further requests, but one already under way is waited for until its answer or the
    /// watchdog comes. Only then are the finder and this node destroyed.
    /// </summary>
    bool m_release;
    float m_runWatchdogTimer;

    public bool IsDone { get; set; }
    public Vector3 Origin { get; private set; }

    public static MultiPath Create() => new Node("MultiPath").Add<MultiPath>();

    /// <summary>A second point under the same two ids is ignored.</summary>
    public void AddPathPoint(Vector3 point, int inId, int subId)
    {
        // The new entry's status is Unknown, the enum's first value, which is what RequestNext
        // looks for. A point added during a round is therefore still searched in it.
        if (Find(inId, subId) is null) m_paths.Add(new() { m_Id = inId, m_subId = subId, m_destinationPoint = point });
    }

    /// <summary>
    /// Entries that have an answer keep it, and those still Unknown are searched. If no finder can
    /// be had, the round is done at once and those entries stay unanswered.
    /// </summary>
    public void Go(Vector3 inPosition, int inExceptions)
    {
        Origin = inPosition;
        myExceptions = inExceptions;
        m_running = true;
        IsDone = false;
        myFinderObj ??= PathFinder.Instance.GetPathObj();
        if (myFinderObj is not null) return;
        Log.Error("MultiPath could not created path finder object");
        Finish();
    }

    /// <summary>It destroys itself as soon as no request is on its way.</summary>
    public void Release() => m_release = true;

    /// <summary>
    /// Null when no search succeeded. On equal lengths the entry added first wins.
    /// </summary>
    public PathInfo? GetClosestPathInfo() =>
        m_paths.Where(info => info.m_status == PathStatus.Success).MinBy(info => info.m_path?.Length);

    public NavPath? GetPathFor(int inId, int inSubId) => Find(inId, inSubId)?.m_path;

    public void RemovePaths(int inId, int inSubId) => m_paths.RemoveAll(info => info.m_Id == inId && info.m_subId == inSubId);

    public void SetSearchingTo(PathStatus inStatus, NavPath? inPath)
    {
        // Requests go out one at a time, so this is the entry the finder is working on. If
        // RemovePaths took it out meanwhile, the answer is dropped.
        if (m_paths.Find(info => info.m_status == PathStatus.Searching) is not { } searching) return;
        searching.m_status = inStatus;
        searching.m_path = inPath;
    }

    public void LogPaths()
    {
        foreach (var info in m_paths)
        {
            var points = string.Concat((info.m_path?.Points ?? []).Select(point => $" {point},"));
            Log.Info($"  -- ID: {info.m_Id} Sub Id: {info.m_subId} Status: {info.m_status},"
                + $" Dest: {info.m_destinationPoint} Path: {points}");
        }
    }

    protected override void OnFrame()
    {
        if (m_running && myFinderObj == null) Finish();     // it went with the battle
        // A request just sent ends the frame. Otherwise the checks below still run, since Advance
        // may have finished the round and a released search can then go at once.
        if (m_running && Advance(myFinderObj!)) return;
        if (IsDone && !m_release) ReportUnanswered();
        if (m_running || !m_release) return;
        Node.Destroy(myFinderObj?.Node);
        Node.Destroy(Node);
    }

    /// <summary>Answers whether it has sent a request.</summary>
    bool Advance(PathFinderObj finder)
    {
        // With two destinations, Unknown sends the first, Searching waits, and Success or Failed
        // stores the answer and clears the finder back to Unknown. The next frame sends the
        // second, and when none is left the round finishes.
        switch (finder.MyStatus)
        {
            case PathStatus.Unknown:
                return RequestNext(finder);
            case PathStatus.Searching:
                m_runWatchdogTimer += Clock.Delta;
                if (m_runWatchdogTimer <= k_runWatchdogTime) return false;
                Log.Error($"MultiPath: Watchdog expired, searching path for {m_runWatchdogTimer} seconds");
                SetSearchingTo(PathStatus.Failed, null);
                break;
            default:
                SetSearchingTo(finder.MyStatus, finder.MyPath);
                break;
        }
        finder.Clear();
        return false;
    }

    bool RequestNext(PathFinderObj finder)
    {
        m_runWatchdogTimer = 0;
        if (m_release || m_paths.Find(info => info.m_status == PathStatus.Unknown) is not { } next)
        {
            Finish();
            return false;
        }
        next.m_status = PathStatus.Searching;
        PathFinder.Instance.FindPathFor(finder, Origin, next.m_destinationPoint, myExceptions);
        return true;
    }

    void Finish()
    {
        m_running = false;
        IsDone = true;
    }

    void ReportUnanswered()
    {
        foreach (var info in m_paths)
            if (info.m_status is PathStatus.Unknown or PathStatus.Searching)
                Log.Error("MultiPath - Marked as done while still searching");
    }

    PathInfo? Find(int id, int subId) => m_paths.Find(info => info.m_Id == id && info.m_subId == subId);
}
