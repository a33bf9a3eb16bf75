/*
 * Turns the runes of the owner's bag and of the selected hero into records for the screens, with
 * counts, filters and set bonuses. Queries read the live bag or hero at each call and build new
 * records, so results have to be fetched again after a change. Listeners learn of that through
 * onUpdateRuneItems, which is raised for a power-up, a change of selected hero, and the trades and
 * moves made through this class. Ids arrive as strings and are parsed before a rune is looked up.
 */
namespace Quarnel;

/// <summary>The runes in a player's bag and on the hero that is looked at, as the screens show them.</summary>
public sealed partial class RuneSnapshot(Player? owner, PlayerSnapshot? above) : GearSnapshot(above, ALL), IRuneInfoProvider
{
    public const int HIGH_LEVEL_RUNE = 7;
    const int ALL = 0;

    /// <summary>With the rune that has changed, or 0 for all, as with another hero.</summary>
    public event Action<int>? onUpdateRuneItems
    {
        add => Changed += value;
        remove => Changed -= value;
    }

    public int gold => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResGoldCurrency) ?? 0;

    public bool HasRune => Bag.Count > 0;

    public int unbindTicket =>
        PlayerMgr.GetLocalPlayer()?.GetItem(GameCore.Configuration.Get("RuneUnbindTicketName", "RuneUnbindTicket"))?.number ?? 0;

    /// <summary>
    /// Without an owner the bag is an empty list, so counts become 0 and filters find nothing.
    /// </summary>
    ICollection<Rune> Bag => owner?.Runes ?? [];

    Hero? SelectedHero => upperSnapshot?.GetCurrentSelectedHero();

    public static int GetRuneCountLimit() => GameCore.Configuration.GetInt("RuneBagSize", 0);

    /// <summary>
    /// No record counts as not high, so callers may pass a failed lookup straight in.
    /// </summary>
    public static bool IsHighLevelRune(UIRuneItemInfo? rune) =>
        rune is not null && GearRules.IsHighLevel(rune.level, HIGH_LEVEL_RUNE);

    /// <summary>The bonuses that these runes give together.</summary>
    public static List<UIRuneStatsInfo> GetSets(List<Rune> runes) =>
        [.. GearRules.CompleteSets(runes.Select(rune => rune.setSerial), RuneMgr.GetSetDef).Select(BonusOf)];

    /// <summary>
    /// Null means that no hero is selected; an empty list means that he has no complete set.
    /// </summary>
    public List<UIRuneStatsInfo>? GetCurrentSets() => SelectedHero is { } hero ? GetSets(hero.info.runes) : null;

    /// <summary>Every set, the one with the most runes in the bag first.</summary>
    public IReadOnlyCollection<UIRuneSetInfo> GetRuneMenu()
    {
        var menu = new List<UIRuneSetInfo>();
        foreach (var set in RuneMgr.AllRuneSets)
        {
            var entry = SnapshotUtility.GetRuneSetInfo(set.set);
            // Sets without a rune in the bag stay in the menu with 0.
            entry.runeCount = Bag.Count(rune => rune.setSerial == set.setSerialNo);
            menu.Add(entry);
        }
        // The sort is stable, so equal counts keep the order of AllRuneSets: counts of 2, 5 and 2
        // become 5, 2 and 2, with the earlier set of two still ahead.
        return [.. menu.OrderByDescending(entry => entry.runeCount)];
    }

    /// <param name="slot">0 counts all.</param>
    public UIRuneSlotMenuInfo GetRuneCountBySlot(int slot) => new()
    {
        slot = slot,
        count = Bag.Count(rune => slot == 0 || (int)rune.slot == slot),
        redDot = RuneGetHelper.IsRuneNewOneInSlot((RuneSlot)slot),
    };

    /// <param name="setStr">Empty for all sets.</param>
    /// <param name="slot">0 for all slots.</param>
    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItems(string setStr, int slot) => Sorted(Records(Bag.Where(rune =>
        (string.IsNullOrEmpty(setStr) || RuneMgr.GetSetDef(rune.setSerial).set == setStr) && (slot < 1 || (int)rune.slot == slot))));

    /// <summary>Without the favourites.</summary>
    public IReadOnlyCollection<UIRuneItemInfo> GetFilteredRuneItems(string setStr, int slot) =>
        [.. GetRuneItems(setStr, slot).Where(rune => !FavoriteUnitMgr.HasFavoriteUnit(rune.id, FavouriteUnitType.FU_RUNE))];

    /// <summary>
    /// Here 0 is compared like any other slot number and does not mean all slots, unlike in
    /// GetRuneItems.
    /// </summary>
    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsBySlot(int slot) =>
        Sorted(Records(Bag.Where(rune => (int)rune.slot == slot)));

    /// <summary>
    /// Ordered by slot alone; runes of the same slot keep their order in the bag.
    /// </summary>
    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsSortBySlot() => [.. Records(Bag).OrderBy(rune => rune.slotIndex)];

    /// <summary>Once attributes are named, the runes that are bound to other heroes are left out too.</summary>
    public IReadOnlyCollection<UIRuneItemInfo> GetRuneItemsByMainAttribute(
        List<string>? attribute, string selectedRuneSet, int selectedRuneSlot, string heroid)
    {
        var runes = GetRuneItems(selectedRuneSet, selectedRuneSlot);
        if (attribute is null or []) return runes;
        var wearable = runes.Where(rune => rune.soulHero == "" || rune.soulHero == heroid).ToList();
        // Goes through the runes once per attribute, so a name given twice returns its runes
        // twice. The final sort drops the grouping by attribute.
        return Sorted(attribute.SelectMany(name => wearable.Where(rune => HasMainAttribute(rune, name))));
    }

    /// <summary>
    /// Looks only in the bag; a worn rune is found by GetOwnRuneItem.
    /// </summary>
    public UIRuneItemInfo? GetRuneItem(string id) => SnapshotUtility.GetRuneItemInfo(InBag(id));

    public IReadOnlyCollection<UIRuneItemInfo> GetOwnRuneItems() => [.. Records(SelectedHero?.info.runes ?? [])];

    /// <summary>
    /// Null if no hero is selected, the id is no number, or he does not wear the rune.
    /// </summary>
    public UIRuneItemInfo? GetOwnRuneItem(string id)
    {
        if (SelectedHero is not { } hero || WornBy(hero, id) is not { } rune) return null;
        var record = SnapshotUtility.GetRuneItemInfo(rune)!;
        record.heroId = hero.info.id;
        // Tells whether the hero completes this rune's set, which depends on his other runes as
        // well. A record kept from before a change of runes can therefore be out of date.
        record.inSet = GetSets(hero.info.runes).Exists(bonus => bonus.setSerial == rune.setSerial);
        return record;
    }

    static UIRuneStatsInfo BonusOf(RuneSetDef set)
    {
        var bonus = SnapshotUtility.GetRuneSetInfo(set.set).setStat!;
        bonus.icon = set.iconStr;
        bonus.setSerial = set.setSerialNo;
        return bonus;
    }

    /// <summary>
    /// The first entry of stats is the main attribute. It is compared by serial, not by name, and a
    /// rune without stats never matches.
    /// </summary>
    static bool HasMainAttribute(UIRuneItemInfo rune, string name) =>
        rune.stats is [var main, ..] && HeroStatsEnum.FindFlag(name)?.serial == main.setSerial;

    static IEnumerable<UIRuneItemInfo> Records(IEnumerable<Rune> runes) =>
        runes.Select(rune => SnapshotUtility.GetRuneItemInfo(rune)!);

    static List<UIRuneItemInfo> Sorted(IEnumerable<UIRuneItemInfo> runes) => [.. runes.Order<UIRuneItemInfo>(new UIInventoryRuneSorter())];

    /// <summary>
    /// Rune ids are numbers, so text that does not parse finds nothing instead of throwing.
    /// </summary>
    static Rune? WornBy(Hero? hero, string id) =>
        Numbers.Int(id) is { } number ? hero?.info.runes.Find(rune => rune.id == number) : null;

    Rune? InBag(string id) => Numbers.Int(id) is { } number ? owner?.GetRune(number) : null;

    /// <summary>
    /// Each subscription made here needs its counterpart in Leave, or the owner and the snapshot
    /// above would keep calling this one.
    /// </summary>
    protected override void Follow()
    {
        base.Follow();
        owner?.OnRunePowerUp += HandleRunePowerUp;
        upperSnapshot?.OnChangeSelectedHero += HandleChangeSelectedHero;
    }

    protected override void Leave()
    {
        base.Leave();
        owner?.OnRunePowerUp -= HandleRunePowerUp;
        upperSnapshot?.OnChangeSelectedHero -= HandleChangeSelectedHero;
    }

    void HandleRunePowerUp(Rune rune) => NotifyUpdate(rune.id);

    /// <summary>
    /// Another hero wears other runes, so listeners are told to refresh all instead of one.
    /// </summary>
    void HandleChangeSelectedHero() => NotifyUpdate(ALL);
}
