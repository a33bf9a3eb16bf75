namespace Quarnel;

public partial class PlayerSnapshot
{
    readonly UIHeroSelectInfoCompare m_sortComparer = new(false);
    /// <summary>What the screen lists, in its order; null before the first list.</summary>
    protected List<string>? sortedUnit;
    protected int currentUnitIndex;
    bool resetCurrenUnit;

    string? CurrentId => sortedUnit?.ElementAtOrDefault(currentUnitIndex);

    /// <summary>Lists anew, and keeps to the unit that was looked at unless the choice begins anew too.</summary>
    /// <param name="isGetDefault">What the player does not have follows what he has.</param>
    public virtual List<UIHeroSelectInfo> RefreshUnitLists(bool sort, bool isGetDefault)
    {
        var previous = resetCurrenUnit ? null : CurrentId;
        resetCurrenUnit = false;
        var units = GetAllHeroInfo(sort, isGetDefault);
        sortedUnit = units.ConvertAll(unit => unit.id);
        currentUnitIndex = Math.Max(0, previous is null ? 0 : sortedUnit.LastIndexOf(previous));
        return units;
    }

    public List<UIHeroSelectInfo> GetAllHeroInfo(bool sort, bool isGetDefault)
    {
        var units = GetScreenUnitList(curScreenType);
        if (sort) units.Sort(m_sortComparer);
        if (isGetDefault) units.AddRange(GetDefaultList());
        return units;
    }

    /// <summary>What the player has.</summary>
    public virtual List<UIHeroSelectInfo> GetScreenUnitList(ScreenUnitType type) => type == ScreenUnitType.ARTIFACT
        ? Present(ArtifactMgr.GetAllArtifact().Select(artifact => CreateArtifactSelectInfo(true, artifact)))
        : Present((HeroMgr.GetUnitListByScreenType(type) ?? []).Select(unit => CreateUnitSelectInfo(unit.info.id)));

    public virtual List<UIHeroSelectInfo> GetFreeArtifactList() => Present(ArtifactMgr.GetAllFreeArtifact().Select(artifact => CreateArtifactSelectInfo(true, artifact)));

    /// <summary>What else there is in the world.</summary>
    public List<UIHeroSelectInfo> GetDefaultList()
    {
        var catalogue = curScreenType == ScreenUnitType.ARTIFACT
            ? Present(ArtifactMgr.GetAllDef().Select(def => CreateArtifactSelectInfo(false, ArtifactMgr.GetDefaultArtifact(def.name)!)))
            : Present(HeroMgr.AllHeroDef.Where(IsMissing).Select(def => CreateUnitSelectInfo(def.id)));
        catalogue.Sort(m_sortComparer);
        return catalogue;
    }

    /// <summary>The first unit of a kind has its design's id, and must not be listed a second time.</summary>
    bool IsMissing(HeroDef def) => IsListed(def.unitClass) && GetUnit(def.id, false) is null;

    /// <summary>Designs outside the four classes show on every screen.</summary>
    bool IsListed(UnitClass unitClass) =>
        unitClass is not (UnitClass.HERO or UnitClass.TROOP or UnitClass.STRUCTURE or UnitClass.SPELL) || unitClass == HeroMgr.ConvertScreenTypeToUnitClass(curScreenType);

    static List<UIHeroSelectInfo> Present(IEnumerable<UIHeroSelectInfo?> entries) => [.. entries.OfType<UIHeroSelectInfo>()];
}
