/*
 * One day's reward with its claim state, for the daily view.
 */
namespace Quarnel;

public enum UIDailyClaimState { None, Ready, Claimed }

public sealed class UIDailyRewardItemInfo
{
    public int day;
    public UIGameThingInfo? rewardInfo;
    public UIDailyClaimState claim;
}
