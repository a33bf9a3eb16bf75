/*
 * Passes its name to Unbuilt.Note on Init; Reset does nothing.
 */
namespace Quarnel;

public static partial class GameScreenDeployNew
{
    public static void Init() => Unbuilt.Note("GameScreenDeployNew.Init");

    public static void Reset() { }
}
