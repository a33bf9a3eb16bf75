/*
 * Notes the robot's answer as unbuilt, without reading it.
 */
namespace Quarnel;

public static partial class DebugConsoleMgr
{
    public static void HandleCmdPvpRobotRsp(MsgPvpRobotRsp? rsp) => Unbuilt.Note("DebugConsoleMgr.HandleCmdPvpRobotRsp");
}
