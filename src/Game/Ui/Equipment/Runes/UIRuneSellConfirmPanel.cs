namespace Quarnel;

public sealed class UIRuneSellInfo
{
    public UIRuneItemInfo? item;
    public IRuneInfoProvider? infoProvider;
    public bool fromToc;        // straight out of a chest: the player is asked once more about a rune of high rank

    public event Action? OnRuneSellOut;

    public void NotifyRuneSellOut() => OnRuneSellOut?.Invoke();
}

/// <summary>Shows a rune with its price before it is sold.</summary>
public sealed class UIRuneSellConfirmPanel : Component, IGameDialog
{
    public Button? btnConfirm, btnClose;
    public Label? sellItemName, labelPrice;
    public UIRuneSlot? slotType;
    public Picture? icon;
    public StarRating? stars;

    IRuneInfoProvider? m_infoProvider;
    UIRuneItemInfo? m_item;
    UIRuneSellInfo? m_sellInfo;

    public bool OnOpen(object? passby)
    {
        m_infoProvider = null;
        m_sellInfo = passby as UIRuneSellInfo;
        if (m_sellInfo is null) Log.Error("Passby of dialog \"rune sell\" should be UIRuneSellInfo");
        else SetContent(m_sellInfo.item, m_sellInfo.infoProvider);
        return false;
    }

    public bool OnClose() => false;

    public void SetContent(UIRuneItemInfo? item, IRuneInfoProvider? infoProvider)
    {
        if (item is null || infoProvider is null) return;
        m_infoProvider = infoProvider;
        m_item = item;
        GearLooks.ShowStars(stars, item.rating);
        GearLooks.ShowIcon(icon, item.setInfo?.iconStr, item.frameColor);
        GearLooks.ShowSlot(slotType, item);
        sellItemName.Write(GearLooks.NameWithLevel(item));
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

    static void HandleBtnCloseClick() => GameUI.CloseDialog("RuneSell");

    void HandleBtnConfirmClick()
    {
        if (m_infoProvider is not { } provider || m_item is not { } rune) return;
        var sale = m_sellInfo;

        // The provider could ask by itself, but would not tell whether the answer was yes.
        if (sale is { fromToc: true } && RuneSnapshot.IsHighLevelRune(provider.GetRuneItem(rune.id)))
            RuneSnapshot.HighLevelRuneSellPrompt("RUNE/SELL_HIGH_LEVEL_CONTENT", Sell);
        else Sell(UIPromptInfo.CallbackDetail.Yes);
        HandleBtnCloseClick();

        void Sell(UIPromptInfo.CallbackDetail answer)
        {
            if (answer == UIPromptInfo.CallbackDetail.Yes && provider.SellRune(rune.id, false)) sale?.NotifyRuneSellOut();
        }
    }
}
