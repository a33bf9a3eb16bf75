namespace Quarnel;

/// <summary>
/// Chooses who gives a Spark in an automatic star-up. Lower stars count in whole groups, as if they had been raised first:
/// k + 1 units of star k make one of the next.
/// </summary>
public sealed class AutoPowerUpChoice
{
    /// <param name="PowerLimit">Spares who is stronger than the main unit, or wears something.</param>
    /// <param name="countLimit">Spares the last one of each kind.</param>
    public readonly record struct FilterInfo(Rarity MaxRarity, int MaxStar, bool PowerLimit, bool countLimit);

    readonly InventoryInfoStruct curUnit;
    readonly FilterInfo m_filter;
    readonly bool isLowExpFirst;
    readonly Dictionary<string, int> unitCountDic, unitCountDicForFilter;

    /// <param name="isLowExpFirst">Of lower stars, takes the least trained; otherwise those who need the least experience.</param>
    public AutoPowerUpChoice(InventoryInfoStruct mainUnit, FilterInfo filter, bool isLowExpFirst)
    {
        curUnit = mainUnit;
        m_filter = filter;
        this.isLowExpFirst = isLowExpFirst;

        var player = PlayerSnapshot.Instance;
        var owned = mainUnit.isArtifact ? player.GetScreenUnitList(ScreenUnitType.ARTIFACT) : player.GetAllHeroInfo(false, false);
        unitCountDic = owned.CountBy(static unit => unit.defId).ToDictionary();
        unitCountDicForFilter = new(unitCountDic);

        var candidates = mainUnit.isArtifact ? player.GetFreeArtifactList() : owned;
        var gathered = new List<UIHeroSelectInfo>();
        foreach (var unit in candidates.Order(Comparer<UIHeroSelectInfo>.Create(SortByAutoPowerUp)).Where(FilterUnit))
        {
            gathered.Add(unit);
            if (CheckIsEnoughForPowerUp(gathered)) break;
        }
    }

    /// <summary>The highest stars first.</summary>
    public List<UIHeroSelectInfo> Units { get; } = [];

    public bool isEnoughUnit { get; private set; }

    static bool WearsSomething(UIHeroSelectInfo unit) =>
        HeroMgr.GetMemHero(unit.id) is { runes.Count: > 0 } or { tacticsData.tactics.Count: > 0 };

    bool FilterUnit(UIHeroSelectInfo unit)
    {
        if (unit.id == curUnit.id || unit.like || unit.starRating > curUnit.star) return false;
        if (HeroMgr.GetUnitOnUseState(unit.id) != UnitOnUseState.UnitState_Valid) return false;
        if (m_filter.PowerLimit && (unit.power > curUnit.power || WearsSomething(unit))) return false;
        if (m_filter.countLimit && unitCountDicForFilter[unit.defId]-- < 2) return false;
        return unit.starRating <= m_filter.MaxStar && unit.rarity <= m_filter.MaxRarity;
    }

    bool isUniqueUnit(UIHeroSelectInfo unit) => unitCountDic[unit.defId] < 2;

    int SortByAutoPowerUp(UIHeroSelectInfo a, UIHeroSelectInfo b) => RankOf(a).CompareTo(RankOf(b));

    (bool, int, Rarity, bool, int) RankOf(UIHeroSelectInfo unit)
    {
        var teaches = unit.defId == curUnit.defId && curUnit.abilities is [var first, ..] && first.level < first.maxLevel;
        var exp = isLowExpFirst || unit.starRating == curUnit.star ? unit.totalExp : -unit.totalExp;
        return (!teaches, -unit.starRating, unit.rarity, isUniqueUnit(unit), exp);
    }

    bool CheckIsEnoughForPowerUp(List<UIHeroSelectInfo> gathered)
    {
        Units.Clear();
        var missing = curUnit.star;
        var groupSize = 1;
        for (var star = curUnit.star; star >= 1 && missing > 0; star--)
        {
            var ofStar = gathered.FindAll(unit => unit.starRating == star);
            var groups = Math.Min(ofStar.Count / groupSize, missing);
            Units.AddRange(ofStar.Take(groups * groupSize));
            missing -= groups;
            groupSize *= star;
        }
        isEnoughUnit = missing == 0;
        return isEnoughUnit;
    }
}
