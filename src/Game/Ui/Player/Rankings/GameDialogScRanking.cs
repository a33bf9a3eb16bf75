/*
 * Binds the PRT_SC ranking to its grid, its rows and its dialog name; opening, filling and
 * updating run in RankingDialog.
 */
namespace Quarnel;

/// <summary>Who has climbed the Long Stair highest.</summary>
public sealed class GameDialogScRanking : RankingDialog
{
    public Button? close;
    public Grid? rankListRoot;

    protected override PlayerRankType Type => PlayerRankType.PRT_SC;
    protected override string DialogName => "RankingSc";
    protected override Grid? List => rankListRoot;
    protected override List<UIPowerListItemBaseInfo> Rows => PowerRankMgr.Instance.GetScRankList;

    protected override void OnCreated() => close?.OnClick.Add(Close);
}
