/*
 * Shows a tactic with the values of its next rank and the price, and asks the provider to raise
 * it. OnOpen follows the provider's updates and fills the card; a click goes through the base
 * class's Upgrade, which waits for the answer, plays the filling bar and then calls Reload.
 * Closing the dialog ends the subscription.
 */
namespace Quarnel;

public sealed class UITacticUpgradeInfo
{
    public UITacticsItemInfo? tacticItem;
    public ITacticsInfoProvider? infoProvider;
}

/// <summary>Raises a tactic by one rank.</summary>
public sealed class UITacticsUpgradeConfirmPanel : UITacticsPopInfoPanel, IGameDialog<UITacticUpgradeInfo>
{
    public Label? upgradeValue, cappedLabel;

    ITacticsInfoProvider? m_followed;

    public void OnOpen(UITacticUpgradeInfo info)
    {
        Follow(info.infoProvider);
        SetContent(info.infoProvider, info.tacticItem, false);
    }

    public override void SetContent(ITacticsInfoProvider? infoProvider, UITacticsItemInfo? tacticItem, bool canMuiltSelect)
    {
        // Returns before anything is touched, so neither price nor bar jumps during an upgrade.
        // Unlike the base, a null tactic leaves the panel as it is.
        if (IsBusy || tacticItem is null) return;
        // Has to precede base.SetContent, which reads it to decide how many stat rows to fill.
        showUpgrade = true;
        upgradeValue.Write(GearLooks.GoldPrice(tacticItem.upgradeCost, infoProvider?.gold ?? 0));
        ShowPriceIcon(UIUtility.GetGoldIcon());
        base.SetContent(infoProvider, tacticItem, false);
        ResetProgress();
        RefreshUpdateButton(tacticItem);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Otherwise the provider would go on calling a closed dialog.
        Follow(null);
    }

    protected override void HandleBtnUpgradeClick()
    {
        if (m_infoProvider is not { } provider || itemInfo is not { } tactic) return;
        if (tactic.capped) GameUI.Warn("RUNE/UPGRADE_LIMIT_REACHED");
        else Upgrade(tactic.id.ToString(), answered => provider.UpgradeTactics(tactic.id, answered));
    }

    protected override void HandleBtnCloseClick()
    {
        // The dialog cannot be closed while the bar fills, but it can while the answer is awaited.
        if (m_isPlayFX) return;
        ClearInfo();
        GameUI.CloseDialog("TacticUpgrade");
    }

    protected override void HandleBtnRemoveClick() { }

    protected override void HandleBtnSellClick() { }

    protected override void HandleBtnUseClick() { }

    void Follow(ITacticsInfoProvider? provider)
    {
        // The old provider is let go first, so opening the dialog twice with the same one does not
        // double the handler.
        m_followed?.onUpdateTacticsItems -= HandleUpgradeTacticsItem;
        m_followed = provider;
        m_followed?.onUpdateTacticsItems += HandleUpgradeTacticsItem;
    }

    /// <summary>
    /// Reloads whichever tactic has changed; during an upgrade SetContent turns the call away.
    /// </summary>
    void HandleUpgradeTacticsItem(int rid) => Reload();

    void RefreshUpdateButton(UITacticsItemInfo tactic)
    {
        cappedLabel.Show(tactic.capped);
        // An empty text leaves the label's present wording.
        if (tactic.cappedStr != "") cappedLabel.Write(tactic.cappedStr);
        upgradeValue.Show(!tactic.capped);
    }
}
