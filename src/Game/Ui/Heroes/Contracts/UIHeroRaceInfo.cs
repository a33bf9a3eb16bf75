namespace Quarnel;

public sealed class UIHeroRaceInfo
{
    public string id = "", name = "", desc = "", icon = "";
    public UIHeroAbilityInfo? abilityInfo;  // what units of one race give each other
}
