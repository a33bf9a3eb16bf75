/*
 * Asks for confirmation of a joint sale: OnOpen shows the total, and confirming sends the ticked
 * ids to the rune or the tactics provider, depending on the mode.
 */
namespace Quarnel;

public sealed class UIRuneMutiSellInfo
{
    public List<string> items = [];
    /// <summary>
    /// Only displayed; the providers are given the ids alone.
    /// </summary>
    public int totalValue;
    public IRuneInfoProvider? infoProvider;
    public ITacticsInfoProvider? tacticsInfoProvider;
    public MutiSelectMode mode;
}

/// <summary>Shows what the ticked runes or tactics bring, and sells them.</summary>
public sealed class UIRuneMutiSellConformPanel : Component, IGameDialog<UIRuneMutiSellInfo>
{
    public Button btnConfirm = null!, btnClose = null!;
    public Label labelPrice = null!;

    UIRuneMutiSellInfo? m_sellInfo;

    public void OnOpen(UIRuneMutiSellInfo sale)
    {
        m_sellInfo = sale.infoProvider is null ? null : sale;
        labelPrice.Text = sale.totalValue.ToString();
    }

    protected override void OnCreated()
    {
        btnConfirm.OnClick.Add(HandleBtnConfirmClick);
        btnClose.OnClick.Add(HandleBtnCloseClick);
    }

    static void HandleBtnCloseClick() => GameUI.CloseDialog("RuneMutiSell");

    void HandleBtnConfirmClick()
    {
        // With nothing to sell the click has no effect and the dialog stays open.
        if (m_sellInfo is not { items.Count: > 0 } sale) return;
        // At most one of these two conditions holds. In any other mode nothing is sold, yet the
        // dialog closes.
        if (sale.mode == MutiSelectMode.Rune) sale.infoProvider?.SellMutiRunes(sale.items, checkHighLevel: true);
        if (sale.mode == MutiSelectMode.Tactics) sale.tacticsInfoProvider?.SellMutiTactics(sale.items, checkHighLevel: true);
        HandleBtnCloseClick();
    }
}
