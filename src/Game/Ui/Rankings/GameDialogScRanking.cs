namespace Quarnel;

/// <summary>Who has climbed the Long Stair highest. Some of the fights can be watched.</summary>
public sealed class GameDialogScRanking : RankingView, IGameDialog
{
    const string NAME = "RankingSc";

    public Button? close;
    public Grid? rankListRoot;
    public ScrollView? rankScrollView;
    public Template? rankListItemPrefab;

    protected override PlayerRankType Type => PlayerRankType.PRT_SC;

    public bool OnOpen(object? passby)
    {
        Ask();
        return true;
    }

    public bool OnClose() => false;

    protected override void OnCreated() => close?.OnClick.Add(static () => GameUI.CloseDialog(NAME));

    protected override void UpdateRankListView()
    {
        var rows = PowerRankMgr.Instance.GetScRankList;
        RowList.Fill<UIPowerRankingListItem, UIPowerListItemBaseInfo>(rankListRoot, rankListItemPrefab, rows, static (row, player) => row.SetContent(player));
        emptyMark.Show(rows.Count == 0);
        Call(nameof(FilterAndSortRankListItems));
    }

    protected override void OverrideData() => UpdateRankListView();

    void FilterAndSortRankListItems() => RowList.Arrange(rankListRoot, rankScrollView);

    void HandlePowerRankReplay(long battleId)
    {
        CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
        GameUI.CloseDialog(NAME);
    }
}
