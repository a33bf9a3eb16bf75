/*
 * Lays out the weekly rewards of the power ranking, with the rewards of the tiers passed to OnOpen
 * joined into one run.
 */
namespace Quarnel;

/// <summary>What the strongest players get every week.</summary>
public sealed class GameDialogRankPowerReward : UIReportLootBaseView, IGameDialog<List<PlayerPowerRankRewardData>>
{
    public Label? content, labelReward, labelTitle;
    public Button? btnClose;

    public void OnOpen(List<PlayerPowerRankRewardData> tiers)
    {
        // Tier order is kept: a tier of three rewards and one of two give five entries, the first
        // tier's in front.
        var rewards = tiers.SelectMany(static tier => tier.rewards).Select(static thing => (UIGameThingInfo)SnapshotUtility.Shown<UICombatReward>(thing)).ToList();
        if (rewards.Count > 0)
            CreateRewards(rewards, rewardItemRoot, clickable: true, pressable: true, layer: -1, clearChildren: true, quantityActive: true, boxColider: true,
                showIndex: true, merge: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        content.Write(UIUtility.GetLocal("POWER_RANK_REWARD_DESC"));
        labelReward.Write(UIUtility.GetLocal("WEEKLY_REWARDS"));
        labelTitle.Write(UIUtility.GetTimeGradeLoc());
        // CloseDialog gets this exact spelling as its key, so changing it here alone would ask for
        // another dialog.
        btnClose?.OnClick.Add(static () => GameUI.CloseDialog("PowerRankRreward"));
    }
}
