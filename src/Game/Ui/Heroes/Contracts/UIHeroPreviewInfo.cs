namespace Quarnel;

/// <summary>A unit or artifact to look at, owned or not.</summary>
public sealed class UIHeroPreviewInfo
{
    public string id = "", name = "";
    public Element element;
    public string model = "", roleIcon = "", story = "", profession = "", description = "";
    public int star;
    public string iconRarity = "", iconRace = "";
    public List<UIHeroAbilityInfo> abilities = [];
    public bool useTroop;
    public List<UITroopAbilityInfo> troopAbilities = [];
    public string troopRestrain = "", title = "HERO/PREVIEW";
    public UnitClass unitClass = UnitClass.HERO;
    public UnitType unitType;
}

public sealed class UITroopAbilityInfo
{
    public string troopAbilityName = "", troopAbility = "", troopNamePrefix = "";
}

public sealed class UIHeroPreviewAbilityInfo
{
    public string displayName = "", icon = "";
}
