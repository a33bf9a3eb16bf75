/*
 * Takes the server's rune messages without reading them: each handler only notes its own name
 * through Unbuilt, so null is accepted, and neither the bag nor a hero is touched here.
 */
namespace Quarnel;

public static partial class RuneMessage
{
    public static void HandleRunePowerUp(MsgRunePowerUpRsp? rsp) => Unbuilt.Note("RuneMessage.HandleRunePowerUp");

    public static void HandleRuneUpdate(MsgRuneUpdate? rsp) => Unbuilt.Note("RuneMessage.HandleRuneUpdate");

    public static void HandleRuneCostUpdate(MsgRuneUpdate? rsp) => Unbuilt.Note("RuneMessage.HandleRuneCostUpdate");

    public static void HandleRuneSoulBindRsp(MsgRuneSoulBindRsp? rsp) => Unbuilt.Note("RuneMessage.HandleRuneSoulBindRsp");

    public static void HandleRuneSoulUnbindRsp(MsgRuneSoulUnbindRsp? rsp) => Unbuilt.Note("RuneMessage.HandleRuneSoulUnbindRsp");
}
