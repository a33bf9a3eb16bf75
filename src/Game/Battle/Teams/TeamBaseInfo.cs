namespace Quarnel;

/// <summary>A team as it travels between the saved line-ups, the editor and the battle.</summary>
public class TeamBaseInfo
{
    /// <summary>The members of each class, in the order of their slots.</summary>
    public readonly Dictionary<UnitClass, List<TeamHeroInfo>> units = [];

    /// <summary>Null only for what is no class of units.</summary>
    public List<TeamHeroInfo>? GetUnits(UnitClass unitClass)
    {
        if (!HeroMgr.IsUnitClassValid(unitClass)) return null;
        if (!units.TryGetValue(unitClass, out var members)) units.Add(unitClass, members = []);
        return members;
    }

    /// <summary>A unit of an unknown design is dropped.</summary>
    public void AddUnit(TeamHeroInfo unit) => GetUnits(HeroMgr.GetUnitClass(unit.HeroId))?.Add(unit);

    public void AddUnits(IEnumerable<string> ids) => AddUnits(ids.Select(static id => new TeamHeroInfo(id, false)));

    public void AddUnits(IEnumerable<TeamHeroInfo> members)
    {
        foreach (var member in members) AddUnit(member);
    }

    public bool IsValidTeam() => GetUnits(UnitClass.HERO) is { Count: > 0 };

    public int GetPower() => units.Values.Sum(static members => SnapshotUtility.CalcLocalTeamPower(members));

    public void ClearGuardians()
    {
        foreach (var members in units.Values) members.RemoveAll(static member => HeroMgr.IsGuardianId(member.HeroId));
    }

    public void Clear() => units.Clear();
}
