/*
 * Carries a titled list of reward groups, each with its own texts and items.
 */
namespace Quarnel;

public sealed class UIPVPRewardsTipInfo
{
    public string title = "";
    public List<UIPVPTopRewardsInfo> topRewards = [];
}

public sealed class UIPVPTopRewardsInfo
{
    public string name = "", desc = "";
    public List<UIGameThingInfo> rewards = [];
}
