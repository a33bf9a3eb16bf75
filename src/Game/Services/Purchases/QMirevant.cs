/*
 * Links the game with the web page around it. Evaluate runs scripts in the page, and the page
 * answers with SendMessage to the node "Mirevant", naming one of the public methods at the end of
 * the class. After Create, Init asks the page to load its API; OnMirevantAPILoaded then stores the
 * user, sets isReady and raises eventReady. Later logins come through OnMirevantUserInfo, while
 * item-list and purchase answers are only passed on as events. Node and method names stand as text
 * inside the scripts, so renaming one means changing both sides.
 */
using System.Text.Json;

namespace Quarnel;

/// <summary>The web page that the game runs in.</summary>
public interface IPublisherPage
{
    void Evaluate(string script);
}

/// <summary>The bridge to the publisher's page. The game calls it by scripts; it answers by messages to this node.</summary>
public sealed class QMirevant : Component
{
    sealed class Shared { public QMirevant? s_instance; }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// The members of a script object without its braces, so that a caller can append more before
    /// closing it. The blank at the end keeps the last quote apart from the raw string's delimiter.
    /// </summary>
    const string OFFER = """type: "my_type", discount_percent: 0, context_of_offer: "Storefront" """;

    IPublisherPage? m_page;

    public event Action? eventReady, eventLoginComplete, onItemListRequestFailure;
    public event Action<string>? onItemListRequestSuccess, onPurchaseSuccess, onPurchaseFailure;

    /// <summary>None outside the publisher's page.</summary>
    public static QMirevant? Instance => S.s_instance.OrNone();

    public int userId { get; private set; } = -1;
    public string userName { get; private set; } = "";
    public string gameAuthToken { get; private set; } = "";
    public bool isReady { get; private set; }
    /// <summary>
    /// Both the -1 held before any login and a 0 sent by the page count as a guest.
    /// </summary>
    public bool isGuest => userId < 1;

    /// <summary>For the host that has such a page.</summary>
    public static QMirevant Create(IPublisherPage page)
    {
        // The name is the address that the page's scripts give to SendMessage.
        S.s_instance = Node.Kept("Mirevant").Add<QMirevant>();
        S.s_instance.m_page = page;
        return S.s_instance;
    }

    /// <summary>
    /// Only subscribes: the callback runs when OnMirevantAPILoaded next raises eventReady, and is
    /// dropped when there is no Instance.
    /// </summary>
    public static void WhenReady(Action callback) => Instance?.eventReady += callback;

    /// <summary>A text as a literal that nothing in it can end.</summary>
    public static string Quote(string text) => $"\"{JsonEncodedText.Encode(text)}\"";

    public void Evaluate(string script) => m_page?.Evaluate(script);

    /// <summary>
    /// The typeof test lets the script end quietly in a page without mirevantEngineSupport; no
    /// answer follows then, and isReady stays false.
    /// </summary>
    public void Init() =>
        Evaluate("""if (typeof mirevantEngineSupport !== "undefined") mirevantEngineSupport.initAPI("Mirevant", "OnMirevantAPILoaded");""");

    public void SumitStatValue()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        SubmitPlayerLevelValue(0, 0);
        SubmitHeroCountValue(null);
        // Removing before adding keeps a repeated call from subscribing twice, which would send
        // each change twice. Removing a handler that is not there does no harm.
        player.OnPlayerLevelChanged -= SubmitPlayerLevelValue;
        player.OnPlayerLevelChanged += SubmitPlayerLevelValue;
        player.HeroMgr.onUnlockedHeroAdd -= SubmitHeroCountValue;
        player.HeroMgr.onUnlockedHeroAdd += SubmitHeroCountValue;
    }

    /// <summary>
    /// The parameters only fit the event's signature. The level is read from PlayerMgr, which is
    /// why SumitStatValue can pass zeros.
    /// </summary>
    public void SubmitPlayerLevelValue(int from, int to) => Submit("PlayerLevel", PlayerMgr.LocalPlayerLevel);

    public void SubmitHeroCountValue(Hero? hero) => Submit("HeroCount", HeroMgr.GetAllUnit(UnitClass.HERO)?.Count ?? 0);

    public void AnalyticsStartPurchase(string product) => Evaluate($"mirevant.analytics.startPurchase({Quote(product)}, {{ {OFFER}}});");

    public void AnalyticsPurchaseResult(string result, string product)
    {
        // Any result but "SUCCESS" sends an empty object: "FAIL" with product "gem1" becomes
        // finishPurchase("FAIL", "gem1", {}).
        var data = result == "SUCCESS" ? OFFER + ", hard_currency_change: 50, soft_currency_change: 0, resources_change: null" : "";
        Evaluate($"mirevant.analytics.finishPurchase({Quote(result)}, {Quote(product)}, {{{data}}});");
    }

    public void ShowLoginBox() =>
        Evaluate("""CheckUserLogin(function (method, text) { mirevantEngineSupport.getEngineObject().SendMessage("Mirevant", method, text); });""");

    /// <summary>
    /// True means that binding has been started, not that it worked; the result comes later to
    /// OnBindAccountResult. An account id already in the settings stops it.
    /// </summary>
    public bool BindMirevantAcount()
    {
        if (!isReady || isGuest || Settings.Text("MirevantAcount_ID") != "") return false;
        Log.Info($"Bind Mirevant Acount \"{userName}\"({userId})");
        Bind();
        return true;
    }

    public static void OnBindAccountResult(bool success)
    {
        Log.Info($"Mirevant bind account success={success}");
        if (success) GameUI.Message("Mirevant account bound.", GameUI.MessageType.Success);
        else GameUI.Message("Mirevant account not bound.", GameUI.MessageType.Error);
    }

    public static void HandleOnPromoAwards(string eventName, string eventJson)
    {
        if (eventName != GameCore.Configuration.Get("PromoAwardEventKey", "PROMO_AWARD")) return;
        Log.Info("Promo Award Get, json content is " + eventJson);
        // The marker is cut out before sending: "mire_promo_award X7" goes to the server as "X7".
        if (eventJson != "") PlayerMessage.SendPromoAwardReq(eventJson.Replace("mire_promo_award", "").Trim());
    }

    static void Bind() => QAccount.BindAccount(QAccount.Type.Mirevant, OnBindAccountResult, choosen: false);

    void Submit(string statistic, int value) => Evaluate($"SumitStatValue({Quote(statistic)}, {value});");

    bool ReadUserInfo(string userInfo)
    {
        // "42|hero|abc" gives id 42, name "hero" and token "abc"; further parts are ignored.
        // "42|hero" and "x|hero|abc" are refused before anything is stored, so the previous user
        // stays.
        if (userInfo.Split('|') is not [var id, var name, var token, ..] || !int.TryParse(id, out var number))
        {
            Log.Error("The publisher's page has sent user information that is not \"id|name|token\".");
            return false;
        }
        userId = number;
        userName = name;
        gameAuthToken = token;
        eventLoginComplete?.Invoke();
        return true;
    }

    // What the page sends.

    public void OnMirevantAPILoaded(string userInfo)
    {
        if (!ReadUserInfo(userInfo)) return;
        Evaluate("""
            mirevant.services.addEventListener("login", function () {
                var user = mirevant.services;
                var info = [user.getUserId(), user.getUsername(), user.getGameAuthToken()].join("|");
                mirevantEngineSupport.getEngineObject().SendMessage("Mirevant", "OnMirevantUserInfo", info);
            });
            """);
        // Set before eventReady so that its handlers already find isReady true. On the first load
        // eventLoginComplete has been raised earlier, in ReadUserInfo, while isReady was still
        // false.
        isReady = true;
        eventReady?.Invoke();
    }

    public void OnMirevantUserInfo(string userInfo)
    {
        // A login during play also binds the account; the first load only stores the user.
        if (ReadUserInfo(userInfo) && !isGuest) Bind();
    }

    public void OnItemListRequestSuccess(string itemsData) => onItemListRequestSuccess?.Invoke(itemsData);

    public void OnItemListRequestFailure() => onItemListRequestFailure?.Invoke();

    public void OnPurchaseSuccess(string result) => onPurchaseSuccess?.Invoke(result);

    public void OnPurchaseFailure(string product) => onPurchaseFailure?.Invoke(product);
}
