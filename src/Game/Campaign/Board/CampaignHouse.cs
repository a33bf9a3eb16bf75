namespace Quarnel;

/// <summary>The town as it is seen from a chapter: a tap leads home.</summary>
public sealed class CampaignHouse : CampaignRegionObject
{
    void OnTap(Gesture gesture)
    {
        if (!GameUI.IsIdle) return;
        SoundMgr.PlayUISound("campaign_house_click");
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
    }
}
