/*
 * Measures path searches against a known row of blockers, within the same PathFinder that serves
 * the armies. Test clears the last run, sets up the blockers and starts a MultiPath search;
 * TestPath may then add single requests. OnFrame waits until all of them are answered, logs the
 * result and clears up.
 */
namespace Quarnel;

// For developers: a row of blockers in the middle of the field, and the time that paths take.
public sealed partial class PathFinder
{
    const int TEST_NODES = 5;

    readonly record struct TestNode(Vector3 position, int exception);

    public sealed class PathFinderTestObj : Component, IPathBlockOwner
    {
        public Vector3 IPBO_Position => Node.Position;
        public bool IPBO_ShouldBlock => true;
    }

    readonly List<PathFinderObj> m_testPathObj = [];
    readonly List<PathFinderTestObj> m_testBlockers = [];
    MultiPath? m_testSearch;
    bool m_test;
    float m_testStartTime;

    public void Test()
    {
        ClearTest();
        // This also removes the finders and blockers of the armies, so none of them stands in the
        // test's way. They have to be registered again afterwards.
        Reset();
        m_test = true;
        m_testStartTime = Clock.Now;
        // Without a grid there is nothing to search, but m_test is already set, so the next frame
        // logs an empty run and ends it.
        if (Paths.Grids.Count == 0) return;

        var nodes = Enumerable.Range(0, TEST_NODES).Select(i => TestNodeAt(Paths.Grids[0].Node.Position, i)).ToList();
        foreach (var node in nodes)
        {
            var place = EmtpyObjPool.Get("Test Blocker");
            place.Position = node.position;
            var blocker = place.Add<PathFinderTestObj>();
            m_testBlockers.Add(blocker);
            RegisterBlocker(blocker, node.exception);
            EnableBlocker(blocker);
        }

        var first = nodes[0];
        // Start and end lie 3 to either side of the first blocker, just beyond its radius of 2.5.
        // The search carries that blocker's own exception bit, so it may pass straight through it.
        var across = new Vector3(0, 0, 3);
        var search = MultiPath.Create();
        search.AddPathPoint(first.position - across, 0, 0);
        search.AddPathPoint(first.position + across, 1, 1);
        search.Go(first.position + across, first.exception);
        m_testSearch = search;
    }

    /// <summary>
    /// Call it after Test, which destroys the finders gathered before.
    /// </summary>
    public void TestPath(Vector3 startPos, Vector3 endPos, int exception)
    {
        if (GetPathObj() is not { } finder) return;
        finder.Request(startPos, endPos, exception);
        m_testPathObj.Add(finder);
    }

    protected override void OnFrame()
    {
        if (!m_test || m_testSearch is { IsDone: false } || m_testPathObj.Exists(finder => finder.MyStatus == PathStatus.Searching)) return;
        m_testSearch?.LogPaths();
        foreach (var finder in m_testPathObj) finder.DebugPrint();
        // The start time is appended so that Max has a value when there are no single requests;
        // the total is then 0.
        var lastAnswer = m_testPathObj.Select(finder => finder.MyTime).Append(m_testStartTime).Max();
        Log.Info($"Path Test:  Total Time ({lastAnswer - m_testStartTime}) for {m_testPathObj.Count} paths");
        m_test = false;
        ClearTest();
    }

    void ClearTest()
    {
        m_testSearch?.Release();
        m_testSearch = null;
        foreach (var finder in m_testPathObj) Node.Destroy(finder.Node);
        m_testPathObj.Clear();
        foreach (var blocker in m_testBlockers)
        {
            // The blocker is the key to its obstacle, so it is unregistered before it is
            // destroyed. It goes at once, not later, so that the pooled node is handed back
            // without it.
            UnRegisterBlocker(blocker);
            var place = blocker.Node;
            Node.DestroyNow(blocker);
            EmptyPoolObject.NotifyRecycle(place);
        }
        m_testBlockers.Clear();
    }

    static TestNode TestNodeAt(Vector3 centre, int index)
    {
        // Five nodes stand at -7.5, -4.5, -1.5, 1.5 and 4.5 from the centre, with the exceptions
        // 1, 2, 4, 8 and 16, so no two share a bit.
        var position = centre with { X = centre.X - 7.5f + 3 * index };
        return new(position with { Y = QUtility.SampleTerrainHeight(position) }, 1 << index);
    }
}
