/*
 * Shows one step of the streak with its rewards and sends the claim for it. OnOpen keeps the
 * record for Claim and passes it to SetContent, which shows either the claim button or a line of
 * text in its place. The rewards come from the event table by the step's id, not from the record.
 */
namespace Quarnel;

/// <summary>One step of a streak of purchases, and what it brings.</summary>
public sealed class GameDialogContinuousPurchaseItem : UIReportLootBaseView, IGameDialog<ContinuousPurchaseDetailData>
{
    const string NAME = "ContinuousPurchaseItem";
    const int DAY = 86400;

    public Button? btnClose, btnClaim;
    public Label? labelRemainingTimeDesc, labelPurchaseDesc, title;
    public Node? rewardRoot;

    ContinuousPurchaseDetailData? m_data;

    public void OnOpen(ContinuousPurchaseDetailData info)
    {
        m_data = info;
        SetContent(m_data);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClaim?.OnClick.Add(Claim);
        btnClose?.OnClick.Add(Close);
    }

    void SetContent(ContinuousPurchaseDetailData step)
    {
        // Only a claimed step or an explicit refusal hides the button; a record that leaves
        // canClaim unspecified still counts as claimable.
        var hasNothing = step.claimed || step is { canClaimSpecified: true, canClaim: false };
        labelPurchaseDesc.Write(UIUtility.GetLocal(step.claimed
            ? "CONTINUOUSPURCHASE/PURCHASE_CLAIMED_REWARD_DESC" : "CONTINUOUSPURCHASE/PURCHASE_CAN_CLAIM_REWARD_DESC"));
        labelPurchaseDesc.Show(hasNothing);
        btnClaim.Show(!hasNothing);
        labelRemainingTimeDesc.Write(QUtility.GetFriendlyTimeString(step.remainingTime));
        // Both ends are included: with the default limit, 0 and 86400 are shown, while -1 and
        // 86401 hide the label.
        labelRemainingTimeDesc.Show(step.remainingTime >= 0 && step.remainingTime <= GameCore.Configuration.GetInt("EveryonePhaseTime", DAY));
        title.Write(UIUtility.GetLocal("CONTINUOUSPURCHASE/PURCHASE_ITEM_TITLE"));
        if (MgrResContinuousPurchaseEvent.GetContinuousPurchaseEventInfo(step.id) is { } design)
            CreateRewards(design.loots, rewardRoot, clickable: false, pressable: true, layer: -1, clearChildren: true, quantityActive: true, boxColider: true,
                showIndex: false, merge: true);
    }

    void Claim()
    {
        // Without an id nothing is sent and the dialog stays open; otherwise it closes at once,
        // without waiting for the answer.
        if (m_data?.id is not { Length: > 0 } id) return;
        PlayerMessage.SendContinuousPurchaseClaimRewardReq(id, finalReward: false);
        Close();
    }

    static void Close() => GameUI.CloseDialog(NAME);
}
