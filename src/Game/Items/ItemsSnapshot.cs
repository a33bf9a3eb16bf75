/*
 * Builds the lists of items, runes and tactics that views show from the data of one player. Listed
 * is the common source for items: it reads the player's items by tag and leaves out spent scrolls,
 * and the public methods turn its pairs into view records. Runes and tactics come from two
 * providers made on first use for the same player. Changes travel the other way: the constructor
 * subscribes to the player, and HandlePlayerItemChanged passes the id on to the views.
 */
namespace Quarnel;

/// <summary>What the local player holds, as the inventory and the hero screen list it.</summary>
public sealed partial class ItemsSnapshot : IInventoryInfoProvider, IInventoryManagerInfo
{
    /// <summary>
    /// Put before the number of a rune or tactic to make its id in a mixed list: rune 17 becomes
    /// Rune_17.
    /// </summary>
    public const string RUNE_ID_HELPER = "Rune_", TACTIC_ID_HELPER = "Tactic_";

    sealed class Shared { public ItemsSnapshot? s_instance; }

    readonly Player owner;
    readonly UIInventoryItemSorter m_itemSorter = new(asc: true);
    RuneSnapshot? runeMgr;
    TacticsSnapshot? tacticsMgr;

    internal ItemsSnapshot(Player player)
    {
        owner = player;
        owner.OnPlayerItemChanged += HandlePlayerItemChanged;
    }

    /// <summary>With the id of the item, rune or tactic.</summary>
    public event Action<string>? onInventoryItemChanged;

    /// <summary>
    /// Made on first use, so the local player must exist by then. The instance stays bound to that
    /// player for as long as World.State keeps this Shared.
    /// </summary>
    public static ItemsSnapshot Instance => S.s_instance ??=
        new(PlayerMgr.GetLocalPlayer() ?? throw new InvalidOperationException("Nobody has a bag before the player is made."));

    public IRuneInfoProvider runeInfoProvider => runeMgr ??= new(owner, null);

    public ITacticsInfoProvider tacticsInfoProvider => tacticsMgr ??= new(owner, null);

    /// <summary>
    /// Locked until the campaign stage named in the configuration is finished; stars are not asked
    /// for.
    /// </summary>
    public bool IsPromotionLocked => !CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get("PromotionUnlockPveId", ""), false);

    static Shared S => World.State<Shared>();

    public void Close() => ClientContext.Instance.SwitchOutParam(new() { BI = "screen_inventory_btn_back" });

    /// <param name="tag">Empty for all.</param>
    public IReadOnlyCollection<UIInventoryItemInfo> GetInventoryItems(string? tag) =>
        [.. Listed(tag ?? "").Select(held => ToInventoryItem(held.Design, held.Number)).Order(m_itemSorter)];

    /// <summary>
    /// Ids the player does not hold, or that have no definition, come back as null and are dropped
    /// by OfType, so the result can be shorter than the input.
    /// </summary>
    public IReadOnlyCollection<UIInventoryItemInfo> GetInventoryItemList(string[] items) =>
        [.. items.Select(GetInventoryItem).OfType<UIInventoryItemInfo>().Order(m_itemSorter)];

    /// <summary>Null for what the player does not hold.</summary>
    public UIInventoryItemInfo? GetInventoryItem(string id) => owner.GetItem(id) is null ? null : ToUIInventoryItemInfo(id);

    /// <summary>
    /// Holding the item is not required: a known item the player has none of is returned with a
    /// count of 0. GetInventoryItem checks the holding first.
    /// </summary>
    public UIInventoryItemInfo? ToUIInventoryItemInfo(string id)
    {
        if (ItemMgr.GetInfo(id) is { } design) return ToInventoryItem(design, CountOf(owner, id));
        Log.Info($"player with invalid item id={id}");
        return null;
    }

    /// <summary>One tab of the inventory: items as they came, then runes, then tactics.</summary>
    public IReadOnlyCollection<UIGameThingInfo> GetInventoryUIGameThingItems(UIInventoryItemCategory category)
    {
        // Under All the three blocks below each add their part; under another category a block
        // runs only if it is its own.
        var isAll = category == UIInventoryItemCategory.All;
        var things = new List<UIGameThingInfo>();
        foreach (var (design, number) in Listed(""))
            if (isAll || design.categoryUI == category) things.Add(ThingOf(GameThing.GameItem, design.id, number));

        if (isAll || category == UIInventoryItemCategory.Rune)
            foreach (var rune in runeInfoProvider.GetRuneItems("", 0))
                things.Add(new() { thing = GameThing.GameRune, itemType = UIItemType.Rune, runeInfo = rune, id = RUNE_ID_HELPER + rune.id });
        if (isAll || category == UIInventoryItemCategory.Tactics)
            foreach (var tactic in tacticsInfoProvider.GetPlayerTacticItems())
                things.Add(new() { thing = GameThing.GameTactics, itemType = UIItemType.Tactics, tacticInfo = tactic, id = TACTIC_ID_HELPER + tactic.id });
        return things;
    }

    /// <summary>What raises the abilities of a unit or an artifact: its spare twins, then the items for its kind.</summary>
    public IReadOnlyCollection<UIInventoryItemInfo> GetSkillXpItems(string id)
    {
        // The id is tried as a unit first, then as an artifact. If it is neither, the whole item
        // list is returned.
        if (HeroMgr.GetDef(id) is { } unit)
            return [.. SpareTwins(id, unit), .. GetInventoryItems(ItemMgr.GetUnitAbilityItemTag(unit.unitClass))];
        if (ArtifactMgr.GetArtifactDef(ArtifactMgr.GetNameByNameId(id)) is { } artifact)
            return [.. SpareTwins(id, artifact), .. GetInventoryItems(ItemMgr.GetArtifactAbilityItemTag())];
        return GetInventoryItems("");
    }

    /// <summary>
    /// Offers units that may be used up for this one: same design, not the unit itself, not marked
    /// as liked, not in the defending team and not in use elsewhere. Each is an entry of its own,
    /// hence the quantity of 1.
    /// </summary>
    IEnumerable<UIInventoryItemInfo> SpareTwins(string id, HeroDef design)
    {
        var defenders = owner.GetDefendIdTeam();
        foreach (var unit in HeroMgr.GetAllUnit(design.unitClass) ?? [])
        {
            var twin = unit.info;
            if (twin.id == id || unit.Def?.id != design.id || twin.like || defenders.Contains(twin.id)) continue;
            if (HeroMgr.GetUnitOnUseState(twin.id) != UnitOnUseState.UnitState_Valid) continue;
            yield return new() { id = twin.id, icon = design.portrait, level = twin.level, quantity = 1 };
        }
    }

    /// <summary>
    /// The incoming id is a name id, while artifacts carry a number, so it is converted once for
    /// the comparison. The entries go out with name ids again.
    /// </summary>
    static IEnumerable<UIInventoryItemInfo> SpareTwins(string id, ArtifactDef design)
    {
        var number = ArtifactMgr.GetIdByNameId(id);
        foreach (var twin in ArtifactMgr.GetAllFreeArtifact())
            if (twin.id != number && !twin.like && twin.name == design.name)
                yield return new() { id = ArtifactMgr.GetNameId(twin), icon = design.icon, level = twin.level, quantity = 1 };
    }

    /// <summary>
    /// Expects a definition for every item held. The pairs come in the player's own order; sorting
    /// is left to the caller.
    /// </summary>
    IEnumerable<(ItemDef Design, int Number)> Listed(string tag)
    {
        foreach (var item in owner.GetItemListByTag(tag, containTag: false))
        {
            var design = ItemMgr.GetInfo(item.name)!;
            if (!IsSpentScroll(design)) yield return (design, item.number);
        }
    }

    /// <summary>Its hero has that awakening already.</summary>
    static bool IsSpentScroll(ItemDef item) =>
        item.IsScroll
        && MgrResAwakening.GetHeroIdFromScrollId(item.id) is { } heroId
        && MgrResAwakening.GetAwakeningResFromScrollId(item.id) is { } awakening
        && HeroMgr.GetUnit(heroId, false)?.Awakenings?.Contains(awakening.awakeningType) == true;

    static UIGameThingInfo ThingOf(GameThing kind, string key, int count) => SnapshotUtility.Shown(new() { thing = kind, key = key, count = count });

    static int CountOf(Player player, string id) => player.GetItem(id)?.number ?? 0;

    /// <summary>
    /// The kind of change is not passed on. A change without an id raises no event, since listeners
    /// look the thing up by its id.
    /// </summary>
    void HandlePlayerItemChanged(string id, ItemEvent change)
    {
        if (!string.IsNullOrEmpty(id)) onInventoryItemChanged?.Invoke(id);
    }
}
