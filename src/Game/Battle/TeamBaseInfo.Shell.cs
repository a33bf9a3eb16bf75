/*
 * Sorts a team's units by class, making a class's list when it is first asked for; AddUnit quietly
 * drops units of an invalid class.
 */
namespace Quarnel;

public partial class TeamBaseInfo
{
    readonly Dictionary<UnitClass, List<TeamHeroInfo>> m_units = [];

    public void AddUnit(TeamHeroInfo unit) => GetUnits(HeroMgr.GetUnitClass(unit.HeroId))?.Add(unit);

    public List<TeamHeroInfo>? GetUnits(UnitClass unitClass)
    {
        if (!HeroMgr.IsUnitClassValid(unitClass)) return null;
        if (!m_units.TryGetValue(unitClass, out var units)) m_units.Add(unitClass, units = []);
        return units;
    }
}
