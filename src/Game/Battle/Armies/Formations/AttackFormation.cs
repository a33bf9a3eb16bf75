using static Quarnel.PriorityType;

namespace Quarnel;

/// <summary>Who stands where around an army's middle. It only hands out places; the figures walk there themselves.</summary>
public sealed class AttackFormation
{
    [Flags]
    public enum MigrateDirection { None = 0, North = 1, South = 2, East = 4, West = 8 }

    public const int k_rowConst = 9, k_columnConst = 9;
    /// <summary>The first priority behind the front line.</summary>
    const int attackerNum = 10;
    const int COMMANDER = 1;
    const int OFFERED = 10;
    const int ROWS = 2 * k_rowConst + 1, COLUMNS = 2 * k_columnConst + 1;

    /// <summary>Column by column. A copy has only those that some arrangement uses.</summary>
    readonly List<AttackFormationNode> formationList = [];
    /// <summary>The best places for soldiers in the arrangement last computed, the best first.</summary>
    readonly List<AttackFormationNode> m_PriorityFNArray = new(OFFERED + 1);
    readonly bool invert;
    AttackFormationNode? m_CommanderFN;
    PriorityType m_PriorityType;
    bool m_posLock = true;
    bool useExtend;
    int m_attackDirection;

    /// <summary>A template; without its tab it has no places.</summary>
    public AttackFormation(Spreadsheet sheet, string tab)
    {
        if (!sheet.HasCategory(tab)) return;
        for (var column = 0; column < COLUMNS; column++)
        {
            var heading = (column - k_columnConst).ToString();
            for (var row = 0; row < ROWS; row++) formationList.Add(new(column, row, sheet.GetValue(tab, heading, row, "")));
        }
    }

    /// <param name="invert">Mirrors the arrangements from left to right.</param>
    public AttackFormation(AttackFormation template, bool invert)
    {
        this.invert = invert;
        foreach (var node in template.formationList)
        {
            var ranks = invert ? template.formationList[(COLUMNS - 1 - node.Column) * ROWS + node.Row] : node;
            if (ranks.IsRanked) formationList.Add(node.CopyRankedAs(ranks));
        }
    }

    /// <summary>The places at rest, with the commander's.</summary>
    public int MaxLocations => formationList.Count(node => node.GetPriority(Init) > 0);

    /// <summary>While it is locked, it stays as at rest.</summary>
    public void SetLock(bool locked) => m_posLock = locked;

    public void SetUseExtend(bool extend) => useExtend = extend;

    public void SetAttackDirection(int direction) => m_attackDirection = direction;

    public int GetPreferredDirection() => m_attackDirection;

    public PriorityType GetPriorityType(int direction)
    {
        if (direction <= 0 || m_posLock) return Init;
        var across = FirstOf(direction, MigrateDirection.East, MigrateDirection.West);
        var along = FirstOf(direction, MigrateDirection.North, MigrateDirection.South);
        if (invert && across != MigrateDirection.None) across ^= MigrateDirection.East | MigrateDirection.West;
        return (along, across) switch
        {
            (MigrateDirection.North, MigrateDirection.East) => useExtend ? ExteriorNorthEast : InnerNorthEast,
            (MigrateDirection.North, MigrateDirection.West) => useExtend ? ExteriorNorthWest : InnerNorthWest,
            (MigrateDirection.South, MigrateDirection.East) => useExtend ? ExteriorSouthEast : InnerSouthEast,
            (MigrateDirection.South, MigrateDirection.West) => useExtend ? ExteriorSouthWest : InnerSouthWest,
            (MigrateDirection.North, _) => useExtend ? ExteriorNorth : InnerNorth,
            (MigrateDirection.South, _) => useExtend ? ExteriorSouth : InnerSouth,
            (_, MigrateDirection.East) => useExtend ? ExteriorEast : InnerEast,
            (_, MigrateDirection.West) => useExtend ? ExteriorWest : InnerWest,
            _ => Init,
        };
    }

    /// <summary>Ranks the places anew, so that a soldier's question costs ten looks and no search.</summary>
    public void CalculatePriority(PriorityType type)
    {
        var best = m_PriorityFNArray;
        m_PriorityType = type;
        best.Clear();
        foreach (var node in formationList)
        {
            var priority = node.GetPriority(type);
            if (priority == COMMANDER) m_CommanderFN = node;
            if (priority <= COMMANDER) continue;
            var at = best.Count;
            while (at > 0 && best[at - 1].GetPriority(type) > priority) at--;
            best.Insert(at, node);
            if (best.Count > OFFERED) best.RemoveAt(OFFERED);
        }
    }

    /// <summary>The best free place of all.</summary>
    public AttackFormationNode? OccupyNext(PriorityType type, bool isCommander)
    {
        AttackFormationNode? best = null;
        foreach (var node in formationList)
        {
            var priority = node.GetPriority(type);
            if (isCommander && priority == COMMANDER) return node;
            if (isCommander || priority <= COMMANDER || node.GetOccupiedByPriority(type)) continue;
            if (best is null || priority < best.GetPriority(type)) best = node;
        }
        return best;
    }

    /// <summary>The best free place of those last ranked.</summary>
    public AttackFormationNode? OccupyNext_PreCaculate(bool isCommander)
    {
        if (isCommander) return m_CommanderFN;
        foreach (var node in m_PriorityFNArray)
            if (!node.GetOccupiedByPriority(m_PriorityType)) return node;
        return null;
    }

    /// <summary>The place that a figure should hold now.</summary>
    /// <param name="secondRandom">One who waits behind the front may change to another place there.</param>
    /// <param name="preview">Nothing is taken or freed.</param>
    public AttackFormationNode? GetMyNode(AttackFormationNode? currentNode, int direction, bool isCommander, bool secondRandom, bool preview)
    {
        if (currentNode is null)
        {
            var first = OccupyNext(Init, isCommander);
            if (!preview) first?.SetOccupied(Init);
            return first;
        }
        if (OccupyNext_PreCaculate(isCommander) is not { } offered) return currentNode;
        var type = GetPriorityType(direction);
        var held = currentNode.GetPriority(type);
        var standsInCommandersPlace = !isCommander && held == COMMANDER;
        if (!standsInCommandersPlace && !IsWorthMoving(held, offered.GetPriority(type), secondRandom)) return currentNode;
        if (preview) return offered;
        if (!standsInCommandersPlace) currentNode.ClearOccupied();
        offered.SetOccupied(type);
        return offered;
    }

    /// <summary>Whether a place is in the front line of the present attack.</summary>
    public bool IsCombatActive(AttackFormationNode? currentNode) =>
        currentNode is not null && m_attackDirection >= 1 && currentNode.GetPriority(GetPriorityType(m_attackDirection)) < attackerNum;

    static bool IsWorthMoving(int held, int offered, bool secondRandom)
    {
        if (held == 0) return true;
        if (offered < attackerNum) return offered < held;
        return secondRandom && held >= attackerNum;
    }

    static MigrateDirection FirstOf(int direction, MigrateDirection one, MigrateDirection other) =>
        (direction & (int)one) != 0 ? one : (MigrateDirection)direction & other;
}
