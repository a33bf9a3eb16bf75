/*
 * Fills one row of the final rewards with its translated name and its loot, through the base
 * view's CreateRewards.
 */
namespace Quarnel;

public sealed partial class UIWorldBossFinalRewardBaseItem : UIReportLootBaseView
{
    public Label labelName = null!;

    public void SetContent(UIWorldBossFinalRewardInfo info)
    {
        labelName.Text = UIUtility.GetLocal(info.name);
        CreateRewards(info.rewardList, rewardItemRoot, false, true, -1, true, true, true, false, true);
    }
}
