/*
 * Answers null for every boss name; Reset changes nothing.
 */
namespace Quarnel;

public static partial class MgrResEventBoss
{
    public static void Reset() { }

    public static ResEventBossInfo? GetInfo(string name) => null;
}
