namespace Quarnel;

public static partial class DailyBuffMgr
{
    public static void Reset() { }
}
