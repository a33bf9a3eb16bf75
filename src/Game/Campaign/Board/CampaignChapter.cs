/*
 * Moves the stops of a chapter as one. The constructor sorts them and chains their events, so that
 * a refresh of the first runs through to the last. ShowChapter resets the count, starts the rise
 * or the sinking and then opens the stops that may be played; CountRise counts the stops as they
 * come to rest and tells them all when the region is done.
 */
namespace Quarnel;

/// <summary>The stops of one chapter on the board, which rise and sink together.</summary>
public sealed class CampaignChapter
{
    readonly CampaignNode[] m_nodes;
    int m_bobCount;
    bool m_checkRegionFinish;

    public CampaignChapter(int chapter, CampaignNode[] nodes)
    {
        // A sorted copy: the refresh follows this order, and the caller's array is left as it was.
        m_nodes = [.. nodes.Order()];
        for (var i = 0; i < m_nodes.Length; i++)
        {
            m_nodes[i].Init(chapter);
            m_nodes[i].onBobEnd += CountRise;
            if (i > 0) m_nodes[i - 1].onRefreshFinish += m_nodes[i].Refresh;
        }
    }

    public bool IsShown { get; private set; }

    public void ShowChapter(bool bShow, float delay, bool bFast)
    {
        if (m_nodes.Length == 0)
        {
            Log.Error($"Chapter has no nodes, ShowChapter:{bShow}");
            return;
        }
        IsShown = bShow;
        // Off while sinking, so that bobs ending then are not counted as risen stops.
        m_checkRegionFinish = bShow;
        m_bobCount = 0;
        if (bShow) RiseNodes(delay, bFast);
        else SinkNodes(delay);
        OpenNodes();
    }

    /// <summary>Each stop hands the refresh on to the next.</summary>
    public void TriggerRefresh()
    {
        OpenNodes();
        m_nodes.FirstOrDefault()?.Refresh();
    }

    public void TriggerRefreshEx()
    {
        TriggerRefresh();
        foreach (var node in m_nodes) node.RiseBoss();
    }

    public void RiseNodes(float delay, bool bFast)
    {
        var rise = new CampaignNode.BobData { delay = delay, bShowStatueImmediately = delay == 0 };
        // A loop of its own, so that the preload handlers of all stops have been called before the
        // first one rises.
        foreach (var node in m_nodes) node.preloadHandler?.Invoke();
        foreach (var node in m_nodes) node.BobAwake(rise, bFast);
    }

    public void SinkNodes(float delay)
    {
        foreach (var node in m_nodes) node.Sink(delay);
    }

    void OpenNodes()
    {
        foreach (var node in m_nodes)
        {
            node.Active(node.CanDoCampaign);
            node.SetNodeEnable(node.CanChallenge);
        }
    }

    /// <summary>The last stop is not waited for, and tells it again.</summary>
    void CountRise()
    {
        if (!m_checkRegionFinish) return;
        m_bobCount++;
        // With five stops the region is told at the fourth end and again at the fifth; a single
        // stop tells it at its own.
        if (m_bobCount < m_nodes.Length - 1) return;
        foreach (var node in m_nodes) node.RegionBobFinish(0);
    }
}
