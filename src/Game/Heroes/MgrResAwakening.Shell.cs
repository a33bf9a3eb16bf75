namespace Quarnel;

public static partial class MgrResAwakening
{
    public static ResAwakening? GetAwakeningRes(string awakeningId) => null;

    public static ResAwakening? GetAwakeningResFromScrollId(string scrollId) => null;
}
