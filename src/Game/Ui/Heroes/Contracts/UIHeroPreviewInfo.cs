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
    public string title = "HERO/PREVIEW";
    public UnitClass unitClass = UnitClass.HERO;
    public UnitType unitType;
}
