namespace Quarnel;

/// <summary>The best on a chapter of the road.</summary>
public class GameDialogCampaignRank : RankingDialog
{
    public Button? btnClose;
    public Grid? grid;

    int m_chapter;

    protected override PlayerRankType Type => PlayerRankType.PRT_CAMPAIGN;
    protected override string DialogName => "CampaignRanking";
    protected override Grid? List => grid;
    protected override List<UIPowerListItemBaseInfo> Rows => PowerRankMgr.Instance.GetCampaignRank(m_chapter);

    public override bool OnOpen(object? passby)
    {
        m_chapter = passby as int? ?? 0;
        return base.OnOpen(passby);
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(Close);
}

/// <summary>Who has taken most back from the robbers of a spilled cart, and how fast.</summary>
public sealed class GameDialogRandomDungeonRank : GameDialogCampaignRank
{
    protected override PlayerRankType Type => PlayerRankType.PRT_RANDOMDUNGEON;
    protected override string DialogName => "RandomDungeonRanking";
    protected override List<UIPowerListItemBaseInfo> Rows => PowerRankMgr.Instance.RandomDungeonList;
}
