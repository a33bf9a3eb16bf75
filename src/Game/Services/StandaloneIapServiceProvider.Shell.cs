/*
 * Keeps the allowPurchase flag it is built with and shows it to callers.
 */
namespace Quarnel;

public sealed partial class StandaloneIapServiceProvider(bool allowPurchase) : QIap.ServiceProvider
{
    public bool AllowPurchase => allowPurchase;
}
