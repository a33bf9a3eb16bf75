namespace Quarnel;

public sealed partial class MapTreasureMgr
{
    public static MapTreasureMgr Instance => World.State<MapTreasureMgr>();

    public void HandleMapTreasureUpdate(MsgMapTreasureRsp? rsp, bool flag) => Unbuilt.Note("MapTreasureMgr.HandleMapTreasureUpdate");

    public void HandleMapTreasureBuyRsp(MsgMapTreasureBuyRsp? rsp) => Unbuilt.Note("MapTreasureMgr.HandleMapTreasureBuyRsp");

    public static void Reset() { }
}
