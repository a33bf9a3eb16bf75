/*
 * Takes requests to change the battle's speed without changing it; RequestSpeedup leaves a note
 * with Unbuilt, the others do nothing.
 */
namespace Quarnel;

public sealed partial class CombatTimescale : Component
{
    public void RequestSpeedup(float speedupScale, bool use2XInBattle) => Unbuilt.Note("CombatTimescale.RequestSpeedup");

    public void RequestSpeedupFinish(bool finish2XInBattle) { }

    public void TvSyncOn() { }

    public void TvSyncOff() { }

    public void Reset() { }
}
