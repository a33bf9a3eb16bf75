/*
 * Passes its own name to Unbuilt.Note without reading the notification.
 */
namespace Quarnel;

public static partial class DungeonMessage
{
    public static void HandleDungeonNty(MsgDungeonNty? rsp) => Unbuilt.Note("DungeonMessage.HandleDungeonNty");

    public static void Reset() { }
}
