namespace Quarnel;

/// <summary>A stop and tier that drops an item.</summary>
public sealed class ItemLinkInfo
{
    public string uniqueName = "", node = "";
    public int tier;
    public int rate;        // of 10,000
    public bool isGift;     // of the first victory alone

    public string RateText => isGift ? CampaignMgr.GIFT_RATE : SnapshotUtility.GetCampaignDropRateLocTag(rate);
}
