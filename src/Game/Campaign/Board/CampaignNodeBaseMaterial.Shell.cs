/*
 * Accepts a Reset call and does nothing, keeping no state here.
 */
namespace Quarnel;

public static partial class CampaignNodeBaseMaterial
{
    public static void Reset() { }
}
