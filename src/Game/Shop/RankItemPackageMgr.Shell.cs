/*
 * Init passes its name to Unbuilt.Note, and Reset has no effect.
 */
namespace Quarnel;

public static partial class RankItemPackageMgr
{
    public static void Init() => Unbuilt.Note("RankItemPackageMgr.Init");

    public static void Reset() { }
}
