/*
 * Carries an armory item's looks, state, upgrade cost and stats; nothing here keeps its flags
 * consistent with each other.
 */
namespace Quarnel;

public sealed class UIArmoryItemInfo
{
    public string itemID = "", icon = "", name = "";
    public bool equipped, upgradeable, locked;
    public int rating;
    public string requirement = "";
    public bool levelMax;
    public int tabletsCost;
    public string model = "", mount = "";
    public List<UIHeroStatChangedEntry> baseStats = [];
}
