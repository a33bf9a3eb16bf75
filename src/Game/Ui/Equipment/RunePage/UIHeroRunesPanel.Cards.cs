/*
 * Runs the card of a worn rune and the card of a bag rune, and passes on their requests to remove,
 * sell, upgrade or bind. What a card's itemInfo holds is the selection itself, with no second
 * record of it. MarkSelection derives the highlights of slots and tiles from the cards, so it has
 * to follow a change of either. Taps come in by id, pass ButtonMgr and end in ToggleCard.
 */
namespace Quarnel;

/// <summary>The two cards, of a worn rune and of one from the bag, and what they and the page's buttons ask for.</summary>
public sealed partial class UIHeroRunesPanel
{
    public void HandleRuneListItemClick(string id)
    {
        if (string.IsNullOrEmpty(id))
        {
            Log.Error("UIHeroRunesPanel.HandleRuneListItemClick runeItem is null");
            return;
        }
        if (m_infoProvider is null || !ButtonMgr.Instance.NotifyButtonActivate("Rune_" + id)) return;
        ToggleCard(CompareInfoPanel, m_infoProvider.GetRuneItem(id));
        // The tile has called OnFocus on its item before this runs, so the counts and notices are
        // read again.
        CountSlotRunes(m_infoProvider);
        Node.GetUp<GameScreenHero>()?.ShowRuneNews();
    }

    /// <summary>A heart changes the order.</summary>
    public void SelectRuneStateChanged(bool favorite) => UpdateRuneItems();

    public void CancelSelectRuneItem(string runeID)
    {
        // The id may belong to either card, so both are checked and the other one stays open.
        if (OwnInfoPanel.itemInfo?.id == runeID) OwnInfoPanel.ClearInfo();
        if (CompareInfoPanel.itemInfo?.id == runeID) CompareInfoPanel.ClearInfo();
        heroStatMore.Show(OwnInfoPanel.itemInfo is null && CompareInfoPanel.itemInfo is null);
        MarkSelection();
    }

    public void RequestRemoveRune(string id)
    {
        // Only a rune that the hero wears is found here, so an id from the bag does nothing.
        if (m_infoProvider?.GetOwnRuneItem(id) is { } rune) m_infoProvider.RemoveRune(rune.slotIndex, id, rune.heroId, false);
    }

    public void RequestSellRune(string id)
    {
        // MaySell is asked before the lookup, and the dialog opens only if both succeed.
        if (GearRules.MaySell(FavouriteUnitType.FU_RUNE, id) && FindRune(id) is { } rune)
            GameUI.OpenDialog("RuneSell", new UIRuneSellInfo { item = rune, infoProvider = m_infoProvider }, "screen_hero_rune_sell");
    }

    public void RequestUpgradeRune(string id) => OpenUpgrade(id, isBind: false);

    public void OpenRuneBindPanel(UIRuneItemInfo? runeItem)
    {
        if (runeItem is not null) OpenUpgrade(runeItem.id, isBind: true);
    }

    public void HandleRuneItemSelected(string runeID)
    {
        if (m_infoProvider is null)
        {
            Log.Error("UIHeroRunesPanel.HandleItemSelected infoProvider is null");
            return;
        }
        if (Array.FindLast(slotItems, item => item.runeID == runeID) is not { } slot) return;
        if (!ButtonMgr.Instance.NotifyButtonActivate("RuneSlot_" + slot.slotIndex)) return;
        if (m_infoProvider.GetOwnRuneItem(runeID) is not { } rune)
        {
            Log.Error("UIHeroRunesPanel.HandleItemSelected selected items is null");
            return;
        }
        // The list turns to the tapped slot first; ToggleCard then opens the card and marks the
        // selection last.
        if (IsBySlot) HandleMenuItemClick(slot.slotIndex);
        ToggleCard(OwnInfoPanel, rune);
    }

    /// <summary>The second tap on a rune puts its card away.</summary>
    void ToggleCard(UIRunePopInfoPanel card, UIRuneItemInfo? rune)
    {
        // With rune 12 on the card, a tap on 12 gives false and clears it, while a tap on 15 gives
        // true and replaces the content.
        var opens = card.itemInfo?.id != rune?.id;
        card.Show(opens);
        // Must come before the lines below, which read itemInfo to decide on the hero's stats and
        // on the highlights.
        card.SetContent(opens ? rune : null, m_infoProvider, false);
        popStatsChange.Show(false);
        heroStatMore.Show(OwnInfoPanel.itemInfo is null && CompareInfoPanel.itemInfo is null);
        MarkSelection();
    }

    void MarkSelection()
    {
        // With no card open the id is null, while an empty slot has an empty runeID, so empty
        // slots are not marked either.
        foreach (var slot in slotItems) slot.SetSelectValue(slot.runeID == OwnInfoPanel.itemInfo?.id);
        foreach (var tile in gridRunes.Node.GetAllDown<UIRuneListItem>()) tile.Selected = tile.Id == CompareInfoPanel.itemInfo?.id;
    }

    /// <summary>
    /// Leaves the highlights as they are; ShowMenu calls MarkSelection later for that.
    /// </summary>
    void HideCards()
    {
        OwnInfoPanel.SetContent(null, null, false);
        CompareInfoPanel.SetContent(null, null, false);
    }

    /// <summary>
    /// Looks among the worn runes first and then in the bag, so the cards can pass an id without
    /// saying where it belongs.
    /// </summary>
    UIRuneItemInfo? FindRune(string id) => m_infoProvider?.GetOwnRuneItem(id) ?? m_infoProvider?.GetRuneItem(id);

    void OpenUpgrade(string id, bool isBind)
    {
        if (FindRune(id) is not { } rune) return;
        var upgrade = new UIRuneUpgradeInfo { runeItem = rune, infoProvider = m_infoProvider, isBind = isBind };
        GameUI.OpenDialog("RuneUpgrade", upgrade, "rune_btn_upgrade");
    }

    /// <summary>
    /// Nothing is taken off until the prompt calls back with true.
    /// </summary>
    void HandleRemoveAllOnClick() =>
        GameUI.Prompt(UIUtility.GetLocal("GEM/COST_CONTENT"), UIUtility.GetLocal("RUNE/REMOVE_ALL"), HandleConfirmRemoveAll);

    void HandleConfirmRemoveAll(bool confirm)
    {
        if (confirm) m_infoProvider?.RemoveAll("");
    }

    void HandleOnPresetRuneClick() => GameUI.OpenDialog("RunePreset", m_infoProvider);

    static void HandleOnRuneInfosClick() => GameUI.OpenDialog("MessageLarge", new UIMessageInfo
    {
        title = UIUtility.GetLocal("RUNE/RUNE_INFO_TITLE"),
        content = UIUtility.GetLocal("RUNE/RUNE_INFO_DESC"),
    });
}
