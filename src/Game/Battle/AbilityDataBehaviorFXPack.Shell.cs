/*
 * Init only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class AbilityDataBehaviorFXPack
{
    public static void Init() => Unbuilt.Note("AbilityDataBehaviorFXPack.Init");

    public static void Reset() { }
}
