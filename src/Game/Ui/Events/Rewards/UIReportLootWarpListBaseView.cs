namespace Quarnel;

/// <summary>Lists any number of rewards with the few tiles that are in sight.</summary>
public class UIReportLootWarpListBaseView : UILootToolTipsHelper
{
    public int REWARD_ITEM_MAX;             // below 1: as many as there are
    public UIWrapListHelper? uiWrapListHelper;

    List<UIGameThingInfo>? m_rewards;
    int m_count, m_layer;
    bool m_clickable, m_pressable, m_boxColider;

    /// <param name="layer">Below 0 the tiles keep their own.</param>
    /// <param name="quantityActive">Changes nothing: the tiles know whether they show a number.</param>
    public void CreateRewards(IList<UIGameThingInfo>? rewardList, bool clickable, bool pressable, int layer,
        bool quantityActive, bool boxColider)
    {
        if (rewardList is null) return;
        m_clickable = clickable;
        m_pressable = pressable;
        m_layer = layer;
        m_boxColider = boxColider;
        m_rewards = RewardTiles.Merged(rewardList, isByKind: false);
        m_count = REWARD_ITEM_MAX > 0 ? Math.Min(m_rewards.Count, REWARD_ITEM_MAX) : m_rewards.Count;
        if (uiWrapListHelper == null) return;
        uiWrapListHelper.OnRenderEvent = UpdateItem;
        uiWrapListHelper.RefreshCount(m_count, resetPosition: true);
    }

    public void UpdateItem(Node? go, int index)
    {
        if (m_rewards is null || go == null || index >= m_rewards.Count) return;
        if (RewardTiles.Prepare(go, m_layer) is not { } tile) return;
        tile.SetInfo(m_rewards[index]);
        RewardTiles.Finish(tile, m_rewards[index], m_clickable, m_pressable, m_boxColider);
    }

    public virtual void ForceUpdateScrollView() => uiWrapListHelper.OrNone()?.RefreshCount(m_count, resetPosition: true);
}
