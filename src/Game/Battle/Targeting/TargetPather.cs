/*
 * Turns PathFinder's searches, which answer some time after the request, into paths that a chaser
 * can ask for at any moment. GetPath enters a pair, one entry per owner, and OnFrame drives the
 * entries: Unknown is requested, Searching is polled, and Success is requested again after the
 * refresh time. Entries leave when the owner or target is gone, when the search fails, or through
 * ClearPathFor.
 */
namespace Quarnel;

/// <summary>Keeps a path from each chasing army to its slot, and keeps it fresh while the target moves.</summary>
public sealed class TargetPather : Component
{
    const float k_pathRefreshTime = 0.25f;

    sealed class Shared { public TargetPather? s_instance; }
    static Shared S => World.State<Shared>();

    sealed class TargetPathInfo(TargetInfo pair)
    {
        public TargetInfo m_targetInfo = pair;
        public PathFinder.PathStatus m_status;
        public NavPath? m_path;
        /// <summary>
        /// The time of the last answer, not of the last request.
        /// </summary>
        public float m_updateTime;
    }

    readonly List<TargetPathInfo> m_pathTargets = [];

    public static TargetPather Instance =>
        S.s_instance.OrNone() ?? (S.s_instance = new Node("TargetPather").Add<TargetPather>());

    /// <summary>None until the first search for this very pair object has answered; then a new path at each refresh.</summary>
    public NavPath? GetPath(TargetInfo? pair)
    {
        if (pair is null) return null;
        var entry = EntryOf(pair.Owner);
        if (entry is null)
        {
            m_pathTargets.Add(new(pair));
            return null;
        }
        // A new pair of the same owner takes over the entry. The old path may lead elsewhere, so
        // it is dropped, and Unknown makes the next frame search again even if a search was
        // running.
        if (entry.m_targetInfo != pair)
        {
            entry.m_targetInfo = pair;
            entry.m_path = null;
            entry.m_status = PathFinder.PathStatus.Unknown;
        }
        return entry.m_path;
    }

    /// <summary>
    /// OnFrame removes a failed entry at the start of its next pass, so this is true just until
    /// then; a later GetPath starts over with a new entry.
    /// </summary>
    public bool HasPathFailed(TargetInfo? pair) =>
        pair is not null && EntryOf(pair.Owner) is { m_status: PathFinder.PathStatus.Failed };

    public void ClearPathFor(ArmyAI ai)
    {
        if (EntryOf(ai) is { } entry) m_pathTargets.Remove(entry);
        PathFinder.Instance.ClearPathFor(ai);
    }

    protected override void OnFrame()
    {
        // Done before the loop, since Request reads both the owner and the target.
        m_pathTargets.RemoveAll(IsOver);
        foreach (var entry in m_pathTargets)
        {
            // After an answer at 10.0 the next request goes out in the first frame later than
            // 10.25. The old path stays in use during that search.
            if (entry.m_status == PathFinder.PathStatus.Searching) Poll(entry);
            else if (entry.m_status == PathFinder.PathStatus.Unknown) Request(entry);
            else if (Clock.Now > entry.m_updateTime + k_pathRefreshTime) Request(entry);
        }
    }

    static bool IsOver(TargetPathInfo entry) =>
        entry.m_targetInfo.Owner == null || entry.m_targetInfo.Target == null || entry.m_status == PathFinder.PathStatus.Failed;

    static void Request(TargetPathInfo entry)
    {
        var pair = entry.m_targetInfo;
        var attributes = pair.Owner.MyArmy.PathAttributes | pair.Target.MyArmy.PathAttributes;
        PathFinder.Instance.FindPathFor(pair.Owner, pair.SlotPosition, attributes);
        entry.m_status = PathFinder.PathStatus.Searching;
    }

    static void Poll(TargetPathInfo entry)
    {
        var owner = entry.m_targetInfo.Owner;
        var status = PathFinder.Instance.GetPathStatusFor(owner);
        // Other statuses are no answer yet, so the entry stays Searching and is polled again.
        if (status is not (PathFinder.PathStatus.Success or PathFinder.PathStatus.Failed)) return;
        entry.m_status = status;
        entry.m_path = status == PathFinder.PathStatus.Success ? PathFinder.Instance.GetPathResultFor(owner) : null;
        entry.m_updateTime = Clock.Now;
    }

    TargetPathInfo? EntryOf(ArmyAI owner)
    {
        foreach (var entry in m_pathTargets)
            if (entry.m_targetInfo.Owner == owner) return entry;
        return null;
    }
}
