namespace Quarnel;

public static partial class TacticsSnapshot
{
    public static int GetTacticsMaxCount() => GameCore.Configuration.GetInt("TacticsMaxCount", 0);
}
