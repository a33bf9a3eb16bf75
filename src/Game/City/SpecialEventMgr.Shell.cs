namespace Quarnel;

public sealed partial class SpecialEventMgr
{
    public static SpecialEventMgr Instance => World.State<SpecialEventMgr>();

    public ItemDef? CurrentEventCurrencyDef => null;

    public static void Reset() { }
}
