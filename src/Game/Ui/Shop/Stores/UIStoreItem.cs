namespace Quarnel;

/// <summary>An offer's name and price, and the marks that say why it can't be had.</summary>
public class UIStoreItem : Component
{
    static Vector4 GREY => new(104 / 255f, 104 / 255f, 104 / 255f, 1);

    public Label? labelName;
    public Node? iconPrice, pricePlate;
    public Label? labelPrice;
    public Node? soldOutRoot;
    public bool hideNameWhenRatingLimit = true;
    public Label? labelFree;
    public Vector4 priceColorUnaffordable = new(1, 0, 0, 1);
    public Node? lockTrans;
    public Label? unlockValue;
    Vector4? m_priceColorNormal;
    bool m_isFree;

    public UIStoreItemInfo? Info { get; protected set; }

    /// <param name="currency">The fair's is an item of its own.</param>
    public static bool CheckForPrice(GameThing currency, int price) => PlayerMgr.GetLocalPlayer() is { } player
        && price <= (currency == GameThing.GameEventCurrency ? player.GetItem(ItemMgr.EventCurrencyId)?.number ?? 0 : player.GetAmount(currency));

    public virtual void SetInfo(UIStoreItemInfo info, bool isFree)
    {
        Info = info;
        m_isFree = isFree;
        var isLocked = info.ratingLimit;
        var hidesPrice = isLocked && info.requirement is Requirement.AllianceLevelReach or Requirement.MiniBossPiontReach;

        labelName.Write(NameOf(info));
        labelName.Show(hidesPrice || !(isLocked && hideNameWhenRatingLimit));
        ShowPrice(info, isShown: !isFree && !hidesPrice);
        pricePlate.Show(!hidesPrice);
        labelFree.Show(isFree);
        lockTrans.Show(isLocked);
        unlockValue.Write(info.lockLocDesc);
        soldOutRoot.Show(info.IsSoldOut);
    }

    public void Refresh()
    {
        if (Info is not null) SetInfo(Info, m_isFree);
    }

    protected static Vector4 TintOf(UIStoreItemInfo info) => info.ratingLimit ? GREY : Vector4.One;

    static string NameOf(UIStoreItemInfo info) => info switch
    {
        { itemType: UIItemType.Tactics, tacticInfo: { } tactic } =>
            UIUtility.Format(UIUtility.GetLocal("TACTICS/TACTIC_NAME_WITHOUT_LEVEL"), UIUtility.GetLocal(tactic.name)),
        { itemType: UIItemType.Rune, runeInfo: { } rune } =>
            UIUtility.Format(UIUtility.GetLocal("RUNE/RUNE_NAME_WITH_LEVEL_IN_SHOP"), UIUtility.GetLocal(rune.name), rune.slotIndex),
        _ => UIUtility.GetLocal(info.name),
    };

    void ShowPrice(UIStoreItemInfo info, bool isShown)
    {
        UIUtility.SetImage(iconPrice, UIUtility.GetCurrencyIcon(info.currencyType), UIUtility.ICON_UNKNOWN);
        iconPrice.Show(isShown);
        if (iconPrice?.Get<Picture>() is { } coin) coin.Color = TintOf(info);
        if (labelPrice is null) return;
        m_priceColorNormal ??= labelPrice.Color;
        var canBuy = !info.ratingLimit && CheckForPrice(info.currencyType, info.price);
        labelPrice.Color = canBuy ? m_priceColorNormal.Value : priceColorUnaffordable;
        labelPrice.Text = UIUtility.NumFormat(info.price);
        labelPrice.Show(isShown);
    }
}

/// <summary>An offer with its picture.</summary>
public sealed class UIStoreItemGeneric : UIStoreItem
{
    public UIItemGeneric generic = new();

    public override void SetInfo(UIStoreItemInfo info, bool isFree)
    {
        base.SetInfo(info, isFree);
        generic.SetInfo(info, hide: info is { requirement: Requirement.MiniBossPiontReach, ratingLimit: true });
        generic.SetColor(TintOf(info));
    }
}

/// <summary>An empty place on the counter.</summary>
public sealed class UIStoreItemNull : UIStoreItem
{
    public override void SetInfo(UIStoreItemInfo info, bool isFree) => Info = info;
}
