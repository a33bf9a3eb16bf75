/*
 * Gives views the player's runes as display records and takes their orders on them. Queries return
 * lists or single records, and the single lookups may return null. Orders mostly answer with a
 * bool, while onUpdateRuneItems tells listeners of changes.
 */
namespace Quarnel;

/// <summary>The player's runes.</summary>
public interface IRuneInfoProvider
{
    IReadOnlyCollection<UIRuneItemInfo> GetRuneItems(string setStr, int slot);
    IReadOnlyCollection<UIRuneItemInfo> GetFilteredRuneItems(string setStr, int slot);
    IReadOnlyCollection<UIRuneSetInfo> GetRuneMenu();
    UIRuneSlotMenuInfo GetRuneCountBySlot(int slot);
    IReadOnlyCollection<UIRuneItemInfo> GetOwnRuneItems();
    IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsBySlot(int slot);
    IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsByMainAttribute(List<string>? attribute, string selectedRuneSet, int selectedRuneSlot, string heroid);
    IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsSortBySlot();
    UIRuneItemInfo? GetRuneItem(string id);
    UIRuneItemInfo? GetOwnRuneItem(string id);
    List<UIRuneStatsInfo>? GetCurrentSets();
    int gold { get; }
    bool EquipRune(int slot, string id, string heroId);
    bool RemoveRune(int slot, string id, string heroId, bool isReplace);
    bool SellRune(string id, bool checkHighLevel);
    /// <summary>
    /// The ErrorCode comes only through the callback; a caller that passes null is left with the
    /// bool.
    /// </summary>
    bool UpgradeRune(string id, Action<ErrorCode>? answered = null);
    bool SellMutiRunes(List<string> runeIds, bool checkHighLevel);
    bool RemoveAll(string heroId);
    void PutOn(RunePreset preset, string heroId);
    bool RemoveHeroRune(int slot, string id, string heroId);
    /// <summary>
    /// Takes the rune id as a number where EquipRune and SellRune take text; UIRuneItemInfo.OnFocus
    /// runs int.Parse on that text, so it must hold a whole number.
    /// </summary>
    void BindRune(string heroId, int runeId);
    void UnbindRune(string heroId, int runeId);
    int unbindTicket { get; }
    bool HasRune { get; }
    event Action<int>? onUpdateRuneItems;
}
