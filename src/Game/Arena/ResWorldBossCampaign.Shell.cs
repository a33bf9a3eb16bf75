namespace Quarnel;

public sealed partial class ResWorldBossCampaign
{
    public string encounterId = "";
}
