/*
 * Gives callers a Reset that they can call without effect.
 */
namespace Quarnel;

public static partial class CampaignTriggerMgr
{
    public static void Reset() { }
}
