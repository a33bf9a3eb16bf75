namespace Quarnel;

/// <summary>The town in the middle of the whole road: a tap leads to where the road begins.</summary>
public sealed class CampaignWorldHome : CampaignWorldObject
{
    void OnTap(Gesture gesture) => CampaignMgr.EnterRegion(1, immediately: false);
}
