/*
 * Init only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class AbilityDataBehavior
{
    public static void Init() => Unbuilt.Note("AbilityDataBehavior.Init");

    public static void Reset() { }
}
