/*
 * Sells the cash packages by scripts sent through QMirevant. Init makes or reuses one purchaser,
 * listens to the bridge's purchase events and checks whether the page is ready; if not,
 * InitializePurchasing waits for eventReady and has the bridge load the API. OnMirevantReady then
 * fills in the packages' products and reports success. The answer to BuyProduct's script returns
 * through the bridge to OnPurchaseSuccess or OnPurchaseFailure, and from there to m_results.
 */
using System.Text.Json.Nodes;

namespace Quarnel;

/// <summary>Sells packages for Tollets through the publisher's page.</summary>
public sealed class WebPurchaser : Component
{
    sealed class Shared { public WebPurchaser? s_instance; }
    static Shared S => World.State<Shared>();

    QIap.Results? m_results;

    /// <summary>
    /// Null when the setting is off, so the calls through ?. send no analytics while buying goes on
    /// as before.
    /// </summary>
    static QMirevant? Analytics => GameCore.Configuration.GetBool("LoginMirevantEnabled", true) ? QMirevant.Instance : null;

    public static WebPurchaser Init(QIap.Results results)
    {
        var purchaser = S.s_instance = S.s_instance.OrNone() ?? Node.Kept("WebPurchaser").Add<WebPurchaser>();
        Log.Warn($"WebPurchaser Init QMirevant : {QMirevant.Instance != null}");
        // Results already held mark a purchaser that has been through Init; subscribing it again
        // would report each purchase twice.
        if (QMirevant.Instance is { } bridge && purchaser.m_results is null)
        {
            bridge.onPurchaseSuccess += purchaser.OnPurchaseSuccess;
            bridge.onPurchaseFailure += purchaser.OnPurchaseFailure;
        }
        // Must be set before CheckInitialized, which reports through it at once when the page is
        // ready.
        purchaser.m_results = results;
        purchaser.CheckInitialized();
        return purchaser;
    }

    public static bool IsInitialized() => QMirevant.Instance is { isReady: true };

    public void CheckInitialized()
    {
        if (IsInitialized()) m_results?.OnInitializeSuccess?.Invoke(null, developmentMode: false);
        else InitializePurchasing();
    }

    public static void BuyProduct(string product)
    {
        // User 7 buying "gem1" in language "en" gives the one text "7|gem1|en", quoted as a script
        // literal.
        var item = QMirevant.Quote($"{QNetworkClient.Instance?.UserId}|{product}|{Locale.LanguageCode}");
        var id = QMirevant.Quote(product);
        // Needs a bridge, so callers have to check CanMakePurchases first. The script adds the
        // product to the result because OnPurchaseSuccess reads it from there. With two dollar
        // signs, single braces belong to the script and double ones are filled in.
        QMirevant.Instance!.Evaluate($$"""
            mirevant.mtx.purchaseItemsRemote([{{item}}], function (result) {
                var game = mirevantEngineSupport.getEngineObject();
                if (result.success) {
                    result.product = {{id}};
                    game.SendMessage("Mirevant", "OnPurchaseSuccess", JSON.stringify(result));
                } else {
                    game.SendMessage("Mirevant", "OnPurchaseFailure", {{id}});
                }
            });
            """);
        Analytics?.AnalyticsStartPurchase(product);
    }

    protected override void OnFirstFrame() => InitializePurchasing();

    void InitializePurchasing()
    {
        if (QMirevant.Instance is not { } bridge)
        {
            Log.Warn("The publisher's page cannot be reached: there is no object \"Mirevant\".");
            m_results?.OnInitializeError?.Invoke(null);
        }
        else if (bridge.isReady) OnMirevantReady();
        else
        {
            bridge.eventReady += OnMirevantReady;
            bridge.Init();
        }
    }

    void OnMirevantReady()
    {
        var packages = PremiumShopMgr.GetPremiumPackageListWebgl();
        if (packages.Count == 0) return;
        foreach (var package in packages.Where(static package => package.IsCash))
        {
            // Tollets are counted whole, so the number is used as it is, unlike the hundredths of
            // the standalone store.
            var price = UIUtility.Format("{0} Tollets", package.PriceTollet);
            package.Update(QIap.Product.For(package, package.webglProductId, package.PriceTollet, price, "TOLT"), "webgl");
        }
        m_results?.OnInitializeSuccess?.Invoke(null, developmentMode: true);
    }

    void OnPurchaseSuccess(string result)
    {
        Log.Warn("Purchas product success : " + result);
        // {"success":true,"product":"gem1"} gives "gem1"; an answer without that member gives an
        // empty id.
        var product = JsonNode.Parse(result)?["product"]?.ToString() ?? "";
        m_results?.OnPurchaseSuccess?.Invoke(product, null);
        Analytics?.AnalyticsPurchaseResult("SUCCESS", product);
    }

    void OnPurchaseFailure(string product)
    {
        Log.Warn($"Purchase filed, Product: '{product}'");
        // The page sends no reason, only the product, so handlers must accept a null error.
        m_results?.OnPurchaseError?.Invoke(null);
        Analytics?.AnalyticsPurchaseResult("FAIL", product);
    }
}
