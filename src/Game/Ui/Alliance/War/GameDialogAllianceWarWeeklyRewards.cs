/*
 * Shows the weekly rewards, one row for each tier in the order of the info's list. OnOpen writes
 * the texts and fills the grid.
 */
namespace Quarnel;

/// <summary>What the houses get on Mondays.</summary>
public sealed class GameDialogAllianceWarWeeklyRewards : Component, IGameDialog<UITiersWeeklyRewardsInfo>
{
    public ScrollView? rewardScrollView;
    public Grid? rewardGrid;
    public Template? rewardPrefab;
    public Label? title, labelDesc;
    public Button? btnClose;

    public void OnOpen(UITiersWeeklyRewardsInfo info)
    {
        title.Write(UIUtility.GetLocal("ALLIANCEWAR/ALLIANCE_WEEKLY_REWARDS_TITLE"));
        labelDesc.Write(UIUtility.GetLocal("ALLIANCEWAR/ALLIANCE_MONTHLY_REWARDS_TEXT"));
        RowList.Fill(rewardGrid, rewardPrefab, info.tiersInfos,
            static (UIRankRewardListItem row, TiersRewardInfo tier) => row.SetContent(tier), rewardScrollView);
    }

    /// <summary>
    /// The dialog is closed by name and not by reference, so this must stay the name under which
    /// GameUI knows it.
    /// </summary>
    protected override void OnCreated() => btnClose?.OnClick.Add(static () => GameUI.CloseDialog("AllianceWarWeeklyRewards"));
}
