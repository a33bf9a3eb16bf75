/*
 * Plain fields for one alliance mini event stop, the texts starting empty rather than null.
 */
namespace Quarnel;

public sealed partial class ResAllainceMiniEventCampaign
{
    public string campaignId = "", encounterId = "";

    public string icon = "", iconFrame = "";

    public Vector4 iconFrameColor;
}
