/*
 * Lets screens read the season's nodes and state, and subscribe to its changes.
 */
namespace Quarnel;

/// <summary>What the season's screens may ask.</summary>
public interface ISeasonEventProvider
{
    Dictionary<string, SeasonNode>? currentEvent { get; }
    Dictionary<string, QuestHistoryNode>? historyEvent { get; }
    bool EventQuicklyStart(string id);
    event Action? OnCurrenEventUpdate;
    event Action? SeasonRedDotUpdate;
    bool InRecord(string id);
    bool RedDot();
    bool CheckPredecessorNode(string id);
    /// <summary>In seconds, at <see cref="InitTime"/>.</summary>
    float ReminingTime { get; }
    bool AlreadyClaimFinalReward { get; }
    /// <summary>
    /// Subtract the time passed since this moment from ReminingTime to get what is left now.
    /// </summary>
    float InitTime { get; }
}
