namespace Quarnel;

public sealed partial class ResAllainceMiniEventCampaign
{
    public string campaignId = "", encounterId = "";
}
