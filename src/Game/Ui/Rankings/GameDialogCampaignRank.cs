/*
 * Ranks the players of one chapter, numbering the places itself. OnOpen keeps the chapter and lets
 * the base ask for data; the reply numbers, fills and arranges the rows. Late names are written
 * into the existing rows by place. The random dungeon ranking reuses all this with another type,
 * name and source.
 */
namespace Quarnel;

/// <summary>The best on a chapter of the road.</summary>
public class GameDialogCampaignRank : RankingDialog
{
    public Button? btnClose;
    public Grid? grid;
    public Template? rankListItemPrefab;

    int m_chapter;

    protected override string DialogName => "CampaignRanking";
    protected override PlayerRankType Type => PlayerRankType.PRT_CAMPAIGN;
    protected virtual List<UIPowerListItemBaseInfo> Rows => PowerRankMgr.Instance.GetCampaignRank(m_chapter);

    public override bool OnOpen(object? passby)
    {
        // Set before the base subscribes, because Rows reads it when a reply is drawn. Null or
        // anything but an int gives chapter 0.
        m_chapter = passby as int? ?? 0;
        return base.OnOpen(passby);
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(Close);

    /// <summary>Places count in this list alone.</summary>
    protected override void UpdateRankListView()
    {
        var rows = Rows;
        // The first player gets 1, the second 2. OverrideData later finds players by these
        // numbers.
        foreach (var (at, player) in rows.Index()) player.index = at + 1;
        Fill(grid, rankListItemPrefab, rows);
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
    protected override string DialogName => "RandomDungeonRanking";
    protected override PlayerRankType Type => PlayerRankType.PRT_RANDOMDUNGEON;
    protected override List<UIPowerListItemBaseInfo> Rows => PowerRankMgr.Instance.RandomDungeonList;
}
