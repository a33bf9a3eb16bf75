/*
 * Lets screens look items up by id, list them and ask for changes without knowing where they are
 * kept. Single lookups may give null and changes answer with a bool. onInventoryItemChanged tells
 * open dialogs to draw themselves again.
 */
namespace Quarnel;

/// <summary>The player's items as the inventory and its dialogs read and change them.</summary>
public interface IInventoryInfoProvider
{
    IReadOnlyCollection<UIInventoryItemInfo> GetInventoryItemList(string[] items);
    IReadOnlyCollection<UIInventoryItemInfo> GetInventoryItems(string tag);
    IReadOnlyCollection<UIGameThingInfo> GetInventoryUIGameThingItems(UIInventoryItemCategory tag);
    IReadOnlyCollection<UIInventoryItemInfo> GetSkillXpItems(string id);
    UIInventoryItemInfo? GetInventoryItem(string id);
    /// <summary>
    /// The craft dialog passes true for from when it goes on to use the item's sources, and false
    /// otherwise.
    /// </summary>
    UIInventoryItemDetail? GetInventoryItemDetail(string id, bool from);
    bool SellInventoryItem(string id, int count);
    bool UseUnitAbilityUpItem(string itemId, string targetId, int slot);
    bool UseArtifactAbilityUpItem(string itemId, string targetId);
    bool UseInventoryItem(string id, string target);
    bool PreUseInventoryItem(string id, int count, string target);
    bool EndPreUseInventoryItems(string id, string target, bool IsTroop);
    bool EquipInventoryItem(string id, string target, int slotIndex);
    bool CraftInventoryItem(string id);
    /// <summary>
    /// A subscriber must take its handler off again, as the craft dialog does before opening
    /// another slot and when destroyed.
    /// </summary>
    event Action<string>? onInventoryItemChanged;  // the item's id
    bool IsPromotionLocked { get; }
    IRuneInfoProvider? runeInfoProvider { get; }
    ITacticsInfoProvider? tacticsInfoProvider { get; }
}

public interface IInventoryManagerInfo
{
    void Close();
}
