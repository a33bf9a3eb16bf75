/*
 * Supplies the daily reward view with its items, and handles claims and resets.
 */
namespace Quarnel;

public interface IDailyRewardInfoProvider : ILuckTreeSubViewInfoProvider
{
    List<UIDailyRewardItemInfo> GetItems();
    bool TurnBack();
    void NotifyLastClaimed();
    bool CanReset();
    void ResetDaily(Action callback);
    event Action? OnLastClaimGet;
}
