/*
 * Init only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class AbilityDataPayload
{
    public static void Init() => Unbuilt.Note("AbilityDataPayload.Init");

    public static void Reset() { }
}
