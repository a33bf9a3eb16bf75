/*
 * Init only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class AbilityDataSounds
{
    public static void Init() => Unbuilt.Note("AbilityDataSounds.Init");

    public static void Reset() { }
}
