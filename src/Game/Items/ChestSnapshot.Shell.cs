/*
 * Shares one instance through World state; triggering only makes a note, and Reset is empty.
 */
namespace Quarnel;

public sealed partial class ChestSnapshot
{
    public static ChestSnapshot Instance => World.State<ChestSnapshot>();

    public void TriggerChestOpenOverTime() => Unbuilt.Note("ChestSnapshot.TriggerChestOpenOverTime");

    public static void Reset() { }
}
