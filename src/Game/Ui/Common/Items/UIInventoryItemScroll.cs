namespace Quarnel;

/// <summary>A scroll that awakens a hero. Held, it shows its tip by itself.</summary>
public sealed class UIInventoryItemScroll : UIInventoryItem, ITileHost
{
    public Node? iconHero, iconFrame;

    UIGameThingInfo? m_reward;

    public override void SetInfo(UIInventoryItemInfo? info, bool showQuantity)
    {
        base.SetInfo(info, showQuantity);
        var id = (info as UIInventoryItemInfoScroll)?.scrollId ?? info?.id ?? "";
        if (ItemMgr.GetInfo(id) is not { } def) return;
        Picture(iconFrame, def.icon);
        if (HeroOf(id) is { } hero) Picture(iconHero, hero.portrait);
    }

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
        if (m_reward is null) return;
        var id = m_reward.id ?? "";
        var def = ItemMgr.GetInfo(id);
        GameUI.Common?.ShowAwakeningScrollTips(UIUtility.PlaceOnCanvas(Node), new()
        {
            id = id, name = m_reward.name, desc = def?.longDesc, iconFrame = def?.icon, iconHero = HeroOf(id)?.portrait,
        });
    }

    public void OnItemRelease(IUIRewardItem item) => GameUI.Common?.HideToolTips(null);

    static HeroDef? HeroOf(string scrollId) => MgrResAwakening.GetHeroIdFromScrollId(scrollId) is { } hero ? HeroMgr.GetDef(hero) : null;
}
