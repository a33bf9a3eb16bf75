/*
 * Shows the running sale with its totals, time left and tasks by tier, in a dialog of its own or
 * inside the event board. Enabling draws what SalePromotionMgr already holds and then asks for
 * newer data, which arrives through HandleOnSalePromotionUpdated and changes the rows in place.
 * The countdown runs each frame, and it also takes the dialog or page away once the sale is no
 * longer active.
 */
namespace Quarnel;

/// <summary>The running sale with its totals and tasks: a dialog, or a page of the events.</summary>
public sealed class UIDialogSalePromotion : Component
{
    const string NAME = "SalePromotion";

    public Button? closeBtn;
    public Label? bigDesc, gemPurchase, gemSpend, labelCountDown;
    public UIDialogSalePromotionTier[] tiers = [];
    public ScrollView? scrollView;

    float m_lastUpdateTime;

    /// <summary>
    /// Lets a host show the countdown in a label of its own. The forced update fills it at once,
    /// and null keeps the present label.
    /// </summary>
    public void ReplaceCountDown(Label? label)
    {
        if (label == null) return;
        labelCountDown.Show(false);
        labelCountDown = label;
        label.Show(true);
        UpdateCountDown(force: true);
    }

    public void UpdateCountDown(bool force)
    {
        if (labelCountDown == null) return;
        var isActive = SalePromotionMgr.IsActive;
        // Redraws about once a second: after an update at 10.0, a frame at 10.9 returns here and
        // one at 11.1 goes on. The end of the sale does not wait for this.
        if (isActive && !force && QUtility.realtimeSinceStartup - m_lastUpdateTime <= 1) return;
        m_lastUpdateTime = QUtility.realtimeSinceStartup;
        if (!isActive)
        {
            if (Node.GetUp<GameDialogSyntheticalEvent>() is { } board) board.SetInfo();        // its page goes with it
            else if (GameUI.IsDialogOpened(NAME)) GameUI.CloseDialog(NAME);
            return;
        }
        var left = QUtility.GetFriendlyTimeString(SalePromotionMgr.LeftTime);
        labelCountDown.Text = UIUtility.Format(UIUtility.GetLocal("MAPTREASURE/ACTIVE_TIME"), left);
    }

    protected override void OnCreated() => closeBtn?.OnClick.Add(static () => GameUI.CloseDialog(NAME));

    protected override void OnEnabled()
    {
        if (SalePromotionMgr.CurrentResSalePromotion is not { } row || SalePromotionMgr.SalePromotion is not { } sale) return;
        // Only the part of endTime before its first space goes into the text; a value without a
        // space goes in whole.
        bigDesc.Write(UIUtility.GetLocal(row.desc).Replace("{0}", row.endTime.Split(' ')[0]));
        ShowTotals(sale);
        UpdateCountDown(force: true);
        // A layout without tiers shows only the totals and the countdown, and neither asks for
        // updates nor listens for them.
        if (tiers.Length == 0) return;
        foreach (var tier in tiers) tier.Init(TasksOf(tier, sale), sale.nextTierUnlockCost);
        PlayerMessage.SendSalePromotionUpdateReq();
        SalePromotionMgr.OnSalePromotionUpdated += HandleOnSalePromotionUpdated;
        scrollView?.ResetPosition();
    }

    /// <summary>
    /// Removing a handler that was not added does nothing, so the early returns in OnEnabled need
    /// no flag here.
    /// </summary>
    protected override void OnDisabled() => SalePromotionMgr.OnSalePromotionUpdated -= HandleOnSalePromotionUpdated;

    protected override void OnFrame() => UpdateCountDown(force: false);

    static List<SalePromotionTaskData>? TasksOf(UIDialogSalePromotionTier tier, SalePromotionNetwork sale)
    {
        // The tier comes from the task table, not from the task itself, and a task the table lacks
        // fits no tier. An empty result turns into null, which UpdateTier takes as nothing to do.
        var tasks = sale.tasks.FindAll(task => MgrResSalePromotionTask.GetTasks(task.id)?.tierTag == tier.tierTag);
        return tasks.Count > 0 ? tasks : null;
    }

    void ShowTotals(SalePromotionNetwork sale)
    {
        gemPurchase.Write(UIUtility.Format("{0:N0}", sale.gemPurchase));
        gemSpend.Write(UIUtility.Format("{0:N0}", sale.gemSpending));
    }

    void HandleOnSalePromotionUpdated()
    {
        if (SalePromotionMgr.SalePromotion is not { } sale) return;
        ShowTotals(sale);
        var hasChanged = false;
        // With |= each tier is updated even after one has reported a change; || would skip the
        // rest.
        foreach (var tier in tiers) hasChanged |= tier.UpdateTier(TasksOf(tier, sale), sale.nextTierUnlockCost);
        // A mere change of state keeps the scroll position, so the player is not thrown back while
        // he claims.
        if (hasChanged) scrollView?.ResetPosition();
    }
}
