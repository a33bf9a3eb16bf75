/*
 * Holds a campaign's name, encounter and displayed name, empty at first.
 */
namespace Quarnel;

public sealed partial class ResAllianceCampaignInfo
{
    public string name = "", encounterId = "";

    public string displayName = "";
}
