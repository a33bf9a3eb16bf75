namespace Quarnel;

/// <summary>One member of a team: a hero, a troop, a spell or a structure.</summary>
public sealed class TeamHeroInfo(string heroId, bool off)
{
    public string HeroId = heroId;
    public bool activeAbilityOff = off;
}
