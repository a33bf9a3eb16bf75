/*
 * Reads the bag from the owner and the worn tactics from the hero selected in the upper snapshot,
 * and turns both into what the screens show. Filtering runs from GetTacticsByType through
 * GetTacticsUIInfo, with null meaning that there is nothing to show. Changes reach listeners
 * through the base class's Changed event, which Follow also feeds from the owner's upgrades until
 * Leave ends that.
 */
namespace Quarnel;

/// <summary>The tactics in a player's bag and of the troop that is looked at, as the screens show them.</summary>
public sealed partial class TacticsSnapshot(Player? owner, PlayerSnapshot? above) : GearSnapshot(above, ALL), ITacticsInfoProvider
{
    public const int HIGH_LEVEL_TACTIC = 7;
    public const string TACTIC_SELL_HELPER = "tactic_";
    /// <summary>
    /// Given to the base class as the id that stands for all tactics.
    /// </summary>
    const int ALL = -1;

    /// <summary>With the tactic that has changed, or -1 for all.</summary>
    public event Action<int>? onUpdateTacticsItems
    {
        // Subscribers are kept in the base class's event, so NotifyUpdate there reaches them.
        add => Changed += value;
        remove => Changed -= value;
    }

    /// <summary>Those in the bag.</summary>
    public IReadOnlyCollection<Tactics> Tactics => [.. owner?.Tactics ?? []];

    /// <summary>
    /// False without an owner, since comparing null with 0 gives false.
    /// </summary>
    public bool HasTactics => owner?.Tactics.Count > 0;

    /// <summary>How many one troop can carry.</summary>
    public int maxTacticsCount => GameCore.Configuration.GetInt("MaxTroopTactics", 3);

    public int gold => owner?.GetResource(ResourceType.ResGoldCurrency) ?? 0;

    /// <summary>How many the bag holds.</summary>
    public static int GetTacticsMaxCount() => GameCore.Configuration.GetInt("TacticsMaxCount", 0);

    /// <summary>
    /// A tactic that was not found counts as not high, so no question is asked about it.
    /// </summary>
    public static bool IsHighLevelTactics(UITacticsItemInfo? tactic) =>
        tactic is not null && GearRules.IsHighLevel(tactic.level, HIGH_LEVEL_TACTIC);

    /// <summary>The bonuses that these tactics give together.</summary>
    public static List<UITacticsStatsInfo> GetSets(List<Tactics> tactics) =>
        [.. GearRules.CompleteSets(tactics.Select(tactic => tactic.setSerial), TacticsMgr.GetSetDef).Select(BonusOf)];

    /// <summary>
    /// Null when no hero is selected or he has no tactics data; an empty list when no set is
    /// complete.
    /// </summary>
    public List<UITacticsStatsInfo>? GetCurrentSets() => GetCurrentEquipedTactics() is { } worn ? GetSets(worn) : null;

    /// <summary>The troop's own list, not a copy.</summary>
    public List<Tactics>? GetCurrentEquipedTactics() => upperSnapshot?.GetCurrentSelectedHero()?.TacticsData?.tactics;

    /// <summary>
    /// Null when the bag is empty or no type is given, but an empty collection when the set has no
    /// serial above 0 or none of its tactics are in the bag.
    /// </summary>
    public IReadOnlyCollection<Tactics>? GetTacticsByType(string? type)
    {
        if (!HasTactics || string.IsNullOrEmpty(type)) return null;
        var serial = TacticsMgr.GetSetDef(type).setSerialNo;
        return serial > 0 ? [.. Tactics.Where(tactic => tactic.setSerial == serial)] : [];
    }

    public IReadOnlyCollection<UITacticsItemInfo>? GetTacticsUIInfo(string? type) => GetTacticsUIInfo(GetTacticsByType(type));

    /// <summary>
    /// Null and empty both give null; otherwise the items are sorted by UIInventoryTacticsSorter.
    /// </summary>
    public IReadOnlyCollection<UITacticsItemInfo>? GetTacticsUIInfo(IReadOnlyCollection<Tactics>? tactics) => tactics?.Count > 0
        ? [.. tactics.Select(tactic => SnapshotUtility.GetTacticItemInfo(tactic)!).Order(new UIInventoryTacticsSorter())]
        : null;

    /// <summary>
    /// Turns that null back into an empty collection, so callers can walk the result unchecked.
    /// </summary>
    public IReadOnlyCollection<UITacticsItemInfo> GetPlayerTacticItems() => GetTacticsUIInfo(Tactics) ?? [];

    /// <summary>
    /// The value text is filled only for sets that give an ability. runeCount covers the bag alone:
    /// with 5 there and 2 worn it is 5.
    /// </summary>
    public UIRuneSetInfo GetTacticsSetInfo(string set)
    {
        var def = TacticsMgr.GetSetDef(set);
        return new()
        {
            set = set,
            setStat = new()
            {
                statsNameLocTag = RuneSetDef.GetLocalizationAttr(def.bonus.Key),
                value = def.isAbility ? UIUtility.GetLocal(def.shortDesc) : "",
            },
            setRequireCount = def.bonusRequire,
            redDot = TacticsGetHelper.IsTacticsNewOneInSet(def.setSerialNo),
            iconStr = def.iconStr,
            runeCount = Tactics.Count(tactic => tactic.setSerial == def.setSerialNo),
        };
    }

    public UIHeroInfo? GetCurrentTroop(Hero troop) => upperSnapshot?.GetHeroInfo(troop);

    public UITacticsItemInfo? GetInventoryTacticItem(int tid) => SnapshotUtility.GetTacticItemInfo(owner?.GetTactics(tid));

    public UITacticsItemInfo? GetInTroopTacticsItem(int tid) => SnapshotUtility.GetTacticItemInfo(InTroop(tid));

    /// <summary>
    /// The bag goes first; the selected troop is searched only when the bag has no such tactic.
    /// </summary>
    public UITacticsItemInfo? GetPlayerTacticItemInfo(int tid) => GetInventoryTacticItem(tid) ?? GetInTroopTacticsItem(tid);

    static UITacticsStatsInfo BonusOf(TacticsSetDef set)
    {
        var bonus = SnapshotUtility.GetTacticsInfo(set.set).setStat!;
        bonus.icon = set.iconStr;
        bonus.setSerial = set.setSerialNo;
        return bonus;
    }

    /// <summary>
    /// Sees only the troop selected now; what other troops wear is not found.
    /// </summary>
    Tactics? InTroop(int tid) => GetCurrentEquipedTactics()?.Find(tactic => tactic.id == tid);

    /// <summary>
    /// Must be matched by Leave, or the owner's event would go on holding and calling this
    /// snapshot.
    /// </summary>
    protected override void Follow()
    {
        base.Follow();
        owner?.OnTacticsPowerUp += HandleTacticsPowerUp;
    }

    protected override void Leave()
    {
        base.Leave();
        owner?.OnTacticsPowerUp -= HandleTacticsPowerUp;
    }

    void HandleTacticsPowerUp(Tactics tactic) => NotifyUpdate(tactic.id);
}
