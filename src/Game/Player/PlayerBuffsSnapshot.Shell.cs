/*
 * Takes its shared instance from World.State, and its Launch only leaves a note.
 */
namespace Quarnel;

public sealed partial class PlayerBuffsSnapshot
{
    public static PlayerBuffsSnapshot Instance => World.State<PlayerBuffsSnapshot>();

    public void Launch() => Unbuilt.Note("PlayerBuffsSnapshot.Launch");
}
