/*
 * Answers every lookup with an empty list and keeps nothing to reset.
 */
namespace Quarnel;

public sealed partial class Encounters
{
    public static Encounters Instance => World.State<Encounters>();

    public static IReadOnlyList<EncounterInfo> GetEncounterData(string encounterId) => [];

    public static void Reset() { }
}
