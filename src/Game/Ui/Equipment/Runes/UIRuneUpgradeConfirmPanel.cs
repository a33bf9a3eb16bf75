/*
 * Reuses the rune card as a dialog with two modes, chosen by isBind when it opens. OnOpen stores
 * the mode and calls SetContent, which writes the price, lets the base card paint itself and then
 * corrects the buttons in RefreshUpdateButton. Upgrades go straight to the provider, while binding
 * and unbinding use the handlers inherited from the card.
 */
namespace Quarnel;

public sealed class UIRuneUpgradeInfo
{
    public UIRuneItemInfo? runeItem;
    public IRuneInfoProvider? infoProvider;
    public bool isBind;
}

/// <summary>Raises a rune by one rank, or binds it and sets it free.</summary>
public sealed class UIRuneUpgradeConfirmPanel : UIRunePopInfoPanel, IGameDialog<UIRuneUpgradeInfo>
{
    const string DIALOG = "RuneUpgrade", CLOSE = "CloseRuneUpgrade";

    public Label? upgradeValue, cappedLabel, bindDesc;

    bool isBindAction;

    public void OnOpen(UIRuneUpgradeInfo info)
    {
        // Must be stored before SetContent, which reads it to choose buttons and texts.
        isBindAction = info.isBind;
        SetContent(info.runeItem, info.infoProvider, false);
        GameButton.ScriptSetup(btnClose?.Node, CLOSE);
    }

    public override void SetContent(UIRuneItemInfo? runeItem, IRuneInfoProvider? infoProvider, bool canMuiltSelect)
    {
        // While busy nothing changes, and even a null rune doesn't close the dialog.
        if (IsBusy) return;
        if (runeItem is null)
        {
            GameUI.CloseDialog(DIALOG);
            return;
        }
        // Set before the base call, which fills all stat rows instead of only those up to
        // runeAttach when this is true.
        showUpgrade = true;
        ShowPrice(runeItem, infoProvider?.gold ?? 0);
        base.SetContent(runeItem, infoProvider, false);
        ResetProgress();
        // The base card has just disabled this button for a capped rune. Here it stays usable, so
        // that a tap can answer with the limit warning.
        btnUpgrade?.Enabled = true;
        if (!isBindAction)
            foreach (var row in stats) row.bindUpgradeValue.Write("");
        // Comes after the base call, because ShowButtons sets the same buttons and title by the
        // card's own rules.
        RefreshUpdateButton(runeItem);
    }

    protected override void HandleBtnUpgradeClick()
    {
        if (m_infoProvider is not { } provider || itemInfo is not { } rune) return;
        if (rune.capped) GameUI.Warn("RUNE/UPGRADE_LIMIT_REACHED");
        else if (ButtonMgr.Instance.NotifyButtonActivate("ConfirmRuneUpgrade")) Upgrade(rune.id, answered => provider.UpgradeRune(rune.id, answered));
    }

    protected override void HandleBtnCloseClick()
    {
        // The dialog can't be closed while the effect plays.
        if (m_isPlayFX) return;
        if (ButtonMgr.Instance.NotifyButtonActivate(CLOSE)) ClearInfo();
        GameUI.CloseDialog(DIALOG);
    }

    /// <summary>
    /// This dialog replaces the card's remove, sell and use actions with nothing.
    /// </summary>
    protected override void HandleBtnRemoveClick() { }

    protected override void HandleBtnSellClick() { }

    protected override void HandleBtnUseClick() { }

    void ShowPrice(UIRuneItemInfo rune, int gold)
    {
        // For a bound rune the label shows what unbinding costs, in tickets or gold, in place of
        // the upgrade cost.
        if (rune.hasBinded)
        {
            var price = RuneUnbindPrice.Now();
            upgradeValue.Write(GearLooks.Price(price.Amount.ToString(), price.CanPay));
            ShowPriceIcon(price.Icon);
            return;
        }
        upgradeValue.Write(GearLooks.GoldPrice(rune.upgradeCost, gold));
        ShowPriceIcon(UIUtility.GetGoldIcon());
    }

    void RefreshUpdateButton(UIRuneItemInfo rune)
    {
        var canBind = isBindAction && !rune.hasBinded;
        var canUnbind = isBindAction && rune.hasBinded;
        cappedLabel.Show(rune.capped && !isBindAction);
        if (rune.cappedStr != "") cappedLabel.Write(rune.cappedStr);
        // The price shows when unbinding, or when upgrading a rune that is not capped. Binding
        // shows none.
        upgradeValue.Show(canUnbind || !rune.capped && !isBindAction);
        btnBindRune.Show(canBind);
        btnUnBuind.Show(canUnbind);
        labelBtnBind.Show(isBindAction);
        bindDesc.Show(canBind);
        bindDesc.Write(UIUtility.GetLocal("RUNE/BIND_DESC"));
        // In bind mode the title that ShowButtons wrote stays.
        if (isBindAction) btnUpgrade.Show(false);
        else bindTitle.Write(UIUtility.GetLocal("RUNE/UPGRADE_TITLE"));
    }
}
