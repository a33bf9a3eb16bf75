/*
 * Serves the hero screens from a fixed set of another player's units, built once from the server's
 * records, in place of the local player's own.
 */
namespace Quarnel;

/// <summary>Another player's units as they were when he was looked at.</summary>
public sealed class PeekPlayerSnapShot : PlayerSnapshot
{
    readonly Dictionary<string, Hero> m_units = [];

    public PeekPlayerSnapShot(Player? instance, List<MemHero> units, PeekPlayerContext peekInfo, bool temp) : base(instance, temp)
    {
        // Of two records with the same id the later one stays.
        foreach (var record in units) m_units[record.id] = new(record);
        m_peekInfo = peekInfo;
    }

    public override bool isPeek() => true;

    /// <summary>
    /// The caller's isGetDefault is overruled: the base class is told false in any case.
    /// </summary>
    public override List<UIHeroSelectInfo> RefreshUnitLists(bool sort, bool isGetDefault) => base.RefreshUnitLists(sort, isGetDefault: false);

    public override List<UIHeroSelectInfo> GetScreenUnitList(ScreenUnitType type)
    {
        var shown = HeroMgr.ConvertScreenTypeToUnitClass(type);
        // OfType also drops the nulls that CreateUnitSelectInfo may return.
        var units = m_units.Keys.Where(id => HeroMgr.GetUnitClass(id) == shown).Select(CreateUnitSelectInfo).OfType<UIHeroSelectInfo>().ToList();
        units.Sort(new UIHeroSelectInfoCompare(false));
        return units;
    }

    public override Hero? GetUnit(string id, bool create)
    {
        // With create, a known unit that he lacks comes from HeroMgr and is not added to m_units.
        if (HeroMgr.GetDef(id) is not null) return m_units.GetValueOrDefault(id) ?? (create ? HeroMgr.GetUnit(id, create) : null);
        Log.Error($"can not find unit {id}");
        return null;
    }
}
