namespace Quarnel;

public static partial class DungeonMessage
{
    public static void Reset() { }
}
