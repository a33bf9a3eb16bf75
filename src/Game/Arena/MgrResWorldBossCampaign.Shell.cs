/*
 * Answers a lookup with null whatever the id.
 */
namespace Quarnel;

public static partial class MgrResWorldBossCampaign
{
    public static ResWorldBossCampaign? GetWorldBossCampaign(string id) => null;
}
