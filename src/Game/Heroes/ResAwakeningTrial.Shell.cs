namespace Quarnel;

public sealed partial class ResAwakeningTrial
{
    public string campaignId = "", encounterId = "";

    public string nameKey = "";
}
