/*
 * Shows the texts, owned quantity and equip state of an item without a recipe.
 * GameDialogInventoryCraft shows either this panel or the craft panel, and it also handles the
 * button clicks.
 */
namespace Quarnel;

/// <summary>The item of a hero's slot, where it is one that cannot be made.</summary>
public sealed class UIInventoryEquipInfoPanel : Component
{
    public Label? labelName, labelSubtitle, labelBody, labelRequrements, labelNoticeBand, labelAlreadyEquipped;
    public Button? buttonEquip, buttonInfo;
    public UIInventoryItem? uiItem;

    public void SetInfo(UIInventoryItemDetail? detail, bool isEquipable, bool equipped)
    {
        // Null hides the panel and leaves its old texts untouched.
        Node.Active = detail is not null;
        if (detail is null) return;
        UIUtility.SetLocal(labelName, detail.name);
        labelBody.Write(detail.longDescription);
        labelSubtitle.Write(detail.quantity.ToString());
        labelRequrements.Write(detail.requirements);
        labelNoticeBand.Show(!equipped);
        labelAlreadyEquipped.Show(equipped);
        uiItem?.SetInfo(detail, showQuantity: false);
        // The dialog works this out: the slot is not equipped yet and at least one of the item is
        // owned.
        buttonEquip?.Enabled = isEquipable;
    }

    protected override void OnEnabled()
    {
        GameButton.ScriptSetup(buttonInfo?.Node, "ItemInfo");
        GameButton.ScriptSetup(buttonEquip?.Node, "ItemEquip");
    }
}
