/*
 * Answers any serial with a new RuneSetDef; Init only leaves a note.
 */
namespace Quarnel;

public static partial class RuneMgr
{
    public static void Init() => Unbuilt.Note("RuneMgr.Init");

    public static void Reset() { }

    public static RuneSetDef GetSetDef(int serialId) => new();
}
