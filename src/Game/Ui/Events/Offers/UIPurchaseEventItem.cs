/*
 * One row of the purchase dialog: it draws a reward tier and lets one button serve as shop link,
 * claim button or claimed mark. SetInfo stores the id and state, which HandleClaimClick later
 * reads to decide what a click does. The row changes no state itself; the dialog calls SetInfo
 * again when it refreshes.
 */
namespace Quarnel;

/// <summary>How a player stands with a gift for acorns spent.</summary>
public enum PurchaseEventItemState { Unknown, NotClaim, CanClaim, Claimed }

/// <summary>One of these gifts.</summary>
public sealed class UIPurchaseEventItem : UIReportLootBaseView
{
    public Label? desc, progress, claim;
    public Button? btnClaim;

    string m_rewardId = "";
    PurchaseEventItemState m_state;

    public void SetInfo(string rewardId, PurchaseEventItemState state, int reached)
    {
        m_rewardId = rewardId;
        m_state = state;
        // An id without a tier skips rewards, description and progress, yet the button below is
        // still set from the state.
        if (MgrResPurchaseEvent.GetPurchaseEventInfo(rewardId) is { } tier)
        {
            CreateRewards(tier.loots, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true, quantityActive: true, boxColider: true,
                showIndex: false, merge: true);
            desc.Write(UIUtility.Format(UIUtility.GetLocal(tier.desc), tier.condition));
            // Progress stops at the goal: 12 reached of 10 reads "10 / 10".
            progress.Write($"{Math.Min(reached, tier.condition)} / {tier.condition}");
        }
        btnClaim.Show(state != PurchaseEventItemState.Unknown);
        btnClaim?.Enabled = state != PurchaseEventItemState.Claimed;
        claim.Write(UIUtility.GetLocal(state switch
        {
            PurchaseEventItemState.CanClaim => "PURCHASE/CAN_CLAIM",
            PurchaseEventItemState.Claimed => "PURCHASE/CLAIMED",
            _ => "PURCHASE/PURCHASE",
        }));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClaim?.OnClick.Add(HandleClaimClick);
    }

    void HandleClaimClick()
    {
        // Not yet earned, the button leads to the shop, and the dialog closes first. In the states
        // Unknown and Claimed a click does nothing.
        if (m_state == PurchaseEventItemState.NotClaim)
        {
            GameUI.CloseDialog("PurchaseEvent");
            PremiumShopMgr.Instance.OpenShop("packages", "", false);
        }
        else if (m_state == PurchaseEventItemState.CanClaim)
        {
            btnClaim?.Enabled = false;      // until the answer has come
            Node.GetUp<UIDialogPurchaseEvent>()?.HandleClaimRewards(m_rewardId);
        }
    }
}
