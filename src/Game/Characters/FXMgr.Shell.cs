namespace Quarnel;

public static partial class FXMgr
{
    public static void ClearCache() { }

    public static void Reset() { }
}
