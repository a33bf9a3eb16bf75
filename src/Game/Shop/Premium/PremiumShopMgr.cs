/*
 * Runs the premium shop as one shared component: Instance adds it to a kept node when there is
 * none, and OnCreated stores it, starts the state machine and subscribes to the purchase events of
 * QIap. Init reads the display setting and loads the shop from the design sheets. OpenShop leads
 * to a single store, to another category of the open Emporium, or through EnterEmporium, which
 * also requests fresh data.
 */
namespace Quarnel;

/// <summary>Owns all that the premium shop knows: the catalogue, what has been bought, and the purchase under way.</summary>
public sealed partial class PremiumShopMgr : Component, IStorePremiumInforProvider
{
    sealed class Shared
    {
        public PremiumShopMgr? s_instance;
        public AbTestDataContainer<PackageStorage> s_packages = new();
    }
    static Shared S => World.State<Shared>();

    string defCategory = "resources";
    string? m_preOpPackageId;

    public event Action<UIStoreItemPremiumInfo>? UpdateItem;
    public event Action<bool>? PremiumDataReady;
    public event Action? PremiumUpdateRsp;
    public event Action<bool, string?>? PremiumBuyRsp;
    public event Action<bool, string?>? PowerUpPackageBuyRsp;
    public event Action<UIStoreInfo>? OnOpenAirShip;
    public event Action<string>? TurnToPremiumView;

    public static PremiumShopMgr Instance => S.s_instance.OrNone() ?? Node.Kept("PremiumShopMgr").Add<PremiumShopMgr>();

    public string shopTypeStr => defCategory;

    public void Init()
    {
        // Without the setting the switch is false, and packages show the game's own texts instead
        // of the store's.
        ResPremiumPackage.DisplayStoreLoc = GameCore.Configuration.GetBool("IapDisplayStoreLoc", false);
        LoadPremiumShopFromDesignSheets();
    }

    public void OpenShop(string category, string context, bool fromBuilding)
    {
        PreOpenPromotionShop();
        // A single store is opened by StoreMgr, so the method ends here and defCategory keeps its
        // former value.
        if (StoreMgr.GetResStoreInfo(category) is { isSingleStore: true })
        {
            StoreMgr.Instance.OpenStore(category, context);
            return;
        }
        // Set before the view is told or entered, so that whoever reads shopTypeStr from there on
        // finds the new category.
        defCategory = category;
        if (ClientContext.Instance.GetStackTopType() == ContextNodeType.Emporium)
        {
            TurnToPremiumView?.Invoke(category);
            return;
        }
        EnterEmporium(context);
    }

    /// <summary>The screen waits for the data that is asked for here.</summary>
    public void EnterEmporium(string context)
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.Emporium, new() { Snapshot = this, BI = context });
        SendPremiumShopUpdateReq("");
        Log.Info("Start send premium shop update request.");
    }

    public bool TurnBack()
    {
        CombatMgr.Instance.Report.combatReportInfo?.PlayAnimation = false;
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        // The top of the stack is read after SwitchOut, so it is the context the player comes back
        // to; if that is the battle setup, the campaign is told that its data is ready.
        if (ClientContext.Instance.GetStackTopType() == ContextNodeType.BattleSetupScreen) AllianceCampaignMgr.Instance.DataReady();
        return false;
    }

    public void SendPremiumShopUpdateReq(string context) => PlayerMessage.SendPremiumShopUpdateReq(context);

    /// <summary>Its detail opens when the shop's data has come.</summary>
    public void PreSetOpenPackage(string packageId) => m_preOpPackageId = packageId;

    public void NotifyOpenAirShip(UIStoreInfo uiStoreInfo) => OnOpenAirShip?.Invoke(uiStoreInfo);

    /// <summary>
    /// Takes the first airship in the list that has a leaveTime above 0, or null if there is none.
    /// </summary>
    public UIAirshipListItemInfo? GetScheduleMerchant() => StoreMgr.Instance.GetAirShipList().Find(static ship => ship.leaveTime > 0);

    /// <summary>The shop pushes nothing on the player.</summary>
    public static void PushPromotion(string category, string context) { }

    public void HandleIapUpdatePlayerCurrencyCodeRsp(MsgIapUpdatePlayerCurrencyCodeRsp? rsp)
    {
        if (rsp is not null) QIap.UpdatePlayerCurrencyCode(rsp.isoCurrencyCode, "HandleIapUpdatePlayerCurrencyCodeRsp");
    }

    protected override void OnCreated()
    {
        // Stored first, so that code run by the steps below finds this component through Instance
        // and does not add another.
        S.s_instance = this;
        InitStateMachine();
        QIap.OnInitializeSuccess += HandleOnIapInitializeSuccess;
        QIap.OnInitializeError += HandleOnIapInitializeError;
        QIap.OnPurchaseSuccess += HandleOnIapPurchaseSuccess;
        QIap.OnPurchaseError += HandleOnIapPurchaseError;
    }

    /// <summary>
    /// The package container lives in the World's state and not in this component, so it would stay
    /// behind if it were not replaced here.
    /// </summary>
    protected override void OnDestroyed() => S.s_packages = new();
}
