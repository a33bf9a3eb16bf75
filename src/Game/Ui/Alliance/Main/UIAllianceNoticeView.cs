/*
 * Fills the board of alliances and switches between it and the roster. A tab filter of "rank"
 * makes the alliance screen above this node send the request; SetRankList then only lays out the
 * list it is handed.
 */
namespace Quarnel;

/// <summary>The alliance's members, and beside them the board of all alliances.</summary>
public sealed class UIAllianceNoticeView : Component, ITabListener
{
    public TabManager? rankOrRosterTab;
    public Grid? rankListGrid;
    public ScrollView? rankScroll;
    public Template? rankItemPrefab;

    /// <summary>Without asking for the board.</summary>
    public void SwitchTab(bool roster)
    {
        if (rankOrRosterTab == null) return;
        var index = roster ? 0 : 1;
        rankOrRosterTab.defaultTabIndex = index;
        // The roster is tab 0 and the board tab 1. The message is held back so that the switch
        // doesn't itself set off a request.
        rankOrRosterTab.SwitchToTab(index, sendMessage: false);
    }

    public void SetRankList(List<UIAllianceRankInfo>? rankList)
    {
        RowList.Fill(rankListGrid, rankItemPrefab, rankList,
            static (UIAllianceRankItem row, UIAllianceRankInfo rank) => row.SetContent(rank), rankScroll);
    }

    public void OnTabFilterChanged(string filter)
    {
        if (filter == "rank") Node.GetUp<GameScreenAlliance>()?.HandleAllianceRankReq();
    }
}
