namespace Quarnel;

/// <summary>Another player's units as they were when he was looked at.</summary>
public sealed class PeekPlayerSnapShot : PlayerSnapshot
{
    readonly Dictionary<UnitClass, Dictionary<string, Hero>> m_unitDic = [];

    public PeekPlayerSnapShot(Player? instance, List<MemHero> units, PeekPlayerContext peekInfo, bool temp) : base(instance, temp)
    {
        foreach (var record in units)
        {
            if (HeroMgr.GetDef(record.id) is not { } def) continue;
            if (!m_unitDic.TryGetValue(def.unitClass, out var ofClass)) m_unitDic[def.unitClass] = ofClass = [];
            ofClass[record.id] = new(record);
        }
        m_peekInfo = peekInfo;
    }

    public override bool isPeek() => true;

    public override List<UIHeroSelectInfo> RefreshUnitLists(bool sort, bool isGetDefault) => base.RefreshUnitLists(sort, isGetDefault: false);

    public override List<UIHeroSelectInfo> GetScreenUnitList(ScreenUnitType type)
    {
        var units = UnitsOf(HeroMgr.ConvertScreenTypeToUnitClass(type)).Keys.Select(CreateUnitSelectInfo).OfType<UIHeroSelectInfo>().ToList();
        units.Sort(new UIHeroSelectInfoCompare(false));
        return units;
    }

    public override Hero? GetUnit(string id, bool create)
    {
        if (HeroMgr.GetDef(id) is not { } def)
        {
            Log.Error($"can not find unit {id}");
            return null;
        }
        return UnitsOf(def.unitClass).GetValueOrDefault(id) ?? (create ? HeroMgr.GetUnit(id, create) : null);
    }

    IReadOnlyDictionary<string, Hero> UnitsOf(UnitClass unitClass) =>
        m_unitDic.GetValueOrDefault(unitClass) ?? (IReadOnlyDictionary<string, Hero>)System.Collections.Immutable.ImmutableDictionary<string, Hero>.Empty;
}
