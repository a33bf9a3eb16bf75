/*
 * Writes the gold, points and items of one chest reward, and hands control back to the opener's
 * callback once the player confirms.
 */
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
        RowList.Fill(rewardGrid, rewardItemPrefab, info.items,
            static (UIRewardItem row, UICombatReward reward) => row.SetContent(reward), rewardScrowView);
        m_OnConfirmed = info.onConfirmed;
    }

    protected override void OnCreated() => btnOkay?.OnClick.Add(Confirm);

    void Confirm()
    {
        // Closing is asked for first, so the callback runs after it and can open a dialog of its
        // own. An unset callback is skipped.
        GameUI.CloseDialog("RewardReceived");
        m_OnConfirmed?.Invoke();
    }
}
