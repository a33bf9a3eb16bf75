namespace Quarnel;

public static partial class MgrResEventBoss
{
    public static void Reset() { }
}
