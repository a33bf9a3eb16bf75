namespace Quarnel;

/// <summary>One of the thanks for acorns spent. It comes by mail as soon as it is earned.</summary>
public sealed class UIPurchaseEventItem : UIReportLootBaseView
{
    public Label? desc, progress, claim;
    public Button? btnClaim;

    public void SetInfo(string rewardId, int reached)
    {
        if (MgrResPurchaseEvent.GetPurchaseEventInfo(rewardId) is not { } tier) return;
        CreateRewards(tier.loots, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true, quantityActive: true, boxColider: true,
            showIndex: false, merge: true);
        desc.Write(UIUtility.Format(UIUtility.GetLocal(tier.desc), tier.condition));
        progress.Write($"{Math.Min(reached, tier.condition)} / {tier.condition}");
        var isEarned = reached >= tier.condition;
        claim.Write(UIUtility.GetLocal(isEarned ? "PURCHASE/CLAIMED" : "PURCHASE/PURCHASE"));
        btnClaim?.Enabled = !isEarned;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClaim?.OnClick.Add(GoShopping);
    }

    static void GoShopping()
    {
        GameUI.CloseDialog("PurchaseEvent");
        PremiumShopMgr.Instance.OpenShop("packages", "", false);
    }
}
