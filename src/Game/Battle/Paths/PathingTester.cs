/*
 * Keeps path searches running to put MultiPath under load. When the list is empty it starts one
 * search per origin; after that it looks at the first search in each frame, and removes it when
 * done or now and then releases it early.
 */
namespace Quarnel;

/// <summary>For developers: searches between its origins and destinations without end, and drops some searches half way.</summary>
public sealed class PathingTester : Component
{
    public List<Node> m_origins = [];
    public List<Node> m_destinations = [];

    readonly List<MultiPath> m_testers = [];

    protected override void OnFrame()
    {
        if (m_testers.Count == 0)
        {
            foreach (var origin in m_origins) m_testers.Add(StartSearch(origin));
            return;
        }
        var first = m_testers[0];
        if (first.IsDone)
        {
            m_testers.RemoveAt(0);
            first.Release();
        }
        else if (Rand.Int(0, 100) > 95)
        {
            // It stays in the list until its round has ended and IsDone is set.
            first.Release();
        }
    }

    protected override void OnDestroyed()
    {
        // The searches live on nodes of their own, so they have to be released here.
        foreach (var search in m_testers) search.Release();
    }

    MultiPath StartSearch(Node origin)
    {
        var search = MultiPath.Create();
        var id = 0;
        foreach (var destination in m_destinations)
        {
            // Draws of 0 to 25 leave the destination out. The id rises only for those taken, so no
            // two share one and none is ignored.
            if (Rand.Int(0, 100) < 26) continue;
            search.AddPathPoint(destination.Position, id, id);
            id++;
        }
        search.Go(origin.Position, 0);
        return search;
    }
}
