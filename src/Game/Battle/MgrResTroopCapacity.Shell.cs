/*
 * Accepts a level and a reset without effect; LoadRes only leaves a note.
 */
namespace Quarnel;

public static partial class MgrResTroopCapacity
{
    public static int TroopCapLevel { set { } }

    public static void Reset() { }

    public static void LoadRes() => Unbuilt.Note("MgrResTroopCapacity.LoadRes");
}
