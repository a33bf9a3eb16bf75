namespace Quarnel;

/// <summary>The arrangements of a formation: at rest, and for each side that it fights on, against a troop or around one man.</summary>
public enum PriorityType
{
    Init,
    InnerNorth, InnerSouth, InnerEast, InnerWest,
    ExteriorNorth, ExteriorSouth, ExteriorEast, ExteriorWest,
    InnerNorthEast, InnerSouthEast, InnerNorthWest, InnerSouthWest,
    ExteriorNorthEast, ExteriorSouthEast, ExteriorNorthWest, ExteriorSouthWest,
    MAX,
}

/// <summary>A place in a formation. Its priority in an arrangement: 0 unused, 1 the commander's, else the lower the better.</summary>
public sealed class AttackFormationNode
{
    public enum NodeTypeE { Normal, Restricted, Blocked }

    const float k_XSpacing = 0.5f, k_ZSpacing = 0.5f;
    const int FREE = -1;

    /// <summary>Shared with all copies, and never written after loading.</summary>
    int[] priorities;

    /// <param name="cell">"~", "B", or entries like "Init:2;InnerEast:11". An empty one is blocked.</param>
    public AttackFormationNode(int column, int row, string cell)
    {
        Column = column;
        Row = row;
        Offset = new((column - AttackFormation.k_columnConst) * k_XSpacing, 0, (row - AttackFormation.k_rowConst) * k_ZSpacing);
        NodeType = cell switch { "~" => NodeTypeE.Restricted, "B" or "" => NodeTypeE.Blocked, _ => NodeTypeE.Normal };
        priorities = NodeType == NodeTypeE.Normal ? InitPriority(cell) : [];
    }

    public int Column { get; }
    public int Row { get; }
    /// <summary>From the army's middle; it does not turn with the army.</summary>
    public Vector3 Offset { get; }
    public NodeTypeE NodeType { get; }
    /// <summary>The arrangement under which it is taken.</summary>
    public int Occupied { get; private set; } = FREE;

    public int GetPriority(PriorityType type) => (uint)type < (uint)priorities.Length ? priorities[(int)type] : 0;

    public void SetOccupied(PriorityType type)
    {
        if (type != PriorityType.MAX) Occupied = (int)type;
    }

    public void ClearOccupied() => Occupied = FREE;

    public bool GetOccupiedByPriority(PriorityType type) => Occupied == (int)type;

    public Vector3 GetPosition(Vector3 basePosition) => basePosition + Offset;

    /// <summary>This place, with the priorities of the other.</summary>
    internal AttackFormationNode CopyRankedAs(AttackFormationNode other)
    {
        var copy = (AttackFormationNode)MemberwiseClone();
        copy.priorities = other.priorities;
        return copy;
    }

    internal bool IsRanked => priorities.Length > 0;

    static int[] InitPriority(string cell)
    {
        var read = new int[(int)PriorityType.MAX];
        var names = Enum.GetNames<PriorityType>();
        foreach (var entry in cell.Split(';'))
        {
            if (entry.Split(':') is not [var name, var number]) continue;
            var type = Array.IndexOf(names, name);
            if (type >= 0 && type < read.Length) read[type] = Numbers.Int(number) ?? 0;
        }
        return read;
    }
}
