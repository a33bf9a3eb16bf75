/*
 * Reports the received user info to Unbuilt.Note without reading it.
 */
namespace Quarnel;

public static partial class GameDialogRemoteAllianceUserMenu
{
    public static void HandleOnReceiveUserInfo(MsgCombatPvpTestRsp? rsp) => Unbuilt.Note("GameDialogRemoteAllianceUserMenu.HandleOnReceiveUserInfo");
}
