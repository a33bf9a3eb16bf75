/*
 * Carries a campaign's ids, name key and icon, empty until set.
 */
namespace Quarnel;

public sealed partial class ResWorldBossCampaign
{
    public string encounterId = "";

    public string campaignId = "";

    public string nameKey = "";

    public string icon = "";
}
