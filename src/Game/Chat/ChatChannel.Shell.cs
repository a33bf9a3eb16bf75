/*
 * Offers a Reset with an empty body, so calling it changes nothing.
 */
namespace Quarnel;

public static partial class ChatChannel
{
    public static void Reset() { }
}
