/*
 * Passes what the player does to the install tracker. The constructor starts the tracker, SetInfo
 * names the player and sends a single marketing event, and TrackEvent turns two of the game's
 * events into the tracker's own and ignores the others.
 */
namespace Quarnel;

/// <summary>Tells the service that knows where players come from what they do here.</summary>
public sealed class AppsFlyerBiServiceProvider : QBi.ServiceProvider
{
    const string KEY_APPSFLYER_INSTALL_EVENT = "marketing_event_sended";

    /// <summary>
    /// Outlives a restart of the game, so that a provider built afterwards does not start the
    /// tracker a second time.
    /// </summary>
    sealed class Shared : IOutlivesRestart { public bool s_initialized; }

    public AppsFlyerBiServiceProvider(string key, bool isDebug, string appleAppId)
    {
        if (World.State<Shared>().s_initialized) return;
        World.State<Shared>().s_initialized = true;
        Service.Start(key, isDebug, App.Identifier);
    }

    static IInstallTracker Service => OutsideServices.Installs;

    /// <summary>The session stays between the game and its server: whoever has it plays as this player.</summary>
    public void SetInfo(string puid)
    {
        Service.SetCustomer(puid);
        // The player is named at each call, but the event goes out once as long as the settings
        // keep this mark. It is set after Track, so an exception there leaves the event to be
        // tried again.
        if (Settings.Has(KEY_APPSFLYER_INSTALL_EVENT)) return;
        Service.Track("af_marketing", new() { ["uid"] = QNetworkClient.Instance?.UserId ?? "" });
        Settings.Set(KEY_APPSFLYER_INSTALL_EVENT, 1);
        Settings.Save();
    }

    public void TrackEvent(string eventName, Dictionary<string, string> eventValues)
    {
        if (eventName == "player_level") TrackLevelAchieved(eventValues);
        if (eventName == "purchase") TrackPurchase(eventValues);
    }

    public void TutorialComplete() => Guard.Call(static () => Service.Track("af_tutorial_completion", []));

    static void TrackLevelAchieved(Dictionary<string, string> eventValues) => Service.Track("af_level_achieved", new() { ["af_level"] = eventValues["level"] });

    /// <summary>
    /// The six values must all be present: a missing key throws before anything is sent.
    /// </summary>
    static void TrackPurchase(Dictionary<string, string> eventValues) => Service.Track("af_purchase", new()
    {
        ["af_revenue"] = eventValues["revenue"],
        ["af_content_id"] = eventValues["product_id"],
        ["af_quantity"] = eventValues["quantity"],
        ["af_currency"] = eventValues["currency"],
        ["af_order_id"] = eventValues["order_id"],
        ["af_price"] = eventValues["price"],
    });
}
