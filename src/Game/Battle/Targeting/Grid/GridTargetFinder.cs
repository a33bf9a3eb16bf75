namespace Quarnel;

/// <summary>Decides from the deploy grid whom each army will march against: rule after rule, each for those still unpaired.</summary>
public sealed class GridTargetFinder(TargetMgr myTargetMgr, TargetMatchMaker myMatchMaker)
{
    readonly Queue<GridTargetProcess> m_processQueue = [];

    public void Clear() => m_processQueue.Clear();

    public void Start()
    {
        Clear();
        m_processQueue.Enqueue(new GridTargetFindClear(myTargetMgr, myMatchMaker));
        m_processQueue.Enqueue(new GridTargetFindFacing(myTargetMgr, myMatchMaker));
        m_processQueue.Enqueue(new GridTargetFindAdjacent(myTargetMgr, myMatchMaker));
        m_processQueue.Enqueue(new GridTargetFindBySight(myTargetMgr, myMatchMaker));
        m_processQueue.Enqueue(new GridTargetFindRanged(myTargetMgr, myMatchMaker));
        m_processQueue.Enqueue(new GridTargetForceLeaderMatch(myTargetMgr, myMatchMaker));
        m_processQueue.Enqueue(new GridTargetFindMatchLeader(myTargetMgr, myMatchMaker));
    }

    /// <summary>Runs all that was started to its end.</summary>
    public void Update()
    {
        while (m_processQueue.TryDequeue(out var process))
        {
            process.Start();
            process.Update();
        }
    }
}
