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
        rankOrRosterTab.SwitchToTab(index, sendMessage: false);
    }

    public void SetRankList(List<UIAllianceRankInfo>? rankList)
    {
        RowList.Fill<UIAllianceRankItem, UIAllianceRankInfo>(rankListGrid, rankItemPrefab, rankList, static (row, rank) => row.SetContent(rank));
        Call(nameof(FilterAndSortItems));
    }

    public void OnTabFilterChanged(string filter)
    {
        if (filter == "rank") Node.GetUp<GameScreenAlliance>()?.HandleAllianceRankReq();
    }

    void FilterAndSortItems() => RowList.Arrange(rankListGrid, rankScroll);
}
