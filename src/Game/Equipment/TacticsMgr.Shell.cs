/*
 * Passes Init to Unbuilt.Note and answers each set lookup with a new definition.
 */
namespace Quarnel;

public static partial class TacticsMgr
{
    public static void Init() => Unbuilt.Note("TacticsMgr.Init");

    public static TacticsSetDef GetSetDef(int serialId) => new();
}
