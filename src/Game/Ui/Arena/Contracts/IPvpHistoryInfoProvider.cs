/*
 * Gives the player's standing and his replays, split into attacks and defences;
 * RequestUpdateHistory asks for fresh ones.
 */
namespace Quarnel;

public interface IPvpHistoryInfoProvider
{
    void RequestUpdateHistory(Action<ErrorCode>? answered = null);
    event Action? onHistoryUpdateComplete;
    int rank { get; }
    int rating { get; }
    int level { get; }
    string nameStr { get; }
    /// <summary>
    /// Null is a possible answer, so check it before opening a detail view.
    /// </summary>
    UIReplayInfo? GetDetail(long battleId);
    IReadOnlyCollection<UIReplayInfo> GetAttackHistoryList();
    IReadOnlyCollection<UIReplayInfo> GetDefendHistoryList();
}
