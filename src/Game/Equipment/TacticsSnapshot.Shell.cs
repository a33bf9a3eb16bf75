/*
 * Answers queries about tactics with fixed results: empty collections, null, 0 or false. The
 * actions, such as EquipTactics and SellTactics, return false and change nothing. Owner and
 * Snapshot hand back the constructor's arguments, and GetTacticsMaxCount reads the configuration.
 */
namespace Quarnel;

public sealed partial class TacticsSnapshot(Player? owner, PlayerSnapshot snapshot) : ITacticsInfoProvider
{
    public Player? Owner => owner;

    public PlayerSnapshot Snapshot => snapshot;

    /// <summary>
    /// Read at each call; 0 when the configuration has no such entry.
    /// </summary>
    public static int GetTacticsMaxCount() => GameCore.Configuration.GetInt("TacticsMaxCount", 0);

    public IReadOnlyCollection<UITacticsItemInfo> GetTacticsUIInfo(string type) => [];

    public IReadOnlyCollection<UITacticsItemInfo> GetTacticsUIInfo(IReadOnlyCollection<Tactics> tactics) => [];

    public IReadOnlyCollection<Tactics> GetTacticsByType(string type) => [];

    public IReadOnlyCollection<Tactics> Tactics => [];

    /// <summary>
    /// Builds a new object at each call, whatever the set, so changes to one result do not show in
    /// the next.
    /// </summary>
    public UIRuneSetInfo GetTacticsSetInfo(string set) => new();

    public UIHeroInfo? GetCurrentTroop(Hero troop) => null;

    public UITacticsItemInfo? GetInTroopTacticsItem(int tid) => null;

    public UITacticsItemInfo? GetInventoryTacticItem(int tid) => null;

    /// <summary>
    /// A new, empty list at each call, which the caller may fill without affecting others.
    /// </summary>
    public List<UITacticsStatsInfo> GetCurrentSets() => [];

    public UITacticsItemInfo? GetPlayerTacticItemInfo(int tid) => null;

    public List<Tactics> GetCurrentEquipedTactics() => [];

    public IReadOnlyCollection<UITacticsItemInfo> GetPlayerTacticItems() => [];

    public event Action<int>? onUpdateTacticsItems;

    public int maxTacticsCount => 0;

    public int gold => 0;

    /// <summary>
    /// False tells the caller that nothing was moved, whatever ids are given.
    /// </summary>
    public bool EquipTactics(int tacticsId, int inTroopId) => false;

    public bool RemoveTactics(int tacticsId, string troop, bool isReplace) => false;

    public bool SellTactics(int tacticsId, bool checkHighLevel) => false;

    public bool UpgradeTactics(int tacticsId) => false;

    public bool RemoveAllTactics(string troop) => false;

    public bool ReassignTactics(string troop) => false;

    public bool HasTactics => false;

    public bool SellMutiTactics(List<string> tacticsIds, bool checkHighLevel) => false;
}
