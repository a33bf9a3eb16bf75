namespace Quarnel;

/// <summary>The best on a chapter of the road.</summary>
public class GameDialogCampaignRank : RankingView, IGameDialog
{
    public Button? btnClose;
    public Grid? grid;
    public Template? rankListItemPrefab;

    int m_chapter;

    protected override PlayerRankType Type => PlayerRankType.PRT_CAMPAIGN;

    protected virtual string DialogName => "CampaignRanking";
    protected virtual List<UIPowerListItemBaseInfo> Rows => PowerRankMgr.Instance.GetCampaignRank(m_chapter);

    public bool OnOpen(object? passby)
    {
        m_chapter = passby as int? ?? 0;
        Ask();
        return true;
    }

    public bool OnClose() => false;

    protected override void OnCreated() => btnClose?.OnClick.Add(() => GameUI.CloseDialog(DialogName));

    /// <summary>Places count in this list alone.</summary>
    protected override void UpdateRankListView()
    {
        var rows = Rows;
        foreach (var (at, player) in rows.Index()) player.index = at + 1;
        RowList.Fill<UIPowerRankingListItem, UIPowerListItemBaseInfo>(grid, rankListItemPrefab, rows, static (row, player) => row.SetContent(player));
        emptyMark.Show(rows.Count == 0);
        Call(nameof(Arrange));
    }

    protected override void OverrideData()
    {
        if (grid == null) return;
        var rows = Rows;
        foreach (var row in grid.Node.GetAllDown<UIPowerRankingListItem>())
            if (rows.Find(player => player.index == row.rankId) is { } player) row.SetContent(player);
    }

    void Arrange() => RowList.Arrange(grid);
}

/// <summary>Who has taken most back from the robbers of a spilled cart, and how fast.</summary>
public sealed class GameDialogRandomDungeonRank : GameDialogCampaignRank
{
    protected override PlayerRankType Type => PlayerRankType.PRT_RANDOMDUNGEON;

    protected override string DialogName => "RandomDungeonRanking";
    protected override List<UIPowerListItemBaseInfo> Rows => PowerRankMgr.Instance.RandomDungeonList;
}
