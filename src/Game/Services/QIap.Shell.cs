/*
 * Takes store calls without selling anything: Register and Reset are empty, and the other methods
 * only leave a note, so no outcome follows.
 */
namespace Quarnel;

public static partial class QIap
{
    public abstract class ServiceProvider;

    public static void Register(ServiceProvider service) { }

    public static void Init() => Unbuilt.Note("QIap.Init");

    public static void Reset() { }

    public static void RestorePurchase() => Unbuilt.Note("QIap.RestorePurchase");

    public static void UpdatePlayerCurrencyCode(string isoCurrencyCode, string context) => Unbuilt.Note("QIap.UpdatePlayerCurrencyCode");
}
