namespace Quarnel;

/// <summary>A dungeon in the list of them.</summary>
public sealed class UIRolListItemInfo
{
    public string rolId = "", icon = "", name = "";
    public int tier, triesValue, triesCapacity;
    public bool locked = true;
    public bool isFree, isBonus;
}
