/*
 * Ties a unit's id to the switch that turns its active ability off.
 */
namespace Quarnel;

public sealed partial class TeamHeroInfo
{
    public string HeroId = "";
    public bool activeAbilityOff;

    public TeamHeroInfo(string heroId, bool off) => (HeroId, activeAbilityOff) = (heroId, off);
}
