/*
 * Init only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class AbilityDataStatMod
{
    public static void Init() => Unbuilt.Note("AbilityDataStatMod.Init");

    public static void Reset() { }
}
