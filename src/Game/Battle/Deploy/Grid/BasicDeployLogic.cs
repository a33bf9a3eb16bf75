/*
 * Hands out places line by line: archers near the low columns, infantry near the high ones, other
 * types from cell (0, 0). Two counters grow with the calls until Reset, so successive units start
 * at rows further along.
 */
namespace Quarnel;

/// <summary>One line of infantry and one of archers, a formation's width apart.</summary>
public sealed class BasicDeployLogic(int formationYSizeMax) : IDeployLogic
{
    const int MARGIN = 3;

    int m_frontRowCount, m_rearRowCount;

    public void Reset()
    {
        m_frontRowCount = 0;
        m_rearRowCount = 0;
    }

    public Vector3 GetPosition(string id, DeployAreaArmy? area, UnitType inType)
    {
        if (area == null) return Vector3.Zero;
        var first = inType switch
        {
            UnitType.UNIT_ARCHER => new(MARGIN, RowOf(m_rearRowCount++)),
            UnitType.UNIT_INFANTRY => new(area.gridSizeX - MARGIN, RowOf(m_frontRowCount++)),
            _ => new DeployGridPosition(0, 0),
        };
        // A taken cell passes the search to the next row of the same column.
        for (var row = first.y; row < area.gridSizeY; row++)
            if (area.GetCell(first.x, row) is { IsOccupied: false }) return area.GridToWorld(first.x, row);
        return Vector3.Zero;
    }

    /// <summary>
    /// The middle row of the formation's strip: with a size of 3, formations 0, 1 and 2 get rows 1,
    /// 4 and 7.
    /// </summary>
    int RowOf(int formation) => formation * formationYSizeMax + formationYSizeMax / 2;
}
