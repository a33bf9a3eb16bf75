namespace Quarnel;

public static partial class ContinuousPurchaseDetailMgr
{
    public static void Reset() { }
}
