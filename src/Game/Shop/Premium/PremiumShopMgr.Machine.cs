/*
 * Runs cash purchases as a state machine, so that one is under way at a time. Initialize leads to
 * Ready; a purchase then passes through PrePurchasing, where the server grants an order, and
 * Purchasing, where QIap takes the payment, and returns to Ready on success, error or timeout. The
 * entry methods do the work, and leaving a waiting state cancels its timer. InitStateMachine has
 * to run before the first trigger. Answers from the server and from QIap may come late, so their
 * handlers ask whether the state still accepts them.
 */
using Stateless;

namespace Quarnel;

/// <summary>A purchase through the purchase service: an order from the server first, then the service's own steps.</summary>
public sealed partial class PremiumShopMgr
{
    public enum State { Init, Initializing, InitializeError, Ready, PrePurchasing, Purchasing }

    public enum Trigger
    {
        Initialize, InitializeSuccess, InitializeError, InitializeTimeout, Purchase,
        PrePurchaseSuccess, PrePurchaseError, PrePurchaseTimeout, PurchaseSuccess, PurchaseError, PurchaseTimeout,
    }

    /// <summary>
    /// Immediate means that a trigger fired inside an entry method is carried out on the spot, as
    /// when OnEntryPurchasing reports a failed start.
    /// </summary>
    readonly StateMachine<State, Trigger> m_sm = new(State.Init, FiringMode.Immediate);
    /// <summary>
    /// Set by BuyItem before the Purchase trigger and cleared on entering Ready; in between, the
    /// entry methods rely on it not being null.
    /// </summary>
    ResPremiumPackage? m_iapPurchasingItem;
    /// <summary>
    /// One field is enough, since each waiting state cancels its timer on exit before the next
    /// state starts another.
    /// </summary>
    InvokerEntry? m_timeoutInvoker;
    /// <summary>
    /// The wait shown to the player during a purchase; 0 means that there is none.
    /// </summary>
    int m_iapPurchasingRequestId;

    /// <summary>The last order that the server has granted.</summary>
    public PremiumShopPreBuyRsp m_shopPreBuyRsp = new();

    /// <summary>Starts the purchase service, unless it runs.</summary>
    public void PreOpenPromotionShop() => TryFire(Trigger.Initialize);

    public void HandlePremiumShopPreBuyRsp(ErrorCode err, MsgPremiumShopPreBuyRsp? rsp)
    {
        if (err != ErrorCode.NONE)
        {
            if (m_sm.CanFire(Trigger.PrePurchaseError)) Log.Info($"Pre-purchase error {m_iapPurchasingItem}");
            TryFire(Trigger.PrePurchaseError);
            // Done even when the error comes too late for the state machine, as the shop may be
            // out of date all the same.
            HandleRefusal(err);
            return;
        }
        // An order granted after the timeout finds the machine back in Ready and is dropped, so no
        // payment starts.
        if (!m_sm.CanFire(Trigger.PrePurchaseSuccess)) return;
        // Stored before Fire, because Fire enters Purchasing and starts the payment before it
        // returns.
        m_shopPreBuyRsp = new();
        m_shopPreBuyRsp.LoadMessage(rsp);
        Log.Info($"Pre-purchase success {m_iapPurchasingItem}");
        m_sm.Fire(Trigger.PrePurchaseSuccess);
    }

    void InitStateMachine()
    {
        m_sm.Configure(State.Init)
            .Permit(Trigger.Initialize, State.Initializing)
            .Permit(Trigger.InitializeSuccess, State.Ready)
            .Ignore(Trigger.InitializeError);
        m_sm.Configure(State.Initializing).OnEntry(OnEntryInitializing).OnExit(CancelTimeout)
            .Permit(Trigger.InitializeSuccess, State.Ready)
            .Permit(Trigger.InitializeError, State.InitializeError)
            .Permit(Trigger.InitializeTimeout, State.InitializeError);
        // InitializeSuccess is still accepted here, so a service that answers after its timeout
        // opens the shop after all.
        m_sm.Configure(State.InitializeError)
            .Permit(Trigger.Initialize, State.Initializing)
            .Permit(Trigger.InitializeSuccess, State.Ready)
            .Ignore(Trigger.InitializeError)
            .Ignore(Trigger.InitializeTimeout);
        // An ignored trigger counts as one that can be fired: TryFire returns true for
        // PurchaseSuccess here, and the state stays.
        m_sm.Configure(State.Ready).OnEntry(OnEntryReady)
            .Permit(Trigger.Purchase, State.PrePurchasing)
            .Ignore(Trigger.PurchaseSuccess);
        m_sm.Configure(State.PrePurchasing).OnEntry(OnEntryPrePurchasing).OnExit(CancelTimeout)
            .Permit(Trigger.PrePurchaseSuccess, State.Purchasing)
            .Permit(Trigger.PrePurchaseError, State.Ready)
            .Permit(Trigger.PrePurchaseTimeout, State.Ready);
        m_sm.Configure(State.Purchasing).OnEntry(OnEntryPurchasing).OnExit(CancelTimeout)
            .Permit(Trigger.PurchaseSuccess, State.Ready)
            .Permit(Trigger.PurchaseError, State.Ready)
            .Permit(Trigger.PurchaseTimeout, State.Ready);
    }

    /// <summary>
    /// Stateless throws when a trigger is fired that the state does not know; this returns false
    /// instead.
    /// </summary>
    bool TryFire(Trigger trigger)
    {
        if (!m_sm.CanFire(trigger)) return false;
        m_sm.Fire(trigger);
        return true;
    }

    void OnEntryInitializing()
    {
        Log.Info("IAP initialize begin.");
        // Started before Init, so that an answer given during Init already finds a timer to
        // cancel. The default of 0 sets no limit.
        StartTimeout(GameCore.Configuration.GetFloat("IapInitializeTimeout", 0), () =>
        {
            Log.Warn("IAP initialize timeout.");
            m_sm.Fire(Trigger.InitializeTimeout);
        });
        QIap.Init();
    }

    void OnEntryReady(StateMachine<State, Trigger>.Transition transition)
    {
        // Tells listeners that the shop can be used, but not when returning from a purchase, nor
        // before the shop data has come.
        if (transition.Trigger == Trigger.InitializeSuccess && m_shopDataUpdated)
        {
            PremiumDataReady?.Invoke(true);
            if (GameUI.CurrentScreen == "Emporium") GameUI.Message(UIUtility.GetLocal("PREMIUM/INITIALIZE_SUCCESS_FROM_FAIL"));
        }
        // All ways out of a purchase lead through here, so the wait is closed in one place whether
        // it succeeded, failed or timed out.
        if (m_iapPurchasingRequestId != 0) QNetworkClient.Instance?.Monitor.EndRequest(m_iapPurchasingRequestId);
        m_iapPurchasingRequestId = 0;
        m_iapPurchasingItem = null;
    }

    void OnEntryPrePurchasing()
    {
        var package = m_iapPurchasingItem!;
        Log.Info($"IAP pre-purchase begin {package}");
        StartTimeout(GameCore.Configuration.GetFloat("IapPrePurchaseTimeout", 30),
            () => GiveUp("IAP pre-purchase timeout ", "PREMIUM/PRE_PURCHASE_TIMEOUT", Trigger.PrePurchaseTimeout));
        var waitText = UIUtility.Format(UIUtility.GetLocal("STORE/PURCHASING"), package.LocalizedName);
        // This wait covers both purchase states: it stays open through Purchasing until Ready is
        // entered.
        m_iapPurchasingRequestId = QNetworkClient.Instance!.Monitor.BeginRequest(MessageId.TEST_MSG_SIMPLE_REQ, waitText, instant: true);
        var product = package.RealProduct;
        PlayerMessage.SendPremiumShopPreBuyReq(package.packageId, package.preBuyContext, package.Store, product?.id, product?.currencyCode,
            "", package.LocalizedName);
    }

    void OnEntryPurchasing()
    {
        var package = m_iapPurchasingItem!;
        Log.Info($"IAP purchase begin {package}");
        StartTimeout(GameCore.Configuration.GetFloat("IapPurchaseTimeout", 0),
            () => GiveUp("IAP purchase timeout ", "PREMIUM/PURCHASE_TIMEOUT", Trigger.PurchaseTimeout));
        // If the payment cannot be started, the purchase ends now and does not hold the player in
        // the wait.
        if (!QIap.Buy(package.RealProduct!.id, package.Store, null)) TryFire(Trigger.PurchaseError);
    }

    void StartTimeout(float seconds, InvokerFunc onExpiry)
    {
        // Zero or less means no limit: by default the order has 30 seconds, while initializing and
        // paying have none.
        if (seconds > 0) m_timeoutInvoker = Invoker.Instance.Invoke(onExpiry, seconds);
    }

    void CancelTimeout()
    {
        if (m_timeoutInvoker is not null) Invoker.Instance.CancelInvoke(m_timeoutInvoker);
        m_timeoutInvoker = null;
    }

    void GiveUp(string warning, string textKey, Trigger timeout)
    {
        if (this == null) return;       // the game has started again meanwhile
        Log.Warn(warning + m_iapPurchasingItem);
        // The message needs the package's name, so it comes before Fire, which enters Ready and
        // clears the package.
        ShowError(UIUtility.Format(UIUtility.GetLocal(textKey), m_iapPurchasingItem?.LocalizedName));
        m_sm.Fire(timeout);
    }

    static void ShowError(string text) => GameUI.Message(text, GameUI.MessageType.Error);

    void HandleOnIapInitializeSuccess(List<QIap.Product>? products, bool developmentMode)
    {
        Log.Info("IAP initialize success.");
        if (!TryFire(Trigger.InitializeSuccess)) Log.Info($"IAP initialize success in bad state {m_sm.State}, possible already timeout.");
    }

    void HandleOnIapInitializeError(QError? error)
    {
        error ??= new();
        Log.Warn($"IAP initialize error \"{error.errorMsg}\" ({error.errorCode}).");
        if (!TryFire(Trigger.InitializeError)) Log.Info($"IAP initialize error in bad state {m_sm.State}, possible already timeout.");
    }

    void HandleOnIapPurchaseSuccess(string product, string? reciept)
    {
        Log.Info($"IAP purchase success \"{product}\".");
        var package = GetPackageOfProduct(product);
        // The package may have been bought at its ordinary or its discount price, and each has a
        // product id of its own.
        var isKnown = package?.Product?.id == product || package?.DiscountProduct?.id == product;
        if (!isKnown) TryFire(Trigger.PurchaseError);       // nothing else would end the wait
        else if (!TryFire(Trigger.PurchaseSuccess)) Log.Warn($"IAP purchase success in bad state {m_sm.State}, possible already timeout.");
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_BUYPACKAGE, new(product));
    }

    /// <summary>
    /// Ordinary products are found in the catalogue. A discount product is looked up in the
    /// discount sheet, which gives the package id; if that is null too, so is the result.
    /// </summary>
    public static ResPremiumPackage? GetPackageOfProduct(string product) =>
        GetPremiumPackageGoogle(product) ?? GetPremiumPackage(PremiumShopDiscountMgr.GetPackageIdByProductId(product));

    void HandleOnIapPurchaseError(QError? error)
    {
        error ??= new();
        // Read before PurchaseError is fired, since entering Ready clears the package and the log
        // line below still needs its id.
        var packageId = m_iapPurchasingItem?.packageId;
        if (error.errorLocalizedMsg != "") ShowError(error.errorLocalizedMsg);
        TryFire(Trigger.PurchaseError);
        var playerId = PlayerMgr.GetLocalPlayer()?.m_userId;
        Log.Warn($"IAP purchase error \"{error.errorMsg}\" ({error.errorCode}).Player Id={playerId}, Purchase Item={packageId}");
        // A player who cancels is no error to report; the case of the word does not matter.
        if (!error.errorMsg.Contains("UserCancelled", StringComparison.OrdinalIgnoreCase)) GameCore.ReportError("IAP Error " + error.errorMsg);
    }
}
