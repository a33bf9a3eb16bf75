namespace Quarnel;

/// <summary>An ability of a troop in a preview, told in words.</summary>
public sealed class UITroopAbilityInfo
{
    public string troopAbilityName = "", troopAbility = "";
}
