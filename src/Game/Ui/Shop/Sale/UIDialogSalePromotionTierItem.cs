/*
 * Shows one task of a sale with its reward, and sends the claim for it. Init writes what stays
 * fixed, builds the reward tile and adds the click handler, while UpdateState sets what follows
 * from the task's state and runs again at each update. TaskId ties the row to its task, for the
 * tier's search as well as for the claim.
 */
namespace Quarnel;

/// <summary>One task of a sale.</summary>
public sealed class UIDialogSalePromotionTierItem : UIReportLootBaseView
{
    public Label? nameLabel, descLabel, claimLabel;
    public Button? claimBtn;
    public Node? arrow;

    public int TaskId { get; private set; }

    public static string GetClaimText(SalePromotionTaskState state) =>
        UIUtility.GetLocal(state == SalePromotionTaskState.SPT_CLAIMED ? "SALE_PROMOTION_CLAIMED" : "MAIL/CLAIM");

    /// <summary>
    /// Meant to run once for each row, as the tier's CreateItem does, since it adds the claim
    /// handler.
    /// </summary>
    public void Init(int taskId, string nameKey, string desc, SalePromotionTaskState state, UIGameThingInfo reward, int condition, bool showArrow)
    {
        TaskId = taskId;
        var count = UIUtility.NumFormat(reward.count);
        var name = UIUtility.GetLocal(reward.name);
        // The order of the arguments differs: the name text gets count and name, the description
        // gets condition, name and count.
        nameLabel.Write(UIUtility.Format(UIUtility.GetLocal(nameKey), count, name));
        descLabel.Write(UIUtility.Format(UIUtility.GetLocal(desc), UIUtility.NumFormat(condition), name, count));
        var tile = CreateRewardItem(reward, rewardItemRoot, clickable: true, pressable: true, layer: -1, quantityActive: true,
            boxColider: true, showIndex: false, index: 0);
        if (rewardItemRoot != null) tile?.SetLayer(rewardItemRoot.Layer);
        claimBtn?.OnClick.Add(Claim);
        UpdateState(state, showArrow);
    }

    public void UpdateState(SalePromotionTaskState state, bool showArrow)
    {
        // Until the goal is reached the description stands where the button comes later. A claimed
        // task keeps the button visible but disabled.
        var isReached = state is SalePromotionTaskState.SPT_COMPLETE or SalePromotionTaskState.SPT_CLAIMED;
        claimBtn.Show(isReached);
        claimBtn?.Enabled = state == SalePromotionTaskState.SPT_COMPLETE;
        claimLabel.Write(GetClaimText(state));
        descLabel.Show(!isReached);
        arrow.Show(showArrow);
    }

    void Claim()
    {
        // Turned off before sending, so that a second click cannot claim again while the answer is
        // on its way.
        claimBtn?.Enabled = false;
        PlayerMessage.SendSalePromotionClaimReq(TaskId);
        PlayerMessage.SendSalePromotionUpdateReq();     // after a refusal this brings the button back
    }
}
