namespace Quarnel;

/// <summary>An army and its abilities on the deploy screens.</summary>
public sealed class UIArmyAbilityInfo : UIBattlePveHeroInfo
{
    public string heroId = "", detail = "";
    public bool isEnergyCost;
    public int cost;
    public bool isPlayer;
    public List<UIHeroAbilityInfo> abilitys = [];
    public UIHeroAbilityInfo? awakenAbility, synergyAbility, unitAbility, artifactAbility, troopTacticAbility;
    public bool isTower;
}
