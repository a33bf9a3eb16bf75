namespace Quarnel;

/// <summary>A prize of the fortune teller.</summary>
public sealed class UIFortuneTellerLootItemInfo
{
    public int index, countMin;
    public GameThing itemType;
    public string itemName = "";
    public bool isChecked;  // won already
    public int originIndex, countMax;
    public UIGameThingInfo? uiGameThingInfo;
}
