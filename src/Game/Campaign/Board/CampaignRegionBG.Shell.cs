/*
 * Accepts a Reset call; nothing happens, as no state is kept.
 */
namespace Quarnel;

public static partial class CampaignRegionBG
{
    public static void Reset() { }
}
