/*
 * Init only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class AbilityDataPayloadSoundPack
{
    public static void Init() => Unbuilt.Note("AbilityDataPayloadSoundPack.Init");

    public static void Reset() { }
}
