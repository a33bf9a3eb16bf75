/*
 * Shows the PRT_SC ranking in a single grid: each update fills it from PowerRankMgr and then has
 * it arranged with its scroll view.
 */
namespace Quarnel;

/// <summary>Who has climbed the Long Stair highest. Some of the fights can be watched.</summary>
public sealed class GameDialogScRanking : RankingDialog
{
    public Button? close;
    public Grid? rankListRoot;
    public ScrollView? rankScrollView;
    public Template? rankListItemPrefab;

    protected override string DialogName => "RankingSc";
    protected override PlayerRankType Type => PlayerRankType.PRT_SC;

    protected override void OnCreated() => close?.OnClick.Add(Close);

    protected override void UpdateRankListView()
    {
        Fill(rankListRoot, rankListItemPrefab, PowerRankMgr.Instance.GetScRankList);
        Call(nameof(FilterAndSortRankListItems));
    }

    /// <summary>
    /// Late names refill the whole list, so the rows are also arranged again.
    /// </summary>
    protected override void OverrideData() => UpdateRankListView();

    void FilterAndSortRankListItems() => RowList.Arrange(rankListRoot, rankScrollView);
}
