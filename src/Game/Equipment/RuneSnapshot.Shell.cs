/*
 * Answers questions about a player's runes without looking at any rune: collections come back
 * empty, single lookups null, numbers 0 and actions false. An empty or false answer therefore says
 * nothing about what the owner really has. The owner and the snapshot are handed back as the
 * constructor got them, and the bag limit is read from the configuration. Binding and unbinding
 * have no result to return, so they pass their names to Unbuilt.Note.
 */
namespace Quarnel;

public sealed partial class RuneSnapshot(Player? owner, PlayerSnapshot snapshot) : IRuneInfoProvider
{
    public Player? Owner => owner;

    public PlayerSnapshot Snapshot => snapshot;

    /// <summary>
    /// Read from the configuration at each call, with 0 as the fallback.
    /// </summary>
    public static int GetRuneCountLimit() => GameCore.Configuration.GetInt("RuneBagSize", 0);

    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItems(string setStr, int slot) => [];

    public IReadOnlyCollection<UIRuneItemInfo> GetFilteredRuneItems(string setStr, int slot) => [];

    public IReadOnlyCollection<UIRuneSetInfo> GetRuneMenu() => [];

    /// <summary>
    /// A new object for each call, whatever the slot, so callers do not share one.
    /// </summary>
    public UIRuneSlotMenuInfo GetRuneCountBySlot(int slot) => new();

    public IReadOnlyCollection<UIRuneItemInfo> GetOwnRuneItems() => [];

    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsBySlot(int slot) => [];

    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsByMainAttribute(List<string> attribute, string selectedRuneSet, int selectedRuneSlot, string heroid) => [];

    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsSortBySlot() => [];

    public UIRuneItemInfo? GetRuneItem(string id) => null;

    public UIRuneItemInfo? GetOwnRuneItem(string id) => null;

    public List<UIRuneStatsInfo> GetCurrentSets() => [];

    public int gold => 0;

    public bool EquipRune(int slot, string id, string heroId) => false;

    public bool RemoveRune(int slot, string id, string heroId, bool isReplace) => false;

    public bool SellRune(string id, bool checkHighLevel) => false;

    public bool UpgradeRune(string id) => false;

    public bool SellMutiRunes(List<string> runeIds, bool checkHighLevel) => false;

    public bool RemoveAll(UISlotRuneItem[] slotItem) => false;

    public bool RemoveHeroRune(int slot, string id, string heroId) => false;

    public void BindRune(string heroId, int runeId) => Unbuilt.Note("RuneSnapshot.BindRune");

    public void UnbindRune(string heroId, int runeId) => Unbuilt.Note("RuneSnapshot.UnbindRune");

    public int unbindTicket => 0;

    public bool HasRune => false;

    public event Action<int>? onUpdateRuneItems;
}
