/*
 * Gives callers the premium shop's entry points through one instance held by the World's state.
 * Init and the methods that take server data change nothing here and just pass their own name to
 * Unbuilt.Note. OpenShop does act: it switches the client into the Emporium context.
 */
namespace Quarnel;

public sealed partial class PremiumShopMgr
{
    public static PremiumShopMgr Instance => World.State<PremiumShopMgr>();

    public void Init() => Unbuilt.Note("PremiumShopMgr.Init");

    public static void PushPromotion(string category, string context) { }

    public void HandlePremiumShopBuyRsp(ErrorCode code, MsgPremiumShopBuyRsp? rsp) => Unbuilt.Note("PremiumShopMgr.HandlePremiumShopBuyRsp");

    public void HandlePremiumShopPreBuyRsp(ErrorCode code, MsgPremiumShopPreBuyRsp? rsp) => Unbuilt.Note("PremiumShopMgr.HandlePremiumShopPreBuyRsp");

    public void HandlePremiumShopFreeBuyRsp(ErrorCode code, MsgPremiumShopFreeBuyRsp? rsp) => Unbuilt.Note("PremiumShopMgr.HandlePremiumShopFreeBuyRsp");

    /// <summary>
    /// The message type picks between the two overloads, so a bare null needs a cast. Both note the
    /// same name, and a note does not tell which reply came.
    /// </summary>
    public void HandlePremiumShopBuyRsp(ErrorCode code, MsgWebglBuyRsp? rsp) => Unbuilt.Note("PremiumShopMgr.HandlePremiumShopBuyRsp");

    public void UpdateBuyHeroPowerUpPackages(ErrorCode code, MsgHeroPowerUpPackageRsp? rsp) => Unbuilt.Note("PremiumShopMgr.UpdateBuyHeroPowerUpPackages");

    public void InitCheckChestPackages(List<HeroPowerUpPackageRecord>? data) => Unbuilt.Note("PremiumShopMgr.InitCheckChestPackages");

    public void HandleIapUpdatePlayerCurrencyCodeRsp(MsgIapUpdatePlayerCurrencyCodeRsp? rsp) => Unbuilt.Note("PremiumShopMgr.HandleIapUpdatePlayerCurrencyCodeRsp");

    public void UpdateShop(List<PremiumRecord> records, List<PremiumShopDiscount> discounts) => Unbuilt.Note("PremiumShopMgr.UpdateShop");

    public void NotifyOpenAirShip(UIStoreInfo uiStoreInfo) { }

    /// <summary>
    /// What follows the context type goes in pairs of name and value: this object as Snapshot and
    /// the context as BI.
    /// </summary>
    public void OpenShop(string category, string context, bool fromBuilding) => ClientContext.Instance.SwitchIn(ContextNodeType.Emporium, "Snapshot", this, "BI", context);
}
