/*
 * Reports that no map treasure is triggered, with chapter 0 and no time remaining, while replies
 * go only to Unbuilt.Note.
 */
namespace Quarnel;

public sealed partial class MapTreasureMgr
{
    public static MapTreasureMgr Instance => World.State<MapTreasureMgr>();

    public void HandleMapTreasureUpdate(MsgMapTreasureRsp? rsp, bool flag) => Unbuilt.Note("MapTreasureMgr.HandleMapTreasureUpdate");

    public void HandleMapTreasureBuyRsp(MsgMapTreasureBuyRsp? rsp) => Unbuilt.Note("MapTreasureMgr.HandleMapTreasureBuyRsp");

    public static void Reset() { }

    public bool Triggered => false;

    public int TriggeredChapter => 0;

    public float RemainTime => 0;

    public string Icon => "icon_shining_chest";

    public bool IsTriggered(int chapter) => false;

    /// <summary>
    /// Handlers may be added and removed freely but aren't kept, so none is called.
    /// </summary>
    public event Action? onMapTreasureUpdated { add { } remove { } }

    public bool ShowNotification(int chapter) => false;
}
