namespace Quarnel;

/// <summary>Who fights, by battle id.</summary>
public sealed class CombatObjMgr
{
    sealed class Shared { public CombatObjMgr? s_instance; }
    static Shared S => World.State<Shared>();

    // A plain dictionary hands a removed entry's place to the next one, and the order of the lists decides battles.
    OrderedDictionary<int, Army> m_armyMap = [];
    OrderedDictionary<int, ArmyAI> m_aiMap = [];
    Dictionary<int, ICombatObject> m_attackerMap = [];
    bool m_dirty;
    List<ArmyAI> m_protectedAiList = [];
    List<Army> m_protectedArmyList = [];

    public static CombatObjMgr Instance => S.s_instance ??= new();

    public static bool InstanceValid => S.s_instance is not null;

    public void Add(int armyId, Army army, ArmyAI ai)
    {
        if (m_aiMap.ContainsKey(armyId) || m_armyMap.ContainsKey(armyId))
        {
            Log.Error($"CombatObjMgr.Add: Attempt to add duplicate Id ({armyId})");
            return;
        }
        m_aiMap[armyId] = ai;
        m_armyMap[armyId] = army;
        AddAttacker(armyId, army);
        UpdateProtectedLists();
    }

    public void AddAttacker(int id, ICombatObject attacker)
    {
        m_attackerMap.TryAdd(id, attacker);
        m_dirty = true;
    }

    public void Remove(int inId)
    {
        m_dirty = true;
        m_aiMap.Remove(inId);
        GetArmy(inId).OrNone()?.RemoveArmy();
        m_armyMap.Remove(inId);
        m_attackerMap.Remove(inId);
        UpdateProtectedLists();
    }

    public void Clear()
    {
        foreach (var army in m_armyMap.Values.ToList()) army.OrNone()?.RemoveArmy();
        m_armyMap = [];
        m_aiMap = [];
        m_attackerMap = [];
        m_dirty = true;
    }

    /// <summary>Makes new lists, so that whoever walks the old ones finishes on them.</summary>
    public void UpdateProtectedLists()
    {
        if (!m_dirty) return;
        m_protectedAiList = [.. m_aiMap.Values];
        m_protectedArmyList = [.. m_armyMap.Values];
        m_dirty = false;
    }

    public Army? GetArmy(int armyId) => m_armyMap.TryGetValue(armyId, out var army) ? army : null;

    public Army? GetArmy(string? heroId) =>
        string.IsNullOrEmpty(heroId) ? null : m_armyMap.Values.FirstOrDefault(army => army.MyHero?.info.id == heroId);

    public ArmyAI? GetAI(int armyId) => m_aiMap.TryGetValue(armyId, out var ai) ? ai : null;

    public ICombatObject? GetCalcAttacker(int id) => m_attackerMap.GetValueOrDefault(id);

    public Army? FindArmy(Node? trans)
    {
        foreach (var (_, army) in m_armyMap)
            if (army.Node == trans) return army;
        return null;
    }

    /// <summary>In the order of registration. Not to be changed.</summary>
    public List<Army> GetAllArmies() => m_protectedArmyList;

    /// <summary>In the order of registration. Not to be changed.</summary>
    public List<ArmyAI> GetAllAIs() => m_protectedAiList;

    /// <summary>The dead count too.</summary>
    public int GetTeamCount(Team team)
    {
        var count = 0;
        foreach (var army in m_protectedArmyList)
            if (army.ICO_Team == team) count++;
        return count;
    }

    public void HideArmiesRoleIcon()
    {
        foreach (var army in m_protectedArmyList) army.OrNone()?.HideRoleIcon();
    }
}
