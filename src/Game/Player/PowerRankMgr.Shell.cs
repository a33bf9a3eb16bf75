/*
 * Hands out the manager that World.State holds. GetColor gives back defaultColor whatever the
 * rank.
 */
namespace Quarnel;

public sealed partial class PowerRankMgr
{
    public static PowerRankMgr Instance => World.State<PowerRankMgr>();

    public void HandleLeaderBorardRsp(MsgPlayerRankRsp? rsp) => Unbuilt.Note("PowerRankMgr.HandleLeaderBorardRsp");

    public static Vector4 GetColor(int rank, Vector4 defaultColor)
    {
        Unbuilt.Note("PowerRankMgr.GetColor");
        return defaultColor;
    }
}
