/*
 * Starts purchases and handles the server's answers to them. BuyItem sends packages priced in a
 * game currency straight to the server, and hands cash packages to the state machine, which orders
 * and pays in steps. The answers come back through the Handle...Rsp methods: a success stores the
 * new record, pushes a rebuilt shop row through UpdateItem and shows the gains, while a refusal
 * asks the server for the shop again. PremiumBuyRsp is raised after either outcome, so that
 * listeners can end their wait.
 */
namespace Quarnel;

public sealed partial class PremiumShopMgr
{
    /// <summary>
    /// The package that the open skin prompt asks about. It is cleared on either answer, so one
    /// prompt can buy once at most.
    /// </summary>
    string? m_skinItemBuyContenxtId;

    /// <summary>
    /// The context matters for cash packages alone: it is kept on the package until
    /// OnEntryPrePurchasing sends it with the order.
    /// </summary>
    public void BuyItem(string itemId, string? context)
    {
        if (GetPremiumPackage(itemId) is not { IsValid: true } package)
        {
            ShowError(UIUtility.GetLocal("PREMIUM/INVALID_ITEM"));
        }
        else if (!package.IsCash)
        {
            if (IsFreePackage(itemId)) PlayerMessage.SendPremiumShopFreeBuyReq(itemId);
            else PlayerMessage.SendPremiumShopBuyReq(itemId);
        }
        else if (QIap.CanMakePurchases && m_sm.CanFire(Trigger.Purchase))
        {
            // Both fields must be set before Fire, which runs OnEntryPrePurchasing at once, and
            // that reads them.
            m_iapPurchasingItem = package;
            package.preBuyContext = context;
            m_sm.Fire(Trigger.Purchase);
        }
        else
        {
            Log.Warn($"You can't make purchase at the moment. CanMakePurchases={QIap.CanMakePurchases} State={m_sm.State}");
            ShowError(UIUtility.GetLocal("PREMIUM/CAN_NOT_MAKE_PURCHASE"));
        }
    }

    /// <summary>Several for gems, each a purchase of its own.</summary>
    public static void BuyItems(string itemId, int count)
    {
        // Checked once, before the loop: while a buy answer is awaited the whole batch is dropped.
        // A count of 3 sends three requests, zero or less sends none.
        if (QNetworkClient.IsAwaited(MessageId.MSG_PREMIUM_SHOP_BUY_REQ)) return;
        for (var i = 0; i < count; i++) PlayerMessage.SendPremiumShopBuyReq(itemId, once: false);
    }

    /// <summary>Asks first. False when there is nothing to ask about.</summary>
    public bool BuySkinItem(string itemId)
    {
        // Cleared before the lookups, so that a failed one leaves no id from an earlier prompt to
        // be bought.
        m_skinItemBuyContenxtId = null;
        if (GetDetail(itemId) is null || GetPremiumPackage(itemId) is not { } package) return false;
        m_skinItemBuyContenxtId = itemId;
        var content = UIUtility.Format(UIUtility.GetLocal("PREMIUM/BUY_SKIN_ITEM_CONTENT"), package.price, package.LocalizedName);
        GameUI.Prompt(content, UIUtility.GetLocal("PREMIUM/BUY_SKIN_ITEM_TITLE"), HandleBuySkinItemConfirm);
        return true;
    }

    public void HandleBuySkinItemConfirm(bool yes)
    {
        if (yes && m_skinItemBuyContenxtId is { } packageId) BuyItem(packageId, null);
        m_skinItemBuyContenxtId = null;
    }

    public void HandlePremiumShopBuyRsp(ErrorCode err, MsgPremiumShopBuyRsp? rsp) =>
        HandleBuy(err, rsp?.info, rsp?.storeProductIdSpecified ?? false, rsp?.timeMerchant);

    public void HandlePremiumShopBuyRsp(ErrorCode err, MsgWebglBuyRsp? rsp) =>
        HandleBuy(err, rsp?.info, rsp?.storeProductIdSpecified ?? false, rsp?.timeMerchant);

    /// <summary>
    /// Shorter than HandleBuy, as a free package ends no discount, brings no merchants and reports
    /// no bought food.
    /// </summary>
    public void HandlePremiumShopFreeBuyRsp(ErrorCode err, MsgPremiumShopFreeBuyRsp? rsp)
    {
        if (err != ErrorCode.NONE) HandleRefusal(err);
        else if (rsp?.info is { } info) UpdatePackage(info.packageId, info.record, info.items);
        else Log.Error($"[HandlePremiumShopBuyRsp] err={err}, but rsp is null. {rsp}");
        PremiumBuyRsp?.Invoke(err == ErrorCode.NONE, rsp?.info?.packageId);
    }

    /// <summary>Shows what a purchase has brought.</summary>
    public void UpdatePackage(string packageId, PremiumRecord? record, List<GameThingInfo> buyInfo)
    {
        if (GetPremiumPackage(packageId) is not { } package) return;
        if (record is not null)
        {
            // The row is built from the record just received, so listeners of UpdateItem see the
            // stock after this purchase.
            premiumRecords[record.packageId] = record;
            if (CreatePremiumItem(package, record) is { } item) UpdateItem?.Invoke(item);
        }
        // ListGains reads HasFirstPurchaseBonus, so it must run before the next line clears the
        // player's firstPurchase flag.
        var gains = ListGains(package);
        if (package.HasFirstPurchaseBonus) PlayerMgr.GetLocalPlayer()!.firstPurchase = false;
        var heroes = buyInfo.FindAll(IsHero);
        // Heroes and artifacts are shown by the chest, from what the server sent; without them the
        // dialog shows the gains listed from the package.
        if (heroes.Count > 0) ItemMgr.ChestGetRewards(heroes, buyInfo.FindAll(thing => !IsHero(thing)));
        else if (gains.Count > 0) ShowGains(package, gains);

        static bool IsHero(GameThingInfo thing) => thing.thing is GameThing.GameHero or GameThing.GameArtifact;
    }

    void HandleBuy(ErrorCode err, PremiumBuyInfo? info, bool hasStoreProduct, List<Store>? merchants)
    {
        // A missing pending order is logged and no more: no error for the player and no refresh of
        // the shop.
        if (err == ErrorCode.IAP_PENDING_ORDER_NOT_EXIST) Log.Warn(err.ToString());
        else if (err != ErrorCode.NONE) HandleRefusal(err);
        else if (info is null) Log.Error($"[HandlePremiumShopBuyRsp] err={err}, but rsp is null. ");
        else
        {
            // Ended before UpdatePackage, because that rebuilds the row and would still show the
            // discount price.
            EndDiscount(info.packageId);
            UpdatePackage(info.packageId, info.record, info.items);
            if (!hasStoreProduct) ReportBoughtFood(info.packageId);
        }
        PremiumBuyRsp?.Invoke(err == ErrorCode.NONE, info?.packageId);
        foreach (var merchant in merchants ?? []) StoreMgr.Instance.UpdateTimeMerchant(merchant);
    }

    /// <summary>An offer may have ended, or a day: the shelves are filled anew.</summary>
    void HandleRefusal(ErrorCode err)
    {
        QNetworkClient.DefaultError(err);
        SendPremiumShopUpdateReq("");
    }

    static void ReportBoughtFood(string packageId)
    {
        if (GetPremiumPackage(packageId) is not { } package)
        {
            Log.Error($"[HandlePremiumShopBuyRsp] failed to find premium package \"{packageId}\"");
            return;
        }
        // One event for each food entry: a gem package with two of them reports twice, with each
        // entry's own count.
        if (package.currency != GameThing.GameGemCurrency) return;
        foreach (var food in package.things.Where(static thing => thing.thing == GameThing.GameFoodCurrency))
            EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_BUYRESOURCE, new("Food", Count: food.count));
    }

    static List<UIGameThingInfo> ListGains(ResPremiumPackage package)
    {
        var gains = new List<UIGameThingInfo>();
        foreach (var thing in package.things)
        {
            if (IsOutOfSeason(thing) || thing.thing == GameThing.GameMonthlyPackage) continue;
            var gain = UIGameThingGainInfo.Of(thing, playerIsUpdated: false);
            // With a firstPurchaseParam of 2, 500 gems are shown as 1000, but 50 VIP points stay
            // 50.
            if (package.HasFirstPurchaseBonus && thing.thing != GameThing.GameVipPoints) gain.count *= package.firstPurchaseParam;
            gains.Add(gain);
        }
        return gains;
    }

    static void ShowGains(ResPremiumPackage package, List<UIGameThingInfo> gains)
    {
        // The first match wins, so a VIP package that is also a daily boost gets the VIP texts.
        var (title, desc) = package switch
        {
            { IsVIP: true } => ("VIP/GET_RES_SUCCESS_TITLE", "VIP/GET_RES_SUCCESS_DESC"),
            { IsDailyBoost: true } => ("STORE/BUY_DAILY_BOOST_SUCCESS_TITLE", "STORE/BUY_DAILY_BOOST_SUCCESS_DESC"),
            { IsHeroSkin: true } => ("STORE/BUY_SKIN_SUCCESS_TITLE", "STORE/BUY_SKIN_SUCCESS_DESC"),
            _ => ("STORE/BUY_RES_SUCCESS_TITLE", "STORE/BUY_RES_SUCCESS_DESC"),
        };
        if (package.ComesByPost) desc = package.desc;
        var specials = GetSpecialPackagesDetial(package) ?? [];
        foreach (var gain in gains)
        {
            // Matched by type of thing, not by key: two gains of one type both take the look of
            // the first special of that type.
            if (specials.Find(special => special.thingType == gain.thing) is not { } look) continue;
            gain.icon = look.icon;
            gain.colorRank = look.colorRank;
            gain.id = look.itemId;
            gain.isHideCount = !look.showNumber;
        }
        GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot { items = gains, title = title, desc = desc });
    }
}
