namespace Quarnel;

/// <summary>A sum of gold and points with what came beside them.</summary>
public sealed class GameDialogRewardReceived : Component, IGameDialog<UIChestRewardInfo>
{
    public Button? btnOkay;
    public Label? goldValue, pointValue;
    public Grid? rewardGrid;
    public ScrollView? rewardScrowView;
    public Template? rewardItemPrefab;

    Action? m_OnConfirmed;

    public void OnOpen(UIChestRewardInfo info)
    {
        goldValue.Write(info.gold.ToString());
        pointValue.Write(info.tocPoint.ToString());
        RowList.Fill<UIRewardItem, UICombatReward>(rewardGrid, rewardItemPrefab, info.items, static (row, reward) =>
        {
            row.SetContent(reward);
            return true;
        });
        m_OnConfirmed = info.onConfirmed;
        Call(nameof(FilterAndSortItems));
    }

    protected override void OnCreated() => btnOkay?.OnClick.Add(Confirm);

    void FilterAndSortItems() => RowList.Arrange(rewardGrid, rewardScrowView);

    void Confirm()
    {
        GameUI.CloseDialog("RewardReceived");
        m_OnConfirmed?.Invoke();
    }
}
