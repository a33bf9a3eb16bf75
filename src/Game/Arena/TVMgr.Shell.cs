namespace Quarnel;

public static partial class TVMgr
{
    public static void Reset() { }
}
