/*
 * Lists the purchase rewards of one kind, daily or long-term, with the player's progress and claim
 * state on each row. Opening the dialog or switching tabs goes through SetContent, which remembers
 * the kind and calls RefreshContent to rebuild the rows. A claim travels from the row through
 * HandleClaimRewards to the server, and onClaimed brings the dialog back to RefreshContent while
 * it is enabled.
 */
namespace Quarnel;

/// <summary>What the town gives to those who spend acorns: for a day's purchase, and for all of them together.</summary>
public sealed class UIDialogPurchaseEvent : Component, IGameDialog, ITabListener
{
    const int CENTS = 100;

    public Label? title;
    public Button? btnClose;
    public Grid? grid;
    public TabManager? tabManager;
    public Template? purchaseObj;

    PurchaseEventType m_type = PurchaseEventType.PET_DAILY;

    public bool OnOpen(object? passby)
    {
        // The unknown type keeps m_type, so the dialog reopens on the kind shown last, or on the
        // daily one at first.
        SetContent(PurchaseEventType.PET_UNKOWN);
        return false;
    }

    public void OnTabFilterChanged(string filter)
    {
        if (filter == "daily") SetContent(PurchaseEventType.PET_DAILY);
        else if (filter == "secular") SetContent(PurchaseEventType.PET_SECULAR);
    }

    /// <summary>The answer brings the gifts and how things stand now.</summary>
    public void HandleClaimRewards(string rewardId) => PlayerMessage.SendContinuousPurchaseClaimRewardReq(rewardId, finalReward: false);

    protected override void OnCreated() => btnClose?.OnClick.Add(static () => GameUI.CloseDialog("PurchaseEvent"));

    /// <summary>
    /// Paired with OnDisabled, so that a dialog switched on and off several times is subscribed
    /// once and not redrawn while disabled.
    /// </summary>
    protected override void OnEnabled() => ContinuousPurchaseDetailMgr.onClaimed += RefreshContent;

    protected override void OnDisabled() => ContinuousPurchaseDetailMgr.onClaimed -= RefreshContent;

    /// <param name="type">Unknown: as it was.</param>
    void SetContent(PurchaseEventType type)
    {
        if (type != PurchaseEventType.PET_UNKOWN) m_type = type;
        title.Write(UIUtility.GetLocal("PURCHASE/PURCHASE_EVENT_TITLE"));
        RefreshContent();
    }

    void RefreshContent()
    {
        var tiers = MgrResPurchaseEvent.purchaseEvent;
        if (tiers.Count == 0)
        {
            // Rows already in the grid stay as they are.
            Log.Warn("Purchase event resource info is empty.");
            return;
        }
        var progress = ProgressOf(m_type);
        RowList.Fill(grid, purchaseObj, tiers.Values.Where(tier => tier.type == m_type),
            (UIPurchaseEventItem row, ResPurchaseEvent tier) => row.SetInfo(tier.id, StateOf(tier.id), progress));
    }

    /// <summary>
    /// Claimed is tested before canClaim, so a reward with both flags set counts as claimed. A
    /// reward without a record is Unknown, and its row hides the button.
    /// </summary>
    static PurchaseEventItemState StateOf(string id) => PurchaseThanks.Of(id) switch
    {
        null => PurchaseEventItemState.Unknown,
        { claimed: true } => PurchaseEventItemState.Claimed,
        { canClaim: true } => PurchaseEventItemState.CanClaim,
        _ => PurchaseEventItemState.NotClaim,
    };

    /// <summary>In acorns altogether, or whether there was a purchase today.</summary>
    static int ProgressOf(PurchaseEventType type)
    {
        // Whole units, rounded down: 1250 spent gives 12. Without a local player it is 0.
        if (type == PurchaseEventType.PET_SECULAR) return (PlayerMgr.GetLocalPlayer()?.m_cashSpent ?? 0) / CENTS;
        return QUtility.IsToday(ContinuousPurchaseDetailMgr.spData?.lastPurchaseTime ?? 0) ? 1 : 0;
    }
}
