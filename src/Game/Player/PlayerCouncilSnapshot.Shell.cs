/*
 * Carries the player it was made for, while its hero lookups answer false or null for any id.
 */
namespace Quarnel;

public sealed partial class PlayerCouncilSnapshot(Player owner)
{
    public Player Owner => owner;

    public static bool HeroCanBeSummonedByStone(string id) => false;

    public static UIHeroCouncilInfoLocked? GetLockHeroInfo(string heroId) => null;
}
