/*
 * Takes item updates and chest answers and only passes a method name to Unbuilt.Note.
 */
namespace Quarnel;

public static partial class ItemMessage
{
    public static void HandleItemUpdate(MsgItemUpdate? rsp) => Unbuilt.Note("ItemMessage.HandleItemUpdate");

    public static void HandleChestOpen(MsgOpenChestRsp? rsp) => Unbuilt.Note("ItemMessage.HandleChestOpen");
}
