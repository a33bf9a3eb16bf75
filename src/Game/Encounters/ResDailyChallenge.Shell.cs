namespace Quarnel;

public sealed partial class ResDailyChallenge
{
    public string encounterId = "";
    public int abilityCD;

    public string campaignId = "";
    public int abilityCD;
}
