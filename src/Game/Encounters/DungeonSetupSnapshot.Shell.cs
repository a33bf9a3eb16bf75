namespace Quarnel;

public static partial class DungeonSetupSnapshot
{
    public static void Reset() { }
}
