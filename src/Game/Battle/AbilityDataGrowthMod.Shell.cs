/*
 * Init only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class AbilityDataGrowthMod
{
    public static void Init() => Unbuilt.Note("AbilityDataGrowthMod.Init");

    public static void Reset() { }
}
