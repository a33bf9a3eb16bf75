namespace Quarnel;

/// <summary>
/// The item of one of a hero's slots, on the hero screen. An item may be made from a component, and that from another:
/// the player walks down this chain and crafts at any step of it.
/// </summary>
public sealed class GameDialogInventoryCraft : Component, IEquipmentHost, IItemCardHost
{
    public UIInventoryEquipInfoPanel? infoPanel;
    public UICraftPanel? craftPanel;

    UIHeroEquipInfo? m_equipInfo;
    UIInventoryItemDetail? m_lastInventoryInfoDetail;
    string curItemID = "";
    /// <summary>Steps down the chain; 0 is the slot's own item.</summary>
    int craftLevel;

    public bool IsCraftable { get; private set; }

    /// <summary>The sources that were opened last are the component's, not the shown item's.</summary>
    public bool IsLastLinkShard { get; private set; }

    IInventoryInfoProvider? Inventory => m_equipInfo is { itemId: not "" } slot ? slot.inventoryInfo : null;

    public void OnOpen(UIHeroEquipInfo slot)
    {
        Leave();
        m_equipInfo = slot;
        craftLevel = 0;
        SetContent();
        slot.inventoryInfo?.onInventoryItemChanged += HandleOnInventoryItemChanged;
        Node.Active = true;
    }

    /// <param name="recovery">The player is back from a source, and finds the list open again.</param>
    public void SetButtonInfoClick(bool recovery)
    {
        if (Inventory is null || !MayAct("ItemInfo")) return;
        if (Inventory.GetInventoryItemDetail(curItemID, true) is { } item) OpenSources(item, of: item, recovery);
    }

    /// <summary>Steps down to a component that can be made; of any other it shows the sources.</summary>
    public void SetButtonShardInfoClick(bool recovery)
    {
        if (Inventory?.GetInventoryItemDetail(curItemID, false) is not { } item) return;
        if (Inventory.GetInventoryItemDetail(item.shardItemId, true) is not { } component) return;
        if (!component.isCraftable)
        {
            OpenSources(item, of: component, recovery);
            return;
        }
        craftLevel++;
        ShowCraft(component);
    }

    public void OnButtonResultInfoClick()
    {
        if (craftLevel == 0) return;
        craftLevel--;
        if (WalkChain() is { } item) ShowCraft(item);
    }

    public void OnButtonCraftClick()
    {
        if (Inventory is null || !MayAct("ItemCraft") || WalkChain() is not { } item) return;
        if (item.canDirectCrafable) Inventory.CraftInventoryItem(item.id);
        else SetButtonShardInfoClick(false);
    }

    public void OnButtonEquipClick()
    {
        if (Inventory is null || m_equipInfo is not { } slot || !MayAct("ItemEquip")) return;
        if (Inventory.EquipInventoryItem(slot.itemId, slot.heroId, slot.slotIndex)) Node.Active = false;
    }

    public void OnButtonCloseClick()
    {
        if (!MayAct("ItemClose")) return;
        Node.Active = false;
        m_lastInventoryInfoDetail = null;
    }

    /// <summary>The other slot shows at the same depth of its own chain.</summary>
    public void OnHeroEquipButtonClicked(UIHeroEquipButton button)
    {
        if (m_equipInfo is null) return;
        if (button.Info is not { itemId.Length: > 0 } other)
        {
            Log.Warn("Item id should not be empty.");
            return;
        }
        if (!MayAct("ItemEquip")) return;
        m_equipInfo.itemId = other.itemId;
        m_equipInfo.slotIndex = button.index;
        m_equipInfo.equiped = other.equiped;
        SetContent();
    }

    protected override void OnCreated()
    {
        infoPanel?.buttonInfo?.OnClick.Add(OnButtonInfoClick);
        infoPanel?.buttonEquip?.OnClick.Add(OnButtonEquipClick);
        craftPanel?.buttonInfo?.OnClick.Add(OnButtonInfoClick);
        craftPanel?.buttonEquip?.OnClick.Add(OnButtonEquipClick);
        craftPanel?.buttonBack?.OnClick.Add(OnButtonResultInfoClick);
    }

    protected override void OnDestroyed() => Leave();

    static bool MayAct(string button) => ButtonMgr.Instance.NotifyButtonActivate(button);

    void Leave() => m_equipInfo?.inventoryInfo?.onInventoryItemChanged -= HandleOnInventoryItemChanged;

    public void OnButtonInfoClick() => SetButtonInfoClick(false);

    public void OnButtonShardInfoClick() => SetButtonShardInfoClick(false);

    void HandleOnInventoryItemChanged(string id)
    {
        if (!Node.ActiveInScene) return;
        m_lastInventoryInfoDetail?.NotifyItemUpdate();
        SetContent();
    }

    void SetContent()
    {
        if (m_equipInfo is not { inventoryInfo: { } inventory, heroInfoProvider: not null } slot) return;
        if (inventory.GetInventoryItemDetail(slot.itemId, false) is null) Log.Warn($"Item detail not found \"{slot.itemId}");
        else if (WalkChain() is { } item) ShowCraft(item);
    }

    /// <summary>Null where the chain ends before the step that is looked at.</summary>
    UIInventoryItemDetail? WalkChain()
    {
        var item = Inventory?.GetInventoryItemDetail(m_equipInfo!.itemId, false);
        for (var step = 0; step < craftLevel; step++)
            item = item is { isCraftable: true } ? Inventory!.GetInventoryItemDetail(item.shardItemId, false) : null;
        return item;
    }

    void ShowCraft(UIInventoryItemDetail detail)
    {
        var isEquipped = m_equipInfo!.equiped;
        var isEquipable = !isEquipped && detail.quantity > 0;
        curItemID = detail.id;
        IsCraftable = detail.isCraftable;
        craftPanel.Show(IsCraftable);
        infoPanel.Show(!IsCraftable);

        if (!IsCraftable) infoPanel?.SetInfo(detail, isEquipable, isEquipped);
        else if (Inventory!.GetInventoryItemDetail(detail.shardItemId, false) is not { } component)
            Log.Warn($"shardItem detail not found \"{detail.shardItemId}");
        else craftPanel?.SetInfo(component, Inventory.GetInventoryItemDetail(detail.id, true)!, isEquipable, isEquipped, craftLevel > 0);
    }

    void OpenSources(UIInventoryItemDetail shown, UIInventoryItemDetail of, bool recovery)
    {
        if (!Node.ActiveInScene && !recovery) return;
        ShowCraft(shown);
        m_lastInventoryInfoDetail = of;
        GameUI.OpenDialog("InventoryInfo", of, "dialog_inventorycraft_btn_info", ignoreRequireIdle: recovery);
        IsLastLinkShard = of != shown;
    }
}
