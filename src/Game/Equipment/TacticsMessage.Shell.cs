/*
 * Takes the server's replies about tactics but applies none of them: each handler passes its own
 * name to Unbuilt.Note, whatever the reply holds, and a null reply is accepted.
 */
namespace Quarnel;

public static partial class TacticsMessage
{
    public static void HandleSelectTacticsRsp(MsgTroopTacticsRsp? rsp) => Unbuilt.Note("TacticsMessage.HandleSelectTacticsRsp");

    public static void HandleOptimizeTacticsRsp(MsgTroopTacticsOptimizeRsp? rsp) => Unbuilt.Note("TacticsMessage.HandleOptimizeTacticsRsp");

    public static void HandleTacticPowerUpRsp(MsgTacticsPowerUpRsp? rsp) => Unbuilt.Note("TacticsMessage.HandleTacticPowerUpRsp");

    public static void HandleTacticsDataUpdate(MsgTacticsUpdate? rsp) => Unbuilt.Note("TacticsMessage.HandleTacticsDataUpdate");
}
