namespace Quarnel;

public static partial class BattleHistoryMgr
{
    public static void Reset() { }
}
