/*
 * Contract between the premium shop's views and its data: goods are fetched by shop type and
 * bought by id, while events announce changed items, ready data and turns to other views.
 */
namespace Quarnel;

public interface IStorePremiumInforProvider
{
    bool TurnBack();
    string shopTypeStr { get; }
    ResPremiumPackage? GetDailyPackage();
    List<UIStoreItemPremiumInfo> GetStorePremiumItems(string shopType);
    void BuyItem(string itemId, string? context);
    bool ShowDetail(string itemId);
    bool BuySkinItem(string itemId);
    void SendPremiumShopUpdateReq(string context);
    UIAirshipListItemInfo? GetScheduleMerchant();
    event Action<UIStoreItemPremiumInfo>? UpdateItem;
    event Action<bool>? PremiumDataReady;
    event Action<UIStoreInfo>? OnOpenAirShip;
    event Action<string>? TurnToPremiumView;
}
