namespace Quarnel;

public sealed partial class ItemsSnapshot : IInventoryInfoProvider
{
    public static ItemsSnapshot Instance => World.State<ItemsSnapshot>();

    public static void Reset() { }

    public IReadOnlyCollection<UIInventoryItemInfo> GetInventoryItemList(string[] items) => [];

    public IReadOnlyCollection<UIInventoryItemInfo> GetInventoryItems(string tag) => [];

    public IReadOnlyCollection<UIGameThingInfo> GetInventoryUIGameThingItems(UIInventoryItemCategory tag) => [];

    public IReadOnlyCollection<UIInventoryItemInfo> GetSkillXpItems(string id) => [];

    public UIInventoryItemInfo? GetInventoryItem(string id) => null;

    public UIInventoryItemDetail? GetInventoryItemDetail(string id, bool from) => null;

    public bool SellInventoryItem(string id, int count) => false;

    public bool UseUnitAbilityUpItem(string itemId, string targetId, int slot) => false;

    public bool UseArtifactAbilityUpItem(string itemId, string targetId) => false;

    public bool UseInventoryItem(string id, string target) => false;

    public bool PreUseInventoryItem(string id, int count, string target) => false;

    public bool EndPreUseInventoryItems(string id, string target, bool IsTroop) => false;

    public bool EquipInventoryItem(string id, string target, int slotIndex) => false;

    public bool CraftInventoryItem(string id) => false;

    public event Action<string>? onInventoryItemChanged;

    public bool IsPromotionLocked => false;

    public IRuneInfoProvider? runeInfoProvider => null;

    public ITacticsInfoProvider? tacticsInfoProvider => null;

    public static void ClearItemsFromsCache() { }

    public static void UpdateFromTriesInfo(UIInventoryItemDetailFrom? from) { }
}
