namespace Quarnel;

public static partial class RuneSnapshot
{
    public static int GetRuneCountLimit() => GameCore.Configuration.GetInt("RuneBagSize", 0);
}
