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

    /// <summary>Shows a troop's abilities in words, in place of its signs.</summary>
    public bool useTroop;
    public List<UITroopAbilityInfo> troopAbilities = [];
    public string title = "HERO/PREVIEW";
    public UnitClass unitClass = UnitClass.HERO;
    public UnitType unitType;
}
