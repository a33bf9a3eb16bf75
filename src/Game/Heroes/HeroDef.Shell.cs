namespace Quarnel;

public sealed partial class HeroDef
{
    public string id = "";
    public UnitClass unitClass;
    public Element element;

    public string DisplayName => "";
    public string Profession => "";
    public string Story => "";
    public string ZendeskTopic => "";

    public string GetModel(int star, int skinSlot, int weaponNumber) => "";
}
