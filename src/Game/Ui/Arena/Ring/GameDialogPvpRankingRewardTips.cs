/*
 * Shows a localised title and, through RowList, the rows for topRewards, all of it set in OnOpen;
 * the dialog is closed under the same name by which the ranking screen opens it, so the two must
 * match.
 */
namespace Quarnel;

/// <summary>The best rewards of each day of the week.</summary>
public sealed class GameDialogPvpRankingRewardTips : Component, IGameDialog<UIPVPRewardsTipInfo>
{
    public Template? rewardTipItem;
    public Grid? rewardGrid;
    public ScrollView? rewardScrollView;
    public Label? title;
    public Button? btnClose;

    public void OnOpen(UIPVPRewardsTipInfo info) => SetContent(info);

    protected override void OnCreated() => btnClose?.OnClick.Add(static () => GameUI.CloseDialog("PvpRankingRewardTips"));

    void SetContent(UIPVPRewardsTipInfo info)
    {
        title.Write(UIUtility.GetLocal(info.title));
        RowList.Fill(rewardGrid, rewardTipItem, info.topRewards,
            static (UIPvpRankingRotateRewardItem row, UIPVPTopRewardsInfo day) => row.SetContent(day), rewardScrollView);
    }
}
