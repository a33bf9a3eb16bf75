/*
 * Orders unit lists by a chain of tests in which the first difference decides: favourite,
 * readiness, lent, running trial, power, rarity, id. m_asc turns power, rarity and the first id
 * test around, while the groups before them keep their places.
 */
namespace Quarnel;

/// <summary>The order of unit lists: favourites, what can be summoned, what is ready, then the strongest.</summary>
public sealed class UIHeroSelectInfoCompare(bool asc) : IComparer<UIHeroSelectInfo>
{
    public bool m_asc = asc;

    public int Compare(UIHeroSelectInfo? x, UIHeroSelectInfo? y)
    {
        if (x is null || y is null) return First(x is not null, y is not null);
        if (First(x.like, y.like) is var byFavour and not 0) return byFavour;
        if (ByReadiness(x, y) is var byReadiness and not 0) return byReadiness;
        if (First(x.isFree, y.isFree) is var byLoan and not 0) return byLoan;
        if (First(x.awakenInProgress, y.awakenInProgress) is var byTrial and not 0) return byTrial;
        if (x.power != y.power) return Directed(x.power.CompareTo(y.power));
        if (x.rarity != y.rarity) return Directed(x.rarity.CompareTo(y.rarity));
        // The ids are swapped, so with m_asc false Directed turns them back into rising order.
        var byId = string.Compare(y.id, x.id, StringComparison.InvariantCulture);
        return byId != 0 ? Directed(byId) : string.Compare(x.id, y.id, StringComparison.OrdinalIgnoreCase);
    }

    static int ByReadiness(UIHeroSelectInfo x, UIHeroSelectInfo y)
    {
        var (isReady, isOtherReady) = (x.heroState == HeroState.HERO_STATE_READY, y.heroState == HeroState.HERO_STATE_READY);
        if (isReady && isOtherReady) return 0;
        // A unit that can be summoned goes before a ready one, and a ready one before the rest.
        if (isReady) return y.CanBeSummoned ? 1 : -1;
        if (isOtherReady) return x.CanBeSummoned ? -1 : 1;
        // Neither is ready here: what can be summoned goes first, then the larger heap of stones,
        // so 30 comes before 10.
        return First(x.CanBeSummoned, y.CanBeSummoned) is var byCall and not 0 ? byCall : y.stoneCurrent.CompareTo(x.stoneCurrent);
    }

    /// <summary>
    /// True goes first: First(true, false) compares false with true and gives -1. Nulls end up last
    /// in the same way.
    /// </summary>
    static int First(bool x, bool y) => y.CompareTo(x);

    int Directed(int order) => m_asc ? order : -order;
}
