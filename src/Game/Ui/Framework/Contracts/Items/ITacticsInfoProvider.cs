/*
 * Gives views the player's tactics, both as raw Tactics and as display records, and takes orders
 * to equip, remove, sell and upgrade them. Many queries may return null, which callers must handle
 * apart from an empty list.
 */
namespace Quarnel;

/// <summary>The tactics of the player's troops.</summary>
public interface ITacticsInfoProvider
{
    IReadOnlyCollection<UITacticsItemInfo>? GetTacticsUIInfo(string type);
    /// <summary>
    /// A bare null fits this overload and the string one alike and will not compile; pass a typed
    /// variable or a cast.
    /// </summary>
    IReadOnlyCollection<UITacticsItemInfo>? GetTacticsUIInfo(IReadOnlyCollection<Tactics>? tactics);
    IReadOnlyCollection<Tactics>? GetTacticsByType(string type);
    IReadOnlyCollection<Tactics> Tactics { get; }
    UIRuneSetInfo GetTacticsSetInfo(string set);
    UIHeroInfo? GetCurrentTroop(Hero troop);
    UITacticsItemInfo? GetInTroopTacticsItem(int tid);
    UITacticsItemInfo? GetInventoryTacticItem(int tid);
    List<UITacticsStatsInfo>? GetCurrentSets();
    UITacticsItemInfo? GetPlayerTacticItemInfo(int tid);
    List<Tactics>? GetCurrentEquipedTactics();
    IReadOnlyCollection<UITacticsItemInfo> GetPlayerTacticItems();
    event Action<int>? onUpdateTacticsItems;
    int maxTacticsCount { get; }
    int gold { get; }
    /// <summary>
    /// The troop is a number here but a string in RemoveTactics, so the two are not
    /// interchangeable.
    /// </summary>
    bool EquipTactics(int tacticsId, int inTroopId);
    bool RemoveTactics(int tacticsId, string troop, bool isReplace);
    bool SellTactics(int tacticsId, bool checkHighLevel);
    bool UpgradeTactics(int tacticsId, Action<ErrorCode>? answered = null);
    bool RemoveAllTactics(string troop);
    bool ReassignTactics(string troop);
    bool HasTactics { get; }
    bool SellMutiTactics(List<string> tacticsIds, bool checkHighLevel);
}
