/*
 * Offers no instance, reports no login and ignores readiness.
 */
namespace Quarnel;

public sealed partial class ClientControl : Component
{
    public static ClientControl? Instance => null;

    public bool IsLogin => false;

    public void OnGameCoreReady() { }
}
