namespace Quarnel;

public static partial class AwakeningMgr
{
    public static void Reset() { }
}
