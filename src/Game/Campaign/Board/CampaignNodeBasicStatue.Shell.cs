/*
 * Accepts a Reset call without effect; no state is kept here.
 */
namespace Quarnel;

public static partial class CampaignNodeBasicStatue
{
    public static void Reset() { }
}
