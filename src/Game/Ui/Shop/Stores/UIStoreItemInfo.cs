namespace Quarnel;

/// <summary>One offer of a store. Its id is its place among the goods.</summary>
public class UIStoreItemInfo : UIGameThingInfo
{
    public string description = "STORE/ITEM_NO_DESCRIPTION";
    public int price, inStock, purchaseTimesLimit, purchaseTimes;
    public bool ratingLimit;        // locked by its requirement
    public string ratingIcon = "";
    public int ratingLimitValue;
    public string lockLocDesc = "";
    public GameThing currencyType;
    public Requirement requirement;

    public bool IsSoldOut => InStock() < 1;

    public int InStock() => VIPManager.Enable && purchaseTimesLimit > 0 ? purchaseTimesLimit - purchaseTimes : inStock;
}

/// <summary>A place on the counter where nothing lies.</summary>
public sealed class UIStoreItemInfoNull : UIStoreItemInfo;

public sealed class UIStoreConfirmationInfo
{
    public required UIStoreItemInfo item;
    public Action<UIStoreItemInfo>? confirmCallback;
    public int ownCount = -1;       // not shown
    public bool isFree;
}
