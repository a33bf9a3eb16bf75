namespace Quarnel;

/// <summary>A place where an item can be had.</summary>
public sealed class UIInventoryItemDetailFrom
{
    public string icon = "", description = "", campaignNo = "", link = "";
    public int tier;
    public bool linkable, raidUnlock, raidable;
    public UIGameThingInfo? cost1;
    public string dropRateDesc = "";
    public Action<UIInventoryItemDetailFrom> raidCampaign = static _ => { };
    public event Action? triesUpdate;

    public void NotifyTriesUpdate() => triesUpdate?.Invoke();
}

/// <summary>A unit that uses an item.</summary>
public sealed class UIInventoryItemDetailUsedBy
{
    public string icon = "";
    public int quality;
    public UnitType unitType;
}
