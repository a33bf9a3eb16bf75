/*
 * Shows a craftable item with its component, the owned and needed amounts, and the buttons to
 * craft, equip or go back. GameDialogInventoryCraft fills it through SetInfo, and clicks on the
 * items go back to that dialog, found upwards from this node. The last result is remembered while
 * the panel is enabled, so that a rise in its quantity can be marked with an effect.
 */
namespace Quarnel;

/// <summary>An item beside the component that it is made from.</summary>
public sealed class UICraftPanel : Component, IItemPicker
{
    public Label? labelName, labelCount, labelSubtitle, labelBody, labelNoticeBand, labelAlreadyEquipped, labelCraft;
    public Button? buttonCraft, buttonEquip, buttonInfo, buttonBack;
    public UIInventoryItem? itemSource, itemResult, uiItem;
    /// <summary>Shows that the component can be made too.</summary>
    public Node? craftTran;
    public string effectName = "";

    UIInventoryItemDetail? m_result;
    IFXInstance? m_fx;

    public void SetInfo(UIInventoryItemDetail source, UIInventoryItemDetail result, bool isEquipable, bool equipped, bool showBack)
    {
        // Must be worked out before the next two lines overwrite what it compares. Going from 2 to
        // 3 of the same item counts as a craft; opening the panel or moving to another item does
        // not.
        var isJustMade = Node.Active && m_result?.id == result.id && m_result.quantity < result.quantity;
        Node.Active = true;
        m_result = result;

        itemSource?.SetInfo(source, showQuantity: false);
        craftTran.Show(source.canCrafable);
        var isShort = source.quantity < result.shardReqCount;
        // With 3 of 10 the 3 is red; with 10 of 10 the text is plain.
        labelCount.Write(UIUtility.Format(isShort ? "[FF0000]{0}[FFFFFF]/{1}" : "{0}/{1}", source.quantity, result.shardReqCount));

        itemResult?.SetInfo(result, showQuantity: false);
        uiItem?.SetInfo(result, showQuantity: false);
        UIUtility.SetLocal(labelName, result.name);
        labelBody.Write(result.longDescription);
        labelSubtitle.Write(result.quantity.ToString());
        labelNoticeBand.Show(!equipped);
        labelAlreadyEquipped.Show(equipped);

        // Where the item cannot be crafted at once, the same button leads to the component, hence
        // the other label.
        labelCraft.Write(UIUtility.GetLocal(result.canDirectCrafable ? "INVENTORY_CRAFT" : "INVENTORY_GET"));
        // The result must therefore have been fetched with its sources.
        buttonInfo?.Enabled = result.froms.Count > 0;
        buttonEquip?.Enabled = isEquipable;
        // Below the slot's own item, back replaces equip, because equipping acts on the slot's
        // item and not on the one shown.
        buttonEquip.Show(!showBack);
        buttonBack.Show(showBack);
        if (isJustMade) PlayEffectFX();
    }

    public void PlayEffectFX()
    {
        // Ends the earlier effect first, so that quick crafts don't pile up.
        FXMgr.StopFX(m_fx);
        m_fx = effectName == "" ? null : UIUtility.PlayUIFXWithFXReturn(effectName, "store_refreshed", itemResult?.Node);
    }

    protected override void OnEnabled()
    {
        GameButton.ScriptSetup(buttonCraft?.Node, "ItemCraft");
        GameButton.ScriptSetup(buttonInfo?.Node, "ItemInfo");
        GameButton.ScriptSetup(buttonEquip?.Node, "ItemEquip");
        GameButton.ScriptSetup(buttonBack?.Node, "ItemBack");
    }

    protected override void OnDisabled()
    {
        // Otherwise a larger quantity at the next opening would pass for a craft.
        m_result = null;
        m_fx = null;
    }

    /// <summary>
    /// The result leads one step up the chain, any other item down to the component.
    /// </summary>
    public void OnItemClicked(string id)
    {
        if (id == itemResult?.Id) Node.GetUp<GameDialogInventoryCraft>()?.OnButtonResultInfoClick();
        else Node.GetUp<GameDialogInventoryCraft>()?.OnButtonShardInfoClick();
    }

    void HandleOnButtonCraftClick() => Node.GetUp<GameDialogInventoryCraft>()?.OnButtonCraftClick();
}
