/*
 * Shows a hero's clothes on top of the base store tile, with heroRequire deciding both the colour
 * of the price buttons and whether a click goes to the emporium screen or only brings a notice.
 */
namespace Quarnel;

/// <summary>Clothes for a hero, which only his owner may buy.</summary>
public sealed class UIStoreItemSkin : UIStoreItemPremium
{
    public UI3DPreviewer? heroView;

    bool m_heroRequire;
    Vector4? m_defaultColor;

    public override void SetInfo(UIStoreItemPremiumInfo? itemInfo, bool showBuyResIcon)
    {
        if (itemInfo is null) return;
        base.SetInfo(itemInfo, showBuyResIcon: false);
        m_heroRequire = itemInfo.heroRequire;
        // The button's own colour is taken only once, because the lines below overwrite it. Read
        // again after a grey SetInfo, grey would pass for the normal colour.
        m_defaultColor ??= btnPriceTrue?.NormalColor ?? UIUtility.WHITE;
        var colour = m_heroRequire ? m_defaultColor.Value : UIUtility.GREY;
        btnPriceTrue?.NormalColor = colour;
        btnPrice?.NormalColor = colour;
        heroView?.SetModel(itemInfo.heroSkinModel);
    }

    protected override void HandleBtnTargetClick() { }

    protected override void HandleBtnPriceClick() => HandleBtnPriceTrueClick();

    protected override void HandleBtnPriceTrueClick()
    {
        if (m_soldOut) return;
        if (m_heroRequire) Node.GetUp<GameScreenEmporium>()?.PremiumBuySkinItemClick(itemId);
        else GameUI.Warn("PREMIUM/HERO_SKIN_AQUIRE_HERO_NOTICE");
    }
}
