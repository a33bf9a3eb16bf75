/*
 * Orders the cards of the council list for the sort panel. The base comparer goes by group, then
 * soul stones, then power, then id, and each step decides only when the one before it is a tie.
 * The two derived comparers put owned heroes first and fall back to the base order, one of them
 * after comparing stars. The chosen direction reaches power and stars alone. The items must have
 * had SetInfo called, because Info is read without a null check.
 */
namespace Quarnel;

/// <summary>By power. Whoever can be summoned comes before those the player has, and the others behind them.</summary>
public class UIHeroCouncilListItemSorterLevel(bool asc) : IComparer<UIHeroCouncilListItem>
{
    protected readonly bool m_asc = asc;

    public virtual int Compare(UIHeroCouncilListItem? x, UIHeroCouncilListItem? y)
    {
        var (first, second) = (x!.Info!, y!.Info!);
        var byGroup = GroupOf(first).CompareTo(GroupOf(second));
        if (byGroup != 0) return byGroup;
        var byStones = StonesOf(second).CompareTo(StonesOf(first));
        if (byStones != 0) return byStones;
        // Groups and stones ignore m_asc, so turning the direction round never moves a summonable
        // hero behind an owned one here.
        var byPower = InOrder(first.power, second.power);
        return byPower != 0 ? byPower : string.Compare(first.id, second.id, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// The operands are swapped because false sorts before true: with x owned and y not,
    /// false.CompareTo(true) gives -1 and x comes first.
    /// </summary>
    protected static int CompareOwned(UIHeroCouncilListItem? x, UIHeroCouncilListItem? y) => IsOwned(y).CompareTo(IsOwned(x));

    protected int InOrder(int first, int second) => m_asc ? first.CompareTo(second) : second.CompareTo(first);

    static bool IsOwned(UIHeroCouncilListItem? item) => item!.Info is UIHeroCouncilInfoUnlocked;

    static int GroupOf(UIHeroCouncilInfo info) => info switch
    {
        UIHeroCouncilInfoLocked { CanBeSummoned: true } => 0,
        UIHeroCouncilInfoUnlocked => 1,
        _ => 2,
    };

    /// <summary>
    /// Owned heroes count as 0, so they tie here and go on to power.
    /// </summary>
    static int StonesOf(UIHeroCouncilInfo info) => info is UIHeroCouncilInfoLocked missing ? missing.stoneCurrent : 0;
}

public sealed class UIHeroCouncilListItemSorterQuality(bool asc) : UIHeroCouncilListItemSorterLevel(asc)
{
    public override int Compare(UIHeroCouncilListItem? x, UIHeroCouncilListItem? y) => CompareOwned(x, y) is not 0 and var order ? order : base.Compare(x, y);
}

public sealed class UIHeroCouncilListItemSorterStar(bool asc) : UIHeroCouncilListItemSorterLevel(asc)
{
    public override int Compare(UIHeroCouncilListItem? x, UIHeroCouncilListItem? y)
    {
        var byOwner = CompareOwned(x, y);
        if (byOwner != 0) return byOwner;
        var byStars = InOrder(x!.Info!.starRating, y!.Info!.starRating);
        return byStars != 0 ? byStars : base.Compare(x, y);
    }
}
