namespace Quarnel;

public sealed class UITacticSellInfo
{
    public UITacticsItemInfo? item;
    public ITacticsInfoProvider? infoProvider;
    public bool fromToc;        // straight out of a chest: the player is asked once more about a tactic of high rank

    public event Action? OnTacticSellOut;

    public void NotifyTacticSellOut() => OnTacticSellOut?.Invoke();
}

/// <summary>Shows a tactic with its price before it is sold.</summary>
public sealed class UITacticSellConfirmPanel : Component, IGameDialog
{
    public Button? btnConfirm, btnClose;
    public Label? sellItemName, labelPrice;
    public Picture? icon;
    public StarRating? stars;

    ITacticsInfoProvider? m_infoProvider;
    UITacticsItemInfo? m_item;
    UITacticSellInfo? m_sellInfo;

    public bool OnOpen(object? passby)
    {
        m_infoProvider = null;
        m_sellInfo = passby as UITacticSellInfo;
        if (m_sellInfo is null) Log.Error("Passby of dialog \"TacticSell\" should be UITacticSellInfo");
        else SetContent(m_sellInfo.item, m_sellInfo.infoProvider);
        return false;
    }

    public bool OnClose() => false;

    public void SetContent(UITacticsItemInfo? item, ITacticsInfoProvider? infoProvider)
    {
        if (item is null || infoProvider is null) return;
        m_infoProvider = infoProvider;
        m_item = item;
        GearLooks.ShowStars(stars, item.rating);
        GearLooks.ShowIcon(icon, item.iconStr, item.frameColor);
        var name = UIUtility.Format(UIUtility.GetLocal(item.name), item.level);
        sellItemName.Write(UIUtility.Format(UIUtility.GetLocal("TACTICS/TACTICS_NAME_WITH_LEVEL"), name, item.level));
        sellItemName?.Color = item.frameColor;
        labelPrice.Write(UIUtility.NumFormat(item.sellPrice));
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
        m_sellInfo = null;
    }

    static void HandleBtnCloseClick() => GameUI.CloseDialog("TacticSell");

    void HandleBtnConfirmClick()
    {
        if (m_infoProvider is not { } provider || m_item is not { } tactic) return;
        var sale = m_sellInfo;

        // The provider could ask by itself, but would not tell whether the answer was yes.
        if (sale is { fromToc: true } && TacticsSnapshot.IsHighLevelTactics(tactic))
            GearRules.AskBeforeSale("TACTICS/SELL_HIGH_LEVEL_CONTENT", Sell);
        else Sell(UIPromptInfo.CallbackDetail.Yes);
        HandleBtnCloseClick();

        void Sell(UIPromptInfo.CallbackDetail answer)
        {
            if (answer == UIPromptInfo.CallbackDetail.Yes && provider.SellTactics(tactic.id, false)) sale?.NotifyTacticSellOut();
        }
    }
}
