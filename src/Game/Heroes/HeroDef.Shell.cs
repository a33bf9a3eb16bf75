/*
 * Holds a unit's design as plain fields, while its display texts and model name are constant empty
 * strings and GetAbility gives null for each slot.
 */
namespace Quarnel;

public sealed partial class HeroDef
{
    public string id = "", portrait = "", Description = "", Story = "", Race = "", heroStatID = "";
    public UnitType type;
    public UnitClass unitClass;
    public int defaultStarRating;
    public Rarity rarity;
    public Element element;

    public string DisplayName => "";
    public string RarityIcon => "";
    public string LocTagRarityDesc => "";
    public string Profession => "";

    public string GetModel(int star, int skinSlot, int weaponNumber) => "";

    public string ZendeskTopic => "";

    public string? GetAbility(int slot) => null;
}
