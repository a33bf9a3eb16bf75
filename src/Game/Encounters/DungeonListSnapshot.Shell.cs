/*
 * Hands out the instance kept in World.State; Reset leaves it as is.
 */
namespace Quarnel;

public sealed partial class DungeonListSnapshot
{
    public static DungeonListSnapshot GetInstance() => World.State<DungeonListSnapshot>();

    public static void Reset() { }
}
