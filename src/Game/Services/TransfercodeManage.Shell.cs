/*
 * Both handlers only pass their own name to Unbuilt.Note; the prompt's detail stays unread.
 */
namespace Quarnel;

public static partial class TransfercodeManage
{
    public static void HandleOnButtonEquipment(UIPromptInfo.CallbackDetail detail) => Unbuilt.Note("TransfercodeManage.HandleOnButtonEquipment");

    public static void HandleLoginSocial() => Unbuilt.Note("TransfercodeManage.HandleLoginSocial");
}
