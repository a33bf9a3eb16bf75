namespace Quarnel;

public static partial class RealmMgr
{
    public static void Reset() { }
}
