/*
 * Collects wishes through Insert; GetLocation first places whoever had to wait, then looks up the
 * id. Insert the whole line-up before the first GetLocation, because placing the waiting units
 * takes cells that a later wish might name. A unit for which the search finds nothing free is
 * dropped, and GetLocation answers false with -1 for row and column.
 */
namespace Quarnel;

/// <summary>Gives each unit of a line-up a cell of its own: the one it asks for, or else a free one near the middle.</summary>
public sealed class DeployHelper(int maxRows, int maxColumns)
{
    public const int MAX_DEPLOY_ROW = 7, MAX_DEPLOY_COL = 4;

    readonly record struct DeployInfo(int DeployIndex, int Row, int Column, UnitType Type);

    readonly bool[,] m_deployLocs = new bool[maxRows, maxColumns];
    readonly List<DeployInfo> m_assigned = [], m_unassigned = [];

    /// <param name="allowAbnormalPosition">A place outside the grid is kept as it is.</param>
    public void Insert(int indexId, int row, int column, UnitType inType, bool allowAbnormalPosition)
    {
        var info = new DeployInfo(indexId, row, column, inType);
        var isOutside = row < 0 || column < 0 || row >= maxRows || column >= maxColumns;
        // Listed directly, because TryTake would index outside the array; no cell is marked as
        // taken.
        if (isOutside && allowAbnormalPosition) m_assigned.Add(info);
        else if (isOutside || !TryTake(info)) m_unassigned.Add(info);
    }

    public bool GetLocation(int indexId, out int row, out int column)
    {
        ProcessUnassigned();
        var at = m_assigned.FindIndex(info => info.DeployIndex == indexId);
        row = at < 0 ? -1 : m_assigned[at].Row;
        column = at < 0 ? -1 : m_assigned[at].Column;
        return at >= 0;
    }

    public void ProcessUnassigned()
    {
        foreach (var info in m_unassigned) TakeNearMiddle(info);
        m_unassigned.Clear();
    }

    void TakeNearMiddle(DeployInfo info)
    {
        var mid = maxRows / 2;
        for (var column = info.Type == UnitType.UNIT_ARCHER ? 1 : 0; column < maxColumns; column++)
            for (var away = 0; away <= mid; away++)
            {
                // With 7 rows the order is 3, 3, 4, 2, 5, 1, 6, 0; with 6, the modulo turns row 6
                // into 0 and so stays inside the array.
                if (TryTake(info with { Row = (mid + away) % maxRows, Column = column })) return;
                if (TryTake(info with { Row = mid - away, Column = column })) return;
            }
    }

    /// <summary>
    /// The row and column must lie inside the grid; Insert tests that before calling.
    /// </summary>
    bool TryTake(DeployInfo info)
    {
        if (m_deployLocs[info.Row, info.Column]) return false;
        m_deployLocs[info.Row, info.Column] = true;
        m_assigned.Add(info);
        return true;
    }
}
