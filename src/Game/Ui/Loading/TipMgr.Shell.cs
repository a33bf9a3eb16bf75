/*
 * Only notes that Init was called; Reset does nothing.
 */
namespace Quarnel;

public static partial class TipMgr
{
    public static void Init() => Unbuilt.Note("TipMgr.Init");

    public static void Reset() { }
}
