/*
 * Passes its name to Unbuilt.Note on Init; Reset does nothing.
 */
namespace Quarnel;

public static partial class GameScreenCombatNew
{
    public static void Init() => Unbuilt.Note("GameScreenCombatNew.Init");

    public static void Reset() { }
}
