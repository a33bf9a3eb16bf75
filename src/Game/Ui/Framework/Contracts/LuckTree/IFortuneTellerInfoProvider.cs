/*
 * Supplies the fortune teller view with prizes, costs and the course of a turn.
 */
namespace Quarnel;

public interface IFortuneTellerInfoProvider : ILuckTreeSubViewInfoProvider
{
    int refreshRemainTime { get; }  // seconds
    bool isFreePlay { get; }
    bool IsLootRunOut { get; }
    int gemCurrency { get; }
    int cost { get; }
    int resetCost { get; }
    void DoReset();
    /// <summary>
    /// Returns only a bool; the index won comes through OnResult, and a failure through
    /// OnLootFailed.
    /// </summary>
    bool PlayLoot();
    UIGameThingInfo? GetReward();
    void EndTurn();
    void LeaveTurn();
    List<UIFortuneTellerLootItemInfo> GetLootList();
    event Action? OnStartLoot;
    event Action<int>? OnResult;  // the index won
    event Action? OnFreeReady;
    event Action? OnLootFailed;  // refused, or never answered
}
