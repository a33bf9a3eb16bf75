/*
 * Keeps the three values it is constructed with and joins them, separated by spaces, as its text.
 */
namespace Quarnel;

public sealed partial class AppsFlyerBiServiceProvider(string key, bool isDebug, string appleAppId) : QBi.ServiceProvider
{
    public override string ToString() => $"{key} {isDebug} {appleAppId}";
}
