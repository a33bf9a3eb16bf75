/*
 * Holds a name key and abilityCD, empty and 0 until set.
 */
namespace Quarnel;

public sealed partial class ResSpecialChallengeTier
{
    public int abilityCD;

    public string nameKey = "";
}
