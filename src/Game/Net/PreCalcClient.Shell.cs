/*
 * Init only hands its name to Unbuilt.Note; Reset does nothing.
 */
namespace Quarnel;

public static partial class PreCalcClient
{
    public static void Init() => Unbuilt.Note("PreCalcClient.Init");

    public static void Reset() { }
}
