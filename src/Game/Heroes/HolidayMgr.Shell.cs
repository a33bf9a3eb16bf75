namespace Quarnel;

public static partial class HolidayMgr
{
    public static void Reset() { }
}
