/*
 * Passes store requests from the game to one registered provider and brings the outcomes back as
 * events. Register keeps the provider in the shared state, and Init gives it a Results record
 * whose four delegates are the Notify methods here; those raise the events. Init, Buy and
 * UpdatePlayerCurrencyCode go through Ask, which warns and gives up when no provider is set,
 * whereas RestorePurchase and UpdateStorePromotion then do nothing without a word. Register must
 * come before Init, and a listener must subscribe before the outcome it wants, because nothing is
 * replayed.
 */
namespace Quarnel;

/// <summary>The one door to whichever store sells the cash packages.</summary>
public static class QIap
{
    public delegate void InitializeSuccessDelegate(List<Product>? products, bool developmentMode);
    public delegate void InitializeErrorDelegate(QError? error);
    public delegate void PurchaseSuccessDelegate(string product, string? reciept);
    public delegate void PurchaseErrorDelegate(QError? error);

    public enum Type { Unknown = -1, Gindrel, Webgl, Engine, Standalone, Steam }

    public sealed class Product
    {
        public string id = "";
        public int price;       // in the smallest unit that the store counts
        public string formattedPrice = "", currencyCode = "", title = "", description = "";

        /// <summary>
        /// The id and price are passed beside the package because one package can be sold under
        /// several ids: the standalone store also builds a product with "discount_" before the
        /// packageId.
        /// </summary>
        public static Product For(ResPremiumPackage package, string id, int price, string formattedPrice, string currencyCode) => new()
        {
            id = id, price = price, formattedPrice = formattedPrice, currencyCode = currencyCode,
            title = UIUtility.GetLocal(package.name), description = UIUtility.GetLocal(package.desc),
        };
    }

    /// <summary>Where a provider reports to.</summary>
    public sealed record Results(InitializeSuccessDelegate? OnInitializeSuccess, InitializeErrorDelegate? OnInitializeError,
        PurchaseSuccessDelegate? OnPurchaseSuccess, PurchaseErrorDelegate? OnPurchaseError);

    public interface ServiceProvider
    {
        /// <summary>
        /// A provider has to keep the results, since purchases report through them long after Init
        /// has returned.
        /// </summary>
        void Init(Results results);
        void Buy(string product, string? throughCargo, object? data);
        bool CanMakePurchases { get; }
        /// <summary>
        /// The empty default bodies let a provider leave out what its store does not support; the
        /// caller is not told the difference.
        /// </summary>
        void RestorePurchase() { }
        void UpdateStorePromotion() { }
        Type PurchaseType { get; }
        void UpdatePlayerCurrencyCode(string isoCurrencyCode, string context) { }
    }

    sealed class Shared
    {
        public InitializeSuccessDelegate? OnInitializeSuccess;
        public InitializeErrorDelegate? OnInitializeError;
        public PurchaseSuccessDelegate? OnPurchaseSuccess;
        public PurchaseErrorDelegate? OnPurchaseError;
        public ServiceProvider? s_service;
    }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// The handlers are stored in the shared state and not in a static field, so a subscription
    /// lasts as long as that state does.
    /// </summary>
    public static event InitializeSuccessDelegate? OnInitializeSuccess { add => S.OnInitializeSuccess += value; remove => S.OnInitializeSuccess -= value; }
    public static event InitializeErrorDelegate? OnInitializeError { add => S.OnInitializeError += value; remove => S.OnInitializeError -= value; }
    public static event PurchaseSuccessDelegate? OnPurchaseSuccess { add => S.OnPurchaseSuccess += value; remove => S.OnPurchaseSuccess -= value; }
    public static event PurchaseErrorDelegate? OnPurchaseError { add => S.OnPurchaseError += value; remove => S.OnPurchaseError -= value; }

    public static ServiceProvider? service => S.s_service;

    public static bool CanMakePurchases => service?.CanMakePurchases ?? false;

    /// <summary>
    /// A null leaves the earlier provider in place. A second provider replaces the first, but is
    /// not started until Init is called again.
    /// </summary>
    public static void Register(ServiceProvider? service)
    {
        if (service is null) Log.Warn("IapServiceProvider can not be null.");
        else S.s_service = service;
    }

    public static void Init() =>
        Ask(static provider => provider.Init(new(NotifyInitializeSuccess, NotifyInitializeError, NotifyPurchaseSuccess, NotifyPurchaseError)));

    /// <summary>True when the provider has taken the request. The outcome comes later.</summary>
    public static bool Buy(string product, string? throughCargo, object? data) => Ask(provider => provider.Buy(product, throughCargo, data));

    public static void RestorePurchase() => service?.RestorePurchase();

    public static void UpdateStorePromotion() => service?.UpdateStorePromotion();

    /// <summary>
    /// True says that a provider was set and did not throw; one that keeps the interface's empty
    /// body gives true as well.
    /// </summary>
    public static bool UpdatePlayerCurrencyCode(string isoCurrencyCode, string context) =>
        Ask(provider => provider.UpdatePlayerCurrencyCode(isoCurrencyCode, context));

    /// <summary>
    /// One guarded call covers the whole list of handlers, so a handler that throws keeps those
    /// subscribed after it from being called.
    /// </summary>
    public static void NotifyInitializeSuccess(List<Product>? products, bool developmentMode) =>
        Guard.Call(() => S.OnInitializeSuccess?.Invoke(products, developmentMode));

    public static void NotifyInitializeError(QError? error) => Guard.Call(() => S.OnInitializeError?.Invoke(error));

    public static void NotifyPurchaseSuccess(string product, string? reciept) => Guard.Call(() => S.OnPurchaseSuccess?.Invoke(product, reciept));

    public static void NotifyPurchaseError(QError? error) => Guard.Call(() => S.OnPurchaseError?.Invoke(error));

    static bool Ask(Action<ServiceProvider> request)
    {
        if (service is not { } provider)
        {
            Log.Warn("IapServiceProvider is not set.");
            return false;
        }
        // Set to true only after the request has returned, so a request that throws does not count
        // as taken.
        var isTaken = false;
        Guard.Call(() =>
        {
            request(provider);
            isTaken = true;
        });
        return isTaken;
    }
}
