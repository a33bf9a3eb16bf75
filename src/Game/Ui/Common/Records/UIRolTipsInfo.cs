namespace Quarnel;

/// <summary>What a chest of a realm may hold.</summary>
public sealed class UIRolTipsInfo
{
    public UIGameThingInfo? normalItem, lootItem;
    public string runeDesc = "", resourceDesc = "";
    public bool needDescLoc, showFx, isFreeDayBonus;
}
