/*
 * Holds a race's icon and ability level, and answers null for its ability.
 */
namespace Quarnel;

public sealed partial class HeroRaceInfo
{
    public string Icon = "";
    public int AbilityLevel;

    public AbilityInfo? GetAbilityInfo() => null;
}
