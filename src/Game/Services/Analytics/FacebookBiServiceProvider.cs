/*
 * Passes levels, purchases and the end of the tutorial to Facebook. The constructor and each
 * return to the foreground run InitFB, which gets the service ready or reports the game as active.
 * TrackEvent ignores names other than its two.
 */
using System.Globalization;

namespace Quarnel;

public sealed class FacebookBiServiceProvider : QBi.ServiceProvider
{
    public FacebookBiServiceProvider() => InitFB();

    static IFacebook Service => OutsideServices.Facebook;

    public static void InitFB()
    {
        // Activation needs an initialised service, so the first time it is handed over as the
        // callback of Init.
        if (Service.IsInitialized) Service.ActivateApp();
        else Service.Init(Service.ActivateApp, null);
    }

    public static void OnApplicationForeground() => InitFB();

    public void SetInfo(string puid) { }

    public void TrackEvent(string eventName, Dictionary<string, string> eventValues)
    {
        if (eventName == "player_level") TrackLevelAchieved(eventValues);
        if (eventName == "purchase") TrackPurchase(eventValues);
    }

    public void TutorialComplete() => Service.LogEvent("fb_mobile_tutorial_completion", []);

    static void TrackLevelAchieved(Dictionary<string, string> eventValues) =>
        Service.LogEvent("fb_mobile_level_achieved", new() { ["fb_level"] = eventValues["level"] });

    static void TrackPurchase(Dictionary<string, string> eventValues)
    {
        // Purchases stay unreported unless the configuration switches them on.
        if (!GameCore.Configuration.GetBool("EnableFacebookPurchaseBI", false)) return;
        // Read independently of the device's language, so "4.99" stays 4.99 where a comma is
        // usual. Text that is no number throws.
        Service.LogPurchase(float.Parse(eventValues["price"], CultureInfo.InvariantCulture), eventValues["currency"], new()
        {
            ["revenue"] = eventValues["revenue"],
            ["content_id"] = eventValues["product_id"],
            ["quantity"] = eventValues["quantity"],
            ["order_id"] = eventValues["order_id"],
        });
    }
}
