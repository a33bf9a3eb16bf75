/*
 * Extends a shop good with its contents and hero display data, and passes a purchase on to whoever
 * listens to OnBuyConfirm.
 */
namespace Quarnel;

/// <summary>A package of the premium shop with what it holds.</summary>
public sealed class UIStoreItemPremiumDetail : UIStoreItemPremiumInfo
{
    public List<UIGameThingInfo> itemList = [];
    public string lastDayTimeStr = "";
    public int promotionLeftTime;
    public event Action<string, string?>? OnBuyConfirm;
    /// <summary>
    /// An index of -1 means no hero; 0 is already a valid one.
    /// </summary>
    public int heroItemIndex = -1;
    public bool isFree;
    public string heroId = "";
    public bool hasSoldOut;
    public int colorRank, heroSkinIndex = -1, userVipLevel;

    public bool IsShowHeroSkin() => heroSkinIndex >= 0;
    public bool IsShowHero() => heroItemIndex >= 0;

    public void NotifyBuy() => OnBuyConfirm?.Invoke(id, null);
}
