/*
 * Accepts pings and does nothing with them.
 */
namespace Quarnel;

public sealed partial class IdleDetector : Component
{
    public static void Ping() { }
}
