/*
 * Draws one equipment slot of a hero from a UIHeroEquipSlotInfo and reports clicks to the nearest
 * IEquipmentHost above it. SetInfo stores the record and fills the pictures, and ShowStatus alone
 * redraws the marks from that same record, so it can be called again when only the status has
 * changed. The button itself decides nothing about equipping.
 */
namespace Quarnel;

/// <summary>Shows what a hero wears.</summary>
public interface IEquipmentHost
{
    void OnHeroEquipButtonClicked(UIHeroEquipButton button);
}

/// <summary>A slot for one of the things that a hero's promotion asks for.</summary>
public sealed class UIHeroEquipButton : Component
{
    public int index;
    public Button? m_button;
    public Picture? icon;
    public Label? levelRequirement;
    public Node? equipStatus_avaliable, equipStatus_cantEquip, equipStatus_craft, slotFrame, equipAnimation;
    public UIFrameFx? colorRankFxTran;

    UIHeroEquipSlotInfo? m_info;

    public UIHeroEquipSlotInfo? Info => m_info;

    /// <summary>The name by which lessons know the slot.</summary>
    public string ButtonName => $"HeroPromotionSlot_{index + 1}";

    /// <summary>
    /// Called from both OnCreated and SetInfo, so the button is found even if the slot is filled
    /// before it is created.
    /// </summary>
    public void Check() => m_button ??= Node.Get<Button>();

    public void SetInfo(UIHeroEquipSlotInfo? slotInfo)
    {
        Check();
        m_info = slotInfo;
        // Index 0 registers as HeroPromotionSlot_1, on this node itself if there is no button.
        GameButton.ScriptSetup(m_button?.Node ?? Node, ButtonName);
        m_button?.Enabled = slotInfo is not null;
        // Null disables the button and clears Info, but the old pictures stay.
        if (slotInfo is null) return;

        SetSlotFrame(slotInfo.promotionItemFrame);
        levelRequirement.Write(UIUtility.Format(UIUtility.GetLocal("ITEM/EQUIP_LEVEL_LIMIT_SMALL"), slotInfo.level));
        colorRankFxTran?.SetColorRank(slotInfo.equiped ? slotInfo.colorRank : 0);
        UIUtility.SetImage(icon, slotInfo.icon);
        equipAnimation.Show(false);
        ShowStatus();
    }

    public void ShowStatus()
    {
        if (m_info is null) return;
        equipStatus_avaliable.Show(m_info.status == HeroEquipItemStatus.Available);
        equipStatus_cantEquip.Show(m_info.status == HeroEquipItemStatus.CantEquip);
        equipStatus_craft.Show(m_info.status == HeroEquipItemStatus.Craft);
        // Icon and empty frame exclude each other: a worn item shows its icon, and anything else
        // shows the frame.
        icon.Show(m_info.equiped);
        slotFrame.Show(!m_info.equiped);
    }

    public void SetSlotFrame(string? frameStr)
    {
        // The previous frame picture stays when no name is given.
        if (string.IsNullOrEmpty(frameStr)) Log.Warn("Set Slot Frame Failed!-> promotion item frame is empty!");
        else UIUtility.SetImage(slotFrame, frameStr);
    }

    public void HideColorRankFx() => colorRankFxTran?.SetColorRank(0);

    public void PlayerEquip()
    {
        if (equipAnimation == null || m_info is null) return;
        UIUtility.SetImage(equipAnimation, m_info.icon);
        // Stays active after playing until SetInfo hides it.
        equipAnimation.Active = true;
        UIUtility.PlayTweener(equipAnimation, true);
    }

    protected override void OnCreated()
    {
        Check();
        m_button?.OnClick.Add(() => Node.GetUp<IEquipmentHost>()?.OnHeroEquipButtonClicked(this));
    }
}
