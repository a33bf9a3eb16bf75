/*
 * Answers null for every dungeon id, and Reset changes nothing.
 */
namespace Quarnel;

public static partial class DungeonSetupSnapshot
{
    public static void Reset() { }

    public static object? GetInstance(string defId) => null;
}
