namespace Quarnel;

/// <summary>The items and spare twins that can raise an ability. Each use is confirmed, so holding a finger repeats nothing.</summary>
public sealed class UIAbilityUpItemListView : UIExpItemListView
{
    public override void OnItemClicked(string itemId)
    {
        if (!string.IsNullOrEmpty(itemId)) Node.GetUp<IFeedingHost>()?.ClickAbilityUpItem(itemId);
    }

    public override void EndPressExpItem() { }

    public override void OnItemPress(IUIRewardItem item) { }

    /// <summary>The tag ends in "#" and the id of the ability's owner.</summary>
    public override bool GatherAndCreateAddXPItems()
    {
        if (m_inventoryInfoProvider is null) return false;
        var mark = itemTypeTag.IndexOf('#');
        if (mark <= 0) Log.Error("can not find unit id");
        if (Fill(m_inventoryInfoProvider.GetSkillXpItems(itemTypeTag[(mark + 1)..]))) return true;
        Node.GetUp<UIHeroAbilityInfoPopup>(inactiveToo: true)?.HideAbilityItemList();
        return false;
    }
}
