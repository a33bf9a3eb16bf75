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
        if (info.tiersInfos.Count > 0 && rewardGrid is { } grid && rewardPrefab is { } template)
        {
            QUtility.ClearChildren(grid.Node);
            foreach (var tier in info.tiersInfos) template.Make(grid.Node).Get<UIRankRewardListItem>()?.SetContent(tier);
        }
        Call(nameof(Arrange));
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(static () => GameUI.CloseDialog("AllianceWarWeeklyRewards"));

    void Arrange()
    {
        rewardGrid?.Reposition();
        rewardScrollView?.ResetPosition();
    }
}
