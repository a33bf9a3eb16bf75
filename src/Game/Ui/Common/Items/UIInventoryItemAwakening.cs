namespace Quarnel;

/// <summary>What awakens a hero, with his portrait in its frame. Held, it shows its tip by itself.</summary>
public abstract class UIInventoryItemAwakening : UIInventoryItem, ITileHost
{
    public Node? iconHero, iconFrame;

    UIGameThingInfo? m_reward;

    public override void SetInfo(UIGameThingInfo? reward)
    {
        base.SetInfo(reward);
        if (reward is null) return;
        InitPress();
        m_reward = reward;
        Picture(iconFrame, reward.frameIcon);
        Picture(iconHero, reward.icon);
    }

    public void OnItemPress(IUIRewardItem item)
    {
        if (m_reward is not null) ShowTip(m_reward);
    }

    public void OnItemRelease(IUIRewardItem item) => GameUI.Common?.HideToolTips(null);

    protected abstract void ShowTip(UIGameThingInfo reward);
}
