namespace Quarnel;

public sealed partial class SpecialEventMgr
{
    public static SpecialEventMgr Instance => World.State<SpecialEventMgr>();

    public ItemDef? CurrentEventCurrencyDef => null;

    public void HandleOnUpdateSpecialEventRsp(MsgSpecialEventRsp? rsp) => Unbuilt.Note("SpecialEventMgr.HandleOnUpdateSpecialEventRsp");

    public static void Reset() { }
}
