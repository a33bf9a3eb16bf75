/*
 * Stores nothing: both Init methods only leave a note, and Reset has no effect.
 */
namespace Quarnel;

public static partial class PrivateChatHistory
{
    public static void Init(string puid, string userId) => Unbuilt.Note("PrivateChatHistory.Init");

    public static void InitFriend() => Unbuilt.Note("PrivateChatHistory.InitFriend");

    public static void Reset() { }
}
