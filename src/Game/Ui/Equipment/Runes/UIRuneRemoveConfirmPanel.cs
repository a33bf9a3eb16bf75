/*
 * Asks before a rune comes off. SetContent keeps the rune and its provider and writes the cost
 * against the gold at hand, confirming calls RemoveRune, and OnDisabled drops both references.
 */
namespace Quarnel;

/// <summary>Shows what it costs to take a rune off the hero, and takes it off.</summary>
public sealed class UIRuneRemoveConfirmPanel : Component
{
    public Button? btnConfirm, btnClose;
    public Label? removeCost;

    IRuneInfoProvider? m_infoProvider;
    UIRuneItemInfo? m_item;

    public void SetContent(UIRuneItemInfo? item, IRuneInfoProvider? infoProvider)
    {
        if (item is null || infoProvider is null) return;
        m_infoProvider = infoProvider;
        m_item = item;
        removeCost.Write(GearLooks.GoldPrice(item.removeCost, infoProvider.gold));
    }

    protected override void OnCreated()
    {
        btnConfirm?.OnClick.Add(HandleBtnConfirmClick);
        btnClose?.OnClick.Add(HandleBtnCloseClick);
    }

    protected override void OnDisabled()
    {
        m_infoProvider = null;
        m_item = null;
    }

    void HandleBtnConfirmClick()
    {
        // Only a plain false from RemoveRune keeps the panel open. With no rune or no provider
        // there is nothing to refuse, so the tap just closes it.
        var isRefused = m_item is not null && m_infoProvider?.RemoveRune(m_item.slotIndex, m_item.id, "", false) == false;
        if (!isRefused) HandleBtnCloseClick();
    }

    void HandleBtnCloseClick() => Node.Active = false;
}
