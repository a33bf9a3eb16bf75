namespace Quarnel;

public static partial class ResSyntheticalEventMgr
{
    public static void Reset() { }
}
