/*
 * Keeps the task rows of one tier and, behind them, the hint that unlocks the next. Init empties
 * the tier and fills it through UpdateTier, which later refreshes known rows in place, adds rows
 * for new tasks, and renews hint and layout only when something has changed. m_items and
 * m_tierUpgrateHint mirror the children of itemRoot, so the three have to be cleared together.
 */
namespace Quarnel;

/// <summary>The tasks of one tier, and behind them the way to the next.</summary>
public sealed class UIDialogSalePromotionTier : Component
{
    public string tierTag = "";
    public Template? itemTemplate, hideTipTemplate;
    public Grid itemRoot = null!;

    readonly List<UIDialogSalePromotionTierItem> m_items = [];
    Node? m_tierUpgrateHint;

    public void Init(List<SalePromotionTaskData>? tasks, int nextTierCost)
    {
        QUtility.ClearChildren(itemRoot.Node);      // also without tasks: the last sale may have left its own
        m_items.Clear();
        m_tierUpgrateHint = null;
        UpdateTier(tasks, nextTierCost);
    }

    /// <summary>True when rows or the way to the next tier have come or gone.</summary>
    public bool UpdateTier(List<SalePromotionTaskData>? tasks, int nextTierCost)
    {
        if (tasks is null) return false;
        var wantsHint = hideTipTemplate is not null && nextTierCost > 0;
        // Compares whether a hint is wanted with whether one stands: when the cost drops from 50
        // to 0 while it stands, that is a change, and the hint is removed below.
        var hasChanged = wantsHint != (m_tierUpgrateHint != null);
        foreach (var task in tasks)
        {
            // The last row has no arrow. When task 9 was last and task 10 arrives, row 9 gets its
            // arrow through UpdateState.
            var isLast = task == tasks[^1];
            if (m_items.Find(item => item.TaskId == task.id) is { } known) known.UpdateState(task.state, showArrow: !isLast);
            else if (CreateItem(task, isLast) is { } made)
            {
                m_items.Add(made);
                hasChanged = true;
            }
        }
        if (!hasChanged)
        {
            m_tierUpgrateHint?.Get<UISalePromotionUnlock>()?.Init(nextTierCost);        // a reward may have made it affordable
            return false;
        }
        // New rows were added after the old hint, so it is made again to stand behind them. It
        // goes at once, before Reposition lays out the children.
        if (m_tierUpgrateHint != null) Node.DestroyNow(m_tierUpgrateHint);
        m_tierUpgrateHint = null;
        if (wantsHint) AddTierUpHint(nextTierCost);
        itemRoot.Reposition();
        return true;
    }

    public UIDialogSalePromotionTierItem? CreateItem(SalePromotionTaskData task, bool isLast)
    {
        // A task that the table lacks gets no row and does not count as a change.
        if (MgrResSalePromotionTask.GetTasks(task.id) is not { } row) return null;
        if (UIUtility.AddChild(itemRoot.Node, itemTemplate)?.Get<UIDialogSalePromotionTierItem>() is not { } item) return null;
        var reward = SnapshotUtility.Shown(row.GetFirstReward());
        if (row.rewardId1.Contains("Skin_"))
        {
            reward.isHideFrame = false;
            reward.colorRank = 4;
        }
        // Purchase and spending goals share one number: with gemBuy 0 and gemSpend 500 the row
        // shows 500.
        item.Init(task.id, row.titleKey, row.descKey, task.state, reward, row.gemBuy + row.gemSpend, showArrow: !isLast);
        return item;
    }

    public void AddTierUpHint(int nextTierCost)
    {
        m_tierUpgrateHint = UIUtility.AddChild(itemRoot.Node, hideTipTemplate);
        m_tierUpgrateHint?.Get<UISalePromotionUnlock>()?.Init(nextTierCost);
    }
}
