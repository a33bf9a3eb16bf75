namespace Quarnel;

/// <summary>What a raid on a campaign node brought.</summary>
public sealed class UICampaignRaidInfo
{
    public int exp;
    public List<UIGameThingInfo> loots = [], bonus = [];
    public Action? callBack;
}
