namespace Quarnel;

public sealed partial class TeamHeroInfo
{
    public string HeroId = "";
}
