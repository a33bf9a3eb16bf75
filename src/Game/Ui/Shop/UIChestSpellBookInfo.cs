namespace Quarnel;

/// <summary>A spell that the player just got.</summary>
public sealed class UIChestSpellBookInfo
{
    public string id = "", name = "";
    public UIGameThingInfo? spell;
    public UIItemType itemType;
}
