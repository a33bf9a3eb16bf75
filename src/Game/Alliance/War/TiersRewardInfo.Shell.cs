/*
 * Holds the lowest rank, the lowest rating and the rewards.
 */
namespace Quarnel;

public sealed partial class TiersRewardInfo
{
    public int rankMin, ratingMin;
    public List<GameThingInfo> itemRewards = [];
}
