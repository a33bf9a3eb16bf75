/*
 * Adds words that open places, act on manor buildings, and try out orders and the web shop. Words
 * that need an enum value go through Name, which parses the text or lists the choices. The web
 * words share one bridge from OpenPage, which is created with TestPublisherPage behind it if none
 * exists. That page answers the bridge's scripts by calling back into it at once.
 */
namespace Quarnel;

/// <summary>Words for what no place of the game leads to.</summary>
public sealed partial class DebugConsoleMgr
{
    void InitDoorCommands()
    {
        var commands = m_clientCmdDict;
        commands["open"] = static text => Name<ContextNodeType>("", text, Open);
        commands["events"] = static _ => GameEventMgr.Instance.Follow();
        commands["build"] = static text => OnBuilding(text, static type => ManorMessage.SendManorBuildReq(type, 2));
        commands["finish"] = static text => OnBuilding(text, static type => ManorMessage.SendManorBuildCompleteReq(type, 0));
        commands["giveup"] = static text => OnBuilding(text, ManorMessage.SendManorBuildCancelReq);
        commands["gather"] = static text => OnBuilding(text, static type => ManorMessage.SendManorGatherReq([type]));
        commands["confirmorder"] = static _ => PlayerMessage.SendIapConfirmPendingOrderReq("");
        commands["cancelorder"] = static text => PlayerMessage.SendIapCancelOrderReq("", text ?? "");
        commands["currency"] = static _ => PlayerMessage.SendIapUpdatePlayerCurrencyCodeReq("");
        commands["amazon"] = static text => AppendText(AmazonUser.CreateFromJSON(text ?? "") is { } user ? $"{user.userName} <{user.email}>" : "Nobody.");
        commands["history"] = _ => Node.GetOrAdd<DebugManorUI>().Ask();
        commands["webstore"] = static _ => OpenWebStore();
        commands["weblogin"] = static _ => OpenPage().ShowLoginBox();
        commands["webaward"] = static text => QMirevant.HandleOnPromoAwards(GameCore.Configuration.Get("PromoAwardEventKey", "PROMO_AWARD"), text ?? "");
    }

    static void Open(ContextNodeType place)
    {
        // The console is closed first, so it doesn't stay over the place that is opened.
        GameUI.CloseDialog("Console");
        ClientContext.Instance.SwitchIn(place);
    }

    static void OnBuilding(string? text, Action<BuildingType> ask) => Name("BUILDING_", text, ask);

    static void Name<T>(string prefix, string? text, Action<T> use) where T : struct, Enum
    {
        // For buildings, "farm" is tried as "BUILDING_farm" in any letter case. Missing text fails
        // to parse and brings up the list. With an empty prefix, TryParse also takes digits as a
        // value.
        if (Enum.TryParse<T>(prefix + text, ignoreCase: true, out var value)) use(value);
        else AppendText("One of " + string.Join(", ", Enum.GetNames<T>().Select(name => name[prefix.Length..])));
    }

    static void OpenWebStore()
    {
        OpenPage().SumitStatValue();
        // The provider is registered before Init, so that the shop starts with it in place.
        QIap.Register(new WebIapServiceProvider());
        QIap.Init();
    }

    static QMirevant OpenPage()
    {
        // An open bridge is reused, whatever page it was created with.
        if (QMirevant.Instance is { } open) return open;
        var bridge = QMirevant.Create(new TestPublisherPage());
        bridge.Node.SetParent(GameCore.Instance!.Node, keepWorld: false);       // a real page outlives the game
        bridge.Init();
        return bridge;
    }
}

/// <summary>Stands in for the publisher's page: it knows a guest until he logs in, and sells him whatever he asks for.</summary>
sealed class TestPublisherPage : IPublisherPage
{
    const string PRODUCT = "result.product = ";

    public void Evaluate(string script)
    {
        Log.Info("The page is to run: " + script);
        if (QMirevant.Instance is not { } bridge) return;
        if (script.Contains("initAPI", StringComparison.Ordinal)) bridge.OnMirevantAPILoaded("0|Guest|");
        if (script.StartsWith("CheckUserLogin", StringComparison.Ordinal)) bridge.OnMirevantUserInfo("7|Ada|token");
        // A miss gives -1, which leaves start one below the marker's length: 16 against 17. A hit
        // at index 0 gives 17 and passes.
        var start = script.IndexOf(PRODUCT, StringComparison.Ordinal) + PRODUCT.Length;
        if (start < PRODUCT.Length) return;
        // Copies the JSON between the marker and the next ";\n", which must be there. A product of
        // {"id":1} is sent back as {"product":{"id":1}}.
        bridge.OnPurchaseSuccess($$"""{"product":{{script[start..script.IndexOf(";\n", start, StringComparison.Ordinal)]}}}""");
    }
}
