namespace Quarnel;

/// <summary>Shows a rune or a tactic with its price before it is sold.</summary>
public abstract class UIGearSellConfirmPanel<T> : Component, IGameDialog<T>
{
    public Button? btnConfirm, btnClose;
    public Label? sellItemName, labelPrice;
    public Picture? icon;
    public StarRating? stars;

    Sale? m_sale;

    /// <param name="Question">What the player is asked once more, or "".</param>
    /// <param name="Book">Answers whether the piece has been sold.</param>
    protected sealed record Sale(string Question, Func<bool> Book, Action TellSold);

    protected abstract string DialogName { get; }

    public void OnOpen(T info) => m_sale = Read(info);

    /// <summary>Shows what is to be sold; null if there is nothing.</summary>
    protected abstract Sale? Read(T info);

    protected void ShowPiece(string name, int rating, string? iconName, Vector4 color, int price)
    {
        sellItemName.Write(name);
        sellItemName?.Color = color;
        GearLooks.ShowStars(stars, rating);
        GearLooks.ShowIcon(icon, iconName, color);
        labelPrice.Write(UIUtility.NumFormat(price));
    }

    protected override void OnCreated()
    {
        btnConfirm?.OnClick.Add(HandleBtnConfirmClick);
        btnClose?.OnClick.Add(HandleBtnCloseClick);
    }

    protected override void OnDisabled() => m_sale = null;

    void HandleBtnCloseClick() => GameUI.CloseDialog(DialogName);

    void HandleBtnConfirmClick()
    {
        if (m_sale is not { } sale) return;

        // The view model could ask by itself, but would not tell whether the answer was yes.
        if (sale.Question != "") GearRules.SellAfterYes(sale.Question, Sell);
        else Sell();
        HandleBtnCloseClick();

        void Sell()
        {
            if (sale.Book()) sale.TellSold();
        }
    }
}
